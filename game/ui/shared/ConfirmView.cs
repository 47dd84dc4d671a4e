namespace Tarnesk;

/// <summary>
/// A pop-up with a title, words, perhaps a picture, and one or two buttons. Screens of this kind need no scene file of their own:
/// <code>
/// public class GiftCompletePopUp : ConfirmView
/// {
///     public class Context : ViewContext { public Action onCloseEvent; }
///     protected override void Setup(ViewLoadEvent e) => Setup("完了", "受け取りました", () => Close(e.GetContext&lt;Context&gt;().onCloseEvent));
/// }
/// </code>
/// </summary>
public abstract class ConfirmView : ViewBase
{
    [Scene] Text titleText;
    [Scene] protected Text messageText;
    [Scene] Image? iconImage;
    /// <summary>The bird brings the news that have no picture of their own.</summary>
    [Scene] SceneObject? guide;
    [Scene] Button okButton, cancelButton;
    [Scene] BeforeAfter? change;
    [Scene] string? closeCaption;

    public sealed override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        Setup(viewLoadEvent);
        yield break;
    }

    protected abstract void Setup(ViewLoadEvent viewLoadEvent);

    /// <summary>Below the words: <c>ShowChange("寝床", "1", "2")</c>.</summary>
    protected void ShowChange(string? name, string before, string after)
    {
        guide?.Active = false;
        change?.Show(name, before, after);
    }

    /// <summary>In place of yes and no.</summary>
    protected void NameAnswers(string ok, string cancel) => (okButton.Object.GetBelow<Text>().Value, cancelButton.Object.GetBelow<Text>().Value) = (ok, cancel);

    /// <summary>Without a cancel action there is only one button. The actions close the pop-up themselves, mostly with Close.</summary>
    protected void Setup(string title, string message, Action ok, Action? cancel = null, Sprite? icon = null)
    {
        (titleText.Value, messageText.Value) = (title, message);
        iconImage?.Object.Active = icon != null;
        iconImage?.Sprite = icon;
        guide?.Active = icon == null && cancel == null && change is not { Object.Active: true };
        okButton.Clicked += ok;
        if (cancel != null) { cancelButton.Clicked += cancel; return; }
        // What asks nothing is only closed.
        okButton.StandAlone(cancelButton);
        okButton.Face.Sprite = cancelButton.Face.Sprite;
        if (closeCaption != null) okButton.Object.GetBelow<Text>().Value = closeCaption;
    }
}
