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

    // Some players want to hear when their heroes have no room.
    protected override void StartDraw(Action draw)
    {
        if (CacheDataService.Instance.CardCount < CacheDataService.Instance.MaxCardCount) draw();
        else Run(Fetch(Commands.Gacha.GetGeneration_1Info(), reply =>
        {
            if ((int)reply["has_max_message"] == 1) ViewService.Instance.AddModalView(new GachaCardLimitView.Context { clickStart = draw });
            else draw();
        }));
    }
}

/// <summary>The heroes have no room left. The player can draw all the same.</summary>
public class GachaCardLimitView : ViewBase
{
    public class Context : ViewContext { public Action clickStart; }

    [Scene] Button startButton, closeButton, buyButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        startButton.Clicked += () => Close(viewLoadEvent.GetContext<Context>().clickStart);
        closeButton.Clicked += RemoveSelf;
        buyButton.Clicked += () => ViewService.Instance.AddModalView("MagicView");
        buyButton.Usable = TutorialService.Instance is not { already: true };
        yield break;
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
