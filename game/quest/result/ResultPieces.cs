using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A part of the result that tells its screen when the pointer is on it.</summary>
public abstract class ResultPiece<TSelf> : Component, IPointerEnter, IPointerExit, IPointerUp where TSelf : ResultPiece<TSelf>
{
    [Scene] protected Button? iconButton;

    Action<TSelf> m_onMouseEvent;
    Action m_offMouseEvent, m_eventClick;
    int m_index;

    public void SetupIndex(int index) => m_index = index;
    public int GetIndex() => m_index;
    public void SetOnMouseEvent(Action<TSelf> onMouse) => m_onMouseEvent = onMouse;
    public void SetOffMouseEvent(Action offMouse) => m_offMouseEvent = offMouse;
    public void SetEventClick(Action onClick) => m_eventClick = onClick;

    public void PointerEnter(PointerEvent e) => m_onMouseEvent?.Invoke((TSelf)this);
    public void PointerExit(PointerEvent e) => m_offMouseEvent?.Invoke();

    public void PointerUp(PointerEvent e)
    {
        if (ConfigService.Instance.General.IsSP()) m_offMouseEvent?.Invoke();
    }

    protected override void Created() => iconButton?.Clicked += () => m_eventClick?.Invoke();
}

/// <summary>One that can be reached: it bears a mark then, which a new one gets with a movie.</summary>
public abstract class ReachablePiece<TSelf> : ResultPiece<TSelf> where TSelf : ResultPiece<TSelf>
{
    [Scene] protected SceneObject achivementImage;
    [Scene] UIVAMPlayer achivementVam;

    bool isLoad, isPlay;

    /// <summary>False as long as the movie loads; asked again later, it plays.</summary>
    public bool StartAchievementMove()
    {
        if (!isLoad || isPlay) return isPlay;
        achivementVam.OnSetVisible(true);
        achivementVam.GotoAndPlay(1);
        return isPlay = true;
    }

    protected override void Created()
    {
        base.Created();
        achivementImage.Active = false;
        achivementVam.Load(OnLoadVamPlayer);
    }

    void OnLoadVamPlayer(Movie movie)
    {
        isLoad = true;
        achivementVam.Stop();
        achivementVam.OnSetVisible(false);
    }
}

/// <summary>One of the quest's targets.</summary>
public class QuestResultTargetFrame : ReachablePiece<QuestResultTargetFrame>
{
    [Scene] Text targetText;

    QuestFinish.Target target;

    public void Setup(QuestFinish.Target target)
    {
        this.target = target;
        targetText.Value = target.targetDescription;
    }

    /// <summary>It was reached before.</summary>
    public void SetUpAchievement() => achivementImage.Active = true;
    public QuestFinish.Target GetTarget() => target;
}

/// <summary>What a rank gives.</summary>
public class QuestResultPrizeItemIcon : ReachablePiece<QuestResultPrizeItemIcon>
{
    [Scene] Text m_itemNumText;
    [Scene] Image itemImage;
    [Scene] Sprite moneySprite, battleCoinSprite, magicSprite;

    string m_itemName;

    public QuestFinish.RankPrize Prize { get; private set; }

    public void Setup(QuestFinish.RankPrize prize)
    {
        Prize = prize;
        var (picture, name, number) = prize.prizeType switch
        {
            QuestFinish.RankPrize.Constants.PrizeTypeMoney => (moneySprite, StrHelper.ConvertStr("300216"), $"{prize.money}"),
            QuestFinish.RankPrize.Constants.PrizeTypeBattleCoin => (battleCoinSprite, StrHelper.ConvertStr("300217"), $"{prize.battleCoin}"),
            QuestFinish.RankPrize.Constants.PrizeTypeMagic => (magicSprite, StrHelper.ConvertStr("300218"), $"{prize.magic}"),
            QuestFinish.RankPrize.Constants.PrizeTypeItem => (ResultPictures.Load(ImageHelper.GetItemIconPath(prize.iconId)), prize.itemName, $"{prize.quantity}"),
            QuestFinish.RankPrize.Constants.PrizeTypeEquipments => (ResultPictures.Load(ImageHelper.GetEquipmentIconPath(prize.iconId)), prize.itemName, $"{prize.quantity}"),
            QuestFinish.RankPrize.Constants.PrizeTypeCard =>
                (ResultPictures.Load(ImageHelper.GetCardIconSPath(prize.cardId, prize.rarity, prize.colorType, prize.jobRank)), prize.cardName, ""),
            QuestFinish.RankPrize.Constants.PrizeTypeRecipe => (ResultPictures.Load(ImageHelper.GetEquipmentIconPath(prize.recipeId)), prize.recipeName, ""),
            _ => (itemImage.Sprite, m_itemName, m_itemNumText.Value),
        };
        (itemImage.Sprite, m_itemName, m_itemNumText.Value) = (picture, name, number);
    }

    public void SetUpAchievement(bool disp) => achivementImage.Active = disp;
    public string GetName() => m_itemName;

