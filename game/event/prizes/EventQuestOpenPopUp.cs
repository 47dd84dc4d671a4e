namespace Tarnesk;

/// <summary>Asks before an event opens a quest.</summary>
public class EventQuestOpenPopUp : ConfirmView
{
    public class Context : ViewContext
    {
        public string questName, description;
        public Action openClickAction;
        /// <summary>A hero descends, for a while.</summary>
        public bool isAdvent;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup(context.isAdvent ? "降臨" : "クエストの開放", $"{context.questName}\n{context.description}", () => Close(context.openClickAction), RemoveSelf);
        if (context.isAdvent) messageText.Color = Palette.Vermilion;
    }
}
