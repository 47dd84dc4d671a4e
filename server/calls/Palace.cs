using System.Text.Json.Nodes;

namespace Server.Calls;

/// <summary>The worship rooms, which the player furnishes and others visit.</summary>
sealed class Palace : CallGroup
{
    const int MostRooms = 6, Width = 12, Depth = 14, MostFavourites = 20, LikesADay = 5, CoinsForALike = 10, Lesson = 30;
    const int Crow = 40090001;

    /// <summary>What the guide gives whoever comes for the first time: a table, a vase and a carpet.</summary>
    static readonly int[] FirstThings = [40010016, 40030002, 40020001];

    static readonly TimeSpan FirstGuest = TimeSpan.FromMinutes(10), NextGuest = TimeSpan.FromHours(6), LongAgo = TimeSpan.FromDays(7);

    internal sealed class Home
    {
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
    }

    /// <summary>A thing in a room. Its place is that of its front corner.</summary>
    internal sealed class Placed
    {
        public int Id { get; set; }
        public int Room { get; set; }
        public int Item { get; set; }
        public int X { get; set; }
        public int Y { get; set; }
        public bool Reversed { get; set; }
    }

    Home Mine => Me.Of<Home>();
    static bool IsCarpet(Item item) => item.Sub == 4002;

    object Json(Placed thing)
    {
        var (item, look) = (World.Items[thing.Item], World.Furniture[thing.Item]);
        return new
        {
            figurineId = thing.Id.ToString(),
            iconId = item.Icon.ToString(),
            figurineName = item.Name,
            gridDepth = look.Deep,
            gridWidth = look.Wide,
            gridHeight = look.High,
            gridX = thing.X,
            gridY = thing.Y,
            reversed = thing.Reversed ? 1 : 0,
            heightPixel = look.Top,
            passing = IsCarpet(item) ? 1 : 0,
            animationFlg = look.Moves,
            type = look.Kind,
            item.Description,
        };
    }

    object Room(int number, int hall, IEnumerable<Placed> things)
    {
        var inside = things.Where(thing => thing.Room == number).ToLookup(thing => IsCarpet(World.Items[thing.Item]), Json);
        return new { roomNumber = number, backgroundId = hall, eightCrowId = Crow, carpets = inside[true], furnitures = inside[false] };
    }

    object MyRoom(int number) => Room(number, Me.Of<Backgrounds>().Rooms, Mine.Things);
    object Next => new { maxRoomCount = MostRooms, openedRoomCount = Mine.Rooms, needMagic = World.Price("room") };

    public object GetMapSettings()
    {
        if (!Mine.Knows) Me.Profile.Tutorials[Lesson] = 1;
        return new { roomData = Enumerable.Range(1, Mine.Rooms).Select(MyRoom), openNeedData = Next, publishingStatus = Status };
    }

    /// <summary>The lesson is over.</summary>
    internal void Welcome()
    {
        if (Mine.Knows) return;
        Mine.Knows = true;
        foreach (var thing in FirstThings) Me.Receive(thing);
    }

    /// <summary>Asked for again after a lost answer, an open room costs nothing.</summary>
    public object OpenRoom(int number)
    {
        if (number < 1 || number > Math.Min(Mine.Rooms + 1, MostRooms)) throw new Overtaken("that room cannot be opened");
        if (number > Mine.Rooms)
        {
            Me.Pay(World.Price("room"));
            Mine.Rooms++;
        }
        return new { openNeedData = Next, openRoomData = MyRoom(number) };
    }

    // ---- furniture

    /// <summary>What stands in a room is not in the box.</summary>
    public object GetObjects(bool confirmed)
    {
        var owned = World.Items.Values.Where(item => item.Category == 4 && Free(item) > 0).ToList();
        var unseen = owned.Select(item => item.Id).Where(id => !Mine.Seen.ContainsKey(id)).ToHashSet();
        if (confirmed) foreach (var id in unseen) Mine.Seen[id] = Clock.Now;
        return new
        {
            count = new { owned.Count, maxCount = ItemBox.Capacity },
            list = owned.Select(item => (Item: item, Look: World.Furniture[item.Id])).Select(thing => new
            {
                itemId = thing.Item.Id.ToString(),
                figurineId = thing.Item.Id.ToString(),
                quantity = Free(thing.Item),
                @new = unseen.Contains(thing.Item.Id),
                iconId = thing.Item.Icon.ToString(),
                itemName = thing.Item.Name,
                gridDepth = thing.Look.Deep,
                gridWidth = thing.Look.Wide,
                gridHeight = thing.Look.High,
                heightPixel = thing.Look.Top,
                passing = IsCarpet(thing.Item) ? 1 : 0,
                objectType = IsCarpet(thing.Item) ? 2 : 1,
                type = thing.Look.Kind,
                animationFlg = thing.Look.Moves,
                thing.Item.Description,
                getAt = Mine.Seen.GetValueOrDefault(thing.Item.Id, Clock.Now).Wire(),
            }),
        };
    }

