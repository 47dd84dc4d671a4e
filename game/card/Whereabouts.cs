using Tarnesk.Models;
using static Tarnesk.Models.Card.Constants;

namespace Tarnesk;

/// <summary>What a hero can be wanted for.</summary>
public enum Duty
{
    /// <summary>To join a deck, and to set out with it.</summary>
    Fight,
    /// <summary>In a building, or on guard for one.</summary>
    Work,
    /// <summary>In a bed of the pavilion.</summary>
    Rest,
    /// <summary>To be sold, or used up for the growth of another.</summary>
    Leave,
}

/// <summary>
/// Where each hero is, and what he may do there. Only the server's answers say it: nobody else writes a hero's location, deck or soul.
/// Every list, tile and button asks here, and the server allows what is allowed here.
/// <code>cardGrid.WhyNot = hero => hero.WhyNot(Duty.Work);</code>
/// </summary>
public static class Whereabouts
{
    /// <summary>Null when the hero may; else the reason.</summary>
    public static string WhyNot(this Card hero, Duty duty) => duty switch
    {
        Duty.Leave => hero is { location: LocationTypeNon, locked: false, mainCard: false, provisional: false } ? null : StrHelper.ConvertStr("309404"),
        _ when hero.IsBusy() || duty == Duty.Work && hero.location == LocationTypeFormation => CardLocationEffect.Constants.MessageOf(hero.location),
        Duty.Rest => null,
        _ when hero.soul <= 0 => CardLocationEffect.Constants.StateMessageDie,
        Duty.Work when hero is { cardType: CardTypeSynthesis } or { provisional: true } => StrHelper.ConvertStr("309301"),
        _ => null,
    };

    public static bool May(this Card hero, Duty duty) => hero.WhyNot(duty) == null;

    /// <summary>Works, keeps guard, rests or travels; also as a member of a deck.</summary>
    public static bool IsBusy(this Card hero) => hero.location is >= LocationTypeAssignSmithy and <= LocationTypeExpedition;

    public static bool IsResting(this Card hero) => hero.location == LocationTypeHospital;

    /// <summary>The deck travels on its own, and stays as it is.</summary>
    public static bool IsAway(this Deck deck) => deck?.cards.Exists(hero => hero.location == LocationTypeExpedition) == true;
}
