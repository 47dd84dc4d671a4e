using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// The days of a campaign, of which a hero hands over today's gift with two lines. An event's page is one line:
/// <code>public class Event17063001LoginBonusView : LoginBonusSpecialBaseView;</code>
/// </summary>
public abstract class LoginBonusSpecialBaseView : LoginPage
{
    const float HeroX = 330, SlideSeconds = 0.633f, FadeSeconds = 0.4f;

    public class Context : ViewContext
    {
        public List<LoginBonus.SpecialBonus> specialBonusList;
        public Action onCloseEvent;
    }

    [Scene] SceneObject bonusIconGrid;
    [Scene] LoginBonusIcon bonusIconTemplate;
    [Scene] ItemIconCommon getIcon;
    [Scene] Text getItemName, talkText, nameText;
    [Scene] UICharacter uiCharacter;

    protected virtual (IReadOnlyList<LoginBonus.SpecialBonus> Days, Action OnClose) Read(ViewLoadEvent viewLoadEvent) =>
        viewLoadEvent.GetContext<Context>() is { } context ? (context.specialBonusList, context.onCloseEvent) : (null, null);

    /// <summary>How many gifts stand in a row.</summary>
    protected virtual int LineIconCount => 5;

    /// <summary>Days to look forward to.</summary>
    protected virtual bool IsGreat(long day) => false;

    public sealed override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var (days, onClose) = Read(viewLoadEvent);
        days ??= [];
        int today = Math.Max(0, days.ToList().FindLastIndex(day => day.state == Now));
        // The row stays as wide as it is; more gifts stand closer.
        var grid = bonusIconGrid.Get<Grid>();
        float width = grid.Columns * (grid.Cell.X + grid.Gap.X);
        grid.Cell = grid.Cell with { X = width / Math.Clamp(days.Count, grid.Columns, LineIconCount) - grid.Gap.X };
        grid.Columns = LineIconCount;
        // A server may leave it to the player to count them.
        foreach (var (place, day) in days.Index()) if (day.indexNo == 0) day.indexNo = place + 1;
        var icons = Rows.Fill(bonusIconGrid, bonusIconTemplate, days, (icon, day) => icon.Setup((int)day.indexNo, day, day.state == Before, IsGreat(day.indexNo)));
        if (days.Count > 0) bonusIconGrid.GetAbove<ScrollView>()?.Reveal(icons[today].Object);
        Begin(days.Count == 0 ? Enumerable.Empty<object>().GetEnumerator() : Speak(days[today], icons[today], icons.ElementAtOrDefault(today + 1)), onClose);
        yield break;
    }

    IEnumerator Speak(LoginBonus.SpecialBonus today, LoginBonusIcon icon, LoginBonusIcon tomorrow)
    {
        if (Prize.Of(today) is [var prize, ..])
        {
            getIcon.Show(prize);
            getItemName.Value = prize.Name + prize.CountText;
        }
        nameText.Value = today.characterName;
        Say(today.message1, null);
        var hero = uiCharacter.Object;
        hero.Get<Group>().Alpha = 0;
        uiCharacter.ShowCharacter(today.imageId, today.jobRank, () =>
        {
            ChangeFace(today.emotionId1);
            hero.TweenX(HeroX, SlideSeconds, Ease.CubicOut);
            hero.TweenAlpha(1, FadeSeconds);
        });

        yield return NextTap;
        yield return Hand(today, icon);
        Say(today.message2, today.emotionId2);
        tomorrow?.ShowNext();
        yield return NextTap;
    }

    /// <summary>Hands over the gift, and ends when the player has seen it.</summary>
    protected virtual IEnumerator Hand(LoginBonus.SpecialBonus today, LoginBonusIcon icon)
    {
        icon.Stamp();
        yield return NextTap;
    }

    void Say(string line, string emotion)
    {
        talkText.Value = line?.Replace("\\n", "\n");
        ChangeFace(emotion);
    }

    void ChangeFace(string emotion)
    {
        if (!string.IsNullOrEmpty(emotion)) uiCharacter.ChangePattern(emotion);
    }
}

/// <summary>The first ten days of a new player.</summary>
public class LoginBonusBeginnerView : LoginBonusSpecialBaseView
{
    public new class Context : ViewContext
    {
        public List<LoginBonus.BeginnersBonus> beginnersBonusList;
        public Action onCloseEvent;
    }

    protected override (IReadOnlyList<LoginBonus.SpecialBonus> Days, Action OnClose) Read(ViewLoadEvent viewLoadEvent) =>
        viewLoadEvent.GetContext<Context>() is var context ? (context.beginnersBonusList, context.onCloseEvent) : default;
}
