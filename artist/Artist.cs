namespace Artist;

static class Placeholder;
