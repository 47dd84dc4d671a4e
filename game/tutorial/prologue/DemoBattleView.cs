using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Sets the stage for the first battles of a new player, which are told and not fought. The story player lies over it.</summary>
public class DemoBattleView : ViewBase
{
    public class Context : ViewContext
    {
        public bool isDemoCollection;

        public Context() => showInfoMenuOnChangeView = false;
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var shared = new QuestShared { IsDemo = true, DemoCount = 1 };
        ViewService.Instance.AddView(new Talk3View.Context(shared, () => Run(Play()), viewLoadEvent.GetContext<Context>().isDemoCollection));
        yield break;
    }

    public IEnumerator Play() => DemoStory.Play(Commands.DemoBattle.GetScenario(), hasVoices: true);
}

/// <summary>The same with a story for the first of April.</summary>
public class DemoAprilfoolBattleView : ViewBase
{
    public class Context : ViewContext { public bool isDemoCollection; }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var shared = new QuestShared { IsAprilfool = true, AprilfoolCount = 1 };
        ViewService.Instance.AddView(new Talk3View.Context(shared, () => Run(Play()), viewLoadEvent.GetContext<Context>().isDemoCollection));
        yield break;
    }

    public IEnumerator Play() => DemoStory.Play(Commands.DemoBattle.GetAprilfoolScenario(), hasVoices: false);
}

static class DemoStory
{
    public static IEnumerator Play(RpcCommand command, bool hasVoices)
    {
        JsonCollection page = null;
        yield return Fetch(command, body => page = body.collection ?? TalkCommandHelper.Dictionary2Collection(body.dictionary), "300502");
        if (page == null || ViewService.Instance.GetView<Talk3View>() is not { } player) yield break;
        if (hasVoices) yield return player.LoadConfigForDemoBattleScenario(page);
        player.LoadScripts(page);
        yield return player.LoadResources();
        player.Play();
    }
}
