using Tarnesk.Models;

namespace Tests;

[Collection("game")]
public class GrowthTests
{
    static Card Cached(string name) => CacheDataService.Instance.CardList.First(card => card.cardName == name);

    static void Open(Game game, string name)
    {
        ViewService.Instance.ChangeView(new AllUnitInfoView.Context { selectCardSeq = Cached(name).cardSeqId, subButtonEnable = true, closeType = AllUnitInfoView.CloseButtonType.List });
        game.Until(() => game.Shown == "AllUnitInfoView", "the hero");
        game.Play.Rest(1);
    }

    // Through the effect and the result, back to where the growth began.
    static void See(Game game, string effect, string result)
    {
        game.Until(() => game.Shown == effect, effect);
        game.Play.Rest(1);
        game.Tap("nextButton", 0.5);
        game.Tap("nextButton", 0.5);
        game.Until(() => game.Shown == result, result);
    }

    [Fact]
    public void AHeroLearnsExactlyWhatWasPromisedOfTwoHeroesAndACrow()
    {
        using var game = new Game();
        // Crows teach more on a Tuesday.
        game.Server.Clock.Day = new(2027, 1, 5);
        game.Enter();
        // Nobody stands in a deck, so that everybody can be fed.
        game.Server.Change(me =>
        {
            me.Decks[1].Slots = new long[6];
            return me.Roster.Heroes.Select(hero => { me.Changed(hero.Seq); return 0; }).ToList();
        });
        game.Open("AllUnitView");
        game.Until(() => game.Shown == "AllUnitView", "the list");
        Open(game, "圓");
        game.Tap("synthesisButton", 1);
        game.Until(() => game.Shown == "SynthesisView", "the synthesis");
        game.Play.Rest(1);
        Assert.False(game.Host.Find<Button>("okButton").Usable);
        Assert.NotNull(game.Play.Top!.Object.GetBelow<SynthesisEventBadge>());
        Assert.Equal(3000, CacheDataService.Instance.CrowList.Min(crow => crow.synthesisExp));
        void Feed(int count)
        {
            foreach (var icon in game.Play.Top!.Object.GetAllBelow<CardIcon2>().Where(icon => icon is { cardInfo: not null, IsActive: true }).Take(count).ToList())
            {
                game.Host.Click(icon.Object);
                game.Play.Rest(0.5);
            }
        }
        Feed(2);
        game.Tap("crowTab", 1);
        Feed(1);
        var (before, food) = (Cached("圓"), game.Play.Top!.Object.GetAllBelow<CardSaleFrame>().Where(frame => frame.cardInfo != null).Select(frame => frame.cardInfo).ToList());
        Assert.Equal(3, food.Count);
        long promised = food.Sum(card => SynthesisView.Worth(before, card)), money = UserService.Instance.resource.money;
        game.Until(() => game.Text("reachedText") != "", "the level that they lead to");
        string level = game.Text("reachedText");
        game.Tap("okButton", 1);
        game.Until(() => game.Shown == "SynthesisCheckView", "the question");
        game.Tap("synthesisButton", 1);
        See(game, "SynthesisEffectView", "SynthesisResultView");
        Assert.StartsWith("(+", game.Text("diffLevelText"));
        game.Until(() => game.Shown == "LapisLazuliGetView", "the lapis lazuli");
        game.Host.Click(game.Play.Top!.Object.Find("closeButton")!);
        game.Play.Rest(1);
        game.Host.Click(game.Play.Top!.Object.Find("Board")!.Find("closeButton")!);
        game.Until(() => game.Shown == "SynthesisView", "the synthesis again");

        Assert.Equal((before.exp + promised, level), (Cached("圓").exp, $"→ {Cached("圓").level}"));
        Assert.Equal(money - food.Sum(card => card.synthesisCost), UserService.Instance.resource.money);
        Assert.DoesNotContain(CacheDataService.Instance.CardList.Concat(CacheDataService.Instance.CrowList), card => food.Exists(gone => gone.cardSeqId == card.cardSeqId));
    }

    [Fact]
    public void HeroesTakeAHigherClassWakeUpAndBreakTheirLimits()
    {
        using var game = new Game();
        game.Server.Change(me =>
        {
            Server.Owned Of(int id) => me.Roster.Heroes.Find(hero => hero.Id == id) ?? me.Give(id);
            var (dark, bright, rare) = (Of(10213001), Of(10114002), Of(10415001));
            (dark.Exp, dark.Chaos) = (Server.Growth.Start(20), 100);
            (bright.Exp, bright.Rank, bright.Law) = (Server.Growth.Start(40), 2, 100);
            rare.Exp = Server.Growth.Start(50);
            return me.Give(10415001);
        });
        game.Enter();

        Open(game, "大吾");
        game.Tap("classUpButton", 1);
        game.Until(() => game.Shown == "ClassUpView", "the class up");
        game.Play.Rest(1);
        game.Tap("classUpChaosButton", 1);
        See(game, "ClassUpEffectView", "ClassUpResultView");
        game.Tap("closeButton", 1);
        Assert.Equal((2, 3), (Cached("大吾").jobRank, Cached("大吾").jobType));

        Open(game, "朱里");
        game.Tap("rarityUpButton", 1);
        game.Until(() => game.Shown == "RarityUpView", "the rarity up");
        game.Play.Rest(1);
        game.Tap("okButton", 1);
        game.Until(() => game.Shown == "RarityUpCheckView", "the question");
        game.Host.Click(game.Play.Top!.Object.Find("okButton")!);
        See(game, "RarityUpEffectView", "RarityUpResultView");
        game.Tap("closeButton", 1);
        Assert.Equal(5, Cached("朱里").rarity);

        foreach (var (isItem, limit) in new[] { (false, 60), (true, 70) })
        {
            Open(game, "結衣");
            game.Tap("upperLevelButton", 1);
            game.Until(() => game.Shown == "UpperLevelView", "the limit break");
            game.Play.Rest(1);
            if (!isItem)
            {
                Assert.False(game.Host.Find<Button>("okCardButton").Usable);
                // Also on the picture of whom it asks for.
                game.Tap("cardSelectIcon", 1);
                game.Until(() => game.Shown == "UpperLevelEffectCharaSelectView", "the choice");
                game.Host.Click(game.Play.Top!.Object.GetAllBelow<CardIcon2>().First(icon => icon.cardInfo != null).Object);
                game.Play.Rest(0.5);
                game.Host.Click(game.Play.Top!.Object.Find("okButton")!);
                game.Play.Rest(1);
            }
            game.Tap(isItem ? "okItemButton" : "okCardButton", 1);
            game.Until(() => game.Shown == "UpperLevelCheckView", "the question");
            game.Host.Click(game.Play.Top!.Object.Find("okButton")!);
            See(game, "UpperLevelEffectView", "UpperLevelResultView");
            game.Tap("closeButton", 1);
            Assert.Equal(limit, Cached("結衣").maxLevel);
            if (!isItem) game.Server.Change(me => me.Roster.Heroes.Find(hero => hero.Id == 10415001)!.Exp = Server.Growth.Start(60));
        }
        Assert.Single(CacheDataService.Instance.CardList, card => card.cardName == "結衣");
    }
}
