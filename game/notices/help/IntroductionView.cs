using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What a facility is for: 1 garden, 2 smithy, 3 strategy. The server tells it once in each run.</summary>
public class IntroductionView : HelpPages
{
    static readonly (string SendArg, string TitleId)[] facilities =
        [("", ""), ("facility_garden_detail", "300898"), ("facility_smithy_detail", "300899"), ("facility_strategy_detail", "300900")];
    static readonly Dictionary<string, Introduction> cacheData = [];

    public class Context : ViewContext { public int Type; }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var (sendArg, titleId) = facilities[viewLoadEvent.GetContext<Context>().Type];
        if (!cacheData.ContainsKey(sendArg))
            yield return Fetch(Commands.Message.GetIntroduceDetail(sendArg), body => cacheData[sendArg] = new(body.dictionary ?? []));
        var page = cacheData.GetValueOrDefault(sendArg);
        Setup(StrHelper.ConvertStr(titleId) ?? "", page == null ? [] : [new(page.Title, [.. page.SubContents.Select(Convert)])]);
    }

    static Row Convert(Introduction.SubContent content) => new(content.SubTitle, [.. content.Childs.SelectMany(child => string.IsNullOrEmpty(child.Img)
        ? new Part[] { new(child.Text) } : [new(child.Text), new(null, ImageHelper.GetIntroductionDataPicPath(child.Img))])]);
}
