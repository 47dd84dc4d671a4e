using System.Text.Json.Nodes;

namespace Server;

/// <summary>A hero who comes along after the first success in a quest or on an expedition, and says something then. A guest stays for good after a later quest.</summary>
sealed record Joining(int At, int Hero, string Words, int Until, string? Then)
{
    /// <summary>None when nobody waits there, or when the house is full: the hero comes by letter then, and is no guest.</summary>
    public static JsonObject? Meet(Player me, int at)
    {
        if (me.Roster.Heroes.Find(hero => hero.GuestUntil == at) is { } guest)
        {
            guest.GuestUntil = 0;
            me.Changed(guest.Seq);
            return Speak(me, guest, me.World.Tables.Rows<Joining>("joins").First(row => row.Until == at).Then!);
        }
        if (me.World.Tables.Rows<Joining>("joins").FirstOrDefault(row => row.At == at) is not { } who) return null;
        var before = me.Roster.LastSeq;
        me.Receive($"hero:{who.Hero}");
        if (me.Roster.Heroes.Find(hero => hero.Seq > before) is not { } hero) return null;
        hero.GuestUntil = who.Until;
        // Guests keep up with the first deck.
        if (who.Until != 0) hero.Exp = (long)me.Decks[0].Slots.Select(me.Find).OfType<Owned>().Average(member => member.Exp);
        return Speak(me, hero, who.Words);
    }

    static JsonObject Speak(Player me, Owned hero, string words) => Wire.Join(Cards.Card(me, hero), new { dropMessage = words });
}
