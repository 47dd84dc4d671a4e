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
}
