namespace Stage;

// A message above everything else. It needs no content, so it also works when nothing could be loaded.
public sealed class Dialog : Component
{
    const float TallestText = 330;

    [Scene] public Text TitleText { get; set; } = null!;
    [Scene] public Text MessageText { get; set; } = null!;
    [Scene] public Button ConfirmButton { get; set; } = null!;
    [Scene] public Button CancelButton { get; set; } = null!;

    // Closes with any button; after that the button's callback runs. Without a text there is no second button.
    public static Dialog Show(string title, string message, string confirm = "OK", Action? onConfirm = null, string? cancel = null, Action? onCancel = null)
    {
        var thing = Theme.Build("Dialog");
        var dialog = thing.Get<Dialog>()!;
        (dialog.TitleText.Value, dialog.MessageText.Value) = (title, message);
        Prepare(dialog.ConfirmButton, confirm, onConfirm);
        Prepare(dialog.CancelButton, cancel, onCancel);

        // The panel grows with the text.
        var text = dialog.MessageText;
        float more = Math.Clamp(text.PreferredSize(text.Object.Size.X).Y, text.Object.Size.Y, TallestText) - text.Object.Size.Y;
        text.Fit = true;
        foreach (var grown in new[] { text.Object, text.Object.Parent! }) grown.Size += new Vector2(0, more);
        text.Object.AnchoredPosition -= new Vector2(0, more / 2);
        thing.MoveTo(null);
        return dialog;

        void Prepare(Button button, string? caption, Action? then)
        {
            button.Object.Active = caption != null;
            button.Object.GetBelow<Text>()!.Value = caption ?? "";
            button.Clicked += () =>
            {
                thing.Destroy();
                then?.Invoke();
            };
        }
    }
}
