using Tarnesk.Models;

namespace Tarnesk;

/// <summary>An altar that is opened by a name of its own.</summary>
public abstract class GachaSelectBaseView : GachaSelectGenerationContinuityView
{
    protected abstract long Altar { get; }

    protected override GachaSelectGenerationContinuityView.Context ContextOf(ViewLoadEvent viewLoadEvent)
    {
        var context = base.ContextOf(viewLoadEvent);
        context.generation = Altar;
        return context;
    }
}

public class GachaSelectGeneration1View : GachaSelectBaseView
{
    public new class Context : GachaSelectGenerationContinuityView.Context;

    protected override long Altar => 1;
}

public class GachaSelectGeneration2View : GachaSelectBaseView
{
    public new class Context : GachaSelectGenerationContinuityView.Context { public bool IsGachaTutorial; }

    protected override long Altar => 2;
}
