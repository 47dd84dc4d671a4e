using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Calls heroes from the summon table and leads to where they appear.</summary>
public class SummonsDrawComponent(long needNumSingle, long needNumMultiple)
{
    bool isSkip;

    /// <summary>Asks the player before it starts.</summary>
    public void Ask(bool isMultiple, bool isRetry) => ViewService.Instance.AddModalView(new SummonsCheckDrawView.Context
    {
        clickStart = DrawStart, needMagic = isMultiple ? needNumMultiple : needNumSingle, isMultiple = isMultiple, isRetry = isRetry,
    });

    public void DrawStart(bool skip, bool isMultiple)
    {
        isSkip = skip;
        ViewService.Instance.Run(DoAndShow(isMultiple ? Commands.SummonsGacha.MultiSummon(needNumMultiple) : Commands.SummonsGacha.Summon(needNumSingle), OnSummon, refused: Overtaken));
    }

    public void OnSummon(JsonObject result)
    {
        if ((bool)result.GetObject("is_closed"))
        {
            ViewService.Instance.ChangeView(new SummonsTimeLimitView.Context { isDraw = true });
            return;
        }
        var summonsInfo = new SummonsInfo(result.dictionary, isSkip) { needNumSingle = needNumSingle, needNumMultiple = needNumMultiple };
        summonsInfo.cardInfoList.ConvertAll(info => info.card).KeepDrawn();
        if (isSkip || summonsInfo.cardInfoList.Count == 0)
        {
            ViewService.Instance.ChangeView(new SummonsTableAnimeView.Context { summonsInfo = summonsInfo });
            return;
        }
        SoundService.Instance.Stop("", 1);
        ViewService.Instance.ChangeView(new SummonsMapAnimeView.Context { summonsInfo = summonsInfo, effectType = (long)result.GetObject("effect_type") });
    }
}

/// <summary>The heroes of one summoning, as they go from screen to screen until the player has seen them all.</summary>
public class SummonsInfo
{
    public List<CardInfo> cardInfoList;
    public long needNumSingle, needNumMultiple;
    public bool isMultiple;
    /// <summary>Until the balls have fallen onto the table.</summary>
    public bool isFirstDrop = true;
    public bool isAllOend;

    public class CardInfo
    {
        public Card card;
        /// <summary>What the hero says first; null for those who say nothing.</summary>
        public GachaDraw.Messages.MessageInfo message;
        public bool isOpend;
    }

    public SummonsInfo(JsonDictionary reply, bool isOpend)
    {
        var messages = ModelHelper.GetList<GachaDraw.Messages.MessageInfo>(reply.GetObject("born_messages")?.collection);
        cardInfoList = [.. ModelHelper.GetList<Card>(reply.GetObject("cards")?.collection).Select(card =>
            new CardInfo { card = card, message = messages.Find(message => message.cardId == card.cardId), isOpend = isOpend })];
        (isMultiple, isAllOend) = (cardInfoList.Count > 1, isOpend);
    }

    /// <summary>Marks the next hero as seen; null when all are.</summary>
    public CardInfo OpenNext()
    {
        var next = cardInfoList.Find(info => !info.isOpend);
        next?.isOpend = true;
        isAllOend = cardInfoList.TrueForAll(info => info.isOpend);
        return next;
    }

    public void OpenAll()
    {
        while (OpenNext() != null) { }
    }
}

/// <summary>The lights over the land before the heroes fall onto the table.</summary>
public class SummonsMapAnimeView : ViewBase
{
    public static class Constants { public const string Se1 = "_31250001", Se2 = "_30780001"; }

    public class Context : ViewContext
    {
        [Needed] public SummonsInfo summonsInfo;
        /// <summary>How rare the best hero is, from 1.</summary>
        public long effectType;
    }

    [Scene] Sprite? bgSprite;
    [Scene] Button closeButton;
    [Scene] SceneObject[] rarityEffect;

    Context context;
    int seCount;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        BackGroundService.Instance.SetBackGround(bgSprite);
        closeButton.Clicked += HandOver;
        yield break;
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        rarityEffect.ElementAtOrDefault((int)context.effectType - 1)?.Active = true;
        Run(Play(), nameof(Play));
    }

    IEnumerator Play()
    {
        var sounds = SoundService.Instance;
        sounds.PlaySe("_10500001", NextChannel());
        yield return Wait.Seconds(1);
        sounds.PlaySound(Constants.Se1, NextChannel());
        yield return Wait.Seconds(1.5f);
        sounds.PlaySe("_10700001", NextChannel());
        sounds.PlaySound(Constants.Se2, NextChannel());
        yield return Wait.Seconds(3.5f);
        HandOver();
    }

    // They sound together, so each has a channel of its own.
    SoundService.AudioSourceChannel NextChannel() => SoundService.AudioSourceChannel.EFFECT_01 + seCount++;

    void HandOver()
    {
        StopRoutine(nameof(Play));
        ViewService.Instance.ChangeView(new SummonsTableAnimeView.Context { summonsInfo = context.summonsInfo });
    }
}
