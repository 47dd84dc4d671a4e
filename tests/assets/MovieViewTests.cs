#nullable disable
using Tarnesk;

namespace Tests;

[Collection("game")]
public class MovieViewTests
{
    [Theory, InlineData(true), InlineData(false)]
    public void AFilmEndsOnceWhetherItIsSkippedOrNot(bool isSkipped)
    {
        using var assets = new Assets().Begin();
        int ends = 0;
        var context = new MovieView.Context { movieType = MovieView.MovieType.First };
        context.onCloseEvent += () => ends++;
        ViewService.Instance.ChangeView(context);
        // Nothing lies over a film.
        assets.Client.Until(() => !ModalService.Instance.Object.Active);
        assets.Client.Host.Run(3);
        if (isSkipped)
        {
            assets.Client.Host.Click("skipBtn");
            assets.Client.Until(() => assets.Client.Shown == "DialogView");
            assets.Client.Host.Click("_confirmBt");
            Assert.Equal(1, ends);
        }
        assets.Client.Host.Run(16);
        Assert.Equal((1, true), (ends, ModalService.Instance.Object.Active));
    }
}
