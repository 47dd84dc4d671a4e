using Tarnesk.Models;
using static Tarnesk.Models.EventAdventData.Constants;

namespace Tarnesk;

/// <summary>
/// Somebody mighty comes near. Won battles fill a gauge; who empties it may go and meet them for a day.
/// One page serves all of these events: the banner names the one.
/// </summary>
public class EventAdventView : EventPage<EventAdventView>
{
    const string OverText = "終了しました", DescriptionText = "説明は、まだありません";
    const int FeaturedGoods = 7;

    public new class Context : ViewContext { public string eventId, beforeViewName; }

    /// <summary>What the page shows for one of the events.</summary>
    [Scene]
    public class CharacterSet
    {
        public string eventId, title, partId;
        public long hero;
        /// <summary>How far above the usual place it stands.</summary>
        public float rise;
    }

    [Scene] CharacterSet[] characterSets;
    [Scene] Text titleText, quantityText, pointText, openText;
    [Scene] UICharacter charObject;
    [Scene] RestTimeViewer timerText;
    [Scene] EventGauge gauge;
    [Scene] Button infoButton, questButton, shopButton, questOpenButton;

    protected override string PictureId => context.eventId;
    protected override bool TellsEnd => false;

    Context context;
    CharacterSet set;
    AdventCalls calls;
    EventAdventData eventInfo;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        set = characterSets.FirstOrDefault(one => one.eventId == context.eventId) ?? characterSets[0];
        context.eventId = set.eventId;
        calls = AdventCalls.Of(set.eventId);
        yield return base.OnViewDidLoad(viewLoadEvent);
        titleText.Value = set.title;
        charObject.ShowCharacter(set.hero, 1);
        charObject.Object.AnchoredPosition += new Vector2(0, set.rise);
        infoButton.Clicked += ShowWebView;
        questButton.Clicked += () => OpenQuests(set.partId);
        shopButton.Clicked += OnClickShopButton;
        questOpenButton.Clicked += OnQuestOpenButton;
        infoButton.Usable = questButton.Usable = questOpenButton.Usable = false;
        yield return Load();
    }

    IEnumerator Load() => AdventCalls.Fetch(calls.GetEventData(), body => Show(new(body)));

    void Show(EventAdventData data)
    {
        eventInfo = data;
        bool isOn = data.eventEndTime > 0, isOpen = data.useType == UseTypeOpen;
        quantityText.Value = NumberText.Points(data.quantity);
        timerText.Format = EventBannerInList.RestTime;
        timerText.Setup(OverText, data.eventEndTime, () => Run(Load(), nameof(Load)));
        gauge.Show(isOpen || data.useType == UseTypeCan ? EventGauge.Full : (int)Math.Clamp(data.boostPoint, 0, EventGauge.Full));
        // More than there are lamps is told in a number.
        pointText.Value = !isOpen && data.boostPoint > gauge.Max ? $"{data.boostPoint}" : "";
        openText.Value = isOpen ? $"{data.useTitle}\n道が開いています" : data.useType == UseTypeCan ? "道を開けます" : "戦いに勝つと、ひとつずつ灯ります";
        infoButton.UsableIf(data.action != "", DescriptionText);
        questButton.UsableIf(isOn, OverText);
        questOpenButton.UsableIf(isOn && data.useType == UseTypeCan, !isOn ? OverText : isOpen ? "道は、もう開いています" : "戦いに勝つと、道が開きます");
        if (data.stageId == StageIdFirstBefore && data.action != "") Explains = ShowWebView;
    }

    void ShowWebView() => WebViewWindow.Open(WebViewWindow.GetPageUrl(eventInfo.action), Object);

    void OnClickShopButton() => ViewService.Instance.OpenModalView(nameof(EventAdventShopView), OnReturned, new EventAdventShopView.Context { eventId = context.eventId, TabType = FeaturedGoods });

    // What the shop has taken is seen here.
    public override void OnReturned() => Run(Load(), nameof(Load));

    void OnQuestOpenButton() => ViewService.Instance.AddModalView(new EventQuestOpenPopUp.Context
    {
        questName = eventInfo.useTitle, description = eventInfo.description, isAdvent = true,
        openClickAction = () => Run(AdventCalls.Fetch(calls.UsePoint(), _ => OpenQuests(set.partId),
            () => ViewService.Instance.AddModalView(new MessageBoxView.Context { message = "道は、まだ開きません。", callback = OnReturned }), lost: OnReturned), nameof(OnQuestOpenButton)),
    });

    static void OpenQuests(string part) => ViewService.Instance.ChangeView(new QuestView.Context { memory = new() { tabId = EventLink.FestivalQuests, partId = part } });
}
