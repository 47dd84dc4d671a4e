using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Something that the hero says, once the player is trusted enough.</summary>
public class CollectionVoice : Component
{
    [Scene] Button button, _tipBt;
    [Scene] SceneObject unreleasedIcon;
    [Scene] Text voiceCondition;

    public Button Button => button;

    public void Initialize(CardBookVoice voice, long cardId)
    {
        voiceCondition.Value = voice.description;
        button.Usable = voice.isReleased;
        unreleasedIcon.Active = _tipBt.Object.Active = !voice.isReleased;
        if (long.TryParse(voice.voiceName, CultureInfo.InvariantCulture, out long key)) button.Clicked += () => SoundService.Instance.LoadAndPlay_Voice(cardId, key);
        _tipBt.Clicked += () => TipsHelper.Instance.OpenTip($"{voice.trustLevel}", TipsWord.UnlockLove);
    }
}

/// <summary>When the hero was born here, and of whom.</summary>
public class CollectionHistory : Component
{
    [Scene] Text date, parentName1, parentName2;
    [Scene] TribeIcon parentTribeIcon1, parentTribeIcon2;
    [Scene] SceneObject possessionIcon;

    public void Initialize(CardBookHistory history)
    {
        date.Value = history.createAt;
        parentTribeIcon1.ChangeTexture(history.parentTribeId1);
        parentTribeIcon2.ChangeTexture(history.parentTribeId2);
        (parentName1.Value, parentName2.Value) = (history.parentCardName1, history.parentCardName2);
        possessionIcon.Active = history.isHave;
    }
}

public class CardCollectionDetailHistoryView : ViewBase
{
    public class Context : ViewContext
    {
        [Needed] public List<CardBookHistory> histories;
        public Action onCloseAction;
    }

    [Scene] ScrollPager scrollPager;
    [Scene] CollectionHistory collectionHistoryPrefab;
    [Scene] Button closeButton;
    [Scene] SceneObject emptyText;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        foreach (var history in context.histories) scrollPager.New(collectionHistoryPrefab).Initialize(history);
        emptyText.Active = context.histories.Count == 0;
        closeButton.Clicked += () => Close(context.onCloseAction);
        yield break;
    }
}

/// <summary>The picture alone, as large as the screen allows.</summary>
public class CardCollectionDetailZoomView : ViewBase
{
    // Pictures that are drawn larger than others, and how low they stand.
    static readonly long[] SuperBigCardIds =
    [
        10123002, 10133003, 10334003, 10421001, 10424002, 10432001, 10434003, 10523004, 10533001, 10634002, 10732001, 29000002, 10833005,
        30400000, 30500000, 30600000,
    ];

    public class Context : ViewContext
    {
        public long cardId;
        public bool upperLevelFlag;
        public string expression;
        public Action onCloseAction;
    }

    [Scene] UICharacter uiCharacter;
    [Scene] Button closeButton, zoomButton;
    [Scene] SceneObject content;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        foreach (var button in new[] { closeButton, zoomButton }) button.Clicked += () => Close(context.onCloseAction);
        content.Position = content.Position with { Y = HeightOf(context.cardId) };
        uiCharacter.ShowCharacterAsync(context.cardId, context.expression, 1, context.upperLevelFlag);
        yield return Wait.Until(uiCharacter.CheckLoad);
    }

    public static float HeightOf(long cardId) => cardId switch
    {
        50200000 => -540,
        10123002 => -360,
        _ => SuperBigCardIds.Contains(cardId) ? -500 : -260,
    };
}

/// <summary>What the hero said when events were over, to be heard again.</summary>
public class MessageCollectionView : ViewBase
{
    const int HighestRank = 3;

    public class Context : ViewContext
    {
        [Needed] public CardBookCard card;
        public Action onCloseAction;
        /// <summary>The hero speaks in the highest form.</summary>
        public bool upperLevelFlag;
    }

    [Scene] PageManager scrollRect;
    [Scene] FixedMessageIcon messageIconPrefab;
    [Scene] Button playButton, closeButton;

    Context context;
    CardBookMessage message;
    PagedCells<FixedMessageIcon> icons;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        var messages = context.card.messageList;
        icons = new(scrollRect, messageIconPrefab, (icon, index) => icon.Initialize(messages[index], messages[index] == message));
        foreach (var icon in icons.Cells) icon.Button.Clicked += () => OnClick(icon.Message);
        icons.Show(messages.Count);
        playButton.Clicked += Play;
        playButton.Usable = false;
        closeButton.Clicked += () => Close(context.onCloseAction);
        yield break;
    }

    void OnClick(CardBookMessage msg)
    {
        message = message == msg ? null : msg;
        playButton.Usable = message != null;
        icons.Refresh();
    }

    void Play()
    {
        var info = new EventMessageInfo(message);
        if (context.upperLevelFlag) info.jobRank = HighestRank;
        EventMessages.Show(info, () => Close(context.onCloseAction));
    }
}

/// <summary>A message, by the picture of what came with it.</summary>
public class FixedMessageIcon : Component, IPointerEnter, IPointerExit
{
    [Scene] Button button;
    [Scene] Image messageIcon;
    [Scene] Text messageTitle;
    [Scene] SceneObject mouseOn, selectedEffect;

    public Button Button => button;
    public CardBookMessage Message { get; private set; }

    protected override void Created() => mouseOn.Active = false;

    public void Initialize(CardBookMessage message, bool isSelected)
    {
        Message = message;
        selectedEffect.Active = isSelected;
        messageTitle.Value = message.itemName.Replace("\\n", "\n");
        messageIcon.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(message.itemId));
    }

    public void PointerEnter(PointerEvent e) => mouseOn.Active = true;
    public void PointerExit(PointerEvent e) => mouseOn.Active = false;
}
