using AngleSharp.Dom;
using AngleSharp.Html.Dom;
using AngleSharp.Html.Parser;

namespace Tarnesk;

/// <summary>A stretch of a web page from edge to edge: a heading, a paragraph, a link or a picture.</summary>
public record PageBlock(bool IsHeading, string Text, string Link, string Picture);

/// <summary>Reads simple web pages. Scripts, forms and the pages' own layout are left out.</summary>
public class PageReader
{
    // What stands in these goes on in the same line.
    static readonly HashSet<string> inline = ["a", "b", "strong", "i", "em", "span", "font", "u", "small", "code", "sup", "sub", "td", "th", "label"];
    static readonly HashSet<string> unseen = ["script", "style", "head", "title", "noscript", "template", "form", "iframe", "svg"];

    readonly List<PageBlock> blocks = [];
    string text = "", link;

    public static (string Title, List<PageBlock> Blocks) Read(string html)
    {
        var page = new HtmlParser().ParseDocument(html);
        var reader = new PageReader();
        if (page.Body != null) reader.ReadBlock(page.Body);
        return (page.Title ?? "", reader.blocks);
    }

    void ReadBlock(IElement element)
    {
        Finish(false);
        if (element.LocalName == "li") text = "・";
        ReadChildren(element);
        Finish(element.LocalName is ['h', >= '1' and <= '6']);
    }

    void ReadChildren(IElement element)
    {
        foreach (var node in element.ChildNodes)
            if (node is IText words) text += Styled(Joined(words.Data), node);
            else if (node is IElement child && !unseen.Contains(child.LocalName)) Read(child);
    }

    void Read(IElement element)
    {
        if (element.LocalName == "br") text += "\n";
        else if (element is IHtmlImageElement image)
        {
            Finish(false);
            if (image.GetAttribute("src") is { Length: > 0 } source) blocks.Add(new(false, "", element.Closest("a")?.GetAttribute("href"), source));
        }
        else if (inline.Contains(element.LocalName))
        {
            link ??= element.LocalName == "a" ? element.GetAttribute("href") : null;
            ReadChildren(element);
            if (element.LocalName is "td" or "th") text += "　";
        }
        else ReadBlock(element);
    }

    void Finish(bool isHeading)
    {
        text = text.Trim(' ', '\n', '　');
        // A link is a row of its own and needs no dot.
        if (link != null) text = text.TrimStart('・');
        if (text is not ("" or "・")) blocks.Add(new(isHeading, text, link, null));
        (text, link) = ("", null);
    }

    // Line breaks in the source are blanks at most; between letters that are written without blanks they are nothing.
    string Joined(string words)
    {
        var lines = words.Split('\n').Select(line => line.Trim('\r', '\t', ' ')).Where(line => line != "");
        var joined = string.Join(words.Any(letter => letter > 0x2e80) ? "" : " ", lines);
        return words.StartsWith(' ') && text != "" && joined != "" ? " " + joined : joined;
    }

    // An angle bracket in the words themselves begins no tag.
    static string Styled(string words, INode node)
    {
        if (words == "") return "";
        words = words.Replace('<', '＜');
        for (var element = node.ParentElement; element != null && inline.Contains(element.LocalName); element = element.ParentElement)
            words = element.LocalName switch
            {
                "b" or "strong" => $"<b>{words}</b>",
                "i" or "em" => $"<i>{words}</i>",
                "font" when element.GetAttribute("color") is { } color => $"<color={color}>{words}</color>",
                _ => words,
            };
        return words;
    }
}
