using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A paged list of parts or chapters.</summary>
public abstract class QuestGroupWindow<TInfo, TButton> : Component where TInfo : QuestGroup where TButton : QuestGroupButton<TInfo>
{
    [Scene] protected TButton buttonTemplate;
    [Scene] protected ScrollQuestPager scrollPager;

    public event Action<TInfo> onClickEvent;

    /// <summary>Opens on the page of the selected one, or on the first.</summary>
    protected virtual List<TButton> Fill(List<TInfo> list, Action<TButton, TInfo> setup, Predicate<TInfo> isSelected)
    {
        List<TButton> buttons = [.. list.Select(info => Add(scrollPager.New(buttonTemplate), info, setup))];
        scrollPager.SetIndex(Math.Max(0, list.FindIndex(isSelected)));
        return buttons;
    }

    protected TButton Add(TButton button, TInfo info, Action<TButton, TInfo> setup)
    {
        button.onClickEvent += chosen => onClickEvent?.Invoke(chosen);
        setup(button, info);
        return button;
    }
}

public class PartWindow : QuestGroupWindow<QuestPart, PartButton>
{
    public void setup(List<QuestPart> infoList, string partId) => Fill(infoList, (button, part) => button.setup(part), part => part.partId == partId);
}

/// <summary>The chapters of one part, six to a page.</summary>
public class ChapterWindow : QuestGroupWindow<QuestChapter, ChapterButton>
{
    const int ButtonsPerPage = 6;

    [Scene] Text titleMainText;
    [Scene] SceneObject pageTemplate;

    public event Action onClickReturnEvent;

    public void OnClickReturnButton() => onClickReturnEvent?.Invoke();

    public void setup(QuestPart part, List<QuestChapter> chapters, string chapterId)
    {
        if (chapters == null) return;
        if (part != null) titleMainText.Value = StrHelper.ConvertFormatStr("301240", QuestView.GetKanjiNumber(int.Parse(part.partId)), part.partName);
        foreach (var page in chapters.Chunk(ButtonsPerPage))
        {
            var contents = pageTemplate.Copy(scrollPager.Content.Object);
            scrollPager.SetChild(contents);
            foreach (var chapter in page) Add(buttonTemplate.Object.Copy(contents).Get<ChapterButton>(), chapter, (button, info) => button.setup(info, 0));
        }
        scrollPager.SetIndex(Math.Max(0, chapters.FindIndex(chapter => chapter.chapterId == chapterId)) / ButtonsPerPage);
    }
}
