namespace Server.Calls;

internal sealed class Home : CallGroup
{
    public object Get(bool withoutGuide = false) => new
    {
        report = Report.Reports(Me),
        firstFiveMainQuestComplete = World.Quests.Values.Where(quest => quest.Kind == QuestKind.Main).Take(5).All(quest => Me.Of<Journey>().IsDone(quest.Id)),
        hasQuest = Me.Of<Journey>().Now is not null,
        hasBattleTower = false,
        poster = LoginBonus.Posters(Me),
        eventBanners = Event.Banners(Me),
        hasUncheckedBanner = Event.HasNew(Me),
        unreadLoginBonus = LoginBonus.IsUnread(Me),
        questBetStatus = Me.StoneState,
        mainCardTrustLevel = Me.Find(Me.Profile.MainCard) is { } main ? Cards.TrustLevel(main) : 0,
        bgmPlayerStatus = new[] { new { dispId = 1, bgmFileName = "bgm_001" } },
        userOpen = User.Opened,
        buildStatus = User.Buildings(Me),
    };

    /// <summary>The main card is stroked: trust grows a little, at most once every ten minutes.</summary>
    public object GetTrustHome(long cardId, long seq)
    {
        var owned = Me.Hero(seq);
        var before = Cards.Card(Me, owned);
        var level = Cards.TrustLevel(owned);
        if (Me.IsLonely(owned))
        {
            owned.StrokedAt = DateTime.UtcNow;
            owned.Trust += 5;
            Me.Changed(seq);
        }
        var after = Cards.TrustLevel(owned);
        return Cards.WithVoices(new
        {
            card = before,
            diffTrustLevel = after - level,
            afterTrustExp = owned.Trust,
            afterStartTrustExp = Growth.Start(after),
            afterNextTrustExp = Growth.Start(after + 1),
            giftStatus = 1,
        }, level, after);
    }
}
