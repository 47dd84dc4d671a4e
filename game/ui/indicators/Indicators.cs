namespace Tarnesk;

/// <summary>One of the player's currencies in the header. Held down it tells the maximum.</summary>
public class CoinIndicator : Component, IPointerEnter, IPointerExit
{
    const string Jewel = "Jewel";

    [Scene] ExpTooltipWindow? tooltip;

    long curreent, max;

    protected override void Created() => tooltip?.Object.Active = false;

    public void Refresh(long current, long max) => (curreent, this.max) = (current, max);

    public void PointerEnter(PointerEvent e)
    {
        if (tooltip == null) return;
        tooltip.Object.Active = true;
        tooltip.Setup(curreent, max, Object.Name == Jewel ? 2u : 1u);
    }

    public void PointerExit(PointerEvent e) => tooltip?.Object.Active = false;
}

/// <summary>Money, battle coins, magic and stones. A click on one tells what it is for.</summary>
public class CoinsIndicator : Component
{
    const int MostJewels = 8;

    [Scene] SceneObject? _money, _battleCoin, _magic, _jewel;

    public void OnInit(Models.UserResource res)
    {
        Show(_money, res.money, res.maxMoney, ConfigModel.CoinModel.MoneyId);
        Show(_battleCoin, res.battleCoin, res.maxBattleCoin, ConfigModel.CoinModel.BattleCoinId);
        Show(_magic, res.magic, res.maxMoney, ConfigModel.CoinModel.MagicId);
        Show(_jewel, res.JewelCount, MostJewels, ConfigModel.CoinModel.JewelId);
        // Until the server has told.
        _jewel?.Active = res.JewelCount >= 0;
    }

    static void Show(SceneObject coin, long current, long max, int id)
    {
        if (coin == null) return;
        coin.Get<CoinIndicator>()?.Refresh(current, max);
        ItemInforTipView.Bind(coin, id);
    }
}

/// <summary>One of the four resources: how much there is and how much there may be.</summary>
public class ResourceIndicator : Component, IPointerEnter, IPointerExit
{
    [Scene] ExpTooltipWindow? tooltip;
    [Scene] Text resourceText;
    [Scene] Slider gage;

    long curreent, max;

    protected override void Created()
    {
        tooltip?.Object.Active = false;
        // Resource1 to Resource4 have the ids 4 to 7.
        if (char.IsAsciiDigit(Object.Name[^1])) ItemInforTipView.Bind(Object, Object.Name[^1] - '0' + 3);
    }

    public void Refresh(long current, long max)
    {
        (curreent, this.max) = (current, max);
        resourceText.Value = $"{current}";
        gage.Value = max == 0 ? 0 : (float)current / max;
        resourceText.Color = max > 0 && current > max ? Palette.Red : Color.White;
    }

    public void PointerEnter(PointerEvent e)
    {
        if (tooltip == null) return;
        tooltip.Object.Active = true;
        tooltip.Setup(curreent, max, 2);
    }

    public void PointerExit(PointerEvent e) => tooltip?.Object.Active = false;
}

public class ResourcesIndicator : Component
{
    [Scene] Text? moneyText, magicText, battleCoinText, _jewelText;
    [Scene] List<ResourceIndicator>? indicators;

    public void Initialize(Models.UserResource resource)
    {
        moneyText?.Value = NumberText.Resource(resource.money);
        battleCoinText?.Value = NumberText.Resource(resource.battleCoin);
        magicText?.Value = $"{resource.magic}";
        _jewelText?.Value = $"{resource.JewelCount}/8";
        (long, long)[] amounts =
        [
            (resource.resource1, resource.maxResource1), (resource.resource2, resource.maxResource2),
            (resource.resource3, resource.maxResource3), (resource.resource4, resource.maxResource4),
        ];
        foreach (var (indicator, (current, max)) in (indicators ?? []).Zip(amounts)) indicator.Refresh(current, max);
    }
}

public class ExpGuage : Component
{
    [Scene] Slider slider;

    // At the highest level there is no further one.
    public void SetExpInfo(long exp, long nextExp) => slider.Value = nextExp == 0 ? 1 : (float)exp / nextExp;
}

/// <summary>How much a hero trusts the player.</summary>
public class TrustGuage : Component
{
    [Scene] Slider slider;
    [Scene] Text levelText;

    public void SetTrustInfo(long trustLevel, long trustExp, long nextTrustExp)
    {
        levelText.Value = $"{trustLevel}";
        slider.Value = nextTrustExp == 0 ? 0 : (float)trustExp / nextTrustExp;
    }

    public void SetGrayScale(bool isGray) => Object.SetGray(isGray);
}
