using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Forges for stores that the player has.</summary>
public class SmithyConfirmationPopUp : CostsConfirmView
{
    public class Context : ViewContext
    {
        [Needed] public Recipe recipe;
        public Action<Recipe, Equipments> onConfirmEvent;
        public Action onCloseEvent;
        /// <summary>When the player has seen the forging.</summary>
        public Action<Equipments> onCompAnimationCloseEvent;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        var recipe = context.recipe;
        var costs = SmithyForge.CostsOf(recipe);
        Setup("鍛冶", $"{recipe.equipmentName}を鍛えますか？", costs, () =>
        {
            var command = TutorialService.Instance.already ? Commands.Tutorial.Produce(recipe.recipeId) : Commands.Facility.Produce(recipe.recipeId, costs.ForServer());
            Run(DoAndShow(command, body => Close(() => SmithyForge.Finish(body, recipe, context.onConfirmEvent, context.onCompAnimationCloseEvent)), refused: () => Close(SmithyForge.Refuse)), nameof(Setup));
            TutorialService.Instance.OnCheckPoint();
        }, () => Close(context.onCloseEvent), () => ViewService.Instance.AddModalView(new SmithyMagicConfirmationPopUp.Context
        {
            recipe = recipe, onCompAnimationCloseEvent = context.onCompAnimationCloseEvent, OnConfirmEvent = (forged, equipment) => Close(() => context.onConfirmEvent?.Invoke(forged, equipment)),
        }));
    }
}

/// <summary>Forges, with magic for the stores that are missing.</summary>
public class SmithyMagicConfirmationPopUp : MagicPayView<SmithyMagicConfirmationPopUp.Context>
{
    public class Context : MagicPayContext
    {
        [Needed] public Recipe recipe;
        public Action<Recipe, Equipments> OnConfirmEvent;
        public Action<Equipments> onCompAnimationCloseEvent;
    }

    protected override string Title => "鍛冶";
    protected override string Message => $"足りない資源を魔石で補って、\n{context.recipe.equipmentName}を鍛えますか？";
    protected override Costs Missing => SmithyForge.CostsOf(context.recipe);
    protected override RpcCommand Estimate => Commands.Facility.EstimateMagic(Missing.ForServer());
    protected override RpcCommand Pay => Commands.Facility.ProduceMagic(context.recipe.recipeId, Missing.ForServer(), NeedMagic);
    protected override Action Refused => () => Close(SmithyForge.Refuse);
    protected override void OnPaid(JsonObject body) => Close(() => SmithyForge.Finish(body, context.recipe, context.OnConfirmEvent, context.onCompAnimationCloseEvent));
}
