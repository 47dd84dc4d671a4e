using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Draws the eye to a button of the home screen while an event is on there, and tells how long it still lasts.</summary>
public class HomeEventBadge : Component
{
    const float RevealSeconds = 1.6f, FadeSeconds = 2 / 30f;

    [Scene] Image eventImage;
    [Scene] Image? countDownImage;
    [Scene] RestTimeViewer? countText;
    [Scene] Material? grayScaleMaterial;
    [Scene] Beat beat;

    public IEnumerator Setup(UserStatus.EventBadge badgeInfo)
    {
        Sprite picture = null;
        var path = ImageHelper.GetEventBadgPath(badgeInfo.eventId, badgeInfo.viewId, badgeInfo.setId);
        yield return AssetBundleService.Instance.LoadAssetAsyncCoroutine<Sprite>(path, sprite => picture = sprite);
        if (picture == null)
        {
            Object.Destroy();
            yield break;
        }
        var status = UserService.Instance.status;
        bool isTower = badgeInfo.setId == Constants.SetIdHomeBatteTower, isGray = isTower && !status.isBattleTowerOpened;
        long rest = badgeInfo.setId == Constants.SetIdHomeQuest ? status.questRestTime : 0;
        eventImage.Sprite = picture;
        eventImage.SetNativeSize();
        if (isGray) eventImage.Material = grayScaleMaterial;
        Object.Position = PlaceOf(badgeInfo);
        ShowCountDown(rest > 0);
        if (rest > 0 && countText != null)
        {
            countText.Format = seconds => $"{(int)seconds / 60:00}:{Math.Ceiling(seconds % 60):00}";
            countText.Setup("", rest, () => ShowCountDown(false));
        }
        foreach (var image in new[] { eventImage, countDownImage }) image?.Color = image.Color with { A = 0 };
        yield return Wait.Seconds(RevealSeconds);
        foreach (var image in new[] { eventImage, countDownImage }) image?.Object.TweenAlpha(1, FadeSeconds);
        beat.Enabled = !isGray;
    }

    // Unseen until the picture is there.
    protected override void Created() => (beat.Enabled, eventImage.Color) = (false, eventImage.Color with { A = 0 });

    void ShowCountDown(bool isShown)
    {
        eventImage.Object.Active = !isShown;
        countDownImage?.Object.Active = isShown;
        countText?.Object.Active = isShown;
    }

    // Over the buttons of the home screen.
    static Vector2 PlaceOf(UserStatus.EventBadge badge) => badge.setId switch
    {
        Constants.SetIdHomeQuest => badge.eventId switch { "17083101" => new(402, -122), "17122301" => new(408, -120), _ => new(402, -132) },
        Constants.SetIdHomeAllUnit => new(437, 68),
        Constants.SetIdHomeFormation => new(320, 55),
        Constants.SetIdHomeCollection => new(234, -34),
        Constants.SetIdHomeGacha => new(234, -158),
        Constants.SetIdHomeFacility => new(318, -243),
        Constants.SetIdHomeBatteTower => new(441, badge.generalId1 switch { 1 => -175, 0 => -268, _ => 0 }),
        _ => default,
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

/// <summary>Beats like a heart: a little smaller, larger, and at rest again.</summary>
public class Beat : Component
{
    const float FlashFrameRate = 30;

    protected override void Shown() => Run(Play(), nameof(Play));
    protected override void Hidden() => Object.Scale = Vector2.One;

    IEnumerator Play()
    {
        foreach (var (scale, frames, wait) in Steps())
        {
            Object.TweenScale(scale, frames / FlashFrameRate);
            yield return Wait.Seconds(wait / FlashFrameRate);
        }
    }

    static IEnumerable<(float Scale, int Frames, int After)> Steps()
    {
        while (true)
        {
            yield return (0.95f, 2, 2);
            yield return (1.15f, 3, 3);
            yield return (1, 4, 49);
        }
    }
}
