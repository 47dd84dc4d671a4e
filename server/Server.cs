namespace Server;

static class Placeholder;
