namespace Tarnesk;

/// <summary>
/// A page of news that covers the whole screen until it closes itself:
/// <c>new SceneObject("NewsView", Object).Add&lt;NewsView&gt;().SetCategory(NewsView.Category.Link)</c>
/// </summary>
public class NewsView : Component
{
    public enum Category { Info, Guide, Glossaly, Faq, Terms, Contact, Ident, Link }

    Category category;

    public void SetCategory(Category e) => category = e;

    // A frame later, so that the category is known.
    protected override void Started()
    {
        var url = WebViewWindow.News.GetNewsUrl((WebViewWindow.News.Category)category);
        if (category != Category.Contact) WebViewWindow.Open(url, Object, Object.Destroy);
        else
        {
            World.Current.Machine.Open(url);
            Object.Destroy();
        }
    }
}