    /// <summary>Null for a kind that nobody knows.</summary>
    public static string TooltipOf(QuestFinish.RankPrize prize) => prize.prizeType switch
    {
        QuestFinish.RankPrize.Constants.PrizeTypeMoney => StrHelper.ConvertStr("301291") + prize.money,
        QuestFinish.RankPrize.Constants.PrizeTypeBattleCoin => StrHelper.ConvertStr("301292") + prize.battleCoin,
        QuestFinish.RankPrize.Constants.PrizeTypeMagic => StrHelper.ConvertStr("301293") + prize.magic,
        QuestFinish.RankPrize.Constants.PrizeTypeItem => prize.itemName,
        QuestFinish.RankPrize.Constants.PrizeTypeEquipments => $"{prize.quantity}",
        QuestFinish.RankPrize.Constants.PrizeTypeCard => prize.cardName,
        QuestFinish.RankPrize.Constants.PrizeTypeRecipe => prize.recipeName,
        _ => null,
    };
}

/// <summary>A treasure box that swells, shrinks and opens.</summary>
public class QuestResultBoxesItemIcon : ResultPiece<QuestResultBoxesItemIcon>
{
    public static class Constants
    {
        public const int SceneTransureBig = 0, SceneTransureSmall = 1, SceneItemBig = 2;
        public const float MoveBigScale = 0.05f, MaxBigScale = 1.2f, MoveSmallScale = 0.05f, MaxSmallScale = 0.8f;
        public static readonly string[] TreasureImageName = ["", "blonze", "silver", "gold", "black"];
    }

    const float FirstItemScale = 0.7f;
    const int RareRecipe = 3;

    [Scene] Image itemImage;
    [Scene] SceneObject treasureObject, treasureParent;
    [Scene] Text quentityText;
    [Scene] TreasureIcon treasureImagePrefab;
    [Scene] Sprite rareSprite, normalSprite;

    int scene;
    QuestFinish.Drop drop;

    public Image ItemImage => itemImage;
    public QuestFinish.Drop GetDrop() => drop;

    public void Setup(QuestFinish.Drop drop)
    {
        this.drop = drop;
        var treasure = treasureImagePrefab.Object.Copy(treasureParent).Get<TreasureIcon>();
        if (drop.rarity >= 0 && drop.rarity < Constants.TreasureImageName.Length) treasure.ChangeTexture(Constants.TreasureImageName[drop.rarity]);
    }

    /// <summary>One step; true once, when the box stands open.</summary>
    public bool PlayAnimation()
    {
        switch (scene)
        {
            case Constants.SceneTransureBig:
                if (treasureObject.Scale.X < Constants.MaxBigScale) treasureObject.Scale += new Vector2(Constants.MoveBigScale); else scene++;
                break;
            case Constants.SceneTransureSmall:
                if (treasureObject.Scale.X > Constants.MaxSmallScale)
                {
                    treasureObject.Scale -= new Vector2(Constants.MoveSmallScale);
                    break;
                }
                Open();
                itemImage.Object.Scale = new(FirstItemScale);
                scene++;
                break;
            case Constants.SceneItemBig:
                if (itemImage.Object.Scale.X < 1)
                {
                    itemImage.Object.Scale += new Vector2(Constants.MoveBigScale);
                    break;
                }
                scene++;
                return true;
        }
        return false;
    }

    public void SkipAnimation()
    {
        Open();
        itemImage.Object.Scale = Vector2.One;
        scene = Constants.SceneItemBig;
    }

    protected override void Created()
    {
        base.Created();
        quentityText.Value = "";
        itemImage.Color = Color.Clear;
    }

    void Open()
    {
        treasureObject.Active = false;
        itemImage.Color = Color.White;
        if (drop.itemId != 0) itemImage.Sprite = ResultPictures.Load(Prize.Item(drop.itemId, 1, drop.itemName, drop.itemIconId).Picture);
        else if (drop.recipeId != 0) itemImage.Sprite = drop.rarity < RareRecipe ? normalSprite : rareSprite;
        if (drop.quantity >= 2) quentityText.Value = $"<color={drop.colorCode}>×{drop.quantity}</color>";
    }
}

/// <summary>How many stones were laid on a gain: two lamps.</summary>
public class QuestResultBetIconSet : Component
{
    [Scene] SceneObject onIcon1, offIcon1, onIcon2, offIcon2;

    public void SetNum(long num)
    {
        if (num is < 0 or > 2) return;
        (onIcon1.Active, onIcon2.Active) = (num >= 1, num == 2);
        (offIcon1.Active, offIcon2.Active) = (num < 1, num < 2);
    }
}

/// <summary>Covers what is not reached yet of the way to the highest rank, six steps long.</summary>
public class QuestResultRankGuage : Component
{
    const float Step = 1 / 6f, Move = 0.01f;

    [Scene] Slider slider;

    float moveWidth;
    long m_firstClearCount, m_cleardCount;

    public void SetRank(long firstClearCount, long cleardCount)
    {
        (m_firstClearCount, m_cleardCount) = (firstClearCount, cleardCount);
        moveWidth = Step * firstClearCount;
        slider.Value = 1 - Step * cleardCount;
    }

    /// <summary>True when it has arrived.</summary>
    public bool MoveGage()
    {
        if (moveWidth > Move)
        {
            moveWidth -= Move;
            slider.Value -= Move;
            return false;
        }
        EndMoveGage();
        return true;
    }

    public void EndMoveGage()
    {
        slider.Value = 1 - Step * (m_firstClearCount + m_cleardCount);
        moveWidth = 0;
    }
}

static class ResultPictures
{
    public static Sprite Load(string path) => AssetBundleService.Instance.LoadAsset<Sprite>(path);
}
