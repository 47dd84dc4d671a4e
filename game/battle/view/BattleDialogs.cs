/*
 * Fills and wires the battle's questions: two that ask for magic and one that asks whether to
 * leave. A caller hands its callbacks over in a nested Context; OnViewDidLoad adds them to the
 * view's events, fills texts or icons and ties the buttons to the click methods. Each click method
 * passes one event to Close. The two paying views share all of this through the generic base and
 * supply just their title and message.
 */
using Tarnesk.Battle;
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Offers something in the middle of a battle for magic. It closes before it calls back, so the callback may open it again.</summary>
public abstract class BattlePayView<TSelf> : ViewBase where TSelf : ViewBase
{
    /// <summary>
    /// Each starts as an empty action, so Close gets a delegate even for a callback left null:
    /// adding null to a delegate changes nothing.
    /// </summary>
    public event Action DecideEvent = () => { }, CancelEvent = () => { }, BuyEvent = () => { };

    [Scene] Button decideButton, cancelButton, buyButton;
    [Scene] Text titleText, messageText, needValueText;
    [Scene] BalanceLine balance;

    protected abstract string Title { get; }
    protected abstract string Message { get; }

    /// <summary>
    /// Being nested in a generic class, this is a different type for each TSelf. The Context of
    /// another paying view fails at the cast in OnViewDidLoad.
    /// </summary>
    public class Context(int need, Action onDecide, Action onCancel, Action onBuy) : ViewContext
    {
        public int Need = need;

        /// <summary>In place of what it always says.</summary>
        public string? Message;

        [Needed] public Action OnDecide = onDecide, OnCancel = onCancel, OnBuy = onBuy;
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = (Context)viewLoadEvent.Context;
        (titleText.Value, messageText.Value) = (Title, context.Message ?? Message);
        needValueText.Value = $"{context.Need}";
        (DecideEvent, CancelEvent, BuyEvent) = (DecideEvent + context.OnDecide, CancelEvent + context.OnCancel, BuyEvent + context.OnBuy);
        decideButton.Clicked += OnClickDecideButton;
        cancelButton.Clicked += OnClickCancelButton;
        buyButton.Clicked += OnClickBuyButton;
        // Pay gets the magic held and the price, and its result alone decides whether this button
        // can be pressed.
        decideButton.Usable = balance.Pay(UserService.Instance.resource.magic, context.Need);
        yield break;
    }

    public void OnClickDecideButton() => Close(DecideEvent);
    public void OnClickCancelButton() => Close(CancelEvent);
    public void OnClickBuyButton() => Close(BuyEvent);
}

/// <summary>After a defeat: go on?</summary>
public class BattleContinueView : BattlePayView<BattleContinueView>
{
    protected override string Title => "再起";
    protected override string Message => "魔石を使って立ち上がり、\n戦いを続けますか？";
}

/// <summary>Fill the gauge of the special skills?</summary>
public class BattleRecoveryVitalView : BattlePayView<BattleRecoveryVitalView>
{
    protected override string Title => "気力の回復";
    protected override string Message => "魔石を使って、必殺技の気力を\n最大まで回復しますか？";
}

/// <summary>Leave the battle, and the boxes won so far?</summary>
public class BattleGiveupView : ViewBase
{
    public event Action DecideEvent = () => { }, CancelEvent = () => { };

    [Scene] Button decideButton, cancelButton;
    [Scene] BoxIcon boxIcon1, boxIcon2, boxIcon3, boxIcon4;

    public class Context(QuestShared shared, Action onDecide, Action onCancel) : ViewContext
    {
        [Needed] public QuestShared Shared = shared;
        public Action OnDecide = onDecide, OnCancel = onCancel;
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = (Context)viewLoadEvent.Context;
        // Index counts from 0 but the boxes are keyed from 1, so boxIcon1 takes key 1 and boxIcon4
        // key 4. A missing key gives the icon the default value instead of an exception.
        foreach (var (i, icon) in new[] { boxIcon1, boxIcon2, boxIcon3, boxIcon4 }.Index()) icon.Initialize(context.Shared.Boxes.GetValueOrDefault(i + 1));
        (DecideEvent, CancelEvent) = (DecideEvent + context.OnDecide, CancelEvent + context.OnCancel);
        decideButton.Clicked += OnClickDecideButton;
        cancelButton.Clicked += OnClickCancelButton;
        yield break;
    }

    public void OnClickDecideButton() => Close(DecideEvent);
    public void OnClickCancelButton() => Close(CancelEvent);
}
