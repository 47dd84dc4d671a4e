using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Draws the eye to a button of the home screen while an event is on there, and tells how long it still lasts.</summary>
public class HomeEventBadge : CountedEventBadge
{
    const float RevealSeconds = 1.6f, FadeSeconds = 2 / 30f;

    [Scene] Material? grayScaleMaterial;
    [Scene] Beat beat;

    protected override void Created()
    {
        base.Created();
        beat.Enabled = false;
    }

    protected override void OnPictured(UserStatus.EventBadge badgeInfo)
    {
        var status = UserService.Instance.status;
        bool isGray = badgeInfo.setId == Constants.SetIdHomeBatteTower && !status.isBattleTowerOpened;
        if (isGray) Picture.Material = grayScaleMaterial;
        CountDown(badgeInfo.setId == Constants.SetIdHomeQuest ? status.questRestTime : 0);
        foreach (var image in new[] { Picture, CountDownGround }) image?.Color = image.Color with { A = 0 };
        Run(Reveal(isGray));
    }

    IEnumerator Reveal(bool isGray)
    {
        yield return Wait.Seconds(RevealSeconds);
        foreach (var image in new[] { Picture, CountDownGround }) image?.Object.TweenAlpha(1, FadeSeconds);
        beat.Enabled = !isGray;
    }

    // Over the buttons of the home screen.
    protected override Vector2? PlaceOf(UserStatus.EventBadge badge) => badge.setId switch
    {
        Constants.SetIdHomeQuest => badge.eventId switch { "17083101" => new(402, -122), "17122301" => new(408, -120), _ => new(402, -132) },
        Constants.SetIdHomeAllUnit => new(437, 68),
        Constants.SetIdHomeFormation => new(320, 55),
        Constants.SetIdHomeCollection => new(234, -34),
        Constants.SetIdHomeGacha => new(234, -158),
        Constants.SetIdHomeFacility => new(318, -243),
        Constants.SetIdHomeBatteTower => new(441, badge.generalId1 switch { 1 => -175, 0 => -268, _ => 0 }),
        _ => default(Vector2),
    };

    public static class Constants
    {
        public const int SetIdHomeQuest = 1, SetIdHomeAllUnit = 2, SetIdHomeFormation = 3, SetIdHomeCollection = 4, SetIdHomeGacha = 5,
            SetIdHomeFacility = 6, SetIdHomeBatteTower = 7;
    }
}

/// <summary>How long something is still on, with the same beat.</summary>
public class HomeLimitEventBadge : Component
{
    [Scene] Text text;
    [Scene] Beat beat;

    protected override void Created() => beat.Enabled = false;

    public void SetTimeText(string time) => text.Value = time;
    public void AnimationStart() => beat.Enabled = true;
}
