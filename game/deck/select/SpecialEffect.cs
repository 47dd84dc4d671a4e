using Tarnesk.Models;
using static Tarnesk.Models.Card.SpecialEffect;

namespace Tarnesk;

/// <summary>Tells in turn what makes a hero stronger on an event stage.</summary>
public class SpecialEffect : Component
{
    const int PlainRate = 1000;
    const float ShownSeconds = 1.2f, FadeSeconds = 0.2f, PauseSeconds = 0.3f, GlowSeconds = 0.75f, DimSeconds = 0.55f, Dim = 0.25f;

    [Scene] Image frameImage;
    [Scene] Text effectTitleText, effectText;

    List<QuestStage.SpecialEffect> enableSpecialEffects = [];
    int currentIndex;

    /// <summary>Effects of one kind make one line. Only event stages know of them.</summary>
    public static List<QuestStage.SpecialEffect> Merge(IEnumerable<QuestStage.SpecialEffect> specialEffects, IEnumerable<Card.SpecialEquipmentEffects> equipmentEffect)
    {
        var lines = new List<QuestStage.SpecialEffect>();
        var ofEquipment = (equipmentEffect ?? []).Select(effect => new QuestStage.SpecialEffect(null)
        {
            EffectType = effect.effectType, EffectRate = effect.effectRate, effectName = effect.effectName, fontColor = effect.fontColor, fontSize = effect.fontSize, isEquipment = true,
        });
        foreach (var effect in (specialEffects ?? []).Concat(ofEquipment))
        {
            if (lines.Find(line => line.EffectType == effect.EffectType) is not { } line) lines.Add(effect.Clone());
            else if (!line.isEquipment && effect.EffectValue >= 1) line.EffectValue += effect.EffectValue;
            else line.EffectRate += effect.EffectRate - PlainRate;
        }
        return [.. lines.OrderBy(line => line.EffectType switch { EffectTypeCure => 1, EffectTypeAddDamage => 2, _ => 0 })];
    }

    public void Setup(List<QuestStage.SpecialEffect> specialEffects, List<Card.SpecialEquipmentEffects> equipmentEffect)
    {
        enableSpecialEffects = ViewService.Instance.GetView<DeckSelectFestivalView>() == null ? [] : Merge(specialEffects, equipmentEffect);
        currentIndex = 0;
        frameImage.Object.Active = enableSpecialEffects.Count > 0;
        StopRoutine(nameof(Show));
        StopRoutine(nameof(Glow));
        if (enableSpecialEffects.Count == 0) return;
        Run(Show(), nameof(Show));
        Run(Glow(), nameof(Glow));
    }

    IEnumerator Glow()
    {
        while (true)
        {
            frameImage.FadeTo(1, GlowSeconds);
            yield return Wait.Seconds(GlowSeconds);
            frameImage.FadeTo(Dim, DimSeconds);
            yield return Wait.Seconds(DimSeconds);
        }
    }

    public static string ValueOf(QuestStage.SpecialEffect effect) => effect.EffectValue >= 1
        ? effect.EffectValue + StrHelper.ConvertStr("300191")
        : (effect.EffectRate / 1000f).ToString("0.0", CultureInfo.InvariantCulture) + StrHelper.ConvertStr("300192");

    IEnumerator Show()
    {
        while (true)
        {
            var line = enableSpecialEffects[currentIndex];
            var color = Color.TryParse(line.fontColor, out var known) ? known : Color.Black;
            (effectTitleText.Value, effectTitleText.Size, effectText.Value) = (line.effectName, line.fontSize, ValueOf(line));
            foreach (var text in new[] { effectTitleText, effectText })
            {
                (text.Color, text.Fade) = (color, 0);
                text.FadeTo(1, FadeSeconds);
            }
            yield return Wait.Seconds(ShownSeconds);
            foreach (var text in new[] { effectTitleText, effectText }) text.FadeTo(0, FadeSeconds);
            yield return Wait.Seconds(FadeSeconds + PauseSeconds);
            currentIndex = (currentIndex + 1) % enableSpecialEffects.Count;
        }
    }
}
