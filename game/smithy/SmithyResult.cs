using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The hammer falls, and sparks tell how well the piece has turned out. It stays until its opener has shown the result.</summary>
public class SmithyAnimationPopUp : ViewBase
{
    const string ForgeSound = "_10820001";

    public class Context : ViewContext
    {
        [Needed] public Models.Equipments equipment;
        public Action<Equipments> onCloseEvent;
    }

    [Scene] EquipmentResultVam resultVam;
    [Scene] Button closeButton;

    Context context;
    bool isOver;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += OnCloseClick;
        yield break;
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        resultVam.ChangeAnimation(context.equipment switch { { equipmentLevel: < 1 } => "1", var item when item.equipmentLevel < item.maxLevel => "2", _ => "3" });
        SoundService.Instance.PlaySe(ForgeSound);
        Run(Watch());
    }

    IEnumerator Watch()
    {
        if (resultVam.VamPlayer.CurrentMovie is { } movie) yield return movie.WaitForEnd();
        End();
    }

    void OnCloseClick()
    {
        if (isOver) return;
        resultVam.VamPlayer.Stop();
        SoundService.Instance.StopSe(SoundService.AudioSourceChannel.COMMON);
        End();
    }

    // The end of the movie and an impatient player tell it only once.
    void End()
    {
        if (isOver) return;
        isOver = true;
        context.onCloseEvent?.Invoke(context.equipment);
    }
}

public class EquipmentResultVam : KeyedMovie;

/// <summary>The new piece, with a stamp if it has become better than plain.</summary>
public class SmithyCompletionPopUp : ViewBase
{
    const string PlainSound = "_10790001", BetterSound = "_10800001", BestSound = "_10810001";
    const long GoodVoice = 10130001, BetterVoice = 10130002, BestVoice = 10130003;

    public class Context : ViewContext
    {
        [Needed] public Equipments equipment;
        public Recipe recipe;
        public Action<Equipments> onCloseEvent, onConfirmEvent;
        public Action completeLoadEvent;
    }

    [Scene] Button closeButton, retryButton;
    [Scene] CardSlotIcon equipmentImage;
    [Scene] Text equipmentNameText;
    [Scene] EquipmentResultVam qualityVam;
    [Scene] SmithyPerformanceField performanceField;
    [Scene] SmithyEngraveRuneField runeContent;
    [Scene] SceneObject noRuneText;

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        var item = context.equipment;
        closeButton.Clicked += () => Leave(context.onCloseEvent);
        retryButton.Clicked += () => Leave(context.onConfirmEvent);
        var costs = SmithyForge.CostsOf(context.recipe);
        retryButton.RestUnlessPaid(costs);
        equipmentImage.Setup(item);
        equipmentNameText.Value = item.equipmentName;
        performanceField.Setup(item);
        runeContent.Setup(item);
        (runeContent.Object.Active, noRuneText.Active) = (item.slotCount > 0, item.slotCount == 0);
        yield break;
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        context.completeLoadEvent?.Invoke();
        int level = context.equipment.equipmentLevel;
        bool isBest = level > 0 && level >= context.equipment.maxLevel;
        SoundService.Instance.PlaySe(level < 1 ? PlainSound : isBest ? BestSound : BetterSound);
        if (level < 1) return;
        qualityVam.ChangeAnimation(isBest ? "3" : level == 1 ? "1" : "2");
        if ((isBest ? BestVoice : level switch { 3 => GoodVoice, 4 => BetterVoice, _ => 0 }) is > 0 and var voice)
            SoundService.Instance.LoadAndPlay_Voice(UserService.Instance.mainCard?.mainCardId ?? 0, (int)voice);
    }

    void Leave(Action<Equipments> then) => Close(() =>
    {
        SoundService.Instance.StopSe(SoundService.AudioSourceChannel.COMMON);
        then?.Invoke(context.equipment);
    });
}
