using System.Diagnostics;
using Tarnesk;
using Tarnesk.Development;

namespace Desktop;

/// <summary>
/// The short way into the game for tools and tests: no window, no title, time runs as fast as the machine can.
/// Everything between the start and the home screen happens as for a player, only unseen.
/// </summary>
public sealed class QuickStart : Walker, IDisposable
{
    const double FrameSeconds = 1 / 30.0;

    readonly Session session;
    readonly Stopwatch clock = Stopwatch.StartNew();
    string? opening;

    public QuickStart(SessionOptions options, int width = 1024)
    {
        Host = new(width, width * 9 / 16);
        session = new(Host.World, options);
        session.Begin();
    }

    public HeadlessHost Host { get; }
    public override World World => Host.World;
    public Server.SampleServer Server => session.Server!;

    /// <summary>Logs in without a tap and stands on the home screen.</summary>
    public void Enter()
    {
        Until(() => Top is TitleView, "the title");
        // The title logs everybody out once its intro is over, which may be sooner than a busy server answers.
        Step();
        Top!.StopRoutines();
        UserService.Instance.Logout();
        Engine.LsInstance.SdkLogin();
        Until(() => Engine.LsInstance.GetLoginData?.LastLoginTime != null, "the publisher's login");
        Preferences.Current.Set(LoginService.AgreementKey, "true");
        Engine.Instance.StartGame(() => { });
        Until(() => Top is LoadingView, "the loading screen");
        // It goes on by itself when nobody taps.
        Until(() => Top is not LoadingView || IsIdle && World.Find("coverButton") != null, "the end of loading");
        if (Top is LoadingView) Host.Click("coverButton");
        Until(() => Top is not LoadingView and not null && IsIdle, "the home screen");
    }

    /// <summary>Opens a screen over the home screen, or in its place, and lets it come to rest.</summary>
    public void Open(string screen)
    {
        if (screen == Top?.GetType().Name) { Rest(); return; }
        if (ViewService.Library.ClassOf(screen) == null) throw new InvalidOperationException($"there is no screen {screen}");
        if (DeveloperView.IsClosed(screen)) ConfigService.Instance.General.IsDevelopment = true;
        opening = screen;
        var context = Samples.ContextOf(screen, this);
        if (!ViewContext.IsEnough(screen, context)) throw new InvalidOperationException($"{screen} has nothing to show without a method of its name in desktop/samples");
        if (Samples.IsPopup(screen)) ViewService.Instance.AddModalView(screen, context);
        else ViewService.Instance.ChangeView(screen, context);
        Until(() => Shown == screen, screen);
        if (Samples.Await(screen, this)) return;
        Rest();
        // Others may lie over it by now.
        if (Screens.All(view => view.GetType().Name != screen)) throw new InvalidOperationException($"{screen} did not stay; shown: {Shown}");
    }

    /// <summary>Back to the home screen alone, without what greets the player there.</summary>
    public void CloseOthers()
    {
        bool IsHome(ViewBase? view) => view?.GetType().Name == "HomeView";
        if (!IsHome(Screens.FirstOrDefault()))
        {
            ViewService.Instance.ChangeView("HomeView");
            Until(() => IsHome(Screens.FirstOrDefault()), "the home screen");
            Rest(0.5);
        }
        Until(() =>
        {
            if (!IsHome(Top)) Top?.RemoveSelf();
            return IsHome(Top) && IsIdle;
        }, "the home screen alone");
    }

    /// <summary>The server's answer to a call that it must not refuse.</summary>
    public JsonObject Ask(RpcCommand command)
    {
        JsonObject? answer = null;
        bool isRefused = false;
        command.onOvertaken = () => isRefused = true;
        RpcService.Instance.Call(command, body => answer = body);
        Until(() => answer != null || isRefused, command.command);
        return answer ?? throw new InvalidOperationException($"the server refuses {command.command}");
    }

    /// <summary>Until nothing loads any more and the first movements are over.</summary>
    public void Rest(double seconds = 3)
    {
        Until(() => IsIdle, "rest");
        // While something is transferred the frames are shorter.
        var stage = Host.World.Clock;
        for (double end = stage.UnscaledTime + seconds; stage.UnscaledTime < end; ) Step();
        Until(() => IsIdle, "rest");
    }

    protected override string? Trouble => Server?.ContentFault is { } fault ? $"the sample server can't make its content: {fault.Message}" : null;

    protected override bool HasFailed => base.HasFailed && opening != nameof(ErrorPopupView);

    public override void Step()
    {
        // Transfers need real time, and would be given up if that of the stage ran ahead. So do large pictures.
        if (WebTransfer.Running > 0 || AssetBundle.Reading > 0)
        {
            Thread.Sleep(1);
            Host.World.Step(Math.Min(clock.Elapsed.TotalSeconds, FrameSeconds));
        }
        else Host.Step();
        clock.Restart();
    }

    public void Dispose()
    {
        session.Dispose();
        Host.Dispose();
    }
}
