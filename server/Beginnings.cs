namespace Server;

/// <summary>What a player has who was not here before.</summary>
static class Beginnings
{
    public static void Fill(Player me, bool fresh)
    {
        for (var i = 0; i < 3; i++) me.Decks.Add(new());
        me.Purse.Magic = 3000;
        me.Purse.Money = 5000;
        Array.Fill(me.Purse.Resources, 500);
        me.Bag.Items[50020001] = 1;
        foreach (var background in new[] { 32010000, 32020000, 32030000 }) me.Bag.Items[background] = 1;
        me.Of<Road>().AllOpen = !fresh;
        if (fresh)
        {
            me.Profile.Tutorials[Calls.Tutorial.First] = 1;
            return;
        }

        me.Of<WorshipRooms>().Knows = true;
        me.Profile.Exp = Growth.Start(12) + 100;
        (me.Purse.Magic, me.Purse.Money, me.Purse.BattleCoin, me.Purse.LapisLazuli) = (60_000, 250_000, 1_200, 800);
        Array.Fill(me.Purse.Resources, 8_000);
        foreach (var item in me.World.Items.Values.Where(item => item.Sub != 0)) me.Bag.Items[item.Id] = item.Category == 4 || item.IsBackground ? 1 : 12;
        var level = 14;
        foreach (var hero in me.World.Heroes.Values.Take(13))
        {
            var owned = me.Give(hero.Id);
            owned.New = false;
            owned.Exp = Growth.Start(level) + 20;
            if (hero.Side == "law") owned.Law = 35;
            else owned.Chaos = 35;
            owned.Trust = Trust.Start(2);
            if (level > 6) level--;
            foreach (var weapon in Gear.Worn(me, owned.Seq)) (weapon.Level, weapon.Runes) = (1, [2002 + hero.Id % 7]);
            foreach (var kind in me.World.Equipment.Values.Where(kind => kind.Job == 0).GroupBy(kind => kind.Part).Select(part => part.First()))
            {
                var piece = me.GiveGear(kind.Id, 1);
                (piece.Wearer, piece.Slot, piece.New, piece.Runes) = (owned.Seq, kind.Part, false, [2002 + hero.Id % 7]);
            }
        }
        foreach (var kind in me.World.Equipment.Values) me.GiveGear(kind.Id);
        foreach (var crow in new[] { 1, 1, 1, 2, 3 }) me.GiveCrow(crow);

        var heroes = me.Roster.Heroes;
        // One is ready for a higher class, one to wake up, and one to go beyond the limit, with a twin to help.
        (heroes[7].Exp, heroes[7].Law) = (Growth.Start(20) + 20, Owned.MaxLaw);
        (heroes[11].Exp, heroes[11].Law, heroes[11].Rank) = (Growth.Start(40) + 20, Owned.MaxLaw, 2);
        // The first two were there from the start; each of the others was called by two who had come before.
        for (var i = 2; i < heroes.Count; i++)
            me.Of<Draws>().Remember(heroes[i], me.World.Heroes[heroes[i - 2].Id], me.World.Heroes[heroes[i - 1].Id], me.Profile.BornAt.AddDays(i - heroes.Count));
        foreach (var exp in new[] { Growth.Start(50), 0 }) me.Give(10115001).Exp = exp;
        me.Profile.MainCard = heroes[0].Seq;
        me.Decks[0].Slots = [heroes[1].Seq, heroes[0].Seq, heroes[3].Seq, heroes[5].Seq, heroes[6].Seq, 0];
        me.Decks[1].Slots = [heroes[2].Seq, heroes[4].Seq, heroes[12].Seq, heroes[7].Seq, heroes[10].Seq, 0];
        me.DropChanges();
    }
}
