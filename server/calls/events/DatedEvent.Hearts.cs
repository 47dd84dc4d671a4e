namespace Server.Calls;

/// <summary>Heroes tell what they feel, and a week later some bring a present in return.</summary>
partial class DatedEvent
{
    Affection Hearts => Me.Of<Affection>();

    public object GetMainCardMessage()
    {
        // The heart was still seen when the week had ended.
        if (Hearts.Waiting(Me) is not { } message) return new { };
        Hearts.Heard.Add(message.Hero);
        Hearts.HeardAt = Clock.Today;
        Me.Receive(message.Gives);
        return new { eventMessageInfo = Affection.Json(World, message, message.Words), prize = Wire.Join(message.Gives.Json(World), new { description = $"{World.Heroes[message.Hero].Name}から届きました。" }) };
    }

    public object GetTrustMaxPrize(long seq)
    {
        var owned = Me.Hero(seq);
        if (!Hearts.IsFull(owned) || Affection.Of(World, owned.Id) is not { } message || !Hearts.Thanks.Add(seq)) throw new Overtaken("the hero has nothing to give");
        Me.Receive(message.Gives);
        Me.Changed(seq);
        return new { eventMessageInfo = Affection.Json(World, message, message.Thanks), prizes = new[] { message.Gives.Json(World) } };
    }

    public object GetReturnPresent()
    {
        if (!Hearts.IsReturning(Me)) return new { };
        var gives = Hearts.Return();
        Me.Receive(gives);
        return new { prizes = gives.All.Select(gift => gift.Json(World)) };
    }
}
