using Tarnesk;
using Tarnesk.Models;

namespace Desktop;

public static partial class Samples
{
    static ViewContext PullOutConfirmView() => new PullOutConfirmView.Context { boxes = new() { [1] = 7, [2] = 3, [3] = 1, [4] = 0 } };
    static ViewContext QuestOpenCheckView() => new QuestOpenCheckView.Context { itemBox = new(Raw("""{"item_id":1,"popup_description":"祭りの鍵を使って「夏火の祭」を開放しますか？"}""")) };
    static ViewContext QuestOpenView() => new QuestOpenView.Context { itemBoxUse = new(Raw("""{"type":1,"description":"「夏火の祭」が開放されました。"}""")) };
    static ViewContext QuestOpenPopUp() => new QuestOpenPopUp.Context { count = 3, description = "「夏火の祭」を開放しますか？\n一時間のあいだ、何度でも遊べます。" };
    static ViewContext DeckSelectChangeNeedMagicWarningPopUp() => new DeckSelectChangeNeedMagicWarningPopUp.Context { beforeText = 300, afterText = 350 };
    static ViewContext QuestBranchStoryPopup1() => new QuestBranchStoryPopup1.Context { data = Story };
    static ViewContext QuestBranchStoryPopup2() => new QuestBranchStoryPopup2.Context { data = new(Raw("""{"event_id":"18022801","tab_id":1,"quest_name":"雨の夜の客"}""")) };
    static ViewContext QuestBranchStoryPopup3() => new QuestBranchStoryPopup3.Context { data = Story };
    static ViewContext FestivalQuestView() => new FestivalQuestView.Context { quests = Json.Deserialize("""[{"part_id":1,"event_id":"0","part_name":"夏火の祭","stages":{}}]""").collection };
    static ViewContext FestivalQuestSelectStoryView() => new FestivalQuestSelectStoryView.Context
    {
        quests = Json.Deserialize("""[{"part_id":1,"event_id":"0","part_name":"夏火の祭","stages":{"1":{"quest_id":"1","quest_name":"火を呼ぶ太鼓"},"2":{"quest_id":"2","quest_name":"消えた花火師"}}}]""").collection,
    };

    static QuestBranchButton Story => new(Raw("""{"quest_name":"雨の夜の客","quest_description":"茶屋の戸を、誰かがたたく。\\n雨の音にまぎれて、名を呼ぶ声がした。","condition_word":"「はじめの客」を読む\\n札を百枚集める"}"""));

}
