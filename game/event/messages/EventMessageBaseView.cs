using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A hero speaks to the player. The server chooses the page, by its number.</summary>
public abstract class EventMessageBaseView : ViewBase
{
    public class Context : ViewContext
    {
        public Action closeWindow;
        public EventMessageInfo messageInfo;
    }

    const float SoundDelay = 0.5f, MostSeconds = 3;
    const string Greeting = "_10220001";

    [Scene] Button closeButton;
    [Scene] UICharacter uiCharacter;
    [Scene] protected Text nameText;
    [Scene] Image place;
    /// <summary>Where the hero stands, a picture of AnimateBG.</summary>
    [Scene] string placeName = "garden";
    /// <summary>Plays over the page until there is something to see.</summary>
    [Scene] MoviePlayer opening;
    /// <summary>Hero and words.</summary>
    [Scene] protected SceneObject whiteOutAfters;
    /// <summary>How long the opening takes.</summary>
    [Scene] float seconds = 1.5f;
    [Scene] string openingSound = Greeting, sound = "_10150001";
    [Scene] string? secondSound;

    protected Context context { get; private set; }
    protected bool IsOpening { get; private set; } = true;
    protected EventMessageInfo Message => context.messageInfo;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += OnClickCloseButton;
        if (Message == null) yield break;
        nameText.Value = Message.cardName;
        // What doesn't come in time keeps nobody waiting.
        var pictures = Run(LoadPictures());
        double end = World.Current.Clock.RealTime + MostSeconds;
        yield return Wait.Until(() => !pictures.IsRunning || World.Current.Clock.RealTime >= end);
        whiteOutAfters.Active = false;
    }

    IEnumerator LoadPictures()
    {
        yield return AssetBundleService.Instance.LoadAssetCoroutine<Sprite>(ImageHelper.GetBackground(placeName), picture => place.Sprite = picture ?? place.Sprite);
        yield return uiCharacter.Load(Message.cardId, Message.jobRank, UICharacter.Pattern2String(FacePattern.Joy));
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        if (Message == null) { CloseMessage(); return; }
        if (openingSound != "") SoundService.Instance.PlaySe(openingSound);
        Object.After(seconds, ShowWhiteOutAfter);
    }

    protected void CloseMessage() => Close(context.closeWindow);

    protected abstract void OnClickCloseButton();

    /// <summary>The hero is there, and speaks.</summary>
    protected virtual void ShowWhiteOutAfter()
    {
        IsOpening = false;
        opening.Object.Active = false;
        whiteOutAfters.Active = true;
        Object.After(SoundDelay, () =>
        {
            SoundService.Instance.PlaySe(sound);
            if (secondSound != null) SoundService.Instance.PlaySe(secondSound, SoundService.AudioSourceChannel.EFFECT_01);
        });
    }
}

/// <summary>The whole message at once, like a card that is opened.</summary>
public abstract class EventMessageReveal : EventMessageBaseView
{
    [Scene] Text messageText;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        yield return base.OnViewDidLoad(viewLoadEvent);
        nameText.Value += StrHelper.ConvertStr("300694");
        messageText.Value = Message?.message ?? "";
        messageText.Object.Parent.Active = messageText.Value != "";
    }

    protected override void OnClickCloseButton() => CloseMessage();
}

/// <summary>The hero talks, line by line. Each tap completes a line or asks for the next one.</summary>
public abstract class EventMessageTalk : EventMessageBaseView
{
    [Scene] TypewriterText speech;
    /// <summary>All lines at once, without a tap for each.</summary>
    [Scene] bool isOneSpeech;

    string[] lines;
    int spoken;

    protected override void ShowWhiteOutAfter()
    {
        base.ShowWhiteOutAfter();
        lines = isOneSpeech ? [Message.message ?? ""] : (Message.message ?? "").Split('\n');
        Speak();
    }

    protected override void OnClickCloseButton()
    {
        if (Message == null) CloseMessage();
        else if (IsOpening) ShowWhiteOutAfter();
        else speech.Tap();
    }

    void Speak()
    {
        if (spoken == lines.Length) { CloseMessage(); return; }
        var before = string.Concat(lines[..spoken].Select(line => line + "\n"));
        speech.Show(before + lines[spoken++], Speak, from: before.Length);
    }
}

public class EventMessage1View : EventMessageReveal;
public class EventMessage2View : EventMessageReveal;
public class EventMessage3View : EventMessageReveal;
public class EventMessage4View : EventMessageTalk;
public class EventMessage5View : EventMessageTalk;
public class EventMessage6View : EventMessageTalk;
public class EventMessage7View : EventMessageTalk;
public class EventMessage8View : EventMessageTalk;
public class EventMessage9View : EventMessageTalk;
public class EventMessage10View : EventMessageReveal;
public class EventMessage11View : EventMessageReveal;
public class EventMessage12View : EventMessageReveal;
