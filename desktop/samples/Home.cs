using Tarnesk;
using Tarnesk.Models;

namespace Desktop;

public static partial class Samples
{
    // Other screens leave quests behind, which would be asked about first.
    static void HomeViewMoment(QuickStart game)
    {
        game.Rest();
        if (game.Top is not NotClearInformationPopUp) return;
        game.Tap("stopButton");
        game.Rest();
    }

    static ViewContext HomePosterView() => new HomePosterView.Context
    {
        posterList = [.. new[] { "summon", "tower", "gate" }.Select(name => new Poster(Raw($$"""{"image_url":"notice/{{name}}.png"}""")))],
    };

    static ViewContext HomeEventPopUp() => new HomeEventPopUp.Context
    {
        title = "夜桜召喚、はじまる",
        cardsList =
        [
            new(Raw("""{"card_id":10514002,"card_name":"牡丹","rarity":4,"tribe":2}""")), new(Raw("""{"card_id":10415001,"card_name":"結衣","rarity":5,"tribe":1}""")),
            new(Raw("""{"card_id":10813001,"card_name":"疾風","rarity":3,"tribe":2}""")), new(Raw("""{"card_id":10114002,"card_name":"朱里","rarity":4,"tribe":3}""")),
            new(Raw("""{"card_id":10314001,"card_name":"玄蔵","rarity":4,"tribe":3}""")),
        ],
    };

    static ViewContext HomeConfirmationPopUp() => new HomeConfirmationPopUp.Context
    {
        loveBonus =
        [
            new(Raw("""{"icon_id":1019,"card_name_1":"圓","card_id_1":10123001,"job_id_1":101,"tribe_1":1,"rarity_1":3,"card_name_2":"朱里","card_id_2":10114002,"job_id_2":101,"tribe_2":3,"rarity_2":4}""")),
            new(Raw("""{"icon_id":1020,"card_name_1":"蓮","card_id_1":10122002,"job_id_1":101,"tribe_1":3,"rarity_1":2,"card_name_2":"玄蔵","card_id_2":10314001,"job_id_2":103,"tribe_2":3,"rarity_2":4}""")),
        ],
    };

    static ViewContext HomeGetTrustPopUp() => new HomeGetTrustPopUp.Context
    {
        beforeCardInfo = new() { trustLevel = 11, trustExp = 150, startTrustExp = 110, nextTrustExp = 160 },
        giftGive = new(Raw("""{"voices":[{"description":"桜の下で"}],"skills":[{"active_skill_id":1,"active_skill_name":"花吹雪","active_skill_icon_id":10}],"card_quests":[{"quest_name":"圓の章　第一話"}]}""")) { card = new() { trustLevel = 12, trustExp = 165, startTrustExp = 160, nextTrustExp = 220 } },
    };

    static ViewContext HomeMagicPresentView() => new HomeMagicPresentView.Context
    {
        data = new(Raw("""{"magic_quantity":"600","icon_id":1019,"item_name":"花見団子","item_quantity":"3","remaining_days":27}""")),
    };

    static JsonDictionary Raw(string json) => Json.Deserialize(json).dictionary;
}
