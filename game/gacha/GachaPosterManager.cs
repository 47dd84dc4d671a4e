using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The posters on the entrance. A button opens the page of the one that is seen.</summary>
public class GachaPosterManager : Carousel<GachaPosterSelectButton>
{
    [Scene] GachaPoster posterTemplate;
    [Scene] SceneObject? infoObject;
    [Scene] Button infoButton;

    List<Poster> posterList = [];

    protected override void Created()
    {
        base.Created();
        infoButton.Clicked += OnClickInfoButton;
        infoObject?.Active = false;
    }

    public IEnumerator Setup(List<Poster> posterList)
    {
        this.posterList = posterList;
        infoObject?.Active = posterList.Count > 0;
        return Fill(posterList, posterTemplate, (poster, i) => poster.SetInfo(posterList[i]));
    }

    /// <summary>"0" without posters.</summary>
    public string GetNowPosterUrl() => posterList.ElementAtOrDefault(Page)?.GetUrl() ?? "0";

    public void OnClickInfoButton()
    {
        if (GetNowPosterUrl() is not "0" and var url) WebViewWindow.Open(url, Object.GetAbove<ViewBase>().Object);
    }
}

public class GachaPosterSelectButton : PageDot;

public class GachaPoster : Component
{
    [Scene] RawImage image;

    /// <summary>Without its picture the poster keeps the one of the scene.</summary>
    public IEnumerator SetInfo(Poster poster)
    {
        if (poster.imageUrl != "")
            yield return AssetBundleService.Instance.LoadExternalAsync(poster.imageUrl, texture => { if (texture != null) image.Texture = texture; });
    }
}
