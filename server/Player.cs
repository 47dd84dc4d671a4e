namespace Server;

/// <summary>Everything that belongs to the player, and what of it the client must hear about with the next answer.</summary>
sealed class Player(Save save, World world)
{
    const int MostWindows = 4, LongAway = 7;
    readonly Dictionary<string, Listener> listeners = [];
    Listener? listener;
    bool? givesHearts, crowsTeachMore;

    /// <summary>The state of a part of the game that keeps its own, such as <c>Me.Of&lt;Town&gt;()</c>.</summary>
    public T Of<T>() where T : class, new() => save.Of<T>();

    public Profile Profile => save.Of<Profile>();
    public Purse Purse => save.Of<Purse>();
    public Roster Roster => save.Of<Roster>();
    public List<Formation> Decks => save.Of<Formations>().Decks;
    public Bag Bag => save.Of<Bag>();
    public World World => world;
    public Calendar Calendar => new(this);

    public Owned? Find(long seq) => Roster.Heroes.Find(hero => hero.Seq == seq);
    public Owned Hero(long seq) => Find(seq) ?? throw new Overtaken($"no hero {seq}");
    public Piece Piece(long seq) => Roster.Pieces.Find(piece => piece.Seq == seq) ?? throw new Overtaken($"no equipment {seq}");

    /// <summary>A hero joins, with the plain weapon of the calling in hand.</summary>
    public Owned Give(int heroId)
    {
        var hero = new Owned { Seq = Roster.NextSeq(), Id = heroId, New = true };
        Roster.Heroes.Add(hero);
        var weapon = GiveGear(Gear.Plain(World, World.Heroes[heroId]).Id);
        (weapon.Wearer, weapon.New) = (hero.Seq, false);
        Changed(hero.Seq);
        return hero;
    }

    public Piece GiveGear(int id, int level = 0)
    {
        var piece = new Piece { Seq = Roster.NextSeq(), Id = id, Level = level, New = true };
        Roster.Pieces.Add(piece);
        return piece;
    }

    public OwnedCrow GiveCrow(int kind)
    {
        var crow = new OwnedCrow { Seq = Roster.NextSeq(), Kind = kind, New = true };
        Roster.Crows.Add(crow);
        Changed(crow.Seq);
        return crow;
    }

    /// <summary>Whether everything would find room; asked before the player pays for it.</summary>
    public bool HasRoom(Goods goods) => goods.Unpacked(world).GroupBy(good => good.Box(world))
        .All(same => same.Sum(good => good.Count) <= same.First().Room(this));

    /// <summary>Hands goods over. What finds no room waits in a letter until it does.</summary>
    public void Receive(Goods goods)
    {
        foreach (var good in goods.Unpacked(world))
        {
            var now = Math.Clamp(good.Room(this), 0, good.Count);
            if (now > 0) (good with { Count = now }).HandTo(this);
            if (now < good.Count) Of<Letters>().Keep(good with { Count = good.Count - now });
        }
    }

    /// <summary>Heroes and crows who have come since some sequence id was the last one.</summary>
    public IEnumerable<long> JoinedSince(long seq) => Roster.Heroes.Select(hero => hero.Seq).Concat(Roster.Crows.Select(crow => crow.Seq)).Where(one => one > seq);

    public void Receive(string what, long count = 1) => Receive(Goods.Of(what, count));
    public void Receive(int item, int count = 1) => Receive(Goods.Of(item, count));

    public void Use(int item, int count = 1)
    {
        if (count < 1 || Bag.Count(item) < count) throw new Overtaken($"not enough of item {item}");
        if ((Bag.Items[item] -= count) == 0) Bag.Items.Remove(item);
    }

    public bool HasEffect(int item) => Bag.Effects.TryGetValue(item, out var end) && end.Left > 0;

    /// <summary>Whether the story has opened a place of openings.txt.</summary>
    public bool IsOpen(string what) => Of<Road>().IsOpen(this, what);

    /// <summary>Begins a lesson, if it is written and was never begun. The screen that owns it starts it.</summary>
    public void Teach(int lesson)
    {
        if (File.Exists(Path.Combine(world.ContentFolder, "tutorials", $"{lesson}.txt")) && Of<Calls.Tutorial.Lesson>().Begun.Add(lesson)) Profile.Tutorials.TryAdd(lesson, 1);
    }

    /// <summary>The aim of a lesson is reached, in it or without it. Whoever ends the program now is not taught again.</summary>
    public void Learned(int lesson) => Profile.Tutorials.Remove(lesson);

    /// <summary>Counts what missions ask for.</summary>
    public void Count(string what, int times = 1) => Of<Tally>().Add(what, times);

    public bool Owns(int hero) => Roster.Heroes.Any(owned => owned.Id == hero);

    /// <summary>Experience of the player's own. A new level fills the stones up; tells how many levels were gained.</summary>
    public int Learn(int experience)
    {
        var level = Growth.Level(Profile.Exp);
        Profile.Exp += experience;
        var gained = Growth.Level(Profile.Exp) - level;
        if (gained > 0) Purse.Stones = Purse.MaxStones;
        return gained;
    }

    public void PayMoney(long money)
    {
        if (Purse.Money < money) throw new Overtaken("not enough money");
        Purse.Money -= money;
    }

    public void Pay(int magic)
    {
        if (Purse.Magic < magic) throw new Overtaken("not enough magic");
        Purse.Magic -= magic;
    }

