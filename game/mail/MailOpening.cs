using Tarnesk.Models;

namespace Tarnesk;

static class MailOpening
{
    /// <summary>
    /// Takes what the letters bring. Where the server gives no account of it, the player is told and may try again.
    /// When its answer is lost the mail box shows which letters are open.
    /// </summary>
    public static IEnumerator Open(IEnumerable<Mail> mails, string failure, Action<ResultsOfOpening> then, Action lost) =>
        Fetch(Commands.MailBox.Open([.. mails.Select(mail => (int)mail.mailId)]), body =>
        {
            var result = new ResultsOfOpening(body.dictionary);
            // For the badges, where the server tells it nowhere else.
            if (result.remainCount > 0 && UserService.Instance.status.mailBoxCount is { } box) box.receivedCount = box.count - result.remainCount;
            then(result);
        }, refused: () => TipsHelper.Instance.OpenTip(StrHelper.ConvertStr(failure)), lost: lost);

    /// <summary>What has stayed in its letter, what came too late, what was received: each in a list of its own, if there is any.</summary>
    public static void ShowResults(List<Mail> mails, ResultsOfOpening result, Action<ResultsOfOpening> then)
    {
        // Any screen may be opened by its name alone.
        then ??= _ => { };
        Action<ResultsOfOpening> Before<TContext>(Predicate<ResultOfOpening> fits, Action<ResultsOfOpening> next) where TContext : MailListContext, new() =>
            !result.statusList.Exists(fits) ? next
                : _ => ViewService.Instance.AddModalView(new TContext { mails = mails, result = result, onCloseAction = next });

        var received = Before<MailReceivingAll2View.Context>(IsReceived, then);
        var late = Before<MailTimeOverMultipleView.Context>(IsLate, received);
        Before<MailUnreceivingAll2View.Context>(IsLeft, late)(result);
    }

    public static bool IsLate(ResultOfOpening status) => status.isPeriod == ResultOfOpening.Constants.PeriodInvalid;
    public static bool IsReceived(ResultOfOpening status) => !IsLate(status) && status.received;
    public static bool IsLeft(ResultOfOpening status) => !IsLate(status) && !status.received;
}

/// <summary>Asks before the whole page is received.</summary>
public class MailReceiveAllConfirm2View : ConfirmView
{
    public class Context : ViewContext
    {
        public List<Mail> mails = [];
        /// <summary>After the player has seen what came of it.</summary>
        public Action<ResultsOfOpening> onCloseAction;
        /// <summary>No answer has come.</summary>
        public Action onLost;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup(StrHelper.ConvertStr("309203"), StrHelper.ConvertStr("309204"), () => Run(ReceiveAll(context)), RemoveSelf);
    }

    IEnumerator ReceiveAll(Context context) => MailOpening.Open(context.mails.Where(mail => !mail.opened), "301139",
        result => Close(() => MailOpening.ShowResults(context.mails, result, context.onCloseAction)), () => Close(context.onLost));
}

// ---- one letter

/// <summary>A letter as the player reads it, with what it brings.</summary>
public abstract class MailLetterView : ViewBase
{
    [Scene] Text titleText, subject, body, obtainment, limit, warning;
    [Scene] MailIcon icon;
    [Scene] Button completeButton;

    protected abstract string TitleOf(Mail mail);
    /// <summary>Why the present isn't the player's yet.</summary>
    protected virtual string Warning => null;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        // Any screen may be opened by its name alone.
        var context = viewLoadEvent.Context as MailLetterContext ?? new MailReceiving2View.Context();
        var mail = context.mail ?? new() { iconId = -1 };
        completeButton.Clicked += () => Close(() => context.onCloseAction?.Invoke(mail, context.result));
        titleText.Value = StrHelper.ConvertStr(TitleOf(mail));
        (subject.Value, body.Value) = (mail.subject, mail.mailText);
        icon.Object.Parent.Active = mail.iconId >= 0;
        icon.Show(mail);
        obtainment.Value = $"{mail.obtainName} {mail.obtainNum}";
        limit.Value = Limit(mail);
        warning.Object.Active = Warning != null;
        if (Warning != null) warning.Value = StrHelper.ConvertStr(Warning);
        yield break;
    }

    public static string Limit(Mail mail) => MailTime.Read(mail.expireDate) is { } time
        ? $"{StrHelper.ConvertStr("301140")}{time:yy/MM/dd}{StrHelper.ConvertStr("301141")}" : StrHelper.ConvertStr("301160");
}

