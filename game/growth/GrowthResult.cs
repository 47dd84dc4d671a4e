using Tarnesk.Development;
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The grown hero in rays of light, with what has become better.</summary>
public abstract class GrowthResult : ViewBase
{
    [Scene] protected Celebration celebration;
    [Scene] protected Text cardNameText, levelText, jobNameText;
    [Scene] protected JobIconManager jobIcon;
    /// <summary>Where the growth has changed what the cards of lists look like.</summary>
    [Scene] SmallCardlIcon? cardIcon;
    [Scene] protected GrowthAbility charAbility;
    [Scene] protected GrowthSkills charSkill;
    /// <summary>As the hero fights from now on.</summary>
    [Scene] UVAnimationTester uiAnimeter;
    [Scene] Button closeButton;

    /// <summary>Where the close button leads.</summary>
    protected abstract void OnClickCloseButton();

    protected void Show(Card card, CardDiff diff, IEnumerable<Skill> skills, IEnumerable<Skill> gains = null)
    {
        closeButton.Clicked += OnClickCloseButton;
        if (card == null) return;
        celebration.Show(card.cardId, card.jobRank);
        (cardNameText.Value, levelText.Value, jobNameText.Value) = (card.cardName, $"Lv.{card.level}", GrowthFlow.JobName(card));
        jobIcon.Setup(card);
        cardIcon?.Setup(card);
        if (uiAnimeter.Object.Active) uiAnimeter.Play(card, 1, "idle");
        charAbility.SetUp(diff, card, showsBefore: false);
        charSkill.SetUp(skills, gains: gains);
    }

    /// <summary>For screens that open with the hero.</summary>
    protected Wait UntilLoaded() => Wait.Until(celebration.IsLoaded);

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => SoundService.Instance.Play(BgmKeys.MainTheme);
}
