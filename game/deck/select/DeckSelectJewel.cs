using Tarnesk.Models;
using static Tarnesk.Models.QuestJewel.Constants;

namespace Tarnesk;

/// <summary>A place for a quest jewel: full, coming back, spent, or none yet.</summary>
public class DeckRubyImage : Component
{
    static readonly Color Full = Color.White, Small = new(0.6f, 0.6f, 0.7f, 0.85f), Black = new(0.25f, 0.25f, 0.35f, 0.8f), None = new(0, 0, 0, 0.25f), Taken = new(0.5f, 0.5f, 0.5f, 0.7f);

    [Scene] Image rubyImage;

    /// <summary>A full jewel lies here that nobody has taken.</summary>
    public bool IsFree { get; private set; }
    public bool IsTaken { get; private set; }

    public void Setup(QuestJewel.Jewel jewel)
    {
        (IsFree, IsTaken) = (jewel.status == JewelTypeFull, false);
        rubyImage.Color = jewel.status switch { JewelTypeFull => Full, JewelTypeSmall => Small, JewelTypeBlack => Black, _ => None };
    }

    public void AddRuby() => (IsFree, IsTaken, rubyImage.Color) = (true, false, Full);
    public void RemoveRuby() => (IsFree, IsTaken, rubyImage.Color) = (false, true, Taken);
}

/// <summary>Takes a jewel as a stake. Without a button it only shows one.</summary>
public class DeckRiseRuby : Component
{
    [Scene] Button? riseButton;
    [Scene] Image riseImage;

    public event Action<DeckRiseRuby> Clicked;
    public bool HasRuby { get; private set; }

    protected override void Created()
    {
        riseButton?.Clicked += () => Clicked?.Invoke(this);
        UnsetRuby();
    }

    public void SetRuby() => Show(true);
    public void UnsetRuby() => Show(false);

    void Show(bool hasRuby) => (HasRuby, riseImage.Color) = (hasRuby, hasRuby ? Color.White : new(0, 0, 0, 0.35f));
}

public class DeckRiseRubyButton : DeckRiseRuby
{
    /// <summary>What the stake is for.</summary>
    public enum Row { Sortie, Money, Exp, Box }

    [Scene] public Row row;
}

/// <summary>The player's quest jewels, and the rows on which they are staked.</summary>
public class DeckSelectJewel : Component
{
    [Scene] Button buyButton;
    [Scene] DeckRubyImage[] haveRubys;
    [Scene] DeckRiseRubyButton[]? rises = [];
    [Scene] Text needJewelWarningText, jewelMaxWarningText, _resumeTimeTip, _waitingTime;

    QuestJewel jewelData;
    float _countTime;
    bool _isCounting, isNeedJewel;
    int battleSkipCount;

    /// <summary>The player wants to buy; has changed a stake; a jewel is back.</summary>
    public event Action onClickBuyEvent, onClickRuby, OnCallUpdate;

    public DeckRiseRubyButton[] RiseMoneyRubys => RowOf(DeckRiseRubyButton.Row.Money);
    public DeckRiseRubyButton[] RiseExpRubys => RowOf(DeckRiseRubyButton.Row.Exp);
    public DeckRiseRubyButton[] RiseGetRubys => RowOf(DeckRiseRubyButton.Row.Box);
    public DeckRiseRubyButton[] RiseSortieRubys => RowOf(DeckRiseRubyButton.Row.Sortie);
    DeckRiseRubyButton[] RowOf(DeckRiseRubyButton.Row row) => [.. rises.Where(rise => rise.row == row)];

    /// <summary>Every place holds a full jewel.</summary>
    public bool GetJewelMaxFlag() => isMaxJewel;
    bool isMaxJewel;

    /// <summary>More are staked than there are: some were spent in another window.</summary>
    public bool IsShort { get; private set; }

    public int GetUseJewel() => haveRubys.Count(place => place.IsFree);
    public int GetTotalSetJewelCount() => rises.Count(rise => rise.HasRuby);
    public static int GetSetJewel(DeckRiseRubyButton[] row) => row.Count(rise => rise.HasRuby);

    protected override void Created()
    {
        buyButton.Clicked += () => onClickBuyEvent?.Invoke();
        foreach (var rise in rises) rise.Clicked += Toggle;
    }

