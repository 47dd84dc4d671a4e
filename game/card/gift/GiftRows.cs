using Tarnesk.Models;

namespace Tarnesk;

// What a hero's new trust has opened, a row for each thing.

public class CardGiftGiveVoice : Component
{
    [Scene] Text nameText;

    /// <param name="isSecret">Its description says by itself what it is.</param>
    public void Setup(GiftGive.Voice voice, bool isSecret) => nameText.Value = (isSecret ? "" : StrHelper.ConvertStr("300513")) + voice.description;
}

public class CardGiftGiveSkill : Component
{
    [Scene] Text nameText;
    [Scene] Image icon;

    public void Setup(Skill skill)
    {
        var (name, iconId) = skill.active != null ? (skill.active.activeSkillName, skill.active.activeSkillIconId) : (skill.passive?.passiveSkillName, skill.passive?.passiveSkillIconId ?? 0);
        if (name == null) return;
        nameText.Value = StrHelper.ConvertStr("300511") + name;
        icon.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetActiveSkillIconPath((int)iconId)) ?? icon.Sprite;
    }
}

public class CardGiftGiveQuests : Component
{
    [Scene] Text nameText;

    public void Setup(GiftGive.CardQuest quest) => nameText.Value = StrHelper.ConvertStr("300510") + quest.questName;
}

/// <summary>A hero who has come with an event's gift.</summary>
public class CardGiftGiveFormal : Component
{
    [Scene] Image cardImage;
    [Scene] Text nameText;

    public void Setup(GiftGive.EventGetardInfo info)
    {
        cardImage.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetCardIconSPath(info.cardId)) ?? cardImage.Sprite;
        nameText.Value = info.message;
    }
}
