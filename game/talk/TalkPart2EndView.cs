namespace Tarnesk;

/// <summary>The end of the second part of the story: a film of its own, with its song from the last quarter on.</summary>
public class TalkPart2EndView : ViewBase
{
    const float SongStart = 0.75f, RestSeconds = 5;

    public class Context : ViewContext
    {
        public Action onCloseAction;
    }

    [Scene] public string bgmId;
    [Scene] UIVAMPlayer animator;

    Action onCloseAction;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        onCloseAction = viewLoadEvent.GetContext<Context>().onCloseAction;
        yield return VAMBundleLoader.LoadPictures(animator.path);
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => Run(MonitorAnimator());

    public IEnumerator MonitorAnimator()
    {
        animator.Load(null);
        var film = animator.CurrentMovie;
        if (!film.IsMissing)
        {
            yield return Wait.Until(() => film.CurrentFrame > film.TotalFrames * SongStart);
            SoundService.Instance.Play(bgmId);
            yield return film.WaitForEnd();
        }
        yield return Wait.Seconds(RestSeconds);
        Close(onCloseAction);
    }
}
