using System.Text.Json.Nodes;

namespace Server.Calls;

sealed class Palace : CallGroup
{
    const int Lesson = 30, Crow = 40090001;

    WorshipRooms Mine => Me.Of<WorshipRooms>();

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
            passing = WorshipRooms.IsCarpet(item) ? 1 : 0,
            animationFlg = look.Moves,
            type = look.Kind,
            item.Description,
        };
    }

    object Room(int number, int hall, IEnumerable<Placed> things)
    {
        var inside = things.Where(thing => thing.Room == number).ToLookup(thing => WorshipRooms.IsCarpet(World.Items[thing.Item]), Json);
        return new { roomNumber = number, backgroundId = hall, eightCrowId = Crow, carpets = inside[true], furnitures = inside[false] };
    }

    object MyRoom(int number) => Room(number, Me.Of<Backgrounds>().Rooms, Mine.Things);
    object Next => new { maxRoomCount = WorshipRooms.MostRooms, openedRoomCount = Mine.Rooms, needMagic = World.Price("room") };

    public object GetMapSettings()
    {
        if (!Mine.Knows) Me.Profile.Tutorials[Lesson] = 1;
        return new { roomData = Enumerable.Range(1, Mine.Rooms).Select(MyRoom), openNeedData = Next, publishingStatus = Status };
    }

    /// <summary>Asked for again after a lost answer, an open room costs nothing.</summary>
    public object OpenRoom(int number)
    {
        if (number < 1 || number > Math.Min(Mine.Rooms + 1, WorshipRooms.MostRooms)) throw new Overtaken("that room cannot be opened");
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
        var owned = World.Items.Values.Where(item => item.Category == 4 && Mine.Free(Me, item) > 0).ToList();
        var unseen = owned.Select(item => item.Id).Where(id => !Mine.Seen.ContainsKey(id)).ToHashSet();
        if (confirmed) foreach (var id in unseen) Mine.Seen[id] = Clock.Now;
        return new
        {
            count = new { owned.Count, maxCount = ItemBox.Capacity },
            list = owned.Select(item => (Item: item, Look: World.Furniture[item.Id])).Select(thing => new
            {
                itemId = thing.Item.Id.ToString(),
                figurineId = thing.Item.Id.ToString(),
                quantity = Mine.Free(Me, thing.Item),
                @new = unseen.Contains(thing.Item.Id),
                iconId = thing.Item.Icon.ToString(),
                itemName = thing.Item.Name,
                gridDepth = thing.Look.Deep,
                gridWidth = thing.Look.Wide,
                gridHeight = thing.Look.High,
                heightPixel = thing.Look.Top,
                passing = WorshipRooms.IsCarpet(thing.Item) ? 1 : 0,
                objectType = WorshipRooms.IsCarpet(thing.Item) ? 2 : 1,
                type = thing.Look.Kind,
                animationFlg = thing.Look.Moves,
                thing.Item.Description,
                getAt = Mine.Seen.GetValueOrDefault(thing.Item.Id, Clock.Now).Wire(),
            }),
        };
    }

    public object SetObject(int room, int itemId, int x, int y, bool reversed)
    {
        var item = World.Items.GetValueOrDefault(itemId);
        if (item is not { Category: 4 } || Mine.Free(Me, item) < 1 || room < 1 || room > Mine.Rooms) throw new Overtaken("it cannot be placed");
        var thing = new Placed { Room = room, Item = itemId };
        Mine.Put(World, thing, x, y, reversed);
        thing.Id = ++Mine.LastId;
        Mine.Things.Add(thing);
        return Json(thing);
    }

    public object MoveObject(int id, int x, int y, bool reversed)
    {
        var thing = Mine.Things.Find(thing => thing.Id == id) ?? throw new Overtaken($"nothing {id} stands there");
        Mine.Put(World, thing, x, y, reversed);
        return Json(thing);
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

    IReadOnlyList<Neighbour> Neighbours => World.Tables.Rows<Neighbour>("neighbours");
    List<HostRoom> RoomsOf(long host) => [.. World.Tables.Rows<HostRoom>("rooms").Where(room => room.Host == host)];

    object Status
    {
        get
        {
            Mine.Receive(Neighbours);
            return new { status = Mine.Open, likeTotal = Mine.Likes, beLikedTotal = Mine.BeLiked, likeRemain = Mine.LikesLeft };
        }
    }

    public object SetPublishingStatus(int open)
    {
        Mine.Show(open == 1);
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
            userAppendix = new { targetUserId = host.Id, division = 1, favoriteFlag = Mine.Friends.ContainsKey(host.Id), likeFlag = Mine.HasLikedToday(host.Id) },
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

    object Favourites => new { limitFlag = Mine.Friends.Count >= WorshipRooms.MostFavourites, favorites = FavouritePeople };
    IEnumerable<object> FavouritePeople => People(Mine.Friends);

    public object GetAllTargetUsers() => new
    {
        favorites = FavouritePeople, liked = People(Mine.Liked), beLiked = People(Mine.Guests), limitFlag = Mine.Friends.Count >= WorshipRooms.MostFavourites, favoriteMax = WorshipRooms.MostFavourites,
    };

    public object AddFavoriteUser(long user, int division)
    {
        if (Mine.Friends.Count >= WorshipRooms.MostFavourites || Neighbours.All(one => one.Id != user)) return JsonValue.Create(false);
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
        if (Mine.LikesLeft < 1 || Mine.HasLikedToday(user) || RoomsOf(user).Count == 0) return JsonValue.Create(false);
        Mine.Like(Me, user);
        return new { rewards = new { battleCoin = WorshipRooms.CoinsForALike }, publishingStatus = Status };
    }
}
