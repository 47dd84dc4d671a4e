using Tarnesk.Models;

namespace Tarnesk;

/// <summary>One hero who has just come (single) or two who have worked together (double) say a line each.</summary>
public class DailyTalkView : ViewBase
{
    public enum TalkType { Single, Double }
    public enum WindowType { Quest, Expedition, Pavilion, Smithy, Garden }

    public delegate void OnClickColse();

    public class Context : ViewContext
    {
        /// <summary>The hero of a single talk.</summary>
        public DropCard dropCard;

        /// <summary>The heroes of a double talk, and what it does to their trust.</summary>
        public Love love;

        public OnClickColse onClickClose;
        public TalkType eTalkType;
        public WindowType eWinType;
        public int OpenType;

        public Context() => showInfoMenuOnChangeView = false;
    }
}
