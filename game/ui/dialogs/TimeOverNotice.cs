namespace Tarnesk;

/// <summary>
/// Tells once that something on a screen has come to its end, as soon as nothing else is under way there, such as a payment or a talk.
/// Questions that this has answered, such as whether to hurry, are taken back.
/// <code>
/// timeOver = new(this, typeof(FacilityImmediateExecutionPopUp));
/// timeOver.Tell(new() { windowType = TimeOverUpdatePopUp.eWindowType.Facility, onClickConfirmEvent = Update });
/// </code>
/// </summary>
public class TimeOverNotice(ViewBase view, params Type[] hurries)
{
    const double LongAway = 60;

    bool isTelling;

    /// <summary>From the end of the time until the screen shows how things stand now. A lesson goes on before.</summary>
    public bool IsOpen => isTelling && TutorialService.Instance is not { already: true };

    /// <summary>Who was in another window for a while is shown how things stand. What has ended meanwhile is told by whoever counts it down.</summary>
    /// <param name="news">Null while nothing goes on there.</param>
    public void Follow(SceneObject thing, Func<TimeOverUpdatePopUp.Context?> news) => ComingBack.On(thing, away =>
    {
        if (away < LongAway || news() is not { } context) return;
        RpcService.Instance.CallWithOutWait(context.Update, json =>
        {
            if (!isTelling && ViewService.Instance.IsFree(view)) context.Tell(json);
        });
    });

    /// <param name="isStillOver">Whether there is anything to tell when the moment has come; the player may have looked by himself.</param>
    public void Tell(TimeOverUpdatePopUp.Context context, Func<bool>? isStillOver = null)
    {
        if (!isTelling) view.Run(Open(context, isStillOver));
    }

    IEnumerator Open(TimeOverUpdatePopUp.Context context, Func<bool> isStillOver)
    {
        isTelling = true;
        yield return Wait.Until(() => ViewService.Instance.IsFree(view, hurries));
        if (isStillOver?.Invoke() == false) { isTelling = false; yield break; }
        if (ViewService.Instance.GetViews<ViewBase>()[^1] is var question && question != view) question.RemoveSelf();
        context.onClickConfirmEvent = (json => isTelling = false) + context.onClickConfirmEvent;
        context.onClickConfirmPavilionEvent = ((json, room) => isTelling = false) + context.onClickConfirmPavilionEvent;
        ViewService.Instance.AddModalView(context);
    }
}
