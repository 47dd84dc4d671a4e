namespace Tarnesk;

/// <summary>The frame over a card icon that tells how rare the hero is. It makes its own image, as large as the icon.</summary>
public class RarityFrame : Component
{
    [Scene] Image? rarityFrame;

    public void Setup(Models.Card card, RaritySize size)
    {
        int rarity = card is { cardId: > 0 } ? new CardHelper.CardIdInfo(card.cardId).Rarity - '0' : 0;
        if (rarityFrame == null)
        {
            var frame = new SceneObject(nameof(rarityFrame), Object) { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One, SizeValue = default, Touch = Touch.Pass };
            rarityFrame = frame.Add<Image>();
        }
        rarityFrame.Object.Active = rarity > 0 && size != RaritySize.SMALL;
        if (rarityFrame.Object.Active) rarityFrame.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetCardRarityPath(rarity, size));
    }
}
