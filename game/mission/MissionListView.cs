using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Those missions of a page that fared alike.</summary>
public abstract class MissionListView : ViewBase
{
    [Scene] Text titleText, messageText;
    [Scene] SceneObject resultContainer;
    [Scene] MissionFrame resultTemplate;
    [Scene] Button closeButton;

    protected void Setup(string title, string message, List<Mission> missions, Action then)
    {
        closeButton.Clicked += () => Close(then);
        titleText.Value = StrHelper.ConvertStr(title);
        messageText.Object.Active = message != null;
        if (message != null) messageText.Value = StrHelper.ConvertStr(message);
        Rows.Fill(resultContainer, resultTemplate, missions, (row, mission) => row.Setup(mission, null));
    }
}

public class MissionReceivingAllView : MissionListView
{
    public class Context : ViewContext
    {
        public List<Mission> getConfirmList = [], noGetConfirmList = [];
        public Action refreshCallback;
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup("300657", null, context.getConfirmList, context.noGetConfirmList.Count == 0 ? context.refreshCallback
            : () => ViewService.Instance.AddModalView(new MissionUnreceivingAllView.Context { noGetConfirmList = context.noGetConfirmList, refreshCallback = context.refreshCallback }));
        yield break;
    }
}

/// <summary>Their prizes found no room and wait.</summary>
public class MissionUnreceivingAllView : MissionListView
{
    public class Context : ViewContext
    {
        public List<Mission> noGetConfirmList = [];
        public Action refreshCallback;
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup("309502", "309506", context.noGetConfirmList, context.refreshCallback);
        yield break;
    }
}
