using Tarnesk.Config;
using Tarnesk.ConfigModel;

namespace Tarnesk;

/// <summary>Shows what something costs and what the player has, in red where that is too little: see <see cref="Costs"/>.</summary>
public class CostsPanel : Component
{
    [Scene] CostCell? moneyCell, materialTemplate;
    [Scene] CostCell[] resourceCells;

    protected override void Created()
    {
        for (int i = 0; i < resourceCells.Length; i++) ItemInforTipView.Bind(resourceCells[i].Object, CoinModel.BaiBingId + i);
        if (moneyCell != null) ItemInforTipView.Bind(moneyCell.Object, CoinModel.MoneyId);
    }

    /// <summary>Tells whether there is enough of everything.</summary>
    public bool Show(Costs costs)
    {
        moneyCell?.Object.Active = costs.Money > 0;
        moneyCell?.Show(costs.Money, UserService.Instance.resource.money);
        for (int i = 0; i < resourceCells.Length; i++) resourceCells[i].Show(costs.Resources[i], Costs.Have(i));
        if (materialTemplate != null) Rows.Fill(materialTemplate.Object.Parent, materialTemplate, costs.Materials, (cell, material) => cell.Show(material));
        return costs.HasMoney && costs.HasResources && costs.HasMaterials;
    }

    /// <summary>Only how much of each resource is missing.</summary>
    public void ShowMissing(Costs costs)
    {
        moneyCell?.Object.Active = false;
        for (int i = 0; i < resourceCells.Length; i++) resourceCells[i].Show(costs.Missing(i));
    }
}

public class CostCell : Component
{
    const int MostShown = 9999;

    [Scene] Image icon;
    [Scene] Text needText;
    [Scene] Text? haveText, nameText;

    public void Show(long need, long have)
    {
        needText.ShowCost(need, have);
        haveText?.Object.Active = true;
        haveText?.Value = $"所持 {have}";
    }

    public void Show(long missing)
    {
        needText.ShowCost(missing, 0);
        needText.Object.AnchoredPosition = needText.Object.AnchoredPosition with { Y = 0 };
        haveText?.Object.Active = false;
    }

    public void Show(Costs.Material material)
    {
        var item = ItemConfigHelper.Instance.Get((int)material.ItemId);
        ItemInforTipView.Bind(Object, (int)material.ItemId);
        icon.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(material.IconId > 0 ? material.IconId : item?.IconId ?? material.ItemId));
        nameText?.Value = material.Name ?? item?.ItemName;
        needText.ShowCost(material.Need, material.Have);
        needText.Value = $"{material.Need}/{NumberText.Capped(material.Have, MostShown)}";
    }
}
