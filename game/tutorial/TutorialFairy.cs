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

    /// <summary>Steps aside from what is to be touched, and as far as there is room also from all that it is chosen from. Whoever hides nothing stays.</summary>
    public void StandBeside(Rect hole, Rect choice)
    {
        var (place, body, most) = (Object.Position, Reach(default), World.Size / 2);
        float[] across = [place.X, -most.X - body.Min.X, most.X - body.Max.X];
        float[] up = [place.Y, hole.Max.Y + Gap - body.Min.Y, hole.Min.Y - Gap - body.Max.Y, choice.Max.Y + Gap - body.Min.Y, choice.Min.Y - Gap - body.Max.Y, most.Y - body.Max.Y, -most.Y - body.Min.Y];
        Object.Position = (from x in across
                           from y in up
                           where y == place.Y || body.Min.Y + y >= -most.Y && body.Max.Y + y <= most.Y
                           let here = new Vector2(x, y)
                           orderby Hidden(hole, here), Hidden(choice, here), Vector2.Distance(here, place)
                           select here).First();
    }

    // How much of something lies behind the guide and the words.
    static float Hidden(Rect thing, Vector2 place)
    {
        var hidden = Vector2.Min(thing.Max, Reach(place).Max) - Vector2.Max(thing.Min, Reach(place).Min);
        return MathF.Max(0, hidden.X) * MathF.Max(0, hidden.Y);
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