public abstract class MailLetterContext : ViewContext
{
    public Mail mail;
    public ResultsOfOpening result;
    public Action<Mail, ResultsOfOpening> onCloseAction;
}

/// <summary>A present that was received, or a letter that only tells something.</summary>
public class MailReceiving2View : MailLetterView
{
    public class Context : MailLetterContext;
    protected override string TitleOf(Mail mail) => mail.iconId < 0 ? "301142" : "309205";
}

public class MailUnreceiving2View : MailLetterView
{
    public class Context : MailLetterContext;
    protected override string TitleOf(Mail mail) => "309206";
    protected override string Warning => "309207";
}

public class MailTimeOverView : MailLetterView
{
    public class Context : MailLetterContext;
    protected override string TitleOf(Mail mail) => "309206";
    protected override string Warning => "309208";
}

// ---- a page of letters

/// <summary>Those letters of an opened page that fared alike.</summary>
public abstract class MailListView : ViewBase
{
    [Scene] Text titleText, messageText;
    [Scene] SceneObject resultContainer;
    [Scene] MailResult2 itemTemplate;
    [Scene] Button completeButton;

    protected abstract string Title { get; }
    protected abstract string Message { get; }
    protected abstract bool Shows(ResultOfOpening status);

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.Context as MailListContext ?? new MailReceivingAll2View.Context();
        completeButton.Clicked += () => Close(() => context.onCloseAction?.Invoke(context.result));
        (titleText.Value, messageText.Value) = (StrHelper.ConvertStr(Title), StrHelper.ConvertStr(Message));
        Rows.Fill(resultContainer, itemTemplate, context.result.statusList.Where(Shows).Select(status => context.mails.Find(mail => mail.mailId == status.mailId)).OfType<Mail>(),
            (row, mail) => row.Initialize(mail));
        yield break;
    }
}

public abstract class MailListContext : ViewContext
{
    public List<Mail> mails = [];
    public ResultsOfOpening result = new();
    public Action<ResultsOfOpening> onCloseAction;
}

public class MailResult2 : Component
{
    [Scene] MailIcon icon;
    [Scene] Text obtainment, limit;

    public void Initialize(Mail mail)
    {
        icon.Show(mail);
        obtainment.Value = mail.iconId < 0 ? mail.subject : $"{mail.obtainName}  {mail.obtainNum}";
        limit.Value = mail.iconId < 0 ? "" : MailLetterView.Limit(mail);
    }
}

public class MailReceivingAll2View : MailListView
{
    public class Context : MailListContext;
    protected override string Title => "309205";
    protected override string Message => "309209";
    protected override bool Shows(ResultOfOpening status) => MailOpening.IsReceived(status);
}

public class MailUnreceivingAll2View : MailListView
{
    public class Context : MailListContext;
    protected override string Title => "309206";
    protected override string Message => "309207";
    protected override bool Shows(ResultOfOpening status) => MailOpening.IsLeft(status);
}

public class MailTimeOverMultipleView : MailListView
{
    public class Context : MailListContext;
    protected override string Title => "309206";
    protected override string Message => "309208";
    protected override bool Shows(ResultOfOpening status) => MailOpening.IsLate(status);
}

// ---- the names of the first mail box

public class MailReceiveAllConfirmView : MailReceiveAllConfirm2View { public new class Context : MailReceiveAllConfirm2View.Context; }
public class MailReceivingView : MailReceiving2View { public new class Context : MailReceiving2View.Context; }
public class MailUnreceivingView : MailUnreceiving2View { public new class Context : MailUnreceiving2View.Context; }
public class MailReceivingAllView : MailReceivingAll2View { public new class Context : MailReceivingAll2View.Context; }
public class MailUnreceivingAllView : MailUnreceivingAll2View { public new class Context : MailUnreceivingAll2View.Context; }
