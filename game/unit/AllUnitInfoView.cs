namespace Tarnesk;

public partial class AllUnitInfoView
{
    public enum CloseButtonType { Window, List }
    public enum BackgroundType { Black, Image }
    public enum CallWindowType { Non, AllUnit, CardSale }

    public class Context : ViewContext
    {
        /// <summary>The list to show the unit in; else the cached one.</summary>
        public Models.CardBoxAll cardBoxAll;
        public long selectCardSeq;
        public AllUnitView.CardType cardType;
        public Models.Card selectCard;
        /// <summary>With the list, and whether something in it has changed.</summary>
        public Action<List<Models.Card>, bool> closeWindow;
        public Action<ViewBase> onViewDidAdd;
        public bool subButtonEnable;
        public CloseButtonType closeType;
        public BackgroundType bgType;
        public CallWindowType calbackWindow;
        public string bgKey;
        public bool showInfoMenu, isNoShowSoul;
    }
}
