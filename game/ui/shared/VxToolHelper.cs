namespace Tarnesk;

public static class VxToolHelper
{
    /// <summary>Steps of the loading screen that report their progress together.</summary>
    public const int TotalLoadCount = 8;

    public static SceneObject FindTransform(SceneObject t, string name) => t.Find(name);

    /// <summary>What an icon carries along about the thing it shows. With a click bound, a tap tells all about that thing.</summary>
    public static ConfigModel.SimpleModel BindMono(SceneObject go, bool needBindClick)
    {
        if (go == null) return null;
        if (needBindClick && go.Get<ToolTipWinHandler>() == null) go.Add<ToolTipWinHandler>();
        return go.Get<ConfigModel.SimpleModel>() ?? go.Add<ConfigModel.SimpleModel>();
    }

    /// <summary>Hides the first and shows the second half way between both.</summary>
    public static void HandleTransform(SceneObject a, SceneObject b)
    {
        var middle = (a.WorldPosition + b.WorldPosition) / 2;
        a.Active = false;
        b.Active = true;
        b.WorldPosition = middle;
    }

    public static void Add(SceneObject go, SceneObject parent, Vector2 pos)
    {
        go.MoveTo(parent);
        (go.Position, go.Scale) = (pos, Vector2.One);
    }

    /// <summary>A copy of a template in a list, with a text of its own.</summary>
    public static SceneObject InstantGoIntoScroll(SceneObject go, SceneObject parent, Vector2 pos, string txt = null, Color? color = null, int size = 0)
    {
        var copy = go.Copy(parent);
        copy.Active = true;
        if (copy.GetBelow<Text>() is { } text)
        {
            if (txt != null) text.Value = txt;
            if (color is { } given) text.Color = given;
            if (size > 0) text.Size = size;
        }
        Add(copy, parent, pos);
        return copy;
    }

    /// <summary>The frame "RarityIcon" below an equipment's icon.</summary>
    public static void SetEquipmentRarity(SceneObject parent, string equipmentId)
    {
        if (parent.Find("RarityIcon")?.Get<EquipmentRarityIcon>() is not { } icon) return;
        var key = ImageHelper.GetEquipmentRarityBoxPicPath(equipmentId);
        icon.Object.Active = key != "";
        icon.ChangeTexture(key);
    }

    /// <summary>The picture of something that can be bought or won, and the mark of its category.</summary>
    public static void SetIcon(CategoryIcon category, CoinIcon coins, Image itemImage, int goodType, long iconId, int itemId)
    {
        string[] coinKeys = ["", "magic", "money", "battleIcon", "baibing", "rongjiu", "qingstone", "zhangzi"];
        category.ChangeTexture(goodType switch
        {
            >= 1 and <= 7 => "category01",
            8 => "category08",
            9 => "category02",
            10 => "category09",
            11 => $"{itemId}"[0] switch { '1' => "category03", '4' => "category07", '5' => "category06", _ => "category04" },
            20 => "category20",
            _ => null,
        });
        if (goodType is >= 1 and <= 7) itemImage.Sprite = coins.GetSprite(coinKeys[goodType]);
        else if (goodType == 20) itemImage.Sprite = null;
        else if (goodType is >= 8 and <= 11)
            itemImage.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(goodType switch
            {
                8 => ImageHelper.GetCardIconSPath(iconId),
                9 => ImageHelper.GetEquipmentIconPath(iconId),
                _ => ImageHelper.GetItemIconPath(iconId),
            });
    }
}
