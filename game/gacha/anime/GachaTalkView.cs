using Tarnesk.Models;

namespace Tarnesk;

/// <summary>One hero appears: called by two others, or from the summon table.</summary>
public class GachaTalkView : SummonStage
{
    const long collaboGeneration = 6;

    public enum TalkType { Gacha1, Gacha2 }

    public class Context : ViewContext
    {
        public TalkType eTalkType;
        public GachaDraw gachaDraw;
        public Card selectCard1, selectCard2;
        public DateTime boosterEndTime;
        public SummonsInfo summonsInfo;
        /// <summary>The hero of the summon table; null when two others have called.</summary>
        public SummonsInfo.CardInfo summonCardInfo;
    }

    [Scene] Sprite? gachaColaboBackSprite;

    Context context;

    protected override int Altar => (int)context.eTalkType + 1;

    // The card's number tells it here, and knows one more than the altars: heroes from the dark.
    int RareType => new CardHelper.CardIdInfo(Hero.cardId).Rarity switch
    {
        '6' => RareTypeBlack, >= '5' => RareTypeHight, '3' or '4' => RareTypeRare, _ => RareTypeNormal,
    };

    Card Hero => context.summonCardInfo?.card ?? context.gachaDraw.cards[0];

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        if (context.summonCardInfo == null && context.gachaDraw?.messages == null)
        {
            ViewService.Instance.RemoveEmpty(this);
            yield break;
        }
        bool isCollabo = context.summonCardInfo != null && Hero.generation == collaboGeneration && gachaColaboBackSprite != null;
        BackGroundService.Instance.SetBackGround(isCollabo ? gachaColaboBackSprite : Place, false);
        if (context.summonCardInfo == null) yield return Enter(context.gachaDraw.messages.message1, context.gachaDraw.messages.message2);
        yield return character3.SetupWait(Hero, false);
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        if (context.summonCardInfo != null)
        {
            // Whoever is in a hurry goes on at once.
            nextButton.Clicked += HandOver;
            Run(Reveal(context.summonCardInfo.message));
        }
        else Run(Call());
    }

    IEnumerator Call()
    {
        var messages = context.gachaDraw.messages;
        yield return Meet();
        yield return Say(character1, messages.message1);
        yield return Say(character2, messages.message2);
        yield return Merge(context.gachaDraw.specialEffectFlg == 1);
        yield return Reveal(messages.bornMessage);
        GachaResultBaseView.Open(Altar, new()
        {
            drawCard = Hero, selectCard1 = context.selectCard1, selectCard2 = context.selectCard2, boosterEndTime = context.boosterEndTime,
        });
    }

    IEnumerator Reveal(GachaDraw.Messages.MessageInfo line)
    {
        SetPanel(1);
        yield return Burst(RareType);
        yield return Appear(RareType);
        yield return Say(character3, line);
    }

    void HandOver()
    {
        nextButton.Usable = false;
        if (context.summonsInfo.isMultiple) ViewService.Instance.ChangeView(new SummonsTableAnimeView.Context { summonsInfo = context.summonsInfo });
        else GachaResultBaseView.Open(Altar, new() { drawCard = Hero, summonsInfo = context.summonsInfo });
    }
}
