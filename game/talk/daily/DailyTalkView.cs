using Tarnesk.Models;

namespace Tarnesk;

/// <summary>One hero who has just come (single) or two who have worked together (double) say a line each.</summary>
public class DailyTalkView : ViewBase
{
    // The reveal is told in frames of 30 a second.
    const float CharaLeftX = -275, CharaRightX = 305, FlashFrameRate = 30;
    const long DropVoice = 10060011;
    const int DeepTrust = 50;

    public enum TalkType { Single, Double }
    public enum WindowType { Quest, Expedition, Pavilion, Smithy, Garden }

    public delegate void OnClickColse();

    public class Context : ViewContext
    {
        /// <summary>The hero of a single talk.</summary>
        public DropCard dropCard;

        /// <summary>The heroes of a double talk, and what it does to their trust.</summary>
        public Love love;

        public OnClickColse onClickClose;
        public TalkType eTalkType;
        public WindowType eWinType;
        public int OpenType;

        public Context() => showInfoMenuOnChangeView = false;
    }

    [Scene] DailyTalkCharacter character1, character2;
    [Scene] DailyMessageFrame messageFrame;
    [Scene] SceneObject loveObject, particle1, particle2;
    [Scene] Text loveText;
    [Scene] Button nextButton;
    [Scene] Image backGroundImage;
    [Scene] UIVAMPlayer loveVamPlayer, questCharDropNextAnimePlayer, expeditionCharDropNextAnimePlayer, charDropEffectAllPlayer;

    Context context;
    bool isTapped, isTalking;

    Love love => context.love;

    /// <summary>Lets two heroes talk over the present screen if a reply says that they are fonder of each other now. The callback comes in any case.</summary>
    public static void Open(JsonObject reply, WindowType place, Action? then = null)
    {
        if (reply.dictionary?.GetValue("love_raise", false) != true || reply.GetObject("love")?.dictionary is not { } love) { then?.Invoke(); return; }
        ViewService.Instance.AddView(new Context
        {
            love = new(love), eTalkType = TalkType.Double, eWinType = place, onClickClose = () =>
            {
                SoundService.Instance.Play(BgmKeys.MainTheme);
                then?.Invoke();
            },
        });
        SoundService.Instance.Stop("", 1);
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        if (context is { dropCard: null, love: null })
        {
            ViewService.Instance.RemoveEmpty(this);
            yield break;
        }
        nextButton.Clicked += OnNextClick;
        bool isDouble = context.eTalkType == TalkType.Double;
        loveObject.Active = character2.Object.Active = isDouble;
        messageFrame.Object.Active = false;
        yield return SetBackground();
        if (isDouble)
        {
            loveText.Value = $"{love.cardLove - love.addValue}";
            character1.Object.Position = new(CharaLeftX, 0);
            character2.Object.Position = new(CharaRightX, 0);
            yield return character1.Setup(love.card1);
            yield return character2.Setup(love.card2);
        }
        else
        {
            yield return character1.Setup(context.dropCard.card);
            character1.GetCharImage().Color = Color.White with { A = 0 };
        }
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => Run(context.eTalkType == TalkType.Double ? TalkTogether() : Reveal());

    /// <summary>Taps count only while somebody speaks.</summary>
    public void OnNextClick()
    {
        if (!isTalking) return;
        isTapped = true;
        TutorialService.Instance?.OnCheckPoint();
    }

    IEnumerator SetBackground()
    {
        var path = context.eWinType switch
        {
            WindowType.Expedition => "QuestResult/BackGround/bg03",
            WindowType.Pavilion => "Facility/BackGround/pavilion_02",
            WindowType.Smithy => "Facility/BackGround/smithy_bg",
            WindowType.Garden => "Facility/BackGround/garden_bg",
            _ => null,
        };
        if (path != null) yield return AssetBundleService.Instance.LoadAssetAsyncCoroutine<Sprite>($"CommonVost/BackGround/{path}.png", Show, BundleCacheLevel.MIN);

        void Show(Sprite sprite) => backGroundImage.Sprite = sprite ?? backGroundImage.Sprite;
    }

    IEnumerator TalkTogether()
    {
        loveVamPlayer.LoadHidden(movie =>
        {
            if (love.cardLove < DeepTrust)
            {
                movie.GotoAndStop("normal");
                return;
            }
            loveVamPlayer.OnSetBlendMode("add");
            movie.GotoAndPlay("roop");
        });
        yield return Say(character1, love.message1, love.voiceKey1);
        yield return Say(character2, love.message2, love.voiceKey2);
        isTalking = false;
        if (love.addValue > 0) yield return Announce("PavilionLoveUpPopUp");
        if (love.questOpened > 0) yield return Announce(done => new OpenLovePopUp.Context { love = love, onClickClose = () => done() });
        if (love.loveBonusFlag) yield return Announce(done => new CompleteLovePopUp.Context { loveBonus = love.loveBonus, onCloseEvent = done });
        Close(() => context.onClickClose?.Invoke());
    }

    // The hero steps out of the light, and speaks.
    IEnumerator Reveal()
    {
        var place = context.eWinType == WindowType.Expedition ? expeditionCharDropNextAnimePlayer : questCharDropNextAnimePlayer;
        place.LoadHidden();
        yield return Frames(48);
        charDropEffectAllPlayer.LoadHidden();
        yield return Frames(7);
        place.OnSetVisible(false);
        PlayRaritySound();
        foreach (var particle in new[] { particle1, particle2 })
            foreach (var sparks in particle.GetAllBelow<Emitter>()) sparks.Play();
        character1.GetCharImage().Object.TweenAlpha(1, 13 / FlashFrameRate);
        yield return Frames(34);
        yield return Say(character1, context.dropCard.dropMessage, DropVoice);
        Close(() => context.onClickClose?.Invoke());

        static Wait Frames(int count) => Wait.Seconds(count / FlashFrameRate);
    }

    void PlayRaritySound()
    {
        int rarity = new CardHelper.CardIdInfo(context.dropCard.card.cardId).Rarity - '0';
        if (rarity <= 5) SoundService.Instance.PlaySe(rarity <= 2 ? "_10840001" : "_10850001");
    }

    IEnumerator Say(DailyTalkCharacter character, string message, long voiceKey)
    {
        messageFrame.Object.Active = true;
        messageFrame.SetMessage(character.GetName(), message);
        messageFrame.StartMessage();
        SoundService.Instance.LoadAndPlay_Voice(character.card.cardId, voiceKey);
        (isTalking, isTapped) = (true, false);
        yield return Wait.Until(() => isTapped);
        isTalking = false;
    }

    static IEnumerator Announce(Func<Action, ViewContext> popUp)
    {
        bool isClosed = false;
        ViewService.Instance.AddView(popUp(() => isClosed = true));
        yield return Wait.Until(() => isClosed);
    }

    IEnumerator Announce(string popUp)
    {
        if (!ViewService.Has(popUp)) yield break;
        bool isClosed = false;
        ViewService.Instance.OpenModalView(popUp, () => isClosed = true, ViewContext.Of(popUp, "love", love));
        yield return Wait.Until(() => isClosed);
    }
}

/// <summary>The window in which a hero speaks.</summary>
public class DailyMessageFrame : Component
{
    const int LongestName = 12;

