namespace Tarnesk;

/// <summary>The darkness behind a pop-up. A tap closes the screen it belongs to.</summary>
public class PopupBackground : Component, IPointerClick
{
    [Scene] public bool CloseOnClick = true;
    public Action OnClick;

    protected override void Created() => Object.Size = World.Size;

    public void PointerClick(PointerEvent e)
    {
        OnClick?.Invoke();
        if (CloseOnClick) ViewService.Instance.RemoveViewInParent(Object);
    }
}

/// <summary>A message inside a screen, with the buttons that the caller asks for. It does not close by itself.</summary>
public class PopupMessage : Component
{
    [Flags]
    public enum Type { None = 0, Yes = 1, No = 2, Ok = 4, Cancel = 8 }

    [Scene] Text text;
    [Scene] SceneObject buttonRoot, window;
    [Scene] PopupBackground background;

    /// <summary>With backClick a tap beside the window calls that; without, it closes the screen.</summary>
    public void Show(string message, int typeMask, Action<Type> buttonClick, Action backClick = null, Vector2? windowSize = null)
    {
        text.Value = message;
        foreach (var type in Enum.GetValues<Type>())
        {
            if (buttonRoot.Children.FirstOrDefault(child => child.Name == $"{type}") is not { } thing) continue;
            thing.Active = ((int)type & typeMask) != 0;
            var button = thing.Get<Button>();
            button.ClearClicked();
            button.Clicked += () => buttonClick?.Invoke(type);
            thing.GetBelow<Text>()?.Value = $"{type}";
        }
        background.OnClick = backClick;
        background.CloseOnClick = backClick == null;
        if (windowSize is { } size) window.Size = size;
    }
}
