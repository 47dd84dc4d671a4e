using Server;
using Tarnesk;
using Tarnesk.Models;

namespace Desktop;

public static partial class Samples
{
    static FacilityPavilion.Room Ward => new(Json.Deserialize("""{"room_number":1,"beds_count":1,"rest_time":60,"bed_1_status":0,"bed_1_level":1,"bed_2_status":-1}""").dictionary);

    // Two rest, one has rested, and others are tired.
    static void Tire(QuickStart game)
    {
        game.Server.Change(me =>
        {
            foreach (var hero in me.Roster.Heroes) (hero.Soul, hero.TiredAt) = (1, Server.Clock.Now.AddHours(1));
            var (wards, heroes) = (me.Of<Town>().Wards, me.Roster.Heroes);
            (wards[1].Levels, wards[1].Heroes, wards[1].ReadyAt) = ([2, 3], [heroes[2].Seq, heroes[3].Seq], ReadyAt.In(12 * 60));
            (wards[2].Heroes, wards[2].ReadyAt) = ([heroes[4].Seq, 0], ReadyAt.In(0));
            foreach (var hero in heroes) me.Changed(hero.Seq);
            return true;
        });
        // The server names who has changed with its next answer.
        game.Ask(Tarnesk.Commands.Deck.GetAll());
    }

    static void PavilionView(QuickStart game) => Tire(game);
    static void PavilionManagementPopUp(QuickStart game) => Tire(game);

    static ViewContext PavilionConfirmationPopUp() => new PavilionConfirmationPopUp.Context { room = Ward, costs = new(0, 60, 60, 60, 60) };
    static ViewContext PavilionMagicConfirmationPopUp() => new PavilionMagicConfirmationPopUp.Context { room = Ward, costs = new(0, 9000, 60, 8500, 60) };
    static ViewContext PavilionImmediateExecutionPopUp() => new PavilionImmediateExecutionPopUp.Context { room = Ward };
    static ViewContext PavilionBedExpandPopUp() => new PavilionBedExpandPopUp.Context { room = Ward, bed = Ward.beds[1], buildingId = "pavilion" };
    static ViewContext PavilionBedLvUpPopUp() => new PavilionBedLvUpPopUp.Context { room = Ward, bed = Ward.beds[0], buildingId = "pavilion" };
    static ViewContext PavilionAddCompletionPopUp() => new PavilionAddCompletionPopUp.Context { room = Ward };
    static ViewContext PavilionLvUpCompletionPopUp() => new PavilionLvUpCompletionPopUp.Context { bed = Ward.beds[0] };
    static ViewContext PavilionLoveUpPopUp() => new PavilionLoveUpPopUp.Context { love = new(Json.Deserialize("""{"add_value":5}""").dictionary) };
}