    int Free(Item item) => Me.Bag.Count(item.Id) - Mine.Things.Count(thing => thing.Item == item.Id);

    public object SetObject(int room, int itemId, int x, int y, bool reversed)
    {
        var item = World.Items.GetValueOrDefault(itemId);
        if (item is not { Category: 4 } || Free(item) < 1 || room < 1 || room > Mine.Rooms) throw new Overtaken("it cannot be placed");
        var thing = new Placed { Room = room, Item = itemId };
        Put(thing, x, y, reversed);
        thing.Id = ++Mine.LastId;
        Mine.Things.Add(thing);
        return Json(thing);
    }

    public object MoveObject(int id, int x, int y, bool reversed)
    {
        var thing = Thing(id);
        Put(thing, x, y, reversed);
        return Json(thing);
    }

    Placed Thing(int id) => Mine.Things.Find(thing => thing.Id == id) ?? throw new Overtaken($"nothing {id} stands there");

    void Put(Placed thing, int x, int y, bool reversed)
    {
        if (!Fits(new() { Room = thing.Room, Item = thing.Item, X = x, Y = y, Reversed = reversed }, thing)) throw new Overtaken("there is no room for it");
        (thing.X, thing.Y, thing.Reversed) = (x, y, reversed);
    }

    /// <summary>Figures walk wherever they like; a small thing may also stand alone on a table.</summary>
    bool Fits(Placed place, Placed self)
    {
        var (x, y) = Far(place);
        if (x < 0 || y < 0 || place.X >= Width || place.Y >= Depth) return false;
        var kind = World.Furniture[place.Item].Kind;
        if (kind == Furniture.Walker) return true;
        var others = Mine.Things.Where(other => other != self && other.Room == place.Room && World.Furniture[other.Item].Kind != Furniture.Walker
            && IsCarpet(World.Items[other.Item]) == IsCarpet(World.Items[place.Item])).ToList();
        var met = others.Where(other => Meet(other, place)).ToList();
        return met.Count == 0 || kind == Furniture.Small && met is [var table] && World.Furniture[table.Item].Kind == Furniture.Table
            && Far(table) is var far && far.X <= x && far.Y <= y && table.X >= place.X && table.Y >= place.Y && others.Count(other => Meet(other, table)) == 1;
    }

    bool Meet(Placed a, Placed b) => Far(a).X <= b.X && Far(b).X <= a.X && Far(a).Y <= b.Y && Far(b).Y <= a.Y;

    (int X, int Y) Far(Placed thing)
    {
        var look = World.Furniture[thing.Item];
        var (wide, deep) = thing.Reversed ? (look.Deep, look.Wide) : (look.Wide, look.Deep);
        return (thing.X - wide + 1, thing.Y - deep + 1);
    }

    /// <summary>What is away already is no error: the answer may have been lost.</summary>
    public object UnsetObject(int id)
    {
        Mine.Things.RemoveAll(thing => thing.Id == id);
        return new { };
    }

    public object UnsetAllObject(int room)
    {
        Mine.Things.RemoveAll(thing => thing.Room == room);
        return new { };
    }

    // ---- visits

    sealed record HostRoom(long Host, int Hall, string Things);

    IEnumerable<Neighbour> Neighbours => World.Tables.Rows<Neighbour>("neighbours");
    List<HostRoom> RoomsOf(long host) => [.. World.Tables.Rows<HostRoom>("rooms").Where(room => room.Host == host)];

    int LikesLeft => LikesADay - Mine.Liked.Values.Count(IsToday);
    static bool IsToday(DateTime time) => DateOnly.FromDateTime(time.ToLocalTime()) == Clock.Today;

    /// <summary>While the rooms are open a neighbour looks in every few hours, and likes them if there is anything to see.</summary>
    object Status
    {
        get
        {
            var (hosts, now) = (Neighbours.ToList(), Clock.Now);
            // The machine's date may have been wrong: nobody is waited for longer than usual, and of a long time only the last week counts.
            if (Mine.GuestAt > now + NextGuest || Mine.GuestAt < now - LongAgo) Mine.GuestAt = Mine.GuestAt > now ? now + NextGuest : now - LongAgo;
            for (; Mine.Open && Mine.GuestAt <= now; Mine.GuestAt += NextGuest)
                if (Mine.Things.Count > 0) Mine.Guests[hosts[(int)(Mine.BeLiked++ % hosts.Count)].Id] = Mine.GuestAt;
            return new { status = Mine.Open, likeTotal = Mine.Likes, beLikedTotal = Mine.BeLiked, likeRemain = LikesLeft };
        }
    }

