using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The player's letters, four a page, in two tabs. One is opened alone, or a page at once.</summary>
public class MailBox2View : ViewBase
{
    /// <summary>Of a player who hasn't proved yet who they are, and of the letter that asks for it.</summary>
    const int Unproved = 0, AsksForProof = -1;

    public class Context : ViewContext { public Action onCloseEvent; }

    [Scene] PageManager pageManager;
    [Scene] Mail2Mod mailTemplate;
    [Scene] ToggleButton unreceivedToggle, receivedToggle;
    [Scene] Button receiveAllButton, closeButton;
    [Scene] Text notice;
    [Scene] SceneObject unreceivedEmpty, receivedEmpty;

    Context context;
    List<Mail> unreceivedMails = [], receivedMails = [];
    PagedCells<Mail2Mod> cells;

    bool IsReceivedTab => receivedToggle.Toggle.On;
    List<Mail> Mails => IsReceivedTab ? receivedMails : unreceivedMails;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += () => Close(context.onCloseEvent);
        receiveAllButton.Clicked += () => ViewService.Instance.AddModalView(new MailReceiveAllConfirm2View.Context { mails = [.. OnPage], onCloseAction = Refresh, onLost = OnLost });
        cells = new(pageManager, mailTemplate, (cell, i) => cell.SetUp(Mails[i], IsReceivedTab, OpenMail));
        pageManager.onChange += _ => ShowReceiveAll();
        unreceivedToggle.onClickAction = receivedToggle.onClickAction = () => SetUpMails(keepsPage: false);
        yield return Load();
    }

    IEnumerator Load()
    {
        yield return Do(Commands.MailBox.Update());
        yield return Fetch(Commands.MailBox.GetSubjects(), body =>
        {
            var mails = ModelHelper.GetList<Mail>(body.collection);
            unreceivedMails = mails.FindAll(mail => mail.unable_read == 1 || !mail.opened);
            receivedMails = mails.FindAll(mail => mail.unable_read != 1 && mail.opened);
            SetUpMails(keepsPage: true);
        }, "301135");
    }

    void SetUpMails(bool keepsPage)
    {
        cells.Show(Mails.Count, keepsPage);
        notice.Value = Mails.Count == 0 ? "" : StrHelper.ConvertStr(IsReceivedTab ? "301138" : "301137");
        unreceivedEmpty.Active = !IsReceivedTab && Mails.Count == 0;
        receivedEmpty.Active = IsReceivedTab && Mails.Count == 0;
        ShowReceiveAll();
    }

    IEnumerable<Mail> OnPage => cells.Cells.Where(cell => cell.Object.Active).Select(cell => cell.Mail);

    void ShowReceiveAll() => receiveAllButton.Usable = !IsReceivedTab && OnPage.Any(mail => !mail.opened);

    void OpenMail(Mail mail)
    {
        if (mail.opened) ViewService.Instance.AddModalView(new MailReceiving2View.Context { mail = mail });
        else Run(MailOpening.Open([mail], "301155", result => ShowResult(mail, result), OnLost));
    }

    void ShowResult(Mail mail, ResultsOfOpening result)
    {
        if (mail.iconId == AsksForProof && UserService.Instance.status.IsAdult == Unproved)
        {
            Close(context.onCloseEvent);
            ViewService.Instance.AddModalView("RealNameAuthenView");
            return;
        }
        void Finish(Mail mail, ResultsOfOpening result) => Refresh(result);
        switch (result)
        {
            // It was opened already, perhaps on another device.
            case { statusList.Count: 0 }: Refresh(result); break;
            case { statusList: [{ isPeriod: not ResultOfOpening.Constants.PeriodEffective }, ..] }:
                ViewService.Instance.AddModalView(new MailTimeOverView.Context { mail = mail, result = result, onCloseAction = Finish });
                break;
            case { receivedCount: 0 }: ViewService.Instance.AddModalView(new MailUnreceiving2View.Context { mail = mail }); break;
            default: ViewService.Instance.AddModalView(new MailReceiving2View.Context { mail = mail, result = result, onCloseAction = Finish }); break;
        }
    }

    void Refresh(ResultsOfOpening result) => Run(Reload(result.cardSeqIds.Length == 0 ? null : Fetch(Commands.CardBox.GetCards(result.cardSeqIds, false, true), body =>
    {
        foreach (var card in body.Objects()) CacheDataService.Instance.Add(new(card));
    })));

    // The letters may be open all the same, and nobody tells who has come out of them.
    void OnLost()
    {
        TipsHelper.Instance.OpenTip(StrHelper.ConvertStr("309210"));
        Run(Reload(Fetch(Commands.CardBox.GetAll(), CacheDataService.Instance.UpdateCards)));
    }

    IEnumerator Reload(IEnumerator newcomers)
    {
        yield return Load();
        if (newcomers != null) yield return newcomers;
        foreach (var view in ViewService.Instance.GetViews<ViewBase>()) view.OnUpdateByMailBox();
    }
}

/// <summary>The first form of the mail box; nothing opens it any more.</summary>
public class MailBoxView : MailBox2View
{
    public new class Context : MailBox2View.Context;
}
