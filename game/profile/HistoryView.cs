using Tarnesk.Models;
using static Tarnesk.StrHelper;

namespace Tarnesk;

/// <summary>What the player has done so far, told by the hero of the home screen.</summary>
public class HistoryView : ViewBase
{
    const long Voice = 10040001;
    const int LongestName = 13;

    public class Context : ViewContext;

    [Scene] Sprite bgSprite;
    [Scene] UICharacterUp uiCharacter;
    [Scene] Text playerNameText, playerLvText, mainCharaNameText, allCharaText;
    [Scene] SceneObject journeyList, deedsList;
    [Scene] HistoryLine lineTemplate;
    /// <summary>Of most quests, of most quests as the leader, of most enemies.</summary>
    [Scene] List<Text> bestNames;
    [Scene] List<Text> collectionTexts;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        BackGroundService.Instance.SetBackGround(bgSprite);
        HeaderService.Instance.OnHeaderCloseEvent = () => ViewService.Instance.BackView();
        HeaderService.Instance.OnHomeButtonEvent = () => ViewService.Instance.ChangeView("HomeView");
        ShowHero();
        yield return Load();
        yield return uiCharacter.UntilLoaded();
    }

    /// <summary>The player may have taken another name, or met new heroes in a letter.</summary>
    public override IEnumerator OnViewInFront() => Load();

    IEnumerator Load() => Fetch(Commands.History.GetAll(), body => Setup(new(body.dictionary)), "300384");

    void ShowHero()
    {
        var hero = UserService.Instance.mainCard;
        uiCharacter.ShowCharacter(hero.mainCardId, hero.jobRank);
        if (hero.mainCardRarity >= 3) uiCharacter.PlayEffect(hero.mainCardRarity >= 5 ? "rare" : "normal"); else uiCharacter.StopEffect();
        SoundService.Instance.LoadAndPlay_Voice(hero.mainCardId, Voice);
    }

    void Setup(HistoryData history)
    {
        var name = UserService.Instance.status.nickName;
        playerNameText.Value = name.Length > LongestName ? $"{name[..LongestName]}..." : name;
        playerLvText.Value = $"{history.level}";
        mainCharaNameText.Value = history.mainCardName;

        List(journeyList, ("309211", Day(history.createAt)), ("309212", ConvertFormatStr("300874", history.dataDiff)),
            ("309213", history.questProgress is { partId: > 0 } last ? ConvertFormatStr("300879", last.partId, last.chapterId, last.stageId) : "--"),
            ("309214", ConvertFormatStr("300876", history.questCount)), ("309215", ConvertFormatStr("300876", history.expeditionFinishCount)),
            ("309216", ConvertFormatStr("300875", history.monsterAllKillCount)), ("309217", ConvertFormatStr("300881", history.recipeCount)));
        var (stages, stories) = (history.questTargetCount, "300885");
        List(deedsList, ("309218", ConvertFormatStr("300882", stages.rank1Count)), ("309219", ConvertFormatStr("300882", stages.rank2Count)),
            ("309220", ConvertFormatStr("300882", stages.rank3Count)), ("309221", ConvertFormatStr(stories, history.cardQuestOpenedCount)),
            ("309222", ConvertFormatStr(stories, history.couplingQuestOpenedCount)), ("309223", ConvertFormatStr("300887", history.battleTowerHighNumber)),
            ("309224", ConvertFormatStr("300887", history.battleTowerTotalNumber)));

        foreach (var (text, best) in bestNames.Zip([history.cardQuestCount, history.cardLeaderQuestCount, history.cardMonsterKillCount]))
            text.Value = best.cardName is "" or "0" ? "--" : best.cardName;
        var cards = history.collectCardCounts;
        foreach (var (text, count) in collectionTexts.Append(allCharaText).Zip([cards.swordsman, cards.demon, cards.samurai, cards.heaven, cards.musician, cards.shaman, cards.star,
                     cards.shinobi, cards.allChara]))
            text.Value = $"{count.collectCount}/{count.totalCount}";
    }

    static string Day(string time) => DateTime.TryParse(time, CultureInfo.InvariantCulture, out var day) ? $"{day:yyyy/MM/dd}" : time;

    void List(SceneObject parent, params (string Label, string Value)[] lines) =>
        Rows.Fill(parent, lineTemplate, lines, (row, line) => row.Show(ConvertStr(line.Label), line.Value));
}

public class HistoryLine : Component
{
    [Scene] Text labelText, valueText;

    public void Show(string label, string value) => (labelText.Value, valueText.Value) = (label, value);
}
