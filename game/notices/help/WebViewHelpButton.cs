namespace Tarnesk;

/// <summary>Opens the guide at the page of the screen or pop-up that it stands on. One kind of button serves them all.</summary>
public class WebViewHelpButton : Component
{
    const string Start = "guide02_01", Garden = "guide03_05";

    static readonly Dictionary<string, string> pages = new[]
    {
        ("guide03_01", "FacilityView FacilityOniwabanWindow FacilityAssignWindow"),
        ("guide03_02", "SmithyView SmithyDevisePopUp SmithyEngraveDevisePopUp SmithyEngraveRuneSelectPopUp"),
        ("guide03_03", "PavilionView PavilionManagementPopUp"),
        ("guide03_04", "StrategyView StrategyAddStrategyPopUp"),
        (Garden, "GardenView GardenWindow"),
        ("guide03_07", "WorshipView"),
        ("guide04_01", "AllUnitView AllUnitInfoView"),
        ("guide04_11", "SynthesisView"),
        ("guide04_12", "CardSaleBulkView"),
        ("guide04_13", "FormationView"),
        ("guide05", "GachaView GachaSelectGenerationContinuityView GachaResultGeneration1View GachaResultGeneration2View"),
        ("guide05_01", "SummonsSelectView"),
        ("guide06_01", "QuestView"),
        ("guide08_01", "CardCollectionView"),
        ("guide08_02", "ScenarioCollectionView FestivalQuestView ScenarioCollectionSelectCouplingView ScenarioCollectionCardQuestView ScenarioCollectionMainView"),
        ("guide08_03", "CardGiftSelectGiftView"),
        ("guide08_04", "CardLoveDetailView"),
        ("guide13", "BattleTowerView"),
    }.SelectMany(entry => entry.Item2.Split(' ').Select(view => (view, entry.Item1))).ToDictionary();

    [Scene] Button button;
    [Scene] bool isPopup;

    /// <summary>The page for what is shown now.</summary>
    public static string PageFor(bool isPopup) => isPopup
        ? ViewService.Instance.CurrentPop == "GardenSelectSeedPopUp" ? Garden : Start
        : pages.GetValueOrDefault(ViewService.Instance.CurrentView, Start);

    protected override void Created() =>
        button.Clicked += () => WebViewWindow.Open(WebViewWindow.GetPageUrl("guide/partial/" + PageFor(isPopup)), Object.GetAbove<ViewBase>()?.Object ?? Object.GetAbove<Canvas>().Object);
}
