namespace Tarnesk;

/// <summary>A page that asks whether the event's quests are open still. When they are over it says so, and its ways there rest.</summary>
public abstract class EventPeriodPage<TSelf> : EventPage<TSelf> where TSelf : ViewBase
{
    protected bool isPeriod { get; private set; }

    protected abstract RpcCommand GetPeriod();

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        yield return base.OnViewDidLoad(viewLoadEvent);
        SetPeriod(new());
        yield return Fetch(GetPeriod(), body => SetPeriod(body.dictionary));
    }

    protected virtual void SetPeriod(JsonDictionary data)
    {
        isPeriod = data?.GetValue("is_period", false) ?? false;
        OpenQuests(isPeriod);
    }
}
