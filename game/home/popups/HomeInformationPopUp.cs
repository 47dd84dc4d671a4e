using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The reports for the player. A tap on one leads to the place that it speaks of.</summary>
public class HomeInformationPopUp : ViewBase
{
    const int CONTENT_COUNT = 6;
    const float FlickAngle = 30;

    public delegate void OnCloseEvent(HomeReport homeReport);

    public class Context : ViewContext
    {
        public HomeReport homeReport;
        public OnCloseEvent onCloseEvent;
    }

    [Scene] FlickHandler flickHandler;
    [Scene] SceneObject informationContent;
    [Scene] InformationModel informationTemplate;
    [Scene] Button closeButton, _pagerButtonLeft, _pagerButtonRight;
    [Scene] Text _pagerText;

    HomeReport homeReport;
    int _pageNum = 1;

    int PageCount => Math.Max(1, (homeReport.reports.Count + CONTENT_COUNT - 1) / CONTENT_COUNT);

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        homeReport = context.homeReport ?? new(new());
        closeButton.Clicked += () => Close(() => context.onCloseEvent?.Invoke(homeReport));
        _pagerButtonLeft.Clicked += () => Turn(-1);
        _pagerButtonRight.Clicked += () => Turn(1);
        flickHandler.SetLister(flick =>
        {
            if (FlickHandler.isLeft(flick, FlickAngle)) Turn(1);
            else if (FlickHandler.isRight(flick, FlickAngle)) Turn(-1);
        });
        yield return UpdateData();
    }

    // The list may have become shorter.
    IEnumerator UpdateData()
    {
        bool isNavigated = SaveDataService.Wants(SaveDataKeys.EnableNavigation);
        yield return Fetch(Commands.Report.GetReports(!isNavigated), body => homeReport = new(body.dictionary));
        _pageNum = Math.Min(_pageNum, PageCount);
        UpdateWindow();
    }

    void Turn(int by)
    {
        _pageNum = (_pageNum - 1 + by + PageCount) % PageCount + 1;
        UpdateWindow();
    }

    void UpdateWindow()
    {
        Rows.Fill(informationContent, informationTemplate, homeReport.reports.Skip((_pageNum - 1) * CONTENT_COUNT).Take(CONTENT_COUNT), (row, report) =>
        {
            row.Setup(report);
            row.onClickEvent += OnInformationClick;
        });
        _pagerText.Value = $"{_pageNum}/{PageCount}{StrHelper.ConvertStr("300890")}";
        _pagerButtonLeft.Object.Active = _pagerButtonRight.Object.Active = PageCount > 1;
    }

    void OnInformationClick(HomeReport.Report report) => RpcService.Instance.Call(Commands.Report.ConfirmReport(report.reportId), _ =>
    {
        if (report.destinationType != HomeReport.Constants.TypeAprilfoolEvent) Destination.Of(report)?.Open(Refresh);
        else
        {
            ViewService.Instance.OpenModalView("Event18040101TweetPopup", Refresh);
            PlayerPage.Open(PlayerPage.SharePage, "param_sb", ("vote_date", "18040101"));
        }
    });

    void Refresh() => Run(UpdateData());
}
