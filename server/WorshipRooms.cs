using System.Text.Json.Serialization;

namespace Server;

/// <summary>A thing in a room. Its place is that of its front corner.</summary>
sealed class Placed
{
    public int Id { get; set; }
    public int Room { get; set; }
    public int Item { get; set; }
    public int X { get; set; }
    public int Y { get; set; }
    public bool Reversed { get; set; }
}

/// <summary>The rooms that the player furnishes and neighbours visit.</summary>
sealed class WorshipRooms
{
    public const int MostRooms = 6, MostFavourites = 20, CoinsForALike = 10;
    const int Width = 12, Depth = 14, LikesADay = 5;

    /// <summary>What the guide gives whoever comes for the first time: a table, a vase and a carpet.</summary>
    static readonly int[] firstThings = [40010016, 40030002, 40020001];

    static readonly TimeSpan firstGuest = TimeSpan.FromMinutes(10), nextGuest = TimeSpan.FromHours(6), longAgo = TimeSpan.FromDays(7);

    public int Rooms { get; set; } = 1;
    public List<Placed> Things { get; set; } = [];
    public int LastId { get; set; }
    /// <summary>When each kind of furniture was first seen in the box.</summary>
    public Dictionary<int, DateTime> Seen { get; set; } = [];
    /// <summary>The guide has shown him around.</summary>
    public bool Knows { get; set; }

    public bool Open { get; set; }
    public DateTime GuestAt { get; set; }
    public long BeLiked { get; set; }
    /// <summary>Who has liked these rooms, and whose rooms the player has liked, with the last time.</summary>
    public Dictionary<long, DateTime> Guests { get; set; } = [];
    public Dictionary<long, DateTime> Liked { get; set; } = [];
    public long Likes { get; set; }
    public Dictionary<long, DateTime> Friends { get; set; } = [];
    public long LastHost { get; set; }

    /// <summary>The lesson is over.</summary>
    public void Welcome(Player me)
    {
        if (Knows) return;
        Knows = true;
        foreach (var thing in firstThings) me.Receive(thing);
    }

    // ---- furniture

    public static bool IsCarpet(Item item) => item.Sub == 4002;

    /// <summary>What stands in a room is not in the box.</summary>
    public int Free(Player me, Item item) => me.Bag.Count(item.Id) - Things.Count(thing => thing.Item == item.Id);

    public void Put(World world, Placed thing, int x, int y, bool reversed)
    {
        if (!Fits(world, new() { Room = thing.Room, Item = thing.Item, X = x, Y = y, Reversed = reversed }, thing)) throw new Overtaken("there is no room for it");
        (thing.X, thing.Y, thing.Reversed) = (x, y, reversed);
    }

    /// <summary>Figures walk wherever they like; a small thing may also stand alone on a table.</summary>
    bool Fits(World world, Placed place, Placed self)
    {
        (int X, int Y) Far(Placed thing)
        {
            var look = world.Furniture[thing.Item];
            var (wide, deep) = thing.Reversed ? (look.Deep, look.Wide) : (look.Wide, look.Deep);
            return (thing.X - wide + 1, thing.Y - deep + 1);
        }
        bool Meet(Placed a, Placed b) => Far(a).X <= b.X && Far(b).X <= a.X && Far(a).Y <= b.Y && Far(b).Y <= a.Y;

        var (x, y) = Far(place);
        if (x < 0 || y < 0 || place.X >= Width || place.Y >= Depth) return false;
        var kind = world.Furniture[place.Item].Kind;
        if (kind == Furniture.Walker) return true;
        var others = Things.Where(other => other != self && other.Room == place.Room && world.Furniture[other.Item].Kind != Furniture.Walker
            && IsCarpet(world.Items[other.Item]) == IsCarpet(world.Items[place.Item])).ToList();
        var met = others.Where(other => Meet(other, place)).ToList();
        return met.Count == 0 || kind == Furniture.Small && met is [var table] && world.Furniture[table.Item].Kind == Furniture.Table
            && Far(table) is var far && far.X <= x && far.Y <= y && table.X >= place.X && table.Y >= place.Y && others.Count(other => Meet(other, table)) == 1;
    }

    // ---- visits

    public void Show(bool isOpen)
    {
        if (isOpen && !Open) GuestAt = Clock.Now + firstGuest;
        Open = isOpen;
    }

    /// <summary>While the rooms are open a neighbour looks in every few hours, and likes them if there is anything to see.</summary>
    public void Receive(IReadOnlyList<Neighbour> hosts)
    {
        var now = Clock.Now;
        // The machine's date may have been wrong: nobody is waited for longer than usual, and of a long time only the last week counts.
        if (GuestAt > now + nextGuest || GuestAt < now - longAgo) GuestAt = GuestAt > now ? now + nextGuest : now - longAgo;
        for (; Open && GuestAt <= now; GuestAt += nextGuest)
            if (Things.Count > 0) Guests[hosts[(int)(BeLiked++ % hosts.Count)].Id] = GuestAt;
    }

    static bool IsToday(DateTime time) => DateOnly.FromDateTime(time.ToLocalTime()) == Clock.Today;
    public bool HasLikedToday(long host) => IsToday(Liked.GetValueOrDefault(host));

    [JsonIgnore]
    public int LikesLeft => LikesADay - Liked.Values.Count(IsToday);

    public void Like(Player me, long host)
    {
        Liked[host] = Clock.Now;
        Likes++;
        me.Purse.BattleCoin = Math.Min(Purse.Most, me.Purse.BattleCoin + CoinsForALike);
    }
}
