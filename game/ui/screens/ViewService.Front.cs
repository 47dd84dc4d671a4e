namespace Tarnesk;

// What is in front shows what is true now.
public partial class ViewService
{
    int news;
    bool isTelling;

    /// <summary>Something that screens show has changed. Each hears of it once it is in front and nobody waits for the server.</summary>
    public void TellFront() => news++;

    // After the routines, so that a screen has used its answer before it draws itself anew.
    protected override void LateFrame()
    {
        if (isTelling || open.Count == 0 || open[^1] is not { } top || top.heard == news || ModalService.Instance is not { IsWaiting: false }) return;
        isTelling = true;
        var telling = top.view.Run(Tell(top.view), nameof(IViewInFrontHandler));
        Run(Wait());

        IEnumerator Wait()
        {
            while (telling.IsRunning) yield return null;
            // What a screen asks for in order to draw itself anew is no news to it.
            (top.heard, isTelling) = (news, false);
        }
    }

    static IEnumerator Tell(ViewBase view)
    {
        foreach (var handler in Handlers<IViewInFrontHandler>(view)) yield return handler.OnViewInFront();
    }
}
