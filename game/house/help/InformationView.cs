using Tarnesk.Config;

namespace Tarnesk;

/// <summary>The help about heroes (type 1) or about decks.</summary>
public class InformationView : HelpPages
{
    // A line that says so is the place of the row's picture; otherwise that comes last.
    const string PicturePlace = "insert_picture";
    const int NoPicture = 0, UsualPicture = 10, UsualPictureFile = 10014;

    public class Context : ViewContext { public int Type; }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var all = InformationConfigHelper.Instance.InforData;
        var help = viewLoadEvent.GetContext<Context>().Type == 1 ? all?.YingJieModel : all?.FormationModel;
        Setup(help?.InforTitle ?? "", [.. (help?.InforModel?.Pages ?? []).Select(page => new Page(page.MainTitle, [.. page.Rows.Select(Convert)]))]);
        yield break;
    }

    static Row Convert(ConfigModel.InformationModel.InforRowModel row)
    {
        var parts = row.ChildContents.Count > 0
            ? row.ChildContents.SelectMany(child => (child.Contents ?? []).Prepend($"<b>{child.ThirdTitle}</b>")).Select(text => new Part(text)).ToList()
            : row.Contents.Select(text => text == PicturePlace ? PictureOf(row) : new Part(text)).ToList();
        if (row.ChildContents.Count > 0 || !row.Contents.Contains(PicturePlace)) parts.Add(PictureOf(row));
        return new(row.SecondTitle, [.. parts.OfType<Part>()]);
    }

    static Part PictureOf(ConfigModel.InformationModel.InforRowModel row)
    {
        int number = string.IsNullOrEmpty(row.Picture) ? UsualPicture : int.Parse(row.Picture);
        return number == NoPicture ? null : new(null, ImageHelper.GetInformationDataPicPath(number == UsualPicture ? UsualPictureFile : number));
    }
}
