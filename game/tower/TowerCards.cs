using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Somebody of the tower, with the life that is left. Who has fallen is grey.</summary>
public class BattleTowerCardIcon : CardIconBase
{
    [Scene] ExpGuage? hpGuage;
    [Scene] SceneObject? leaderIcon, deadImage;

    public bool IsDead => cardInfo is { maxHp: > 0, hp: <= 0 };

    protected override void OnSetupCard()
    {
        hpGuage?.Object.Active = cardInfo is { maxHp: > 0 };
        if (cardInfo != null) hpGuage?.SetExpInfo(cardInfo.hp, cardInfo.maxHp);
        leaderIcon?.Active = cardInfo is { leader: true };
        deadImage?.Active = IsDead;
        SetGrayOut(IsDead || cardInfo is { isGrayOut: true });
    }
}

/// <summary>In strips and windows that hold a whole crew.</summary>
public class BattleTowerCardSmallIcon : BattleTowerCardIcon
{
    protected override string PictureOf(Card card) => ImageHelper.GetCardIconSPath(card.cardId, card.rarity, card.colorType, card.jobRank);
}

public class BattleTowerResultCardIcon : BattleTowerCardIcon;

public class EnemyButton : BattleTowerCardSmallIcon
{
    protected override string PictureOf(Card card) => ImageHelper.GetCardIconSPath(card is MonstorCard enemy ? enemy.iconId : card.cardId, card.rarity, card.colorType, card.jobRank);
}
