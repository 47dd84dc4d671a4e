using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The sign of a strategy: by its category, or by its id, whose first digit is the same.</summary>
public class StrategyAttributeIcon : SwitchableImage
{
    public override void ChangeTexture(string key) => base.ChangeTexture(key is { Length: > 1 } ? key[..1] : key);
}

/// <summary>A strategy to choose. The one in use tells nothing when it is tapped.</summary>
public class StrategyIcon : Component
{
    [Scene] Button button;
    [Scene] StrategyAttributeIcon strategyIcon;
    [Scene] Text strategyName, effectText;
    [Scene] SceneObject selectedFrame;

    int selectedStrategyId;

    public Button Button => button ??= Object.Get<Button>();
    public Strategy strategyInfo { get; private set; }
    public event Action<int> eventClick;
    public void SetClickEvent(Action<int> eventClick) => this.eventClick = eventClick;

    protected override void Created() => Button.Clicked += OnClickButton;

    public void Setup(Strategy strategyInfo, int selectedStrategyId)
    {
        (this.strategyInfo, this.selectedStrategyId) = (strategyInfo, selectedStrategyId);
        strategyIcon.ChangeTexture(strategyInfo.strategyId);
        (strategyName.Value, effectText.Value) = (strategyInfo.strategyName, strategyInfo.effect);
        selectedFrame.Active = strategyInfo.strategyId == $"{selectedStrategyId}";
    }

    public void OnClickButton()
    {
        if (strategyInfo != null && strategyInfo.strategyId != $"{selectedStrategyId}") eventClick?.Invoke(int.Parse(strategyInfo.strategyId, CultureInfo.InvariantCulture));
    }
}
