using Tarnesk.Models;

namespace Tarnesk;

/// <summary>An altar: two heroes are chosen, and call a new one.</summary>
public partial class GachaSelectGenerationContinuityView : ViewBase
{
    public static class Constants
    {
        public const int GachaTypeSingle = 0, GachaTypeMultiple = 1, GachaTypeMax = 2;
        /// <summary>What many heroes at once cost: kindling, or magic.</summary>
        public const int NeedKindlingNum = 10, MagicMultipleNeedNum = 9600;
    }

    public enum eFrameType { Top, Select }

    /// <summary>Shared by the screen and its parts, so that all of them see a change.</summary>
    public class Context : ViewContext
    {
        /// <summary>Those of the last draw. With both the screen opens ready to draw.</summary>
        public Card selectCard1, selectCard2;
        /// <summary>The player of the first lesson draws again, and begins with the choice.</summary>
        public bool isTutorialRetry;
        public ItemBox item;
        public eFrameType frameType;
        public bool isContinuity;
        public long generation = 1;
        public int gachaType;
    }
}
