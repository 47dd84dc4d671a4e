namespace Tarnesk;

/// <summary>Asks before a hero's message is fetched.</summary>
public class HomeValentineCheckPopup : ViewBase
{
    public class Context : ViewContext
    {
        public Action getCallback;
    }

    [Scene] Button getButton, closeButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        getButton.Clicked += () =>
        {
            if (context.getCallback != null) Close(context.getCallback);
        };
        closeButton.Clicked += RemoveSelf;
        yield break;
    }
}
