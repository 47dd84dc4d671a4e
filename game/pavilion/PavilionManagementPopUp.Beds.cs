using Tarnesk.Models;
using static Tarnesk.Models.FacilityBuilding.Constants;

namespace Tarnesk;

// Who shall lie in which bed, what their rest takes, and what the two are to each other.
public partial class PavilionManagementPopUp
{
    const long GreetingVoice = 10150001, ExhaustedVoice = 10150002;

    [Scene] PavilionManagementBed[] bedComponents;
    [Scene] Text[] resourceTexts;
    [Scene] PairLove pairLove;

    readonly Card[] chosen = new Card[2];
    readonly FacilityPavilion.Recovery[] recovers = new FacilityPavilion.Recovery[2];
    HeroPlaces heroPlaces;

    bool IsRoomFree => Room.roomStatus == RoomStatusFree;

    // Both beds together.
    Costs Recovery => new(0, recovers.OfType<FacilityPavilion.Recovery>().Select(one => Costs.Of(one).Resources).Aggregate(new long[Costs.ResourceCount], (sum, one) => [.. sum.Zip(one, (a, b) => a + b)]));

    void SetupBeds()
    {
        foreach (var (i, bed) in bedComponents.Index())
        {
            bed.onClickRemoveEvent = () => heroPlaces.Put(i, null);
            bed.onClickLeUpEvent = () => ViewService.Instance.AddModalView(new PavilionBedLvUpPopUp.Context { room = Room, bed = bed.Bed, bedIndex = i, buildingId = pavilionData.buildingId, onConfirmEvent = OnLvUpConfirmClick });
            bed.onClickReleaseEvent = () => ViewService.Instance.AddModalView(new PavilionBedExpandPopUp.Context { room = Room, bed = bed.Bed, buildingId = pavilionData.buildingId, onConfirmEvent = OnExpandConfirmClick });
        }
        heroPlaces = new(cardGrid, bedComponents, Put) { IsOpen = () => IsRoomFree, IsFree = i => bedComponents[i].Bed.bedStatus == StatusBedFree && bedComponents[i].cardInfo == null, Exchange = Exchange };
    }

    string WhyNot(Card card) => !IsRoomFree ? "この部屋では、もう休んでいます" : chosen.Contains(card) ? "もう寝床にいます"
        : card.WhyNot(Duty.Rest);

    // ---- choosing
    void OnCardClick(Card card)
    {
        heroPlaces.OnCardClick(card);
        if (card != null) TutorialService.Instance.OnCheckPoint();
    }

    // Another bed may take another time.
    void Exchange(int one, int other)
    {
        (chosen[one], chosen[other]) = (chosen[other], chosen[one]);
        for (int i = 0; i < chosen.Length; i++) Run(Estimate(i));
        ShowBeds();
    }

    void Put(int bed, Card card)
    {
        chosen[bed] = card;
        if (card != null) SoundService.Instance.LoadAndPlay_Voice(card.cardId, card.soul > 0 ? GreetingVoice : ExhaustedVoice);
        Run(Estimate(bed));
        ShowBeds();
    }

    void RemoveAllCard()
    {
        Array.Clear(chosen);
        Array.Clear(recovers);
        heroPlaces.Release();
    }

    // An answer counts only for the hero whom it was asked for.
    IEnumerator Estimate(int bed)
    {
        var card = chosen[bed];
        recovers[bed] = null;
        if (card == null) yield break;
        var (level, bedLevel, soul, maxSoul) = ((int)card.level, Room.beds[bed].bedLevel, (int)card.soul, (int)card.maxSoul);
        var command = TutorialService.Instance.already ? Commands.Tutorial.EstimateTimeResource(level, bedLevel, soul, maxSoul) : Commands.Facility.EstimateTimeResource(level, bedLevel, soul, maxSoul);
        yield return Fetch(command, body =>
        {
            if (chosen[bed]?.cardSeqId != card.cardSeqId) return;
            recovers[bed] = new(body.dictionary);
            ShowBeds();
        });
    }

    // ---- showing
    void ShowBeds()
    {
        foreach (var (i, bed) in bedComponents.Index()) bed.Setup(Room.beds[i], chosen[i], pavilionData.maxBedLevel, IsRoomFree);
        heroPlaces.Show();
        var costs = Recovery;
        foreach (var (i, text) in resourceTexts.Index()) text.ShowCost(costs.Resources[i], Costs.Have(i));
        if (IsRoomFree) roomTimeViewer.SetText(recovers.Sum(one => one?.needTime ?? 0) is > 0 and var seconds ? NumberText.Clock(seconds) : "-- : -- : --", false);

        recoveryButton.Object.GetBelow<Text>().Value = StrHelper.ConvertStr(Room.roomStatus switch { RoomStatusFree => "300795", RoomStatusRecovery => "300759", _ => "300797" });
        bool isReady = chosen.Any(card => card != null) && chosen.Zip(recovers).All(bed => bed.First == null || bed.Second != null);
        recoveryButton.Rest(unless: !IsRoomFree || isReady, "休ませる英傑を選んでください");
        pairLove.Show(bedComponents[0].cardInfo, bedComponents[1].cardInfo);
        cardGrid.Refresh();
    }

    // ---- better beds, and more of them
    void OnLvUpConfirmClick(FacilityPavilion.Room room, FacilityPavilion.Bed bed, int bedIndex)
    {
        Run(Estimate(bedIndex));
        ShowRooms();
        ViewService.Instance.AddModalView(new PavilionLvUpCompletionPopUp.Context { bed = bed });
    }

    void OnExpandConfirmClick(FacilityPavilion.Room room)
    {
        ShowRooms();
        ViewService.Instance.AddModalView(new PavilionAddCompletionPopUp.Context { room = room });
        SoundService.Instance.PlaySe(BedSound);
    }
}
