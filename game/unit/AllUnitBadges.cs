using Tarnesk.Models;

namespace Tarnesk;

/// <summary>On the list of units.</summary>
public class AllUnitEventBadge : PlacedEventBadge;

/// <summary>Where heroes are fed to another.</summary>
public class SynthesisEventBadge : PlacedEventBadge;

/// <summary>The same where one hero is shown: under the header, or in the middle.</summary>
public class AllUnitInfoEventBadge : EventBadge
{
    public const int SetIdAllUnitInfoUnderHeader = 1, SetIdAllUnitSynthesisBtn = 2;

    protected override Vector2? PlaceOf(UserStatus.EventBadge badgeInfo) => badgeInfo.setId == SetIdAllUnitInfoUnderHeader ? new(196, -252) : Vector2.Zero;
}

/// <summary>Leads to the awakening, or says why there is none.</summary>
public class AllUnitInfoRarityUpButton : Component
{
    const int None = 0, Open = 1, NoClassUp = 2;

    [Scene] Button button;

    public Button GetButton() => button;

    /// <summary>Another status changes nothing.</summary>
    public void SetRarityUpStatus(int rarityUpStatus)
    {
        if (rarityUpStatus is None or Open or NoClassUp) button.Rest(unless: rarityUpStatus == Open, StrHelper.ConvertStr(rarityUpStatus == NoClassUp ? "309411" : "309402"));
    }
}

/// <summary>Rests, and says why, until the player may give gifts.</summary>
public class AllUnitGiftButton : Component
{
    const string Sound = "_10900001";

    [Scene] Button giftButton;

    public event Action onClickEvent;

    protected override void Created() => giftButton.Clicked += () =>
    {
        SoundService.Instance.PlaySe(Sound);
        onClickEvent?.Invoke();
    };

    public void SetActive(bool isActive)
    {
        bool isOpened = UserService.Instance.status.isCardGiftOpened;
        giftButton.Rest(unless: isActive && isOpened, isOpened ? null : StrHelper.ConvertStr("309407"));
    }
}
