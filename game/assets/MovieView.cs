namespace Tarnesk;

// Plays one of the films that ship with the program: the opening, or the end of the first story. An event that has a film of its own derives from it.
public class MovieView : ViewBase
{
    const string Folder = "video/", fileName = "op_New", fileNameFirstFinish = "first_finish";
    const float RestSeconds = 0.2f;

    public enum MovieType { Op, First }

    public delegate void OnCloseEvent();

    public class Context : ViewContext
    {
        // Add to it what shall happen at the end. Without anything the screen before comes back.
        public OnCloseEvent onCloseEvent;
        public MovieType movieType;

        // The way back to the story collection.
        public bool isDemoCollection;

        public Context() => showInfoMenuOnChangeView = false;
    }

    [Scene] UIVAMPlayer player;
    [Scene] Button skipBtn;

    Context context;
    bool hasEnded;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        yield return VAMBundleLoader.LoadPictures(FilePath);
        yield return World.Aside(() => World.Current.Movies.Names(FilePath));
    }

    string FilePath => Folder + FilmName;
    /// <summary>Otherwise a tap ends the film at once.</summary>
    protected virtual bool AsksToSkip => true;
    protected virtual string FilmName => context.movieType == MovieType.First ? fileNameFirstFinish : fileName;

    // Over another screen there is no change to wait for.
    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        if (ViewService.Instance.GetViews<ViewBase>().Length > 1) Begin();
    }

    public override void OnViewDidChange() => Begin();

    void Begin()
    {
        SoundService.Instance.Stop();
        skipBtn.Clicked += AsksToSkip ? AskToSkip : OnEndMovie;
        Run(PlayFilm());
    }

    // A film that cannot be played is over at once.
    IEnumerator PlayFilm()
    {
        Movie film = null;
        player.Load(FilePath, Path.GetFileName(FilePath), movie => film = movie);
        SoundService.Instance.Play(context.movieType == MovieType.First ? BgmKeys.QuestResult : BgmKeys.Title);
        Log.Info(StrHelper.ConvertStr("300578"));
        ModalService.Instance.Object.Active = false;
        while (player.Valid && film.CurrentFrame < film.TotalFrames) yield return null;
        Log.Info(StrHelper.ConvertStr("300579"));
        yield return Wait.Seconds(RestSeconds);
        OnEndMovie();
    }

    void AskToSkip()
    {
        skipBtn.Usable = false;
        ViewService.Instance.AddModalView(new DialogView.Context { Content = StrHelper.ConvertStr("300577"), OnConfirm = OnEndMovie, OnClose = () => skipBtn.Usable = true });
    }

    // The film may end just while it is skipped.
    void OnEndMovie()
    {
        if (hasEnded) return;
        hasEnded = true;
        StopRoutines();
        player.Stop();
        SoundService.Instance.Stop();
        ModalService.Instance.Object.Active = true;
        OnEnded(context);
    }

    protected virtual void OnEnded(Context context)
    {
        context.onCloseEvent?.Invoke();
        if (context.isDemoCollection) ScenarioCollectionMainView.Return();
        else if (context.onCloseEvent == null) RemoveSelf();
    }

    protected override void Destroyed() => ModalService.Instance?.Object.Active = true;
}
