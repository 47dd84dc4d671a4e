using Tarnesk.Models;
using TutorialId = Tarnesk.Tutorial.ModalTutorial.Constants;

namespace Tarnesk;

/// <summary>A hero who has just come, with figures, skills and runes, and the ways to go on.</summary>
public abstract class GachaResultBaseView : ViewBase
{
    const float RevealDelay = 0.6f, RevealSeconds = 7 / 30f;
    const long collaboGeneration = 6;

    public class Context : ViewContext
    {
        [Needed] public Card drawCard;
        public Card selectCard1, selectCard2;
        public DateTime boosterEndTime;
        /// <summary>Set when the hero comes from the summon table.</summary>
        public SummonsInfo summonsInfo;
        public GachaDrawInfo gachaInfo;
        /// <summary>One of many.</summary>
        public bool isMultiple;
        public GachaSelectGenerationContinuityView.Context context;
    }

    [Scene] Sprite? bgSprite, gachaColaboBackSprite;
    /// <summary>By the card's bgType, from 1.</summary>
    [Scene] List<Sprite> rareImages;
    [Scene] GachaResultPanel panel;
    [Scene] UICharacterUp uiCharacter;
    [Scene] Development.UVAnimationTester unit;
    [Scene] protected List<GachaSlotIcon> skillIconList;
    [Scene] List<GachaSlotIcon> runeIconList;
    [Scene] Button backButton, retryButton, multipleSummonButton, singleSummonButton, _captureBt;
    [Scene] SceneObject buttons;
    [Scene] Text needMultipleSummon, needSingleSummon;
    [Scene] GachaBooster booster;

    protected Context context;

    protected abstract long Generation { get; }
    bool IsSummons => context.summonsInfo != null;

    /// <summary>On the page for heroes of that generation.</summary>
    public static void Open(long generation, Context context) => ViewService.Instance.ChangeView($"GachaResultGeneration{Math.Clamp(generation, 1, 2)}View", context);

    /// <summary>For a hero of the summon table, who is one generation younger than those who call at an altar.</summary>
    public static void Open(SummonsInfo summonsInfo, SummonsInfo.CardInfo hero) => Open(hero.card.generation - 1, new() { drawCard = hero.card, summonsInfo = summonsInfo });

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        var card = context.drawCard;
        if (IsSummons) yield return Fetch(Commands.SummonsGacha.GetStatus(), OnGetStatus, "一覧の取得に失敗しました");
        BackGroundService.Instance.SetBackGround(card.generation == collaboGeneration ? gachaColaboBackSprite ?? bgSprite : rareImages.ElementAtOrDefault(card.bgType - 1) ?? bgSprite, false);
        uiCharacter.ShowHero(card);
        yield return uiCharacter.UntilLoaded();
        panel.Setup(card);
        unit.Play(card, 1, "idle");
        foreach (var (i, icon) in runeIconList.Index()) icon.Setup(card.runesList?.ElementAtOrDefault(i));
        SetSkillIcon();
        SetButtons();
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        SoundService.Instance.Play(BgmKeys.Gacha);
        HandleShow(true);
        Run(StartAnime());
    }

    void OnGetStatus(JsonObject status)
    {
        if ((bool)status.GetObject("is_closed")) ViewService.Instance.ChangeView(new SummonsTimeLimitView.Context());
        else (context.summonsInfo.needNumSingle, context.summonsInfo.needNumMultiple) = ((long)status.GetObject("single_magic"), (long)status.GetObject("multiple_magic"));
    }

    protected virtual void SetSkillIcon() { }

    void SetButtons()
    {
        var view = ViewService.Instance;
        bool isTutorial = TutorialService.Instance is { already: true };
        // In the first lesson there is only one way on.
        buttons.Active = !isTutorial;
        backButton.Object.Active = retryButton.Object.Active = !IsSummons;
        multipleSummonButton.Object.Active = singleSummonButton.Object.Active = IsSummons;
        backButton.Clicked += () => view.ChangeView(new GachaView.Context());
        retryButton.Clicked += () => view.ChangeView(context.context?.Again() ?? new() { generation = Generation, selectCard1 = context.selectCard1, selectCard2 = context.selectCard2 });
        _captureBt.Object.Active = ConfigService.Instance.General.channel != Configs.General.ChannelEnum.KW;
        _captureBt.Clicked += OpenCapture;
        if (!IsSummons) return;
        var (single, multiple) = (context.summonsInfo.needNumSingle, context.summonsInfo.needNumMultiple);
        (needSingleSummon.Value, needMultipleSummon.Value) = ($"{single}", $"{multiple}");
        var component = new SummonsDrawComponent(single, multiple);
        singleSummonButton.Clicked += () => component.Ask(isMultiple: false, isRetry: true);
        multipleSummonButton.Clicked += () => component.Ask(isMultiple: true, isRetry: true);
    }

    /// <summary>Shows what belongs around the hero, or the hero alone for a picture.</summary>
    protected void HandleShow(bool show)
    {
        var header = HeaderService.Instance;
        header.SetHeaderActive(show);
        unit.Object.Active = show;
        // Lamps burn for the altars only.
        booster.Object.Active = show && !IsSummons;
        if (booster.Object.Active) booster.Show(Generation, context.boosterEndTime);
        if (!show) return;
        bool returns = context.isMultiple || IsSummons;
        UpdateViewParam(new() { isHeader = true, isSideMenu = true, headerParam = new() { isHomeButton = true, eCloseButtonType = returns ? CloseButtonType.Back : CloseButtonType.Non } });
        header.OnHomeButtonEvent = () =>
        {
            ViewService.Instance.ChangeView("HomeView");
            TutorialService.Instance?.OnCheckPoint();
        };
        if (returns) header.OnHeaderCloseEvent = OnClickHeaderCloseButton;
    }

    // To the others who have come at the same time.
    void OnClickHeaderCloseButton() => ViewService.Instance.ChangeView(context switch
    {
        { summonsInfo.isMultiple: true } => new SummonsTableAnimeView.Context { summonsInfo = context.summonsInfo },
        { isMultiple: true } => new GachaAnimationView.Context
        {
            generationType = context.context.generation, gachaDraw = context.gachaInfo, selectCard1 = context.selectCard1, selectCard2 = context.selectCard2,
            boosterEndTime = context.boosterEndTime, context = context.context, isAnimation = false,
        },
        _ => new GachaView.Context(),
    });

    void OpenCapture()
    {
        HandleShow(false);
        ViewService.Instance.AddView(new GachaShareNewView.Context { _card = context.drawCard, onClickCallBack = () => HandleShow(true) });
    }

    // Skills and runes shine up one after the other.
    IEnumerator StartAnime()
    {
        yield return Wait.Seconds(RevealDelay);
        foreach (var icon in skillIconList.Concat(runeIconList).Where(icon => icon.IsKnown))
        {
            yield return Wait.Seconds(RevealSeconds);
            icon.PlayEffect();
        }
    }
}

