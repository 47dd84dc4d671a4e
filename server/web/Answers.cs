using System.Globalization;

namespace Server;

/// <summary>
/// Lets every envelope run once. The client sends one again when it heard no answer, or a damaged one; then it hears the same answer. "answers_once" tells it so.
/// Nonces grow, so whatever is older than those remembered has been here before.
/// </summary>
sealed class Answers
{
    const int Most = 16;

    readonly Dictionary<(string Session, decimal Nonce), byte[]> latest = [];
    readonly Queue<(string Session, decimal Nonce)> order = [];
    readonly Dictionary<string, decimal> forgotten = [];

    /// <exception cref="InvalidDataException">It was answered long ago.</exception>
    public byte[] Once(Envelope envelope, Func<byte[]> answer)
    {
        if (!decimal.TryParse(envelope.Nonce, NumberStyles.Float, CultureInfo.InvariantCulture, out var nonce)) throw new InvalidDataException("the nonce is no number");
        var call = (envelope.Key, nonce);
        if (latest.TryGetValue(call, out var known)) return known;
        if (forgotten.TryGetValue(envelope.Key, out var last) && nonce <= last) throw new InvalidDataException("it was answered long ago");
        latest[call] = known = answer();
        order.Enqueue(call);
        if (order.Count <= Most) return known;
        var (session, old) = order.Dequeue();
        latest.Remove((session, old));
        forgotten[session] = Math.Max(old, forgotten.GetValueOrDefault(session));
        return known;
    }
}
