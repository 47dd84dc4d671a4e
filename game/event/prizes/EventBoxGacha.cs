using Tarnesk.Models;

namespace Tarnesk;

// A box of prizes that are drawn for what an event gives, until it is empty. An event derives its page and its line-up, and draws with calls of its own.

public abstract class EventCommonBoxGachaBase<TSelf> : EventPage<TSelf> where TSelf : ViewBase
{
    const int PricePerDraw = 10, ManyDraws = 10;

    [Scene] Button gacha1Button, gacha10Button;
    [Scene] Button? showLineUpButton;
    [Scene] Text materialQuantity, boxPrizeCount;
    [Scene] SceneObject drawn;
    [Scene] EventCommonBoxGachaDrawedPrize drawnTemplate;

    protected EventCommonBoxGacha eventData { get; private set; }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        yield return base.OnViewDidLoad(viewLoadEvent);
        gacha1Button.Clicked += OnClickGacha1Button;
        gacha10Button.Clicked += OnClickGacha10Button;
        showLineUpButton?.Clicked += OnClickShowLineUpButton;
        SetEventData(null);
        yield return Initialize();
    }

    /// <summary>Whether so many prizes are there and can be paid.</summary>
    public static bool CanDraw(int count, EventCommonBoxGachaHeadData box) => box.totalRestQuantity >= count && box.quantity >= PricePerDraw * count;

    protected virtual IEnumerator Initialize() { yield break; }
    protected abstract void OnClickGacha1Button();
    protected abstract void OnClickGacha10Button();
    protected virtual void OnClickShowLineUpButton() { }

    /// <summary>Draws with one of the event's calls, and shows what came out.</summary>
    protected void Draw(RpcCommand call) => Run(Fetch(call, body =>
    {
        SetEventData(body.dictionary);
        Rows.Fill(drawn, drawnTemplate, new EventCommonBoxGachaPrizeData(body.dictionary).prizes, (field, prize) => field.Setup(prize));
    }), nameof(Draw));

    /// <summary>After each reply.</summary>
    protected void SetEventData(JsonDictionary? raw)
    {
        eventData = new(raw ?? []);
        var box = eventData.headData;
        materialQuantity.Value = $"{box.quantity}";
        boxPrizeCount.Value = $"{box.totalRestQuantity}/{box.totalBaseQuantity}";
        gacha1Button.Usable = CanDraw(1, box);
        gacha10Button.Usable = CanDraw(ManyDraws, box);
    }
}

/// <summary>The event's first page, with its rules and the way to its quests.</summary>
public abstract class EventCommonBoxGachaTopPageBase<TSelf> : EventCommonBoxGachaBase<TSelf> where TSelf : ViewBase
{
    [Scene] Button? descriptionButton, questButton;

    protected override IEnumerator Initialize()
    {
        yield return SetUp();
        descriptionButton?.Clicked += OnClickDescriptionButton;
        descriptionButton?.Usable = !string.IsNullOrEmpty(eventData.action);
        questButton?.Clicked += OnClickQuestButton;
        questButton?.UsableIf(eventData.isQuest, "クエストの期間ではありません");
    }

    /// <summary>Asks the server for the box, for <c>SetEventData</c>.</summary>
    protected abstract IEnumerator SetUp();

    protected virtual void OnClickDescriptionButton() => WebViewWindow.Open(WebViewWindow.GetPageUrl(eventData.action), Object);
    protected virtual void OnClickQuestButton() { }
}

/// <summary>What is in the box, by gold, silver and plain prizes. It opens on the first tab that still holds something.</summary>
public abstract class EventCommonBoxGachaPrizesTabPopupBase<TSelf> : EventPage<TSelf> where TSelf : ViewBase
{
    [Scene] Tabs tabs;
    [Scene] PageManager pager;
    [Scene] EventBoxGachaPrizeField prizeTemplate;

    PagedCells<EventBoxGachaPrizeField> rows;
    List<EventCommonBoxGachaPrize> shown = [];

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        yield return base.OnViewDidLoad(viewLoadEvent);
        rows = new(pager, prizeTemplate, (row, index) => row.SetUp(shown[index]));
        yield return Initialize();
    }

    /// <summary>Asks the server for the prizes, for <c>CreateList</c>.</summary>
    protected abstract IEnumerator Initialize();

    protected void CreateList(List<EventCommonBoxGachaPrize> prizes)
    {
        var byTab = Enumerable.Range(1, tabs.Count).Select(tab => prizes.FindAll(prize => (int)prize.eventBoxGachaPrize.tabCategory == tab)).ToList();
        int first = byTab.FindIndex(tab => tab.Exists(prize => !prize.eventBoxGachaPrize.received));
        tabs.Setup(tab =>
        {
            shown = byTab[tab];
            rows.Show(shown.Count);
            pager.SetIndex(Math.Max(0, shown.FindIndex(prize => !prize.eventBoxGachaPrize.received)));
            rows.Refresh();
        }, first < 0 ? tabs.Count - 1 : first);
    }
}

/// <summary>One kind of prize, and how many of it are left.</summary>
public class EventBoxGachaPrizeField : EventPrizeFieldBase
{
    [Scene] Text remainingCount;
    [Scene] SceneObject specialPrizeStamp, limitPrizeStamp;

    public void SetUp(EventCommonBoxGachaPrize prize)
    {
        Show(prize.eventBoxGachaPrize, prize.eventBoxGachaPrize.received);
        remainingCount.Value = $"{prize.baseQuantity - prize.getQuantity}/{prize.baseQuantity}";
        (specialPrizeStamp.Active, limitPrizeStamp.Active) = (prize.specialFlag, prize.limitFlag);
    }
}

/// <summary>A prize that has just been drawn, in the frame of its kind.</summary>
public class EventCommonBoxGachaDrawedPrize : Component
{
    [Scene] SceneObject[] rarityObjects;
    [Scene] ItemIconCommon icon;

    public void Setup(EventCommonBoxGachaPrize prize)
    {
        for (int i = 0; i < rarityObjects.Length; i++) rarityObjects[i].Active = i + 1 == (int)prize.eventBoxGachaPrize.tabCategory;
        icon.Show(Prize.Of(prize.eventBoxGachaPrize));
    }
}
