using Tarnesk;
using Tarnesk.Models;

namespace Desktop;

public static partial class Samples
{
    static ViewContext SummonsSelectView() => new SummonsSelectView.Context { needNumSingle = 300, needNumMultiple = 3000, limitTime = "2026-04-03" };
    static ViewContext SummonsCheckDrawView() => new SummonsCheckDrawView.Context { needMagic = 3000, isMultiple = true };
    static ViewContext SummonsMapAnimeView(QuickStart game) => new SummonsMapAnimeView.Context { summonsInfo = Summon(game, many: true), effectType = 2 };
    static ViewContext SummonsTableAnimeView(QuickStart game) => new SummonsTableAnimeView.Context { summonsInfo = Summon(game, many: true) };

    static SummonsInfo Summon(QuickStart game, bool many) =>
        new(game.Ask(many ? Tarnesk.Commands.SummonsGacha.MultiSummon(3000) : Tarnesk.Commands.SummonsGacha.Summon(300)).dictionary, false) { needNumSingle = 300, needNumMultiple = 3000 };

    static ViewContext GachaCheckDrawView() => new GachaCheckDrawView.Context
    {
        needMagic = 3000, isShowDrawCardPrize = 1, drawCardPrize = 300, context = new() { gachaType = 1 }, gachaGeneration = new(Raw("{}")),
    };

    static ViewContext GachaChangeNeedMagicView() => new GachaChangeNeedMagicView.Context { beforeMagicNum = 0, afterMagicNum = 300 };
    static ViewContext GachaItemListView() => new GachaItemListView.Context { generationType = 1 };
    static ViewContext GachaSkillListView() => new GachaSkillListView.Context { cardSeqId = CacheDataService.Instance.CardList[0].cardSeqId };

    static ViewContext GachaAnimationView(QuickStart game) => new GachaAnimationView.Context { gachaDraw = Draw(game, many: true), context = new() { gachaType = 1 } };

    static ViewContext GachaTalkView(QuickStart game)
    {
        var summon = Summon(game, many: false);
        return new GachaTalkView.Context { summonsInfo = summon, summonCardInfo = summon.cardInfoList[0] };
    }

    static ViewContext GachaShareNewView(QuickStart game) => new GachaShareNewView.Context { _card = Draw(game, many: false).gachaCards[0] };
    static ViewContext GachaResultGeneration1View(QuickStart game) => new GachaResultBaseView.Context { drawCard = Draw(game, many: false).gachaCards[0] };
    static ViewContext GachaResultGeneration2View(QuickStart game) => new GachaResultBaseView.Context { drawCard = Summon(game, many: false).cardInfoList[0].card, summonsInfo = Summon(game, many: false) };

    static GachaDrawInfo Draw(QuickStart game, bool many) => new(game.Ask(many
        ? Tarnesk.Commands.Gacha.DrawFirstMulti(10123001, 10114002, 0, false) : Tarnesk.Commands.Gacha.DrawFirstSingle(10123001, 10114002, 0, 0)).dictionary);
}