    public object SetPublishingStatus(int open)
    {
        if (open == 1 && !Mine.Open) Mine.GuestAt = Clock.Now + FirstGuest;
        Mine.Open = open == 1;
        return new { publishingStatus = Status };
    }

    /// <summary>Never the same door twice in a row.</summary>
    public object GetRandomInfo()
    {
        var open = Neighbours.Where(host => host.Id != Mine.LastHost && RoomsOf(host.Id).Count > 0).ToList();
        return open.Count == 0 ? Closed : Visit(open[Random.Shared.Next(open.Count)]);
    }

    public object GetTargetInfo(long user, int division) => Neighbours.FirstOrDefault(one => one.Id == user) is { } host && RoomsOf(user).Count > 0 ? Visit(host) : Closed;

    static object Closed => new { result = false, message = "今は、どこも扉が閉まっています。\nまた今度、訪ねてみましょう。" };

    object Visit(Neighbour host)
    {
        Mine.LastHost = host.Id;
        return new
        {
            result = true,
            message = "",
            roomData = RoomsOf(host.Id).Select((room, i) => Room(i + 1, room.Hall, ThingsOf(room, i + 1))),
            userData = new { mainCardId = host.Hero, rarity = host.Hero / 1000 % 10, colorType = 0, nickname = host.Name, jobRank = 1 },
            userAppendix = new { targetUserId = host.Id, division = 1, favoriteFlag = Mine.Friends.ContainsKey(host.Id), likeFlag = IsToday(Mine.Liked.GetValueOrDefault(host.Id)) },
            targetPublishingStatus = new { status = true, likeTotal = host.Level, beLikedTotal = host.Level * 7 + (Mine.Liked.ContainsKey(host.Id) ? 1 : 0), likeRemain = 0 },
        };
    }

    static IEnumerable<Placed> ThingsOf(HostRoom room, int number) => room.Things.Split(' ').Select((thing, i) =>
    {
        var parts = thing.TrimEnd('*').Split('@', ',');
        return new Placed { Id = i + 1, Room = number, Item = int.Parse(parts[0]), X = int.Parse(parts[1]), Y = int.Parse(parts[2]), Reversed = thing.EndsWith('*') };
    });

    /// <summary>Latest first.</summary>
    IEnumerable<object> People(IEnumerable<KeyValuePair<long, DateTime>> times) =>
        from time in times.OrderByDescending(time => time.Value)
        let one = Neighbours.First(one => one.Id == time.Key)
        select new
        {
            userId = long.Parse(SampleServer.UserId),
            targetUserId = one.Id,
            division = 1,
            mainCardId = one.Hero,
            nickname = one.Name,
            createAt = time.Value.Wire(),
            favoriteFlag = Mine.Friends.ContainsKey(one.Id),
            rarity = one.Hero / 1000 % 10,
            jobRank = 1,
        };

    object Favourites => new { limitFlag = Mine.Friends.Count >= MostFavourites, favorites = FavouritePeople };
    IEnumerable<object> FavouritePeople => People(Mine.Friends);

    public object GetAllTargetUsers() => new
    {
        favorites = FavouritePeople, liked = People(Mine.Liked), beLiked = People(Mine.Guests), limitFlag = Mine.Friends.Count >= MostFavourites, favoriteMax = MostFavourites,
    };

    public object AddFavoriteUser(long user, int division)
    {
        if (Mine.Friends.Count >= MostFavourites || Neighbours.All(one => one.Id != user)) return JsonValue.Create(false);
        Mine.Friends.TryAdd(user, Clock.Now);
        return Favourites;
    }

    public object DeleteFavoriteUser(long user)
    {
        Mine.Friends.Remove(user);
        return Favourites;
    }

    public object AddLike(long user, int division)
    {
        if (LikesLeft < 1 || IsToday(Mine.Liked.GetValueOrDefault(user)) || RoomsOf(user).Count == 0) return JsonValue.Create(false);
        Mine.Liked[user] = Clock.Now;
        Mine.Likes++;
        Me.Purse.BattleCoin = Math.Min(Purse.Most, Me.Purse.BattleCoin + CoinsForALike);
        return new { rewards = new { battleCoin = CoinsForALike }, publishingStatus = Status };
    }
}
