using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What the widgets of a branch-story page share. There is one for each page.</summary>
public class QuestBranchModel : SingletonComponent<QuestBranchModel>
{
    [Scene] SceneObject clickGuard;

    public QuestBranch Data { get; set; } = new(new());
    /// <summary>Opens the page again after a story.</summary>
    public Action endCallback;
    /// <summary>The page is fully shown.</summary>
    public bool IsInit { get; set; }
    public long EventId { get; set; }
    public long TabId { get; set; } = 1;
    /// <summary>The event is over: its stories are only read again.</summary>
    public bool FromCollection { get; set; }

    public void SetClickGuardState(bool isActive) => clickGuard.Active = isActive;

    public QuestBranchButton GetButton(long dispId) => Data.buttons.Find(button => button.tabId == TabId && button.dispId == dispId);

    public string GetPartId() => EventId != 18022801 ? "" : TabId == 1 ? "108" : "110";
}
