namespace Tarnesk;

public class SummonsTableAnimeView : ViewBase
{
    public class Context : ViewContext { public SummonsInfo summonsInfo; }
}
