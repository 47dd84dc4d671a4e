using Tarnesk.Models;

namespace Tarnesk.ConfigModel;

/// <summary>The help pages: sets of pages with rows of texts.</summary>
public class InformationModel(JsonDictionary raw) : OptionalModel(raw)
{
    /// <summary>About heroes.</summary>
    public InforElementModel YingJieModel { get; private set; }
    /// <summary>About decks.</summary>
    public InforElementModel FormationModel { get; private set; }

    protected override void Initialize(JsonDictionary raw)
    {
        foreach (var element in raw.GetObject("informations").Objects())
        {
            var type = element.GetValue("infor_type", 0);
            if (type == 1) YingJieModel = new(element);
            if (type == 2) FormationModel = new(element);
        }
    }

    public class InforElementModel(JsonDictionary raw) : OptionalModel(raw)
    {
        public string InforTitle;
        [Key("information")] public InforModel InforModel;
    }

    public class InforModel(JsonDictionary raw) : OptionalModel(raw)
    {
        [Key("page")] public List<InforPageModel> Pages;
    }

    public class InforPageModel(JsonDictionary raw) : OptionalModel(raw)
    {
        public string MainTitle;
        [Key("row"), Always] public List<InforRowModel> Rows;
    }

    public class InforRowModel(JsonDictionary raw) : OptionalModel(raw)
    {
        public string SecondTitle, Picture;
        public List<string> Contents { get; private set; }
        public List<ContentChild> ChildContents { get; private set; }

        // Texts and sub-sections stand in one list.
        protected override void Initialize(JsonDictionary raw)
        {
            base.Initialize(raw);
            var parts = raw.GetObject("content")?.collection ?? [];
            Contents = [.. parts.Where(part => part is { IsDictionary: false }).Select(part => part.ToString())];
            ChildContents = [.. parts.Where(part => part is { IsDictionary: true }).Select(part => new ContentChild(part.dictionary))];
        }
    }

    public class ContentChild(JsonDictionary raw) : OptionalModel(raw)
    {
        public string ThirdTitle;
        [Key("content")] public List<string> Contents;
    }
}
