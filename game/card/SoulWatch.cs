namespace Tarnesk;

/// <summary>Souls come back by themselves: while this is shown, asks after tired heroes now and then, and lets the screen draw itself anew: <c>SoulWatch.On(Object);</c></summary>
public class SoulWatch : Component
{
    const float Seconds = 60;

    public static void On(SceneObject thing)
    {
        var watch = thing.Get<SoulWatch>() ?? thing.Add<SoulWatch>();
        ComingBack.On(thing, _ => watch.Ask());
    }

    protected override void Shown() => Run(Follow(), nameof(Follow));

    IEnumerator Follow()
    {
        while (true)
        {
            yield return Wait.Seconds(Seconds);
            Ask();
        }
    }

    void Ask()
    {
        var cache = CacheDataService.Instance;
        long[] tired = [.. cache.CardList.Where(hero => hero.soul < hero.maxSoul).Select(hero => hero.cardSeqId)];
        if (tired.Length == 0) return;
        RpcService.Instance.CallWithOutWait(Commands.CardBox.GetCards(tired, false, true), reply =>
        {
            cache.UpdateCards(reply);
            ViewService.Instance.TellFront();
        });
    }
}
