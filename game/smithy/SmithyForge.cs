using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What all screens of a forging share.</summary>
static class SmithyForge
{
    const string Failed = "300798";

    /// <summary>In a lesson nothing but materials is asked for.</summary>
    public static Costs CostsOf(Recipe recipe)
    {
        var costs = Costs.Of(recipe);
        return TutorialService.Instance.already ? new Costs { Materials = costs.Materials } : costs;
    }

    /// <summary>Missing stores can be paid in magic, all else has to be there.</summary>
    public static void RestUnlessPaid(this Button button, Costs costs) => button.Rest(unless: costs.HasMaterials && costs.HasMoney,
        costs.HasMaterials ? "金子が足りません" : "素材が足りません。\n「素材の山」や花園で集めましょう。");

    /// <summary>The piece that it makes, as far as icons tell about it.</summary>
    public static Equipments AsEquipment(this Recipe recipe) => new(null)
    {
        equipmentId = long.Parse(recipe.equipmentId, CultureInfo.InvariantCulture),
        iconId = ImageHelper.IdOf(recipe.iconId),
        equipmentName = recipe.equipmentName,
        description = recipe.description,
        runeList = [],
    };

    /// <summary>With magic for what is missing of the stores, if the player agrees.</summary>
    public static void Ask(Recipe recipe, Action<Recipe, Equipments> forged, Action<Equipments> seen) => ViewService.Instance.AddModalView(CostsOf(recipe).HasResources
        ? new SmithyConfirmationPopUp.Context { recipe = recipe, onConfirmEvent = forged, onCompAnimationCloseEvent = seen }
        : new SmithyMagicConfirmationPopUp.Context { recipe = recipe, OnConfirmEvent = forged, onCompAnimationCloseEvent = seen });

    /// <summary>The server has answered with false, or another window has spent what it takes. The recipes below ask what is left.</summary>
    public static void Refuse()
    {
        ViewService.Instance.TellFront();
        ViewService.Instance.AddModalView(new DialogView.Context { Type = 1, Content = StrHelper.ConvertStr(Failed), TextColor = Palette.Vermilion });
    }

    /// <summary>The server has answered with the new piece.</summary>
    public static void Finish(JsonObject body, Recipe recipe, Action<Recipe, Equipments> forged, Action<Equipments> seen)
    {
        Equipments equipment = new(body.dictionary);
        forged?.Invoke(recipe, equipment);
        UserService.Instance.UpdateItemEffect(body);
        ViewService.Instance.AddModalView(new SmithyAnimationPopUp.Context { equipment = equipment, onCloseEvent = seen });
    }
}
