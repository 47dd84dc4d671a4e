using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A tab that stands for a deck.</summary>
public class DeckButton : Component
{
    [Scene] Button button;
    [Scene] Text deckIndexText;
    [Scene] SceneObject deckIcon, lockImage;

    public Button Button => button;

    public void Setup(string deckName, bool isExpedition, bool isLock)
    {
        deckIndexText.Value = deckName;
        deckIcon.Active = isExpedition;
        lockImage.Active = isLock;
        (button.Enabled, button.Face.Color) = (!isLock, isLock ? new(0.62f, 0.66f, 0.8f) : Color.White);
        Release();
    }

    /// <summary>The deck on show can't be chosen.</summary>
    public void Select() => button.Usable = false;
    public void Release() => button.Usable = true;
}

/// <summary>The tabs of all decks, three to a page, of which the player may not have opened all.</summary>
public class DeckSelectButtonList : Component
{
    public static class Constants { public const int MaxDeckCount = 9; }

    const int LastPage = -2, OnePage = 3;

    [Scene] PageScrollRect? deckScrollRect;
    [Scene] Button? deckPagerLeft, deckPagerRight;
    [Scene] DeckButton[] deckButtons;

    Action<int> choose;
    int selected;

    public DeckButton[] DeckButtons => deckButtons;

    protected override void Created()
    {
        foreach (var (index, tab) in deckButtons.Index()) tab.Button.Clicked += () => choose?.Invoke(index);
        deckPagerLeft?.Clicked += () => TurnTo(deckScrollRect.GetPageIndex() is 0 ? LastPage : deckScrollRect.GetPageIndex() + 1);
        deckPagerRight?.Clicked += () => TurnTo(deckScrollRect.GetPageIndex() is LastPage ? 0 : deckScrollRect.GetPageIndex() - 1);
    }

    public void Setup(List<Deck> deckList, Action<int> onClickDeckSelectButton)
    {
        if (deckList == null) return;
        choose = onClickDeckSelectButton;
        foreach (var (index, tab) in deckButtons.Index())
        {
            bool isThere = index < deckList.Count;
            tab.Setup(isThere ? StrHelper.ConvertFormatStr("300032", NameOf(index)) : "", isThere && deckList[index].IsAway(), !isThere);
        }
    }

    /// <summary>Turns to its tab, unless that deck was on show before: the player may have leafed on.</summary>
    public void Select(int index)
    {
        if (index != selected && deckScrollRect != null) TurnTo(-(index / OnePage));
        selected = index;
        foreach (var tab in deckButtons) tab.Release();
        if (index < deckButtons.Length) deckButtons[index].Select();
    }

    void TurnTo(int page) => deckScrollRect.OnClickTab(page);

    /// <summary>One to nine.</summary>
    public static string NameOf(int index) => index is >= 0 and < Constants.MaxDeckCount ? StrHelper.ConvertStr($"{300012 + index}") : "";
}
