using System.Text.Json.Nodes;

namespace Server.Calls;

/// <summary>The worship rooms, which the player furnishes and others visit.</summary>
internal sealed class Palace : CallGroup
{
    private const int MostRooms = 3, RoomPrice = 500, Width = 12, Depth = 14, MostFavourites = 20, LikesADay = 5, CoinsForALike = 10;
    private const int Hall = 32030000, Crow = 40090001;

    internal sealed class Home
    {
        public int Rooms { get; set; } = 1;
        public List<Placed> Things { get; set; } = [];
        public bool Open { get; set; }
        public List<long> Favourites { get; set; } = [];
        public Dictionary<long, DateOnly> Liked { get; set; } = [];
        public int LastId { get; set; }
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

    private Home Mine => Me.Of<Home>();
    private IEnumerable<Neighbour> Neighbours => World.Tables.Rows<Neighbour>("neighbours");

    private static bool IsCarpet(Item item) => item.Sub == 4002;

    private object Json(Placed thing)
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

    private object Room(int number) => new
    {
        roomNumber = number,
        backgroundId = Hall,
        eightCrowId = Crow,
        carpets = Mine.Things.Where(thing => thing.Room == number && IsCarpet(World.Items[thing.Item])).Select(Json),
        furnitures = Mine.Things.Where(thing => thing.Room == number && !IsCarpet(World.Items[thing.Item])).Select(Json),
    };

    private object Next => new { maxRoomCount = MostRooms, openedRoomCount = Mine.Rooms, needMagic = RoomPrice };
    private int LikesLeft => LikesADay - Mine.Liked.Values.Count(day => day == Clock.Today);
    private object Status => new { status = Mine.Open, likeTotal = Mine.Liked.Count, beLikedTotal = Mine.Open ? 3 : 0, likeRemain = LikesLeft };

    public object GetMapSettings() => new { roomData = Enumerable.Range(1, Mine.Rooms).Select(Room), openNeedData = Next, publishingStatus = Status };

    public object OpenRoom(int number)
    {
        if (number != Mine.Rooms + 1 || number > MostRooms) throw new Refusal("that room cannot be opened");
        Me.Pay(RoomPrice);
        Mine.Rooms++;
        return new { openNeedData = Next, openRoomData = Room(number) };
    }

    // ---- furniture

    /// <summary>What stands in a room is not in the box.</summary>
    public object GetObjects(bool confirmed)
    {
        var owned = World.Items.Values.Where(item => item.Category == 4 && Free(item) > 0).ToList();
        return new
        {
            count = new { count = owned.Sum(Free), maxCount = 200 },
            maxCount = 200,
            list = owned.Select(item => (Item: item, Look: World.Furniture[item.Id])).Select(thing => new
            {
                itemId = thing.Item.Id.ToString(),
                figurineId = thing.Item.Id.ToString(),
                quantity = Free(thing.Item),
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
                getAt = Me.Profile.BornAt.Wire(),
            }),
        };
    }

    private int Free(Item item) => Me.Bag.Count(item.Id) - Mine.Things.Count(thing => thing.Item == item.Id);

    public object SetObject(int room, int itemId, int x, int y, bool reversed)
    {
        var item = World.Items.GetValueOrDefault(itemId);
        if (item is not { Category: 4 } || Free(item) < 1 || room < 1 || room > Mine.Rooms) throw new Refusal("it cannot be placed");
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

    private Placed Thing(int id) => Mine.Things.Find(thing => thing.Id == id) ?? throw new Refusal($"nothing {id} stands there");

    private void Put(Placed thing, int x, int y, bool reversed)
    {
        if (!Fits(new() { Room = thing.Room, Item = thing.Item, X = x, Y = y, Reversed = reversed }, thing)) throw new Refusal("there is no room for it");
        (thing.X, thing.Y, thing.Reversed) = (x, y, reversed);
    }

    /// <summary>Figures walk wherever they like; a small thing may also stand alone on a table.</summary>
    private bool Fits(Placed place, Placed self)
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

    private bool Meet(Placed a, Placed b) => Far(a).X <= b.X && Far(b).X <= a.X && Far(a).Y <= b.Y && Far(b).Y <= a.Y;

