using System.Text.RegularExpressions;
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>One of a stage's targets, and whether it has been reached.</summary>
public partial class TargetModel : Component
{
    /// <summary>The mark of a target that has not been reached.</summary>
    [Scene] public int TYPE_NO_CLEAR;

    [Scene] Text m_text;
    [Scene] SceneObject m_goAchievement;

    QuestStage.Target m_info;

    public bool setup(QuestStage.Target target)
    {
        m_info = target;
        return setTarget();
    }

    public bool setTarget()
    {
        if (m_info == null) return false;
        m_text.Value = m_info.targetDescription;
        return m_goAchievement.Active = int.TryParse(m_info.targetClear, CultureInfo.InvariantCulture, out int mark) && mark != TYPE_NO_CLEAR;
    }

    /// <summary>For dark grounds.</summary>
    public void WhiteningText() => m_text.Value = Coloured().Replace(m_text.Value, "$2");

    [GeneratedRegex("<color=\"(.*?)\">(.*)</color>")]
    private static partial Regex Coloured();
}

/// <summary>What a rank of a stage gives, and whether it has been reached.</summary>
public class AchievementModel : Component
{
    [Scene] SceneObject m_goAchievement;
    [Scene] Text m_itemNumText;
    [Scene] Image itemImage;
    [Scene] Sprite moneySprite, battleCoinSprite, magicSprite;
    [Scene] TargetItem? targetItem;

    QuestStage.RankPrize info;
    bool m_clearFlag;

    public void setup(QuestStage.RankPrize prize, bool clear)
    {
        (info, m_clearFlag) = (prize, clear);
        setAchievement();
    }

    public void setAchievement()
    {
        Object.Active = info != null;
        if (info == null) return;
        var (picture, count, name) = info.prizeType switch
        {
            QuestStage.Constants.TypePrizeMoney => (moneySprite, info.money, StrHelper.ConvertStr("300216")),
            QuestStage.Constants.TypePrizeBattleCoin => (battleCoinSprite, info.battleCoin, StrHelper.ConvertStr("300217")),
            QuestStage.Constants.TypePrizeMagic => (magicSprite, info.magic, StrHelper.ConvertStr("300218")),
            QuestStage.Constants.TypePrizeItem => (Load($"Icons/ItemImages/Raw/{info.iconId}.png"), info.quantity, info.itemName),
            QuestStage.Constants.TypePrizeEquipment => (Load($"Icons/EquipmentImages/Raw/{info.iconId}.png"), info.quantity, info.itemName),
            QuestStage.Constants.TypePrizeCard => (Load(ImageHelper.GetCardIconSPath(long.TryParse(info.cardId, out long card) ? card : 0, info.rarity, info.colorType, info.jobRank)), 0, info.cardName),
            QuestStage.Constants.TypePrizeRecipe => (Load($"Icons/EquipmentImages/Raw/{info.recipeId}.png"), 0, info.recipeName),
            _ => (null, 0, ""),
        };
        itemImage.Sprite = picture;
        m_itemNumText.Object.Active = picture != null && info.prizeType < QuestStage.Constants.TypePrizeCard;
        m_itemNumText.Value = $"{count}";
        targetItem?.SetItem(name);
        m_goAchievement.Active = m_clearFlag;
    }

    public void ItemOnFrameDisp(bool isDisp) { }

    static Sprite Load(string path) => AssetBundleService.Instance.LoadAsset<Sprite>(path);
}

/// <summary>Tells the name of a thing under the pointer.</summary>
public class TargetItem : Component, IPointerEnter, IPointerExit, IPointerUp
{
    [Scene] TargetTooltip tooltip;
    [Scene] SceneObject? itemOnFrame;

    string itemName = "";
    bool m_bOnMouse;

    public void SetItem(string name) => itemName = name;

    public void PointerEnter(PointerEvent e) => Show(true);
    public void PointerExit(PointerEvent e) => Show(false);

    public void PointerUp(PointerEvent e)
    {
        if (ConfigService.Instance.General.IsSP()) Show(false);
    }

    protected override void Created() => Show(false);

    void Show(bool isOver)
    {
        m_bOnMouse = isOver;
        if (isOver) tooltip.SetItem(itemName);
        tooltip.Object.Active = m_bOnMouse;
        itemOnFrame?.Active = m_bOnMouse;
    }
}

public class TargetTooltip : Component
{
    [Scene] Text nameText;

    public void SetItem(string name) => nameText.Value = name;
}
