using Tarnesk.Models;

namespace Tarnesk;

/// <summary>All recipes that the player knows. From here pieces are forged, as many as there are materials for.</summary>
public class SmithyDevisePopUp : ViewBase
{
    public class Context : ViewContext
    {
        public Action onCloseEvent;
        public FacilitySmithy data;
    }

    [Scene] SmithyListField listField;
    [Scene] SmithyOperationField operationField;
    [Scene] Button itemButton;

    FacilitySmithy facilitySmithy;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        yield return BackGroundService.Instance.ShowPlace("forge");
        facilitySmithy = context.data ?? new(new JsonDictionary());
        HeaderService.Instance.OnHeaderCloseEvent += () =>
        {
            ViewService.Instance.ChangeView(new SmithyView.Context());
            context.onCloseEvent?.Invoke();
        };
        itemButton.Clicked += () => ViewService.Instance.AddModalView(new EasyInventoryView.Context { windowType = EasyInventoryView.eWindowType.Smithy });
        listField.onSelect += operationField.Setup;
        operationField.onClickConfirmEvent += recipe =>
        {
            StartSmithy(recipe);
            TutorialService.Instance.OnCheckPoint();
        };
        yield return GetAllProducts();
    }

    /// <summary>Materials may have been bought.</summary>
    public override IEnumerator OnViewInFront() => GetAllProducts();

    IEnumerator GetAllProducts() => Fetch(TutorialService.Instance.already ? Commands.Tutorial.GetAllRecipes() : Commands.Facility.GetAllRecipes(), body =>
    {
        facilitySmithy.setRecipes(body.collection);
        listField.Setup(facilitySmithy);
    });

    // The server knows what is left of the materials. Until it has told, the result waits.
    void StartSmithy(Recipe recipe) => SmithyForge.Ask(recipe, forged: null, seen: equipment => Run(ShowResult(recipe, equipment)));

    IEnumerator ShowResult(Recipe recipe, Equipments equipment)
    {
        yield return GetAllProducts();
        // What was forged may not be what is chosen in the list.
        var now = new[] { facilitySmithy.weaponRecipes, facilitySmithy.protectorRecipes, facilitySmithy.accessoryRecipes }
            .SelectMany(recipes => recipes ?? []).FirstOrDefault(other => other.recipeId == recipe.recipeId) ?? recipe;
        ViewService.Instance.AddModalView(new SmithyCompletionPopUp.Context
        {
            equipment = equipment, recipe = now, onConfirmEvent = _ => StartSmithy(now),
            completeLoadEvent = () => ViewService.Instance.GetView<SmithyAnimationPopUp>()?.RemoveSelf(),
        });
        TutorialService.Instance.OnCheckPoint();
    }
}
