using Tarnesk;
using static Tarnesk.Models.Card.Constants;

namespace Desktop;

// What he does for his heroes between the battles.
public sealed partial class Newcomer
{
    /// <summary>How long he leaves the game alone while tired heroes recover.</summary>
    public const int SleepSeconds = 600;

    const int LevelsAfterDefeat = 2, Altars = 2;

    // The level that the deck has, that it is to reach while heroes grow, and for which one they have done what they could.
    int level, aim, grownFor;
    int visitedAltars;
    bool hasLost, hasWon, wasHome;

    int Number(string name) => int.Parse("0" + string.Concat(game.Find(name)?.Get<Text>()?.Value.Where(char.IsAsciiDigit) ?? []));

    // The latest one, or after a defeat the one before it.
    SceneObject? Stage()
    {
        hasWon = false;
        var open = game.World.FindAll<StageButton>().Select(stage => stage.Object.GetBelow<Button>()).Where(button => button is { Usable: true }).ToList();
        return open.ElementAtOrDefault(open.Count - (hasLost && open.Count > 1 ? 2 : 1))?.Object;
    }

    // Whoever has too weak heroes for a stage goes home for a while, and tired ones sleep before they set out.
    SceneObject? SetOut()
    {
        int asked = Number("justLvText");
        level = Number("deckAverageLvText");
        // Nobody stands in this one.
        if (level == 0) return game.Find("DeckA1");
        if (level < asked && asked != grownFor) aim = asked;
        // A stage that was won is offered once more.
        if (aim > 0 || hasWon) return game.Find("closeButton");
        var start = game.Find("startButton");
        if (start?.GetBelow<Button>() is not { Usable: false }) return start;
        game.World.Machine.TellFocus(false);
        game.World.Step(SleepSeconds);
        game.World.Machine.TellFocus(true);
        return null;
    }

    SceneObject? Lose()
    {
        (hasLost, aim) = (true, level + LevelsAfterDefeat);
        return game.Find("allUnitButton");
    }

    SceneObject? Win()
    {
        (hasLost, hasWon) = (false, true);
        return game.Find("nextBottomButton");
    }

    // Prizes first, of which his guide reminds him: there may be crows among them.
    SceneObject? LookAround()
    {
        wasHome = true;
        return game.Find("zazuduText")?.Get<Text>()?.Value is { } advice && (advice.Contains("手紙") || advice.Contains("任務")) ? game.Find("zazuduButton")
            : game.Find(visitedAltars < Altars ? "button5" : "button2");
    }

    // The weakest of the deck, and then the way to what makes him stronger.
    SceneObject? Grow()
    {
        var grid = game.World.FindAll<CardGrid>().First();
        var weakest = grid.Icons.Where(icon => icon.cardInfo is { deckIndex: 0 } hero && hero.level < aim).MinBy(icon => icon.cardInfo.level);
        return weakest == null ? EndGrowing() : weakest.cardInfo == grid.Selected ? game.Find("synthesisButton") : weakest.Object;
    }

    // One crow after the other.
    SceneObject? Feed()
    {
        var picker = game.World.FindAll<CardPicker>().First();
        if (picker.Chosen.Count > 0) return game.Find("okButton");
        if (game.World.FindAll<CardPanel>().First().cardInfo.level >= aim) return game.World.Find("closeButton");
        if (picker.cardBoxAll.crows.Count == 0) return wasHome ? EndGrowing() : game.World.Find("homeButton");
        return game.World.FindAll<CardIcon2>().FirstOrDefault(icon => icon.cardInfo is { cardType: CardTypeSynthesis })?.Object ?? game.Find("crowTab");
    }

    SceneObject? EndGrowing()
    {
        (aim, grownFor, wasHome) = (0, aim, false);
        return game.World.Find("homeButton");
    }
}
