namespace Tarnesk.Tutorial;

/// <summary>The guide who talks to new players. Its object holds the guide, what it says, and the mark that asks for a tap.</summary>
public class TutorialFairy : Component
{
    [Scene] SceneObject zazuduObject;
    [Scene] UIVAMPlayer zazuduVam, nextVam;
    [Scene] Text message;

    const float Gap = 12;

    Movie zazuduFaceMovie;
    bool isActive, isLoad, isMirror;

    /// <summary>For each list of commands. The movies of an earlier one are still there.</summary>
    public void Setup()
    {
        isMirror = false;
        zazuduVam.Load(OnLoadZazuduVamPlayer);
        nextVam.Load(_ => { });
        SetActive(false);
        ShowMirror();
    }

    void OnLoadZazuduVamPlayer(Movie movie) => zazuduVam.Root.OnceRendered(() =>
    {
        zazuduFaceMovie = movie?.Find("head")?.Find("face");
        isLoad = true;
    });

    public bool GetActive() => isActive;

    public void SetActive(bool isActive)
    {
        this.isActive = isActive;
        zazuduVam.OnSetVisible(isActive);
        zazuduObject.Active = nextVam.Object.Active = isActive;
    }

    public void SetMessage(string text)
    {
        if (!isActive) SetActive(true);
        message.Value = text;
    }

    /// <summary>Whether a tap anywhere leads on. Otherwise there is something to be done on the screen.</summary>
    public void SetNext(bool isTap) => nextVam.Object.Active = isActive && isTap;

    /// <summary>Steps above or below something that the guide or the words would hide. Where there is no room, they stay.</summary>
    public void StandBeside(Rect hole)
    {
        var place = Object.Position;
        if (!Reach(place).Overlaps(hole)) return;
        float most = World.Size.Y / 2, above = hole.Max.Y + Gap - Reach(default).Min.Y, below = hole.Min.Y - Gap - Reach(default).Max.Y;
        if (Reach(new(0, above)).Max.Y <= most) Object.Position = place with { Y = above };
        else if (Reach(new(0, below)).Min.Y >= -most) Object.Position = place with { Y = below };
    }

    // The guide and the words together.
    static Rect Reach(Vector2 place) => new(place + new Vector2(-322, -125), new(634, 205));

    public void ChangeFace(string key) => Run(SetZazuduFace(key), nameof(SetZazuduFace));

    public IEnumerator SetZazuduFace(string key)
    {
        while (!isLoad) yield return Wait.Seconds(0.01f);
        zazuduFaceMovie?.GotoAndStop(key);
    }

    /// <summary>Turns the guide round, who then stands at the other side of the words.</summary>
    public void SetMirror(bool isMirror)
    {
        if (this.isMirror == isMirror) return;
        this.isMirror = isMirror;
        ShowMirror();
    }

    void ShowMirror()
    {
        var way = new Vector2(isMirror ? -1 : 1, 1);
        zazuduObject.Scale = message.Object.Scale = way;
        message.Object.Position = new(8, isMirror ? -3 : -30);
        nextVam.Object.Position = new(-13, isMirror ? 312 : -214);
    }
}
