namespace Tarnesk;

/// <summary>The tea house that opens only in the rain.</summary>
public class Event18022801StoryView : QuestBranchMainPageView
{
    protected override long EventId => 18022801;
}