    /// <summary>What time alone has done since the last call: stones grow, tired heroes get a soul back every three minutes, letters come. A single player has no reason to wait long.</summary>
    public void Rest()
    {
        var (days, last) = (Of<Days>(), Of<Days>().Lived.LastOrDefault(Clock.Today));
        if (Clock.Turns(days)) days.TurnBack(this);
        if (Clock.Today.DayNumber - last.DayNumber is > LongAway and var away) Of<Letters>().Wait(away);
        var now = Clock.Now;
        while (Purse.Stones < Purse.MaxStones && now - Purse.StonesAt >= TimeSpan.FromSeconds(Purse.StoneSeconds))
        {
            Purse.Stones++;
            Purse.StonesAt += TimeSpan.FromSeconds(Purse.StoneSeconds);
        }
        if (!Calls.Tutorial.LeadsToBed(this)) foreach (var hero in Roster.Heroes.Where(hero => hero.Soul < Owned.MaxSoul && now - hero.TiredAt >= TimeSpan.FromMinutes(3)))
        {
            int rested = (int)Math.Min(Owned.MaxSoul - hero.Soul, (now - hero.TiredAt) / TimeSpan.FromMinutes(3));
            hero.Soul += rested;
            hero.TiredAt += rested * TimeSpan.FromMinutes(3);
            Changed(hero.Seq);
        }
        Of<Standings>().Renew(this);
        Of<Affection>().Renew(this);
        Of<Climb>().Renew(this);
        // Each hero has a gauge for the gifts of a festival, which may begin or end while the game runs.
        if (Turns(ref givesHearts, Calendar.IsOn(Affection.Event))) foreach (var hero in Roster.Heroes) Changed(hero.Seq);
        if (Turns(ref crowsTeachMore, Crows.TeachMore)) foreach (var crow in Roster.Crows) Changed(crow.Seq);
        Of<MagicSales>().Bring(this);
        Of<Tally>().Close(this);
        Of<Letters>().Sort(this);
    }

    static bool Turns(ref bool? known, bool now)
    {
        bool turns = known == !now;
        known = now;
        return turns;
    }

    /// <summary>Whether the hero must not be given away.</summary>
    public bool Needs(Owned hero) =>
        hero.Locked || hero.GuestUntil != 0 || hero.Seq == Profile.MainCard || Decks.Any(deck => deck.Slots.Contains(hero.Seq)) || Of<Town>().Where(hero.Seq) != 0 || Of<Climb>().Has(hero.Seq);

    /// <summary>A hero goes for good and takes the plain weapon along; everything better stays.</summary>
    public void Part(Owned hero)
    {
        Changed(hero.Seq);
        Roster.Heroes.Remove(hero);
        Roster.Pieces.RemoveAll(piece => piece.Wearer == hero.Seq && Gear.IsPlain(this, piece));
        foreach (var piece in Roster.Pieces.Where(piece => piece.Wearer == hero.Seq)) (piece.Wearer, piece.Slot) = (0, 0);
        foreach (var deck in Decks)
            for (var slot = 0; slot < deck.Slots.Length; slot++)
                if (deck.Slots[slot] == hero.Seq) deck.Slots[slot] = 0;
    }

    /// <summary>They are gone for good.</summary>
    public void Part(List<OwnedCrow> crows)
    {
        foreach (var crow in crows) Changed(crow.Seq);
        Roster.Crows.RemoveAll(crows.Contains);
    }

    /// <summary>The client fetches the hero again before it shows its next screen.</summary>
    public void Changed(long hero)
    {
        if (hero == 0) return;
        foreach (var one in listeners.Values) one.Changed(hero);
        for (var i = 0; i < Decks.Count; i++) if (Decks[i].Slots.Contains(hero)) DeckChanged(i);
    }

    public void DeckChanged(int index)
    {
        foreach (var one in listeners.Values) one.Changed(index);
    }

    /// <summary>The deck, and with it each of its members.</summary>
    public void DeckMoved(int index)
    {
        foreach (var seq in Decks[index].Slots) Changed(seq);
        DeckChanged(index);
    }

    /// <summary>Whoever asks now. Several windows may be open, each with a session of its own.</summary>
    public Listener Listen(string session)
    {
        if (!listeners.TryGetValue(session, out listener)) listeners[session] = listener = new();
        if (listeners.Count > MostWindows) listeners.Remove(listeners.Keys.First());
        return listener;
    }

    /// <summary>An answer has been damaged or cut off, whoever should have heard it.</summary>
    public void Missed()
    {
        foreach (var one in listeners.Values) one.HasMissed = true;
    }

    public void DropChanges()
    {
        foreach (var one in listeners.Values) one.Forget();
    }

    public void DeckFetched(int index) => listener?.Fetched(index);

    /// <summary>The main hero looks sad after a while without attention.</summary>
    static readonly TimeSpan AloneAfter = TimeSpan.FromHours(4);
    public bool IsLonely(Owned hero) => Clock.Now - (hero.StrokedAt > Profile.BornAt ? hero.StrokedAt : Profile.BornAt) > AloneAfter;

    /// <summary>Tens: the stones; units: the state of the last one, 2 when it is full, 0 when it is the only one and still grows.</summary>
    public int StoneState => Purse.Stones == 0 ? 10 : Purse.Stones * 10 + 2;
}
