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

    static Row Convert(ConfigModel.InformationModel.InforRowModel row) => new(row.SecondTitle, PartsOf(row));

    /// <summary>The texts of a row, with its picture among them or at the end.</summary>
    public static List<Part> PartsOf(ConfigModel.InformationModel.InforRowModel row)
    {
        bool hasSections = row.ChildContents.Count > 0;
        var parts = hasSections
            ? row.ChildContents.SelectMany(child => (child.Contents ?? []).Prepend($"<b>{child.ThirdTitle}</b>")).Select(text => new Part(text))
            : row.Contents.Select(text => text == PicturePlace ? PictureOf(row) : new Part(text));
        if (hasSections || !row.Contents.Contains(PicturePlace)) parts = parts.Append(PictureOf(row));
        return [.. parts.OfType<Part>()];
    }

    static Part PictureOf(ConfigModel.InformationModel.InforRowModel row)
    {
        int number = string.IsNullOrEmpty(row.Picture) ? UsualPicture : int.TryParse(row.Picture, out var given) ? given : NoPicture;
        return number == NoPicture ? null : new(null, ImageHelper.GetInformationDataPicPath(number == UsualPicture ? UsualPictureFile : number));
    }
}
