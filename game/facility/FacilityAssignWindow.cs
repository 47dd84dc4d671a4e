using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The player chooses who works in a building. Each change counts at once.</summary>
public class FacilityAssignWindow : ViewBase
{
    const string MorePlacesSound = "_10130001";

    public class Context : ViewContext
    {
        public FacilityBuilding data;
        /// <summary>The building's id.</summary>
        public string OpenType;
    }

    [Scene] Text abilityText;
    [Scene] FacilityCardArea[] assignAreas;
    [Scene] CardGrid cardBase;
    [Scene] FacilityCardDetailWindow cardDetailWindow;

    BuildingOfHeroes building;
    FacilityBuilding info;
    HeroPlaces heroPlaces;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        building = BuildingOfHeroes.Of(context.OpenType ?? context.data?.buildingId);
        HeaderService.Instance.OnHeaderCloseEvent += building.Enter;
        yield return building.ShowBackground();
        foreach (var (i, area) in assignAreas.Index())
        {
            area.onClickLockEvent = () => ViewService.Instance.AddModalView(new FacilityAssignExpandPopUp.Context { data = info, onConfirmEvent = OnExpandConfirmClick });
            area.onClickRemoveEvent = () => heroPlaces.Put(i, null);
        }
        heroPlaces = new(cardBase, assignAreas, (place, card) => Run(Change(assignAreas[place].cardInfo, card), nameof(Change)))
        {
            IsFree = i => i < info.current.assignCapacity && assignAreas[i].cardInfo == null,
            Exchange = Exchange,
        };
        cardBase.WhyNot = card => card.WhyNot(Duty.Work);
        cardBase.Setup(building.AssignSorting, heroPlaces.OnCardClick);
        cardDetailWindow.Follow([.. cardBase.Icons, .. assignAreas]);
        yield return Load();
        yield return Show();
    }

    IEnumerator Load() => Fetch(Commands.Facility.GetBuilding(building.Id), body => info = new(body.dictionary));

    public override IEnumerator OnViewInFront() => Show();

    IEnumerator Change(Card before, Card card)
    {
        var (id, seq) = (building.Id, before?.cardSeqId ?? -1);
        var change = card == null ? Commands.Facility.Unassign(id, seq) : Commands.Facility.Assign(id, card.cardSeqId, seq);
        FacilityBuilding changed = null;
        yield return Fetch(change, body => changed = body.dictionary is { } told ? new(told) : null, overtaken: Overtaken);
        // A server need not answer with all about the building.
        if (changed is { current: not null, assign: not null }) info = changed; else yield return Load();
        yield return Show();
    }

    // A building where nobody works yet may say nothing of it.
    List<Card> Workers => info.assign?.assignCards ?? [];

    // All work alike, so that nobody else needs to know.
    void Exchange(int one, int other)
    {
        var workers = Workers;
        (workers[one], workers[other]) = (workers[other], workers[one]);
        ShowWorkers();
    }

    void ShowWorkers()
    {
        FacilityCardArea.Fill(assignAreas, Workers, info.WorkPlaces);
        heroPlaces.Show();
    }

    IEnumerator Show()
    {
        yield return CacheDataService.Instance.GetOrCheckCardsAll();
        // They may have learned something meanwhile.
        var workers = Workers;
        for (int i = 0; i < workers.Count; i++) workers[i] = CacheDataService.Instance.CardList.Find(card => card.cardSeqId == workers[i].cardSeqId) ?? workers[i];
        abilityText.Value = info.current?.abilityText ?? "";
        ShowWorkers();
        cardBase.Update(CacheDataService.Instance.CardListDeepCopy);
    }

    void OnExpandConfirmClick(FacilityBuilding building)
    {
        info = building;
        SoundService.Instance.PlaySe(MorePlacesSound);
        Run(Show(), nameof(Change));
    }
}
