using System.Text.Json.Nodes;

namespace Server;

/// <summary>A hero who comes along after the first success in a quest or on an expedition, and says something then.</summary>
sealed record Joining(int At, int Hero, string Words)
{
    /// <summary>None when nobody waits there, or when the house is full: the hero comes by letter then.</summary>
    public static JsonObject? Meet(Player me, int at)
    {
        if (me.World.Tables.Rows<Joining>("joins").FirstOrDefault(row => row.At == at) is not { } who) return null;
        var before = me.Roster.LastSeq;
        me.Receive($"hero:{who.Hero}");
        return me.Roster.Heroes.Find(hero => hero.Seq > before) is { } hero ? Wire.Join(Cards.Card(me, hero), new { dropMessage = who.Words }) : null;
    }
}
