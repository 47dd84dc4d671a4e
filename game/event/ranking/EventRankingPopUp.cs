using Tarnesk.Models;
using static Tarnesk.Models.EventRanking.Constants;

namespace Tarnesk;

/// <summary>
/// Who has won the most points in an event, and where the player stands:
/// <code>public class Event17113001RankingPopUp : EventRankingPopUp&lt;Event17113001RankingPopUp, Commands.Event17113001&gt;;</code>
/// </summary>
public abstract class EventRankingPopUp<TSelf, TEvent> : EventRankingPopUp<TSelf> where TSelf : ViewBase where TEvent : Commands.IRankingEvent
{
    protected override RpcCommand GetRanking(long type) => TEvent.GetRanking(type);
    protected override RpcCommand SetAnonymous(long status) => TEvent.SetAnonymous(status);
}

/// <summary>Whose calls it asks is left open.</summary>
public abstract class EventRankingPopUp<TSelf> : EventPage<TSelf> where TSelf : ViewBase
{
    [Scene] SceneObject mine;
    [Scene] Text charaNameText, pointText, pointWordText, InformationText, InformationText2;
    [Scene] RankSign rankSign;
    [Scene] Image charaImage;
    [Scene] CheckBoxButton2 checkAnonymousButton;
    [Scene] PageManager pager;
    [Scene] EventRankingField rankingTemplate;

    PagedCells<EventRankingField> rows;

    protected EventRanking info { get; private set; }

    /// <summary>About equal points and the time of the count: 0 and 1 are the points' name, 2 the hour.</summary>
    protected virtual string infomationMessage => "※同じ{0}の場合は先にその{1}に到達した方の順位を上とします\n※順位は毎日{2}時頃に更新されます。※祭事点番付による報酬はありません。";

    protected virtual string WhyEmpty => info.status == DataStatusAggregate ? "現在集計中です" : "記録がありません";

    protected abstract RpcCommand GetRanking(long type);
    protected abstract RpcCommand SetAnonymous(long status);

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        yield return base.OnViewDidLoad(viewLoadEvent);
        rows = new(pager, rankingTemplate, (row, index) => row.Setup(info.highRanking[index], info));
        checkAnonymousButton.OnCheckChanged = isAnonymous => Run(Hide(!isAnonymous), nameof(Hide));
        yield return Load(0);
    }

    /// <summary>An event with several rankings calls it again for another one.</summary>
    protected IEnumerator Load(long type) => Fetch(GetRanking(type), body => OnGetRanking(body.dictionary), "ランキングの取得に失敗しました");

    protected void OnGetRanking(JsonDictionary dic)
    {
        long? typeBefore = info?.type;
        info = new(dic);
        InformationText2.Value = string.Format(CultureInfo.InvariantCulture, infomationMessage, info.word, info.word, $"{info.aggregateTime:00}");
        pointWordText.Value = info.word;
        bool isThere = info.status == DataStatusReferable && info.highRanking.Count > 0;
        InformationText.Object.Active = !isThere;
        InformationText.Value = WhyEmpty;
        rows.Show(isThere ? info.highRanking.Count : 0, keepsPage: info.type == typeBefore);
        SetMyData();
    }

    protected virtual void SetMyData()
    {
        mine.Active = info.myRanking != null;
        if (info.myRanking is not { } me) return;
        checkAnonymousButton.ChangeCheckBox(me.anonymousFlag == 1);
        charaNameText.Value = me.nickName;
        charaImage.Sprite = EventRankingField.Portrait(me) ?? charaImage.Sprite;
        pointText.Value = NumberText.Points(me.quantity);
        rankSign.Show(me.rank);
    }

    // The mark and the name in the list change when the server has changed them.
    IEnumerator Hide(bool isAnonymous)
    {
        yield return Do(SetAnonymous(isAnonymous ? 1 : 0));
        yield return Load(info.type);
    }
}

public class EventRankingField : Component
{
    const long FirstHero = 10_000_000;

    [Scene] Image charaImage;
    [Scene] Text charaNameText, charaLvText, quantityText, pointWordText;
    [Scene] RankSign rankSign;

    Sprite noFace;

    protected override void Created() => noFace = charaImage.Sprite;

    public void Setup(EventRanking.RankingInfo info, EventRanking data)
    {
        (charaNameText.Value, charaLvText.Value) = (info.nickName, $"Lv.{info.userLevel}");
        (quantityText.Value, pointWordText.Value) = (NumberText.Points(info.quantity), data.word);
        charaImage.Sprite = Portrait(info) ?? noFace;
        rankSign.Show(info.rank);
    }

    internal static Sprite Portrait(EventRanking.RankingInfo info) => info.mainCardId < FirstHero ? null :
        AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetCardIconSPath(info.mainCardId, info.rarity, (int)info.colorType, info.jobRank));
}
