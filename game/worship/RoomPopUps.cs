using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Asks before rooms are closed or a favourite is removed, and says why something else can't be done.</summary>
public class WorshipCheckPopUp : ConfirmView
{
    public static class Constants
    {
        public const int TypeWindowPrivate = 0, TypeWindowFavorite = 1, TypeWindowVisit = 2, TypeWindowLimit = 3, TypeWindowFalse = 4, TypeWindowZanFalse = 5;
    }

    public class Context : ViewContext
    {
        public int windowType;
        /// <summary>Who is to be removed.</summary>
        public long targetUserId;
        public Action onCloseEvent;
        /// <summary>With the server's reply.</summary>
        public Action<JsonObject> onConfirmEvent;
    }

    static readonly string[] Messages = ["301383", "301384", "301385", "301415", "301386"];

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        var message = context.windowType < Messages.Length ? StrHelper.ConvertStr(Messages[context.windowType]) : "この部屋には、\nもう今日のいいねを贈れません。";
        var command = context.windowType switch
        {
            Constants.TypeWindowPrivate => Commands.Palace.SetPublishingStatus(0),
            Constants.TypeWindowFavorite => Commands.Palace.DeleteFavoriteUser(context.targetUserId),
            _ => null,
        };
        void Leave() => Close(context.onCloseEvent);
        if (command == null) Setup("お知らせ", message, Leave);
        else Setup("確認", message, () => Run(Do(command, body => Close(() => context.onConfirmEvent?.Invoke(body)))), Leave);
    }
}

/// <summary>A message that is only closed.</summary>
public class WorshipConfirmationPopUp : ConfirmView
{
    public static class Constants { public const int TypeConfirmationPraise = 0, TypeConfirmationLimit = 1; }
    public class Context : ViewContext { public int windowType; }

    protected override void Setup(ViewLoadEvent viewLoadEvent) => Setup("お知らせ", "この部屋には、\nもう今日のいいねを贈れません。", RemoveSelf);
}

/// <summary>Leads into the rooms of somebody whom the server chooses.</summary>
public class WorshipRandomVisitPopUp : ConfirmView
{
    public class Context : ViewContext
    {
        public Action onCloseEvent;
        public Action<WorshipView.FreindData> onConfirmEvent;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        bool isFailed = false;
        void Leave() => Close(context.onCloseEvent);
        Setup("部屋を訪ねる", "扉の開いている部屋を、\nどこかひとつ訪ねてみますか？", () =>
        {
            if (isFailed) Leave();
            else Run(Fetch(Commands.Palace.GetRandomInfo(), Enter));
        }, Leave);

        void Enter(JsonObject body)
        {
            if (WorshipView.IsOpen(body)) { Close(() => context.onConfirmEvent?.Invoke(new(body.dictionary))); return; }
            isFailed = true;
            var reason = body.dictionary?.GetValue("message", "");
            (messageText.Value, messageText.Color) = (string.IsNullOrEmpty(reason) ? StrHelper.ConvertStr("301385") : reason, Palette.VermilionLight);
        }
    }
}

/// <summary>Opens one more room.</summary>
public class WorshipExtensionPopUp : MagicPayView<WorshipExtensionPopUp.Context>
{
    public class Context : MagicPayContext
    {
        [Needed] public WorshipView.OpenNeedData data;
        public Action<Room, WorshipView.OpenNeedData> onDecisionEvent;
    }

    protected override string Message => "部屋をもうひとつ開きますか？";
    protected override (string, string, string)? Growth => ("部屋", $"{context.data.openedRoomCount}", $"{context.data.openedRoomCount + 1}");
    protected override RpcCommand Pay => Commands.Palace.OpenRoom(context.data.openedRoomCount + 1);

    protected override void Opened() => NeedMagic = context.data.needMagic;

    protected override void OnPaid(JsonObject body)
    {
        var (info, room) = (new WorshipView.OpenNeedData(body["open_need_data"].dictionary), new Room(body["open_room_data"].dictionary));
        ViewService.Instance.AddModalView(new WorshipExpandCompletionPopUp.Context { info = info, onCloseEvent = () => Close(() => context.onDecisionEvent?.Invoke(room, info)) });
    }
}

public class WorshipExpandCompletionPopUp : ConfirmView
{
    public class Context : ViewContext
    {
        [Needed] public WorshipView.OpenNeedData info;
        public Action onCloseEvent;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        int count = context.info.openedRoomCount;
        Setup("礼拝堂", "部屋がひとつ増えました。", () => Close(context.onCloseEvent));
        ShowChange(null, StrHelper.ConvertFormatStr("301387", count - 1), BeforeAfter.Grown(count));
    }
}

/// <summary>What a like has earned.</summary>
public class WorshipGetItemPopUp : ConfirmView
{
    public class Context : ViewContext
    {
        public WorshipView.PublishingStatus status;
        public Action OnCloseEvent;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        var reward = context.status?.reward;
        Setup("いいねを贈りました", reward == null ? "部屋の主にも、きっと届きます。" : StrHelper.ConvertFormatStr("301389", reward.battleCoin), () => Close(context.OnCloseEvent),
            icon: reward == null ? null : AssetBundleService.Instance.LoadAsset<Sprite>("Common/Images/icon/battleCoin.png"));
    }
}

/// <summary>What the rooms are for, when the player first comes.</summary>
public class WorshipTutorialView : ConfirmView
{
    public class Context : ViewContext { public Action onCloseEvent; }

    protected override void Setup(ViewLoadEvent viewLoadEvent) =>
        Setup("礼拝堂へようこそ", "ここは、あんたの部屋だぞ。\n座卓と花瓶と敷物をやるから、\n好きなところに飾ってみな。", () => Close(viewLoadEvent.GetContext<Context>().onCloseEvent),
            icon: AssetBundleService.Instance.LoadAsset<Sprite>("Common/Images/icon/guide.png"));
}