/// <summary>In the first lesson the player may draw again until the hero pleases.</summary>
public class GachaResultGeneration1View : GachaResultBaseView
{
    const int FirstDraw = 1, Decided = 2;

    [Scene] Button retryTutorialNextButton;

    protected override long Generation => 1;

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        base.OnViewDidAdd(viewLoadEvent);
        retryTutorialNextButton.Object.Active = false;
        if (TutorialService.Instance is not { already: true }) return;
        UpdateViewParam(new());
        long stage = UserService.Instance.status.tutorialIds.Find(open => open.tutorialId == TutorialId.IdTutorialInit)?.tutorialStage ?? 0;
        if (stage is FirstDraw or Decided) return;
        retryTutorialNextButton.Object.Active = true;
        retryTutorialNextButton.Clicked += () =>
        {
            retryTutorialNextButton.Object.Active = false;
            ViewService.Instance.AddModalView(new GachaTutorialDecideView.Context { onOkEvent = OnClickOkButton, onRertyEvent = OnRetryClickButton });
            TutorialService.Instance.OnCheckPoint();
        };
    }

    void OnClickOkButton()
    {
        HeaderService.Instance.SetButtonEnabled(true);
        RpcService.Instance.Call(Commands.Tutorial.DecideTutorial_2(), _ => TutorialService.Instance.ResumeTutorial());
    }

    void OnRetryClickButton() => ViewService.Instance.ChangeView(new GachaSelectGenerationContinuityView.Context
    {
        generation = context.context?.generation ?? 1, gachaType = context.context?.gachaType ?? 0, isTutorialRetry = true,
    });
}

/// <summary>Heroes of later generations bring skills of their parents.</summary>
public class GachaResultGeneration2View : GachaResultBaseView
{
    const int Inherited = 1;

    protected override long Generation => 2;

    protected override void SetSkillIcon()
    {
        var skills = context.drawCard.skillList?.FindAll(skill => skill.inheritanceType == Inherited) ?? [];
        foreach (var (i, icon) in skillIconList.Index()) icon.Setup(skills.ElementAtOrDefault(i));
    }
}

public class GachaResultPanel : CardPanel
{
    [Scene] Text strText, vitText, inteText, dexText, agiText, lukText, specialSkillText;
    /// <summary>Beside the name of somebody whom the player has not known before.</summary>
    [Scene] SceneObject newMark;

    protected override void OnSetup()
    {
        var card = cardInfo;
        newMark.Active = CacheDataService.Instance?.CardList.Exists(other => other.cardId == card.cardId && other.cardSeqId != card.cardSeqId) != true;
        foreach (var (text, value) in new[] { (strText, card.str), (vitText, card.vit), (inteText, card.inte), (dexText, card.pie), (agiText, card.agi), (lukText, card.luk) })
            text.Value = $"{value}";
        specialSkillText.Value = MasterService.Instance.Get<Queries.SpecialSkills>().rows.Find(row => row.specialSkillId == card.specialSkillId)?.specialSkillName ?? "";
    }
}

/// <summary>A skill or a rune that shines up.</summary>
public class GachaSlotIcon : CardSlotIcon
{
    [Scene] MoviePlayer effectVam;

    protected override void Created()
    {
        base.Created();
        Object.Active = false;
    }

    public void PlayEffect()
    {
        Object.Active = true;
        effectVam.Shows = "Vam/altar:slot_shine";
    }
}

/// <summary>Keeps the hero, or draws again.</summary>
public class GachaTutorialDecideView : ViewBase
{
    public delegate void OnOkClickEvent();
    public delegate void OnRetryClickEvent();

    public class Context : ViewContext
    {
        public OnOkClickEvent onOkEvent;
        public OnRetryClickEvent onRertyEvent;
        public Action OnAddEvent;
    }

    [Scene] Button okButton, retryButton;
    [Scene] UIVAMPlayer zazuduVam;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        zazuduVam.Load(null);
        okButton.Clicked += () => Close(() => context.onOkEvent?.Invoke());
        retryButton.Clicked += () => Close(() => context.onRertyEvent?.Invoke());
        yield break;
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => viewLoadEvent.GetContext<Context>().OnAddEvent?.Invoke();
}
