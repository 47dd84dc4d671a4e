namespace Tarnesk;

/// <summary>Where the player arrives and everything begins.</summary>
public class HomeView : View<HomeView>;
