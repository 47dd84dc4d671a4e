using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What all screens of a hero's growth carry along: the lists of the screen that it began from.</summary>
public abstract class GrowthContext : ViewContext
{
    public CardBoxAll cardBoxAll;
    public AllUnitView.CardType cardType;
}

public static class GrowthFlow
{
    /// <summary>Back to the hero, wherever the growth has ended.</summary>
    public static void ShowHero(Card card, CardBoxAll cardBoxAll, AllUnitView.CardType cardType) => ViewService.Instance.ChangeView(new AllUnitInfoView.Context
    {
        selectCardSeq = card.cardSeqId, cardBoxAll = cardBoxAll, cardType = cardType, subButtonEnable = true, showInfoMenu = true,
        closeType = AllUnitInfoView.CloseButtonType.List, bgType = AllUnitInfoView.BackgroundType.Image, calbackWindow = AllUnitInfoView.CallWindowType.AllUnit,
    });

    /// <summary>The hero as grown takes the old one's place, here and in the cache, and the music makes room for the effect.</summary>
    public static void Take(Card card, GrowthContext context)
    {
        CacheDataService.Instance.Refresh(card);
        int at = context.cardBoxAll?.cards.FindIndex(other => other.cardSeqId == card.cardSeqId) ?? -1;
        if (at >= 0) context.cardBoxAll.cards[at] = card;
        SoundService.Instance.Stop("", 1);
    }

    /// <summary>By rank and side.</summary>
    public static string JobName(Card card)
    {
        var rows = MasterService.Instance.Get<Queries.Jobs>().rows.FindAll(job => job.jobId == card.jobId && job.jobRank == card.jobRank);
        return rows.ElementAtOrDefault(card.jobType == 3 ? 1 : 0)?.jobName ?? rows.FirstOrDefault()?.jobName ?? "";
    }
}

/// <summary>Seven values of a hero: now, after the growth, and the gain. Of a hero who has grown, the value and the gain.</summary>
public class GrowthAbility : Component
{
    [Scene] Text[] valueTexts, afterTexts, diffTexts;

    /// <summary>The hero as grown; the gains lead back to what it was.</summary>
    public void SetUp(CardDiff diff, Card after, bool showsBefore)
    {
        long[] values = [after.maxHp, after.str, after.inte, after.vit, after.pie, after.agi, after.luk];
        long[] gains = diff == null ? new long[values.Length] : [diff.maxHp, diff.str, diff.inte, diff.vit, diff.pie, diff.agi, diff.luk];
        for (int i = 0; i < values.Length; i++)
        {
            valueTexts[i].Value = showsBefore ? $"{values[i] - gains[i]}" : $"{values[i]}";
            afterTexts[i].Value = showsBefore && gains[i] != 0 ? $"→ {values[i]}" : "";
            AllUnitComponet.SetChangeParamBaseText(diffTexts[i], values[i] - gains[i], values[i]);
        }
    }
}

/// <summary>Some skills with name and level, page by page. Each tells all about itself under the pointer.</summary>
public class GrowthSkills : Component
{
    [Scene] GrowthSkillIcon iconTemplate;
    [Scene] PageManager pageManager;
    [Scene] Text emptyText, wordsText;

    PagedCells<GrowthSkillIcon> icons;
    List<Skill> shown = [], gone = [], gains = [];

    /// <summary>Those that are lost are marked. Gains tell how many levels a skill has risen, and which one is new.</summary>
    public void SetUp(IEnumerable<Skill> skills, IEnumerable<Skill> lost = null, IEnumerable<Skill> gains = null)
    {
        (gone, this.gains) = ([.. lost ?? []], [.. gains ?? []]);
        shown = [.. skills ?? [], .. gone];
        icons ??= new(pageManager, iconTemplate, (icon, i) => icon.Setup(shown[i], gone.Contains(shown[i]), GainOf(shown[i])));
        pageManager.SetViewerPageText(false);
        icons.Show(shown.Count);
        // What has changed is seen first.
        if (shown.FindIndex(skill => GainOf(skill) != null) is > 0 and var first)
        {
            pageManager.SetIndex(first);
            icons.Refresh();
        }
        emptyText.Object.Active = shown.Count == 0;
        // Beside a single one there is room for its words.
        wordsText.Value = shown is [var only] ? SkillWords.Release(only) + (only.releaseStatus == 0 ? "\n" : "") + SkillWords.Description(only) : "";
    }

    Skill GainOf(Skill skill) => gains.Find(gain => gain.skillSeqId == skill.skillSeqId);
}

/// <summary>A skill with what the growth has done to it.</summary>
public class GrowthSkillIcon : CardSlotIcon
{
    [Scene] SceneObject deleteFrame, releasedMark;
    [Scene] Text gainText, releaseText;

    public void Setup(Skill skill, bool isLost, Skill gain)
    {
        Setup(skill);
        deleteFrame.Active = isLost;
        Object.SetGray(isLost);
        releasedMark.Active = gain is { releaseStatus: 1 };
        gainText.Value = gain is { level: > 0 } ? $"(↑{gain.level})" : "";
        levelText.Object.Active = skill.releaseStatus != 0;
        releaseText.Value = skill.releaseStatus != 0 ? "" : $"Lv.{skill.releaseLevel}{(skill.releaseTrustLevel > 0 ? StrHelper.ConvertStr("300499") + skill.releaseTrustLevel : "")}";
    }
}
