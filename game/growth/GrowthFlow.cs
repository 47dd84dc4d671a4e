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

/// <summary>Seven values of a hero: now, after the growth, and the gain.</summary>
public class GrowthAbility : Component
{
    [Scene] Text[] valueTexts, diffTexts;

    /// <summary>The hero as grown; the gains lead back to what it was.</summary>
    public void SetUp(CardDiff diff, Card after, bool showsBefore)
    {
        long[] values = [after.maxHp, after.str, after.inte, after.vit, after.pie, after.agi, after.luk];
        long[] gains = diff == null ? new long[values.Length] : [diff.maxHp, diff.str, diff.inte, diff.vit, diff.pie, diff.agi, diff.luk];
        for (int i = 0; i < values.Length; i++)
        {
            valueTexts[i].Value = showsBefore ? $"{values[i] - gains[i]}" : $"{values[i]}";
            diffTexts[i].Value = gains[i] <= 0 ? "" : showsBefore ? $"→ {values[i]}" : $"(+{gains[i]})";
            diffTexts[i].Color = AllUnitComponet.getUpValueColor();
        }
    }
}

/// <summary>Some skills in a row. Each tells all about itself under the pointer.</summary>
public class GrowthSkills : Component
{
    [Scene] CardSlotIcon iconTemplate;
    [Scene] SceneObject row;
    [Scene] Text emptyText;

    /// <summary>Those that are lost are grey.</summary>
    public void SetUp(IEnumerable<Skill> skills, IEnumerable<Skill> lost = null)
    {
        var gone = (lost ?? []).ToList();
        var shown = (skills ?? []).Concat(gone).ToList();
        Rows.Fill(row, iconTemplate, shown, (icon, skill) =>
        {
            icon.Object.Active = true;
            icon.Setup(skill);
            if (gone.Contains(skill)) icon.Object.SetGray(true);
        });
        emptyText.Object.Active = shown.Count == 0;
    }
}
