using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A building of the castle town in its season: <c>houseVam.ChangeAnimation("smithy", "2")</c>.</summary>
public class HouseVam : KeyedDecoration
{
    const string Other = "karou_mc";

    static readonly Dictionary<string, string> movies = new()
    {
        ["garden"] = Other, ["strategy"] = "senzyutsuzyo_mc", ["smithy"] = "renkindo_mc", ["worship"] = "yahiroden_mc",
        ["pavilion"] = "reibyou_mc", ["storage"] = "syukanzou_mc", ["history"] = "senseki_mc",
    };

    public new void ChangeAnimation(string buildingId, string key, Action<Movie> onLoad = null) =>
        base.ChangeAnimation(key, movies.GetValueOrDefault(buildingId ?? "", Other), onLoad);
}

/// <summary>Tells which building was tapped.</summary>
public class HouseButton : Component
{
    [Scene] Button m_button;

    FacilityBuilding m_info;

    public event Action<FacilityBuilding> onClickEvent;

    public void Setup(FacilityBuilding info) => m_info = info;

    protected override void Started() => m_button.Clicked += () => onClickEvent?.Invoke(m_info);
}

/// <summary>The mark of something new on cards and stories: <c>badge.ChangeAnimation("new")</c>.</summary>
public class BadgeVam : KeyedDecoration;

/// <summary>What a quest, a chapter or an expedition has come to: <c>badge.Setup(BadgeAnimatorObject.Constants.TypeRankClear); badge.PlayAnimation();</c></summary>
public class BadgeAnimatorObject : Component
{
    public static class Constants
    {
        public const int
            TypeRankNew = 0, TypeRankClear = 1, TypeRankGreatClear = 2, TypeRankUme = 3, TypeRankTake = 4, TypeRankMatu = 5, TypeRankInformation = 6;
    }

    static readonly string[] PlayTriggers = ["PlayNew", "PlaySuccess", "PlayKan", "PlayPlum", "PlayBamboo", "PlayMatsu", "Play"];

    [Scene] Animator animator;

    int badgeType;
    string playing;

    public void Setup(int badgeType) => this.badgeType = badgeType;

    public void PlayAnimation()
    {
        if (playing != null) StopAnimation();
        if (badgeType < PlayTriggers.Length) animator.SetTrigger(playing = PlayTriggers[badgeType]);
    }

    public void StopAnimation()
    {
        // It may not have begun yet.
        if (playing != null) animator.ResetTrigger(playing);
        animator.SetTrigger("Stop");
        playing = null;
    }

    public void DeleteAnimation()
    {
        StopAnimation();
        animator.Object.Destroy();
    }
}
