using Server;
using Tarnesk;
using Tarnesk.Models;
using Recipe = Tarnesk.Models.Recipe;

namespace Desktop;

public static partial class Samples
{
    static ViewContext SmithyDevisePopUp(QuickStart game)
    {
        game.Server.Change(me => me.Of<Town>().Of("smithy").Level = 4);
        return new Tarnesk.SmithyDevisePopUp.Context();
    }

    static Recipe RecipeAt(QuickStart game, int index)
    {
        var smithy = new FacilitySmithy(new JsonDictionary());
        smithy.setRecipes(game.Ask(Tarnesk.Commands.Facility.GetAllRecipes()).collection);
        return smithy.weaponRecipes[index];
    }

    static Equipments Forged(QuickStart game, int level) => new(game.Server.Change(me => Json.Deserialize(Wire.Node(Server.Cards.Equipment(me, me.GiveGear(1014002, level))).ToJsonString()).dictionary));

    static ViewContext SmithyConfirmationPopUp(QuickStart game) => new SmithyConfirmationPopUp.Context { recipe = RecipeAt(game, 0) };

    static ViewContext SmithyMagicConfirmationPopUp(QuickStart game)
    {
        game.Server.Change(me => me.Purse.Resources[1] = 10);
        return new SmithyMagicConfirmationPopUp.Context { recipe = RecipeAt(game, 0) };
    }

    static ViewContext SmithyAnimationPopUp(QuickStart game) => new SmithyAnimationPopUp.Context { equipment = Forged(game, 3) };
    static void SmithyAnimationPopUpMoment(QuickStart game) => game.Rest(1.1);
    static ViewContext SmithyCompletionPopUp(QuickStart game) => new SmithyCompletionPopUp.Context { equipment = Forged(game, 3), recipe = RecipeAt(game, 0) };

    // ---- engraving

    static EquipmentForRune PieceFor(QuickStart game)
    {
        var seq = game.Server.Change(me =>
        {
            foreach (var rune in me.World.Runes.Keys.Take(14)) me.Bag.Items[rune] = rune % 10 + 1;
            foreach (var piece in me.Roster.Pieces.Take(12)) (piece.Level, piece.Runes) = (3, [1001]);
            return me.Roster.Pieces.First(piece => piece.Wearer != 0).Seq;
        });
        return game.Ask(Tarnesk.Commands.EquipmentBox.GetEquipmentsForRune(0, true)).collection.Select(item => new EquipmentForRune(item.dictionary)).First(item => item.equipmentSeqId == seq);
    }

    static void SmithyEngraveDevisePopUp(QuickStart game) => PieceFor(game);
    static ViewContext SmithyEngraveRuneSelectPopUp(QuickStart game) => new SmithyEngraveRuneSelectPopUp.Context { equipment = PieceFor(game) };
    static ViewContext SmithyEngraveCompletionPopUp(QuickStart game) => new SmithyEngraveCompletionPopUp.Context { equipment = PieceFor(game) };

    static readonly ItemBox Rune = new(Json.Deserialize("""{"item_id":1002,"item_name":"力の刻印","icon_id":"10"}""").dictionary);
    static ViewContext SmithyEngraveConfirmationPopUp(QuickStart game) => new SmithyEngraveConfirmationPopUp.Context { equipment = PieceFor(game), rune = Rune, needResource = new(500, 50, 50, 50, 50) };
    static ViewContext SmithyEngraveMagicConfirmationPopUp(QuickStart game) => new SmithyEngraveMagicConfirmationPopUp.Context { equipment = PieceFor(game), rune = Rune, needResource = new(500, 50, 9000, 50, 50) };
}
