namespace Tarnesk;

/// <summary>
/// One of several movies, chosen by a key: <c>vam.ChangeAnimation("rare")</c>. The scene lists them:
/// <c>.list key=rare path=Vam/marks linkageName=rare</c>
/// </summary>
public class KeyedMovie : Component
{
    [Scene]
    public class KeyVamPair
    {
        public string key, path, linkageName;
    }

    [Scene] UIVAMPlayer vamPlayer;
    [Scene] KeyVamPair[] list;

    public UIVAMPlayer VamPlayer => vamPlayer ??= Object.Get<UIVAMPlayer>();

    /// <summary>An unknown key changes nothing.</summary>
    public void ChangeAnimation(string key, Action<Movie> onLoad = null) => ChangeAnimation(key, null, onLoad);

    /// <summary>Another movie of the same file when it is named.</summary>
    protected void ChangeAnimation(string key, string linkageName, Action<Movie> onLoad)
    {
        if (Array.Find(list, pair => pair.key == key) is not { } found) return;
        VamPlayer.CurrentMovie = null;
        VamPlayer.Load(found.path, linkageName ?? found.linkageName, onLoad ?? OnLoadVamPlayer);
    }

    protected virtual void OnLoadVamPlayer(Movie movie) { }
}

public class QualityVam : KeyedMovie;

/// <summary>A decoration: taps go through it.</summary>
public abstract class KeyedDecoration : KeyedMovie
{
    protected override void OnLoadVamPlayer(Movie movie) => VamPlayer.SetRayCast(false);
}

/// <summary>The light around rare heroes.</summary>
public class RareVam : KeyedDecoration;

/// <summary>How something ended.</summary>
public class ResultIcon : KeyedDecoration;
