namespace Tarnesk;

/// <summary>
/// An image whose picture is chosen by a key: <c>icon.ChangeTexture("3")</c>.
/// The scene names a folder, whose file names are the keys: <c>.icon 32x32 list=difficulty/</c>
/// </summary>
public class SwitchableImage : Component
{
    [Scene] Image image;
    [Scene] protected Dictionary<string, Sprite>? list;

    public Image Image => image ??= Object.Get<Image>();

    /// <summary>An unknown key leaves the picture as it is.</summary>
    public virtual void ChangeTexture(string key) => Show(GetSprite(key));
    public void ChangeTexture(long key) => ChangeTexture($"{key}");

    public Sprite GetSprite(string key) => key == null ? null : list?.GetValueOrDefault(key);
    public int GetListSize() => list?.Count ?? 0;

    // Nothing is seen before the first picture.
    protected override void Created() => Image.Enabled = Image.Sprite != null;

    protected void Show(Sprite sprite)
    {
        if (sprite == null) return;
        Image.Sprite = sprite;
        Image.Enabled = true;
    }

    /// <summary>An unknown key hides the image.</summary>
    protected void ShowOrHide(Sprite sprite)
    {
        Object.Active = sprite != null;
        Show(sprite);
    }
}

public class AttributeIcon : SwitchableImage;
public class DifficultyIcon : SwitchableImage;
public class LockIcon : SwitchableImage;
public class RecipeIcon : SwitchableImage;
public class SlotIcon : SwitchableImage;
public class TreasureIcon : SwitchableImage;
public class TribeSelfIcon : SwitchableImage;
public class RankIcon : SwitchableImage;
public class CoinIcon : SwitchableImage;
public class CardStateIcon : SwitchableImage;
public class StatusIcon : SwitchableImage;

public class TagPics : SwitchableImage
{
    public override void ChangeTexture(string key) => ShowOrHide(GetSprite(key));
}

/// <summary>Heroes who were not born here have no parents.</summary>
public class TribeParentIcon : TagPics;

/// <summary>The number of the deck that a hero stands in.</summary>
public class SquadIcon : TagPics;

/// <summary>How far a piece has been forged, and how fine it is.</summary>
public class EquipmentLevelIcon : TagPics;
public class EquipmentRarityIcon : TagPics;

/// <summary>Takes its pictures from the bundles. The class tells where the picture of a key lies.</summary>
public abstract class BundledIcon : SwitchableImage
{
    /// <summary>Null for a key that has no picture.</summary>
    protected abstract string PathOf(string key);

    public override void ChangeTexture(string key) => Show(Load(key));

    protected Sprite Load(string key) => PathOf(key) is { } path ? AssetBundleService.Instance.LoadAsset<Sprite>(path) : null;
}

/// <summary>The mark of a hero's tribe: 1, 2 or 3.</summary>
public class TribeIcon : BundledIcon
{
    protected override string PathOf(string key) =>
        key is "1" or "2" or "3" ? $"Atlas/Base/Common/Images/Raw/common/icon/syuzoku_sedai/font/syuzoku_0{4 - int.Parse(key)}.png" : null;
}

/// <summary>The same on card icons: hidden for heroes without a tribe.</summary>
public class RaceIcon : TribeIcon
{
    public override void ChangeTexture(string key) => ShowOrHide(Load(key));
    public void SetMaterial(Material material) => Image.Material = material;
}

public class GenerationIcon : BundledIcon
{
    protected override string PathOf(string key) =>
        key switch { "2" => "01", "3" => "02", "4" => "03", "6" => "04", _ => null } is { } number
            ? $"Atlas/Base/Common/Images/Raw/common/icon/syuzoku_sedai/font/icon_sedai_m{number}.png" : null;

    /// <summary>The first generation has no mark, nor have crows.</summary>
    public override void ChangeTexture(string key) => ShowOrHide(Load(key));
}

/// <summary>The ground of a card icon, by the card's bgType, and the metal with stars that goes with it, over the hero. 0 is none.</summary>
public class ChangeImage : BundledIcon
{
    static readonly string[] iconBgNames = ["silver", "gold", "rainbow", "maximum", "black", "advent", "other"];

    protected override string PathOf(string key) =>
        int.TryParse(key, out int number) && number is > 0 and <= 7 ? $"Common/Images/Raw/chara/bg/sizeL/L_icon_bg_{iconBgNames[number - 1]}.png" : null;

    public override void ChangeTexture(string key)
    {
        base.ChangeTexture(key);
        if (key == "0") Image.Enabled = false;
        int.TryParse(key, out int type);
        // The hero stands on the ground or right after it.
        if (Object.Children.Count > 0) Metal.Show(type, Object, order: 1);
        else if (Object.Parent != null) Metal.Show(type, Object.Parent, Object, Object.Order + 2);
    }
}
