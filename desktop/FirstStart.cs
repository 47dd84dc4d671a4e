using Tarnesk;

namespace Desktop;

/// <summary>Tells how far the sample world is drawn, on a machine where it has never been, until the first screen is there.</summary>
public sealed class FirstStart : Component
{
    // Who has played before waits less, and would only see it flicker.
    const double Patience = 1.5, Beat = 0.25;

    [Scene] SceneObject all = null!;
    [Scene] Slider gauge = null!;

    readonly double begun = World.Current.Clock.RealTime;
    double next;

    internal Server.SampleServer Server { get; set; } = null!;

    public static void Watch(Server.SampleServer server)
    {
        var thing = ViewService.Library.Build(nameof(FirstStart));
        thing.Get<FirstStart>()!.Server = server;
        thing.MoveTo(null);
    }

    protected override void Frame()
    {
        if (ViewService.Instance?.GetViews<ViewBase>().Length > 0 || Server.ContentFault != null) { Object.Destroy(); return; }
        double now = World.Current.Clock.RealTime;
        if (now < next) return;
        next = now + Beat;
        double part = Server.Readiness;
        if (!all.Active && part < 1 && (Server.IsFirstStart || now > begun + Patience))
        {
            all.Active = true;
            Console.Error.WriteLine("The sample world is being drawn, which takes a minute the first time. The window shows how far it is.");
        }
        gauge.Value = (float)part;
    }
}
