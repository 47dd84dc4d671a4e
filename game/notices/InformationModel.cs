using Tarnesk.Models;

namespace Tarnesk;

/// <summary>One row of the report list. It lights up under the pointer and tells when it is tapped.</summary>
public class InformationModel : Component, IPointerEnter, IPointerExit
{
    [Scene] Button infotmationButton;
    [Scene] Text messageText;
    [Scene] Image imageObject;

    HomeReport.Report report;

    public event Action<HomeReport.Report> onClickEvent;

    protected override void Created()
    {
        imageObject.Object.Active = false;
        infotmationButton.Clicked += () => onClickEvent?.Invoke(report);
    }

    public void Setup(HomeReport.Report report)
    {
        this.report = report;
        messageText.Value = report.message;
    }

    public void PointerEnter(PointerEvent e) => imageObject.Object.Active = true;
    public void PointerExit(PointerEvent e) => imageObject.Object.Active = false;
}