    /// <summary>With the newest state. What is staked stays so, and is taken from the last full jewels. A stage of a fixed price shows as many buttons, filled if wanted.</summary>
    public void Setup(QuestJewel jewel, QuestStage stage = null, bool isPlaced = false)
    {
        jewelData = jewel;
        var jewels = jewel?.jewels ?? [];
        int reserved = GetTotalSetJewelCount() + battleSkipCount;
        for (int i = haveRubys.Length - 1; i >= 0; i--)
        {
            haveRubys[i].Setup(i < jewels.Count ? jewels[i] : new(i, JewelTypeNon));
            if (haveRubys[i].IsFree && reserved > 0) { haveRubys[i].RemoveRuby(); reserved--; }
        }
        IsShort = reserved > 0;
        if (stage != null)
            foreach (var (i, rise) in RiseSortieRubys.Index())
            {
                rise.Object.Active = i < stage.needQuestBet;
                if (isPlaced && i < stage.needQuestBet && !rise.HasRuby) Take(rise);
            }
        isMaxJewel = jewels.Count >= haveRubys.Length && jewels.TrueForAll(one => one.status == JewelTypeFull);
        buyButton.Usable = !isMaxJewel;
        _countTime = jewel?.RemainTime ?? 0;
        _isCounting = _countTime >= 1;
        SetNeedJewelWarningMessage(isNeedJewel);
        ShowTime();
    }

    public void UpdateJewel(QuestJewel jewel) => Setup(jewel);

    public void SetNeedJewelWarningMessage(bool isNeedJewel)
    {
        this.isNeedJewel = isNeedJewel;
        needJewelWarningText.Object.Active = isNeedJewel;
        jewelMaxWarningText.Object.Active = isMaxJewel && !isNeedJewel;
        _resumeTimeTip.Object.Active = _waitingTime.Object.Active = _isCounting && !isNeedJewel;
    }

    /// <summary>Takes jewels for skipping the battle: all of them or none.</summary>
    public bool RemoveHaveRubys(int count)
    {
        if (GetUseJewel() < count) return false;
        foreach (var place in haveRubys.Where(place => place.IsFree).TakeLast(count).ToArray()) place.RemoveRuby();
        battleSkipCount += count;
        return true;
    }

    public bool AddHaveRubys(int count)
    {
        if (battleSkipCount < count) return false;
        battleSkipCount -= count;
        GiveBack(count);
        return true;
    }

    public void ResetJewel()
    {
        GiveBack(GetTotalSetJewelCount());
        foreach (var rise in rises) rise.UnsetRuby();
    }

    /// <summary>Stakes as much as the last time.</summary>
    public void SetSaveJewel(int money, int exp, int box)
    {
        ResetJewel();
        foreach (var rise in RiseMoneyRubys.Take(money).Concat(RiseExpRubys.Take(exp)).Concat(RiseGetRubys.Take(box))) Take(rise);
    }

    public void SetSaveJewelEvent(int count)
    {
        ResetJewel();
        foreach (var rise in RiseSortieRubys.Take(count)) Take(rise);
    }

    protected override void Frame()
    {
        if (!_isCounting) return;
        _countTime -= World.Current.Clock.UnscaledDelta;
        // Answers only name a time while a jewel is on its way; else what is left counts.
        jewelData.RemainTime = (int)Math.Max(0, _countTime);
        ShowTime();
        if (_countTime > 0) return;
        _isCounting = false;
        OnCallUpdate?.Invoke();
    }

    void ShowTime() => _waitingTime.Value = ConvertTime.SecondToHMS((int)Math.Max(0, _countTime));

    void Toggle(DeckRiseRuby rise)
    {
        if (rise.HasRuby)
        {
            rise.UnsetRuby();
            GiveBack(1);
        }
        else if (!Take(rise)) return;
        onClickRuby?.Invoke();
        TutorialService.Instance?.OnCheckPoint();
    }

    bool Take(DeckRiseRuby rise)
    {
        if (haveRubys.LastOrDefault(place => place.IsFree) is not { } place) return false;
        place.RemoveRuby();
        rise.SetRuby();
        return true;
    }

    // Those that were taken follow the free ones.
    void GiveBack(int count)
    {
        foreach (var place in haveRubys.Where(place => place.IsTaken).Take(count).ToArray()) place.AddRuby();
    }
}
