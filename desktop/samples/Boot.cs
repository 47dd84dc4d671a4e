using Tarnesk;

namespace Desktop;

static partial class Samples
{
    static ViewContext ErrorPopupView() => new ErrorPopupView.Context { message = ErrorService.GetErrorMessage(ErrorCode.Default) };
    static void TitleViewMoment(QuickStart game) => AtButton(game, "startButton");
    static void LoadingViewMoment(QuickStart game) => AtButton(game, "coverButton");
    static void LoadingFirstViewMoment(QuickStart game) => AtButton(game, "coverButton");

    // The game starts anew after a moment.
    static void MaintenanceEndViewMoment(QuickStart game) => game.Step();
    static void LoadingShortViewMoment(QuickStart game) => game.Step();

    static void AtButton(QuickStart game, string name)
    {
        game.Until(() => game.World.Find(name)?.Get<Button>() is { Usable: true }, name);
        game.Rest(0.4);
    }

    static ViewContext VersionUpView() => new VersionUpView.Context { UpdateType = 1, AppUrl = "https://example.com/" };
    static ViewContext MaintenanceView() => new MaintenanceView.Context { Maintenance = Json.Deserialize("""{"end_at":"12月24日 12:00"}""") };
    static ViewContext ConfirmRoleView() => new ConfirmRoleView.Context { serName = "android", roleName = "雪之丞" };
    static ViewContext AntiAddictionView() => new AntiAddictionView.Context { RemainSeconds = 3600 };
    static ViewContext AppReviewView() => new AppReviewView.Context { ReviewType = AppReviewType.CardLove, Value = "朱里" };
    static ViewContext GuestLinkageConfirmView() => new GuestLinkageConfirmView.Context { Nickname = "雪之丞", LinkageCode = "1234 5678" };
    static ViewContext GuestRestoreView() => new GuestRestoreView.Context { Nickname = "雪之丞", RestoreCode = "SAKURA-2025" };
    static ViewContext GuestRestoreConfirmView() => new GuestRestoreConfirmView.Context { RestoreCode = "SAKURA-2025" };
}
