namespace Tarnesk.Tutorial;

/// <summary>The guide who talks to new players. Its object holds the guide, what it says, and the mark that asks for a tap.</summary>
public class TutorialFairy : Component
{
    [Scene] SceneObject zazuduObject, speech, next;
    [Scene] UIVAMPlayer zazuduVam, nextVam;
    [Scene] Text message;

    const float Gap = 12, Margin = 8;

    // Above the middle of the screen the words hang that much higher, beside the guide's head.
    const float Rise = 54;

    // What the guide and the words cover, by themselves and together.
    static readonly Rect figure = new(new(-302, -125), new(132, 178)), paper = new(new(-161, -115), new(470, 104)), reach = new(new(-302, -125), new(611, 178));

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

    /// <summary>Steps aside from what is to be touched, and as far as there is room also from all that it is chosen from, and from the arrow. Whoever hides nothing stays.</summary>
    public void StandBeside(Rect hole, Rect choice, Rect arrow)
    {
        var (place, body, most) = (Object.Position, reach, World.Size / 2 - new Vector2(Margin));
        float[] across = [place.X, -most.X - body.Min.X, most.X - body.Max.X];
        float[] up = [place.Y, arrow.Max.Y + Gap - body.Min.Y, hole.Max.Y + Gap - body.Min.Y, hole.Min.Y - Gap - body.Max.Y, choice.Max.Y + Gap - body.Min.Y, choice.Min.Y - Gap - body.Max.Y, most.Y - body.Max.Y, -most.Y - body.Min.Y];
        StandAt((from x in across
                 from y in up
                 where y == place.Y || body.Min.Y + y >= -most.Y && body.Max.Y + y <= most.Y
                 let here = new Vector2(x, y)
                 orderby Hidden(hole, here), Hidden(choice, here), Hidden(arrow, here), Vector2.Distance(here, place)
                 select here).First());
    }

    public void StandAt(Vector2 place)
    {
        Object.Position = place;
        speech.Position = next.Position = new(0, RiseAt(place));
    }

    /// <summary>The parts of the stage that lie behind the guide and the words.</summary>
    public IEnumerable<Rect> Covered => isActive ? CoveredFrom(Object.Position) : [];

    static Rect[] CoveredFrom(Vector2 place) => [new(figure.Min + place, figure.Size), new(paper.Min + place + new Vector2(0, RiseAt(place)), paper.Size)];
    static float RiseAt(Vector2 place) => place.Y > 0 ? Rise : 0;

    // How much of something lies behind the guide and the words.
    static float Hidden(Rect thing, Vector2 place) => CoveredFrom(place).Sum(thing.Common);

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
        message.Object.Position = isMirror ? new(8, -3) : new(-4, -30);
        nextVam.Object.Position = new(-13, isMirror ? 312 : -214);
    }
}