    [Scene] Text nameText, messageText;
    [Scene] UIVAMPlayer nextIconVam;

    string viewCharaName, viewMessage;

    public void SetMessage(string charaName, string message) => (viewCharaName, viewMessage) = (charaName, message);

    public void StartMessage()
    {
        nameText.Fit |= viewCharaName.Length > LongestName;
        nameText.Value = viewCharaName;
        messageText.Value = viewMessage;
        nextIconVam.Load(null);
        nextIconVam.GotoAndPlay(1);
    }
}

public class DailyTalkCharacter : Component
{
    [Scene] UICharacter uiCharacter;

    public Card card { get; private set; }

    /// <summary>Ends when the picture is there.</summary>
    public IEnumerator Setup(Card card)
    {
        this.card = card;
        uiCharacter.ShowCharacter(card.cardId, card.jobRank);
        while (!uiCharacter.CheckLoad()) yield return null;
    }

    public string GetName() => card.cardName;
    public UICharacter GetUiCharacter() => uiCharacter;
    public DicingImage GetCharImage() => uiCharacter.GetImage();
    public bool CheckLoad() => uiCharacter.CheckLoad();
}

/// <summary>The gift of two heroes who trust each other fully.</summary>
public class CompleteLovePopUp : ViewBase
{
    public class Context : ViewContext
    {
        public Action onCloseEvent = () => { };
        [Needed] public Love.LoveBonus loveBonus;
    }

    [Scene] Image itemImage;
    [Scene] Button closeButton;
    [Scene] Text itemNameText, itemDetailText;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        (itemNameText.Value, itemDetailText.Value) = (context.loveBonus.itemName, context.loveBonus.description);
        closeButton.Clicked += () => Close(context.onCloseEvent);
        yield return AssetBundleService.Instance.LoadAssetAsyncCoroutine<Sprite>(ImageHelper.GetItemIconPath(context.loveBonus.iconId),
            sprite => itemImage.Sprite = sprite ?? itemImage.Sprite, BundleCacheLevel.MIN);
    }
}
