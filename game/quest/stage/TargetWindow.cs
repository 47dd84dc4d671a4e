using Tarnesk.Config;
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The targets of a stage, and the ranks that they add up to.</summary>
public class TargetWindow : Component
{
    public enum WindowType { Quest, Lore }

    const int MaxMemory = 6, OneMemoryX = 87;

    [Scene] TargetModel target1, target2, target3, target4, target5, target6;
    /// <summary>Covers what is not reached yet of the bar.</summary>
    [Scene] SceneObject memoryBar;
    [Scene] SceneObject plumObject, bambooObject, pineObject;
    [Scene] AchievementModel achievement1, achievement2, achievement3;
    [Scene] SceneObject informationText;
    [Scene] SceneObject TargetDataObject;
    [Scene] SceneObject barGrid;
    [Scene] QuestTargetBar barTemplate;

    public void setup(QuestStage questStage, WindowType type)
    {
        bool hasTargets = questStage.targets.Count > 0;
        informationText.Active = !hasTargets;
        TargetDataObject.Active = hasTargets;
        if (!hasTargets) return;

        TargetModel[] rows = [target1, target2, target3, target4, target5, target6];
        foreach (var (i, row) in rows.Index())
        {
            row.Object.Active = i < questStage.targets.Count;
            if (row.Object.Active) row.setup(questStage.targets[i]);
        }
        // All count, also those for which there is no row.
        int clearNum = questStage.clearCount;
        int[] ranks = [questStage.plumPosition, questStage.bambooPosition, questStage.pinePosition];
        ShowBar(ranks, clearNum);
        foreach (var (i, prize) in new[] { achievement1, achievement2, achievement3 }.Index())
            prize.setup(questStage.rankPrize.ElementAtOrDefault(i), clearNum >= ranks[i]);
    }

    // A colour for each rank, and its marker where it ends.
    void ShowBar(int[] ranks, int clearNum)
    {
        foreach (var old in barGrid.Children.Where(child => !child.IsTemplate).ToArray()) old.Destroy();
        SceneObject[] markers = [plumObject, bambooObject, pineObject];
        int segments = 0;
        for (int i = 0; i < ranks.Length; i++)
        {
            for (; segments < ranks[i]; segments++) barTemplate.Object.Copy(barGrid).Get<QuestTargetBar>().SetImage(i + 1);
            markers[i].Position = markers[i].Position with { X = ranks[i] * OneMemoryX };
        }
        memoryBar.Scale = new(1 - Math.Min(clearNum, MaxMemory) / (float)MaxMemory, 1);
    }
}

/// <summary>What is rarely found in a stage.</summary>
public class GetItemWindow : Component
{
    public enum WindowType { Quest, Lore }

    [Scene] GetItemModel rowTemplate;
    [Scene] SceneObject background;
    [Scene] ScrollPager scrollPager;
    [Scene] SceneObject informationText;

    public void setup(QuestStage questStage, WindowType type)
    {
        if (type != WindowType.Lore) background.Active = true;
        scrollPager.SetForcePageOne();
        DestroyItem();
        informationText.Active = questStage.rareDrops.Count == 0;
        foreach (var (i, drop) in questStage.rareDrops.Index()) scrollPager.New(rowTemplate).setup(drop, i);
    }

    public void DestroyItem() => scrollPager.AllChildDestroy();
}

public class GetItemModel : Component
{
    const int Rare = 3;

    // By rarity.
    static readonly string[] TreasureImageName = ["", "blonze", "silver", "gold", "black"];

    [Scene] Text treasureNameText;
    [Scene] Image itemImage;
    [Scene] TreasureIcon treasureIcon;
    /// <summary>The player has the recipe already.</summary>
    [Scene] SceneObject compImage;
    [Scene] Sprite rareSprite, normalSprite;
    [Scene] SceneObject? baseImage;

    public void setup(QuestStage.Drop drop, int index)
    {
        SetBaseImage(false);
        treasureNameText.Value = drop.itemName;
        bool isRecipe = drop.treasureType == QuestStage.Constants.TypeTreasureRecipe;
        compImage.Active = isRecipe && drop.rarity == QuestStage.Constants.TypeRearityBlack && drop.acquired == QuestStage.Constants.AcquiredItem;
        treasureIcon.ChangeTexture(TreasureImageName.ElementAtOrDefault(drop.rarity));

        int.TryParse(drop.itemId, out int itemId);
        if (isRecipe)
        {
            bool isRare = drop.rarity >= Rare;
            itemImage.Sprite = isRare ? rareSprite : normalSprite;
            if (EquipmentConfigHelper.Instance.Get(itemId) != null) ItemInforTipView.Bind(itemImage.Object, equipId: itemId);
            else ItemInforTipView.Bind(itemImage.Object, itemId, picture: isRare ? "rare" : "normal");
        }
        else if (drop.treasureType == QuestStage.Constants.TypeTreasureItem)
        {
            itemImage.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(ImageHelper.IdOf(drop.iconId)));
            ItemInforTipView.Bind(itemImage.Object, itemId);
        }
    }

    public void SetBaseImage(bool isShown) => baseImage?.Active = isShown;
    public void ItemOnFrameDisp(bool isDisp) { }
}
