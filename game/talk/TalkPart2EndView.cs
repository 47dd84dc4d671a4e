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
    [Scene] Animator animator;

    Action onCloseAction;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        onCloseAction = viewLoadEvent.GetContext<Context>().onCloseAction;
        yield break;
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => Run(MonitorAnimator());

    public IEnumerator MonitorAnimator()
    {
        for (bool isPlayBgm = false; animator.NormalizedTime < 1;)
        {
            if (!isPlayBgm && animator.NormalizedTime > SongStart)
            {
                isPlayBgm = true;
                SoundService.Instance.Play(bgmId);
            }
            yield return null;
        }
        yield return Wait.Seconds(RestSeconds);
        Close(onCloseAction);
    }
}