    private (int X, int Y) Far(Placed thing)
    {
        var look = World.Furniture[thing.Item];
        var (wide, deep) = thing.Reversed ? (look.Deep, look.Wide) : (look.Wide, look.Deep);
        return (thing.X - wide + 1, thing.Y - deep + 1);
    }

    public object UnsetObject(int id)
    {
        Mine.Things.Remove(Thing(id));
        return new { };
    }

    public object UnsetAllObject(int room)
    {
        Mine.Things.RemoveAll(thing => thing.Room == room);
        return new { };
    }

    // ---- visits

    public object SetPublishingStatus(int open)
    {
        Mine.Open = open == 1;
        return new { publishingStatus = Status };
    }

    public object GetRandomInfo() => Visit(Neighbours.OrderBy(_ => Random.Shared.Next()).First());
    public object GetTargetInfo(long user, int division) => Neighbours.FirstOrDefault(one => one.Id == user) is { } found ? Visit(found)
        : new { result = false, message = "その旅人の部屋は閉まっています。" };

    private object Visit(Neighbour host)
    {
        // Each has a few things of their own standing about.
        var furniture = World.Furniture.Values.Where(look => look is { Kind: 1, Wide: 1, Deep: 1 }).ToList();
        var things = Enumerable.Range(0, 4).Select(i => Json(new Placed { Id = i + 1, Item = furniture[(int)(host.Id + i) % furniture.Count].Id, X = 2 + 2 * i,
            Y = 3 + (int)(host.Id + i * 3) % 6 }));
        return new
        {
            result = true,
            message = "",
            roomData = new[] { new { roomNumber = 1, backgroundId = Hall, eightCrowId = Crow, carpets = Array.Empty<object>(), furnitures = things } },
            userData = new { mainCardId = host.Hero, rarity = host.Hero / 1000 % 10, colorType = 0, nickname = host.Name, jobRank = 1 },
            userAppendix = new { targetUserId = host.Id, division = 1, favoriteFlag = Mine.Favourites.Contains(host.Id),
                likeFlag = Mine.Liked.GetValueOrDefault(host.Id) == Clock.Today },
            targetPublishingStatus = new { status = true, likeTotal = host.Level, beLikedTotal = host.Level * 2, likeRemain = 0 },
        };
    }

    private IEnumerable<object> Guests(IEnumerable<long> ids) => Neighbours.Where(one => ids.Contains(one.Id)).Select(one => new
    {
        userId = long.Parse(SampleServer.UserId),
        targetUserId = one.Id,
        division = 1,
        mainCardId = one.Hero,
        nickname = one.Name,
        createAt = Clock.Now.Wire(),
        favoriteFlag = Mine.Favourites.Contains(one.Id),
        rarity = one.Hero / 1000 % 10,
        jobRank = 1,
    });

    private object Favourites => new { limitFlag = Mine.Favourites.Count >= MostFavourites, favorites = Guests(Mine.Favourites) };

    public object GetAllTargetUsers() => new
    {
        favorites = Guests(Mine.Favourites),
        liked = Guests(Mine.Liked.Keys),
        beLiked = Mine.Open ? Guests(Neighbours.Take(3).Select(one => one.Id)) : [],
        limitFlag = Mine.Favourites.Count >= MostFavourites,
        favoriteMax = MostFavourites,
    };

    public object AddFavoriteUser(long user, int division)
    {
        if (Mine.Favourites.Count >= MostFavourites || Mine.Favourites.Contains(user) || Neighbours.All(one => one.Id != user)) return JsonValue.Create(false);
        Mine.Favourites.Add(user);
        return Favourites;
    }

    public object DeleteFavoriteUser(long user)
    {
        Mine.Favourites.Remove(user);
        return Favourites;
    }

    public object AddLike(long user, int division)
    {
        if (LikesLeft < 1 || Mine.Liked.GetValueOrDefault(user) == Clock.Today || Neighbours.All(one => one.Id != user)) return JsonValue.Create(false);
        Mine.Liked[user] = Clock.Today;
        Me.Purse.BattleCoin += CoinsForALike;
        return new { rewards = new { battleCoin = CoinsForALike }, publishingStatus = Status };
    }
}
