using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// What something costs: money, the four resources, materials. <see cref="CostsPanel"/> shows it.
/// <code>
/// var costs = Costs.Of(recipe);
/// forgeButton.Usable = costsPanel.Show(costs);               // also tells whether there is enough of everything
/// if (costs.HasResources) yield return Fetch(Commands.Facility.Produce(recipe.recipeId, costs.ForServer()), …);
/// else ViewService.Instance.AddModalView(new SmithyMagicConfirmationPopUp.Context { … });    // magic for what is missing
/// </code>
/// </summary>
public class Costs
{
    public const int ResourceCount = 4;

    /// <summary>The name and the icon may be those of the item.</summary>
    public record Material(long ItemId, int Need, int Have, string Name = null, long IconId = 0);

    public Costs(long money = 0, params IEnumerable<long> resources)
    {
        Money = money;
        Resources = [.. resources.Concat(new long[ResourceCount]).Take(ResourceCount)];
    }

    public long Money { get; }
    public long[] Resources { get; }
    public List<Material> Materials { get; init; } = [];

    static UserResource Owned => UserService.Instance.resource;

    public bool HasMoney => Owned.money >= Money;
    public bool HasResources => Enumerable.Range(0, ResourceCount).All(i => Missing(i) == 0);
    public bool HasMaterials => Materials.All(material => material.Have >= material.Need);

    /// <summary>Of the resource, counted from 0.</summary>
    public static long Have(int resource) => resource switch { 0 => Owned.resource1, 1 => Owned.resource2, 2 => Owned.resource3, _ => Owned.resource4 };
    static long Most(int resource) => resource switch { 0 => Owned.maxResource1, 1 => Owned.maxResource2, 2 => Owned.maxResource3, _ => Owned.maxResource4 };
    /// <summary>A store holds no more. What comes all the same waits in a letter.</summary>
    public static bool IsFull(int resource) => Most(resource) is > 0 and var most && Have(resource) >= most;
    public long Missing(int resource) => Math.Max(0, Resources[resource] - Have(resource));

    /// <summary>The prices that the player has seen. Most calls want those of the resources only.</summary>
    public Dictionary<string, long> ForServer(bool withMoney = false)
    {
        Dictionary<string, long> prices = withMoney ? new() { ["money"] = Money } : [];
        for (int i = 0; i < ResourceCount; i++) prices[$"resource_{i + 1}"] = Resources[i];
        return prices;
    }

    public static Costs Of(FacilityBuilding.Next next) => new(next.needMoney, next.needResource1, next.needResource2, next.needResource3, next.needResource4)
    {
        Materials = long.TryParse(next.needMaterialId, out long id) && id > 0
            ? [new(id, next.materialQuantity, next.materialOwned, next.needMaterialName, long.TryParse(next.materialIconId, out long icon) ? icon : 0)] : [],
    };

    public static Costs Of(Recipe recipe) => new(recipe.needMoney, recipe.needResource1, recipe.needResource2, recipe.needResource3, recipe.needResource4)
    {
        Materials = [.. recipe.needMaterials.Select(material => new Material(long.Parse(material.materialId), material.quantity, material.owned, material.materialName))],
    };

    public static Costs Of(RunesResource rune) =>
        new(rune.money, rune.resources.resource1, rune.resources.resource2, rune.resources.resource3, rune.resources.resource4);

    public static Costs Of(FacilityPavilion.Recovery rest) => new(0, rest.needResource1, rest.needResource2, rest.needResource3, rest.needResource4);
}
