namespace Tarnesk;

// What is in front shows what is true now.
public partial class ViewService
{
    bool isOutdated, isTelling;

    /// <summary>Something that screens show has changed. Whoever is in front hears of it as soon as nobody waits for the server.</summary>
    public void TellFront()
    {
        // What a screen asks for in order to draw itself anew tells it nothing new.
        if (!isTelling) isOutdated = true;
    }

    // After the routines, so that a screen has used its answer before it draws itself anew.
    protected override void LateFrame()
    {
        if (!isOutdated || isTelling || ModalService.Instance is not { IsWaiting: false } || open.LastOrDefault() is not { } top) return;
        (isOutdated, isTelling) = (false, true);
        var telling = top.view.Run(Tell(top.view), nameof(IViewInFrontHandler));
        Run(Wait(telling));

        IEnumerator Wait(Routine telling)
        {
            while (telling.IsRunning) yield return null;
            isTelling = false;
        }
    }

    static IEnumerator Tell(ViewBase view)
    {
        foreach (var handler in Handlers<IViewInFrontHandler>(view)) yield return handler.OnViewInFront();
    }
}
