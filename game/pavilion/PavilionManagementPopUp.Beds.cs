using Tarnesk.Models;
using static Tarnesk.Models.FacilityBuilding.Constants;

namespace Tarnesk;

// Who shall lie in which bed, what their rest takes, and what the two are to each other.
public partial class PavilionManagementPopUp
{
    const int DeepLove = 50;
    const long GreetingVoice = 10150001, ExhaustedVoice = 10150002;

    [Scene] PavilionManagementBed[] bedComponents;
    [Scene] Text[] resourceTexts;
    [Scene] Text loveText, loveQuestText;
    [Scene] UIVAMPlayer loveVamPlayer;

    readonly CouplingCards couplingCards = new();
    readonly Card[] chosen = new Card[2];
    readonly FacilityPavilion.Recovery[] recovers = new FacilityPavilion.Recovery[2];
    int selectBedIndex = -1;
    (long, long) lovers = (-1, -1);

    bool IsRoomFree => Room.roomStatus == RoomStatusFree;

    // Both beds together.
    Costs Recovery => new(0, recovers.OfType<FacilityPavilion.Recovery>().Select(one => Costs.Of(one).Resources).Aggregate(new long[Costs.ResourceCount], (sum, one) => [.. sum.Zip(one, (a, b) => a + b)]));

    void SetupBeds()
    {
        foreach (var (i, bed) in bedComponents.Index())
        {
            bed.Clicked += _ => OnBedCardClick(i);
            bed.onClickRemoveEvent = () => Put(i, null);
            bed.onClickLeUpEvent = () => ViewService.Instance.AddModalView(new PavilionBedLvUpPopUp.Context { room = Room, bed = bed.Bed, bedIndex = i, buildingId = pavilionData.buildingId, onConfirmEvent = OnLvUpConfirmClick });
            bed.onClickReleaseEvent = () => ViewService.Instance.AddModalView(new PavilionBedExpandPopUp.Context { room = Room, bed = bed.Bed, buildingId = pavilionData.buildingId, onConfirmEvent = OnExpandConfirmClick });
        }
        loveVamPlayer.Load(movie => movie?.GotoAndStop("normal"));
    }

    string WhyNot(Card card) => !IsRoomFree ? "この部屋では、もう休んでいます。" : chosen.Contains(card) ? "もう寝床にいます。"
        : card.location == Card.Constants.LocationTypeHospital ? CardLocationEffect.Constants.MessageOf(card.location) : null;

    // ---- choosing
    void OnCardClick(Card card)
    {
        if (card == null || !IsRoomFree) return;
        int bed = selectBedIndex >= 0 ? selectBedIndex : Array.FindIndex(bedComponents, bed => bed.Bed.bedStatus == StatusBedFree && bed.cardInfo == null);
        // With all beds taken he waits in the list for the bed that is tapped next.
        if (bed >= 0) Put(bed, card);
        TutorialService.Instance.OnCheckPoint();
    }

    void OnBedCardClick(int index)
    {
        if (!IsRoomFree) return;
        if (cardGrid.Selected is { } waiting) Put(index, waiting);
        else if (selectBedIndex < 0 || selectBedIndex == index)
        {
            selectBedIndex = selectBedIndex < 0 ? index : -1;
            ShowBeds();
        }
        else
        {
            // The two change places. Another bed may take another time.
            (chosen[0], chosen[1]) = (chosen[1], chosen[0]);
            selectBedIndex = -1;
            for (int i = 0; i < chosen.Length; i++) Run(Estimate(i));
            ShowBeds();
        }
    }

    void Put(int bed, Card card)
    {
        chosen[bed] = card;
        selectBedIndex = -1;
        if (card != null) SoundService.Instance.LoadAndPlay_Voice(card.cardId, card.soul > 0 ? GreetingVoice : ExhaustedVoice);
        if (cardGrid.Selected != null) cardGrid.Select(null);
        Run(Estimate(bed));
        ShowBeds();
    }

    void RemoveAllCard()
    {
        Array.Clear(chosen);
        Array.Clear(recovers);
        selectBedIndex = -1;
        if (cardGrid.Selected != null) cardGrid.Select(null);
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
            if (chosen[bed] != card) return;
            recovers[bed] = new(body.dictionary);
            ShowBeds();
        });
    }

    // ---- showing
    void ShowBeds()
    {
        foreach (var (i, bed) in bedComponents.Index())
        {
            bed.Setup(Room.beds[i], chosen[i], pavilionData.maxBedLevel, IsRoomFree);
            bed.SetSelectFrameActive(i == selectBedIndex);
        }
        var costs = Recovery;
        foreach (var (i, text) in resourceTexts.Index()) text.ShowCost(costs.Resources[i], Costs.Have(i));
        if (IsRoomFree) roomTimeViewer.SetText(chosen.Any(card => card != null) ? NumberText.Clock(recovers.Sum(one => one?.needTime ?? 0)) : "-- : -- : --", false);

        recoveryButton.Object.GetBelow<Text>().Value = StrHelper.ConvertStr(Room.roomStatus switch { RoomStatusFree => "300795", RoomStatusRecovery => "300759", _ => "300797" });
        bool isReady = chosen.Any(card => card != null) && chosen.Zip(recovers).All(bed => bed.First == null || bed.Second != null);
        recoveryButton.Rest(unless: !IsRoomFree || isReady, "休ませる英傑を選んでください。");
        ShowLove();
        cardGrid.Refresh();
    }

    void ShowLove()
    {
        var (one, other) = (bedComponents[0].cardInfo?.cardId ?? 0, bedComponents[1].cardInfo?.cardId ?? 0);
        // A pair has one story, whoever is named first.
        List<long> PartnersOf(long id) => [.. couplingCards.GetCouplingCardIds(id), .. couplingCards.cards.Where(pair => pair.couplingCardId == id).Select(pair => pair.cardId)];
        loveQuestText.Object.Active = one != 0 && other != 0 && PartnersOf(one).Contains(other);
        var partners = IsRoomFree && (one == 0) != (other == 0) ? PartnersOf(one + other) : [];
        cardGrid.Marks = card => partners.Contains(card.cardId);

        if (lovers == (one, other)) return;
        lovers = (one, other);
        loveText.Value = "-";
        loveVamPlayer.GotoAndStop("normal");
        if (one != 0 && other != 0) Run(GetLove(one, other), nameof(GetLove));
    }

    IEnumerator GetLove(long one, long other) => Fetch(Commands.CardLove.GetLove(one, other), body =>
    {
        if (lovers != (one, other) || body.dictionary is not { } pair) return;
        long love = pair.GetValue("card_love", 0);
        loveText.Value = $"{love}";
        if (love < DeepLove) return;
        loveVamPlayer.OnSetBlendMode("add");
        loveVamPlayer.GotoAndPlay("roop");
    });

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
