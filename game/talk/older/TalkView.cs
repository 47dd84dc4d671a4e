using Tarnesk.Models;

namespace Tarnesk;

/// <summary>How the older story player moves on.</summary>
public enum TalkPlayMode { Normal, PullOutWaiting, EndWaiting, Auto, Fast, HideWindow }

/// <summary>The older story player, which the development tools use. How it plays outlives its screen.</summary>
public class TalkView : ViewBase
{
    public static bool isGiveUp, isChecker, isCouplingQuest, isCollection, isBranchScenario;
    public static TalkPlayMode playMode;

    public class Context : ViewContext
    {
        public QuestShared shared;

        /// <summary>Runs instead of loading a script: the host plays.</summary>
        public Action onAdd;

        public bool isDemoCollection;

        public Context() => showInfoMenuOnChangeView = false;
        public Context(Action onAdd) : this() => this.onAdd = onAdd;

        public Context(QuestShared shared, Action? onAdd = null, bool isDemoCollection = false) : this(onAdd)
        {
            this.shared = shared;
            if (isDemoCollection) shared.IsDemo = shared.IsDemoCollection = true;
        }
    }

    public static void ResetStaticParam() => (isGiveUp, isChecker, isCouplingQuest, isCollection, playMode) = (false, false, false, false, TalkPlayMode.Normal);
}
