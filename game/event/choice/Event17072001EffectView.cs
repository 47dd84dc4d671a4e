using Card = Tarnesk.Models.Event17072001Data.Card;

namespace Tarnesk;

/// <summary>The chosen hero comes: lights gather, a flash, a white shape that takes its colours, and the first words.</summary>
public class Event17072001EffectView : ViewBase
{
    const int Cues = 6, MaxClearCount = 8, MaxWhiteCount = 13;
    const float FlashFrame = 1 / 30f;

    public class Context : ViewContext
    {
        public Event17072001SelectView.ConfirmInfo confirmInfo;
        public List<Card> cardList = [];
        public long displayOrder;
    }

    [Scene] UICharacter upCharImage;
    [Scene] SceneObject leifCanvas, animeCanvas, effectPanel;
    [Scene] Button closeButton;
    [Scene] Event17072001EffectMessageFrame messageFrame;

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += OnClickCloseButton;
        closeButton.Usable = context.confirmInfo == null;
        messageFrame.Object.Active = animeCanvas.Active = false;
        if (context.confirmInfo is not { } info) yield break;
        messageFrame.SetMessage(info.cardName, info.cardMessage);
        upCharImage.ShowCharacter(info.cardId, 0);
        yield return Wait.Until(upCharImage.CheckLoad);
        Run(Play(), nameof(Play));
    }

    IEnumerator Play()
    {
        var sounds = SoundService.Instance;
        upCharImage.Tint = Color.White with { A = 0 };
        upCharImage.Additive = Color.White;
        for (int i = 0; i < Cues; i++)
        {
            sounds.PlaySe("_10500001", SoundService.AudioSourceChannel.EFFECT_01 + i);
            yield return Wait.Seconds(6.5f * FlashFrame);
        }
        yield return Wait.Seconds(50 * FlashFrame);
        // On one channel the second would silence the first.
        sounds.PlaySe("_11630001", SoundService.AudioSourceChannel.EFFECT_01);
        sounds.PlaySe("_11980001");
        effectPanel.Active = true;
        effectPanel.Get<Group>().Alpha = 0;
        effectPanel.TweenAlpha(1, 2);
        yield return Wait.Seconds(2);

        sounds.PlaySe("_10880001");
        leifCanvas.Active = false;
        animeCanvas.Active = true;
        effectPanel.TweenAlpha(0, 1);
        for (int n = 1; n <= MaxClearCount; n++)
        {
            yield return Wait.Seconds(FlashFrame);
            upCharImage.Tint = Color.White with { A = n / (float)MaxClearCount };
        }
        yield return Wait.Seconds(7 * FlashFrame);
        for (int n = 1; n <= MaxWhiteCount; n++)
        {
            yield return Wait.Seconds(FlashFrame);
            float white = 1 - n / (float)MaxWhiteCount;
            upCharImage.Additive = new(white, white, white);
        }
        yield return Wait.Seconds(16 * FlashFrame);
        messageFrame.Object.Active = true;
        messageFrame.ShowMessage();
        closeButton.Usable = true;
    }

    // The first tap completes the words, the next one leads back to the choice.
    void OnClickCloseButton()
    {
        if (messageFrame.EndMessage()) return;
        ViewService.Instance.ChangeView(new Event17072001SelectView.Context { displayOrder = context.displayOrder, cardList = context.cardList, confirmInfo = context.confirmInfo });
    }
}

public class Event17072001EffectMessageFrame : Component
{
    [Scene] Text nameText;
    [Scene] TypewriterText messageText;
    [Scene] SceneObject nextIconVam;

    string message;

    public void SetMessage(string charaName, string message)
    {
        (nameText.Value, this.message) = (charaName, message);
        nextIconVam.Active = false;
    }

    public void ShowMessage() => messageText.Show(message, written: () => nextIconVam.Active = true);

    /// <summary>False when everything could be read already.</summary>
    public bool EndMessage()
    {
        bool isWriting = messageText.IsWriting;
        messageText.Complete();
        return isWriting;
    }
}
