using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The player chooses two heroes who go on their rounds for a building. Until they set out nothing about them changes.</summary>
public class FacilityOniwabanWindow : ViewBase
{
    public class Context : ViewContext
    {
        public FacilityBuilding data;
        /// <summary>The building's id.</summary>
        public string OpenView;
    }

    [Scene] Button startButton;
    [Scene] Text abilityText;
    [Scene] FacilityCardArea[] oniwabanAreas;
    [Scene] PairLove pairLove;
    [Scene] CardGrid cardBase;
    [Scene] FacilityCardDetailWindow cardDetailWindow;

    readonly Card[] chosen = new Card[2];
    BuildingOfHeroes building;
    HeroPlaces heroPlaces;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        building = BuildingOfHeroes.Of(context.OpenView ?? context.data?.buildingId);
        HeaderService.Instance.OnHeaderCloseEvent += building.Enter;
        yield return building.ShowBackground();
        foreach (var (i, area) in oniwabanAreas.Index()) area.onClickRemoveEvent = () => heroPlaces.Put(i, null);
        heroPlaces = new(cardBase, oniwabanAreas, Put) { IsFree = i => chosen[i] == null, Exchange = (one, other) => { (chosen[one], chosen[other]) = (chosen[other], chosen[one]); Show(); } };
        startButton.Clicked += () => Run(Start(), nameof(Start));
        cardBase.WhyNot = card => chosen.Any(one => one?.cardSeqId == card.cardSeqId) ? "もう選ばれています" : card.WhyNot(Duty.Work);
        cardBase.Marks = pairLove.IsPartner;
        cardBase.Setup(building.GuardSorting, heroPlaces.OnCardClick);
        cardDetailWindow.Follow([.. cardBase.Icons, .. oniwabanAreas]);
        yield return Fetch(Commands.Facility.GetBuilding(building.Id), body => abilityText.Value = new FacilityBuilding(body.dictionary).current?.abilityText2 ?? "");
        yield return pairLove.Load();
        yield return CacheDataService.Instance.GetOrCheckCardsAll();
        cardBase.Show(CacheDataService.Instance.CardListDeepCopy);
        Show();
    }

    void Put(int place, Card card)
    {
        chosen[place] = card;
        Show();
    }

    void Show()
    {
        FacilityCardArea.Fill(oniwabanAreas, chosen, chosen.Length);
        heroPlaces.Show();
        pairLove.Show(chosen[0], chosen[1]);
        cardBase.Refresh();
        startButton.Rest(unless: !chosen.Contains(null), "見回りに出る英傑を、二人選んでください");
    }

    IEnumerator Start() => DoAndShow(Commands.Facility.StartGuard(building.Id, [.. chosen.Select(card => card.cardSeqId)]), body =>
    {
        building.Announce(new FacilityBuilding(body.dictionary).RestSeconds);
        DailyTalkView.Open(body, building.Talk, building.Enter);
    }, overtaken: () =>
    {
        Overtaken();
        // Others may have set out for it already.
        building.Enter();
    });

    /// <summary>Who was chosen and can't go any more is no longer chosen.</summary>
    public override IEnumerator OnViewInFront()
    {
        yield return CacheDataService.Instance.GetOrCheckCardsAll();
        cardBase.Update(CacheDataService.Instance.CardListDeepCopy);
        foreach (var (i, hero) in chosen.Index())
            chosen[i] = CacheDataService.Instance.CardList.Find(card => card.cardSeqId == hero?.cardSeqId && card.May(Duty.Work));
        Show();
    }
}
