using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What can be forged.</summary>
public class SmithyListField : GearList<Recipe>
{
    FacilitySmithy facilitySmithy;

    /// <summary>From the first weapons on. Again with newer recipes, it stays where it is.</summary>
    public void Setup(FacilitySmithy facilitySmithy)
    {
        bool isNew = this.facilitySmithy == null;
        this.facilitySmithy = facilitySmithy;
        if (isNew) Setup(0, 0, _ => Show(null)); else Show(Selected, Page);
    }

    protected override List<Recipe> GetList(int part) => (part switch
    {
        FacilityBuilding.Constants.TypeEquipmentWeapon => facilitySmithy.weaponRecipes,
        FacilityBuilding.Constants.TypeEquipmentProtector => facilitySmithy.protectorRecipes,
        _ => facilitySmithy.accessoryRecipes,
    }) ?? [];

    protected override string JobOf(Recipe recipe) => recipe.jobId;
    protected override bool IsSame(Recipe one, Recipe other) => one.recipeId == other.recipeId;
    protected override void Fill(SmithyEquipmentButton button, Recipe recipe) => button.Setup(recipe?.AsEquipment());
}

/// <summary>A chosen recipe: what it makes, and what that takes.</summary>
public class SmithyOperationField : Component
{
    [Scene] Button confirmButton;
    [Scene] CardSlotIcon productImage;
    [Scene] Text productNameText, productDescriptionText;
    [Scene] SmithyPerformanceField performanceField;
    [Scene] CostsPanel resourceField;

    Recipe recipe;

    public event Action<Recipe> onClickConfirmEvent;

    protected override void Created() => confirmButton.Clicked += () => onClickConfirmEvent?.Invoke(recipe);

    /// <summary>Hidden without a recipe.</summary>
    public void Setup(Recipe recipe)
    {
        this.recipe = recipe;
        Object.Active = recipe != null;
        if (recipe == null) return;
        productImage.Setup(recipe.AsEquipment());
        (productNameText.Value, productDescriptionText.Value) = (recipe.equipmentName, recipe.description);
        performanceField.Setup(recipe);
        var costs = SmithyForge.CostsOf(recipe);
        resourceField.Show(costs);
        confirmButton.RestUnlessPaid(costs);
    }
}

/// <summary>The values of a piece, what it strikes with and what it protects from.</summary>
public class SmithyPerformanceField : Component
{
    /// <summary>In the order life, attack, defence, evasion, magic attack, magic defence, critical.</summary>
    [Scene] Text[] valueTexts;
    [Scene] SmithyAttributeData attributePrefab;
    [Scene] SceneObject attributeAttackContent, attributeDefenceContent, noAttackText, noDefenceText;

    /// <summary>As it is at its first level; "--" where the recipe doesn't tell.</summary>
    public void Setup(Recipe recipe)
    {
        var level = recipe.levelParameters.FirstOrDefault();
        Show(level == null ? null : [level.hp, level.attack, level.defense, level.evasion, level.mattack, level.mdefense, level.critical], level?.attributeAttackList, level?.attributeDefenseList);
    }

    public void Setup(Equipments item) => Show(
        [item.hp, item.attack, item.defense, item.evasion, item.mattack, item.mdefense, item.critical],
        Attributes(item.attackFire, item.attackWater, item.attackWind, item.attackThunder, item.attackEarth, item.attackHoly, item.attackDark),
        Attributes(item.defenseFire, item.defenseWater, item.defenseWind, item.defenseThunder, item.defenseEarth, item.defenseHoly, item.defenseDark));

    static IEnumerable<Recipe.Attribute> Attributes(params long[] values) => values.Select((value, type) => new Recipe.Attribute(type, (int)value));

    // Of what it strikes with, the first element counts; of what it protects from, all that are told, also with 0.
    void Show(long[] values, IEnumerable<Recipe.Attribute> attack, IEnumerable<Recipe.Attribute> defence)
    {
        foreach (var (i, text) in valueTexts.Index()) text.Value = values == null ? "--" : $"{values[i]}";
        Fill(attributeAttackContent, (attack ?? []).Where(attribute => attribute.value > 0).Take(1), noAttackText);
        Fill(attributeDefenceContent, defence, noDefenceText);
    }

    void Fill(SceneObject content, IEnumerable<Recipe.Attribute> attributes, SceneObject noneText) =>
        noneText.Active = Rows.Fill(content, attributePrefab, attributes, (icon, attribute) => icon.Setup(attribute)).Count == 0;
}

/// <summary>An element and how much of it, as recipes tell it.</summary>
public class SmithyAttributeData : AllUnitAttributeIconSet
{
    // The elements of recipes are counted from 0.
    public void Setup(Recipe.Attribute attribute) => Setup(new AllUnitComponet.AttributeData((AllUnitComponet.eAttributeType)(attribute.attributeType + 1), attribute.value));
}
