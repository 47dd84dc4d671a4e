using Tarnesk;

namespace Tests;

public class MovieTests
{
    readonly HeadlessHost host = new();

    static string Numbers(IEnumerable<int> numbers) => string.Join(" ", numbers);

    [Theory]
    [InlineData("movie m 4", null, "1 2 3 4 4 4")]
    [InlineData("movie m 3 loop", null, "1 2 3 1 2 3")]
    [InlineData("movie m 9\n  label a 3-5 stop", "a", "3 4 5 5 5 5")]
    [InlineData("movie m 9\n  label a 3-5 loop", "a", "3 4 5 3 4 5")]
    [InlineData("movie m 9\n  label a 2-3 then=b\n  label b 7-8 stop", "a", "2 3 7 8 8 8")]
    [InlineData("movie m 9\n  label a 4\n  label b 6 stop", "a", "4 5 6 6 6 6")]
    public void ThePlayheadFollowsTheLabels(string text, string? label, string frames)
    {
        var movie = TestMovies.Play(text);
        if (label != null) movie.GotoAndPlay(label);
        Assert.Equal(frames, Numbers(Enumerable.Range(0, 6).Select(_ => { host.Step(); return movie.CurrentFrame; })));
    }

    [Fact]
    public void ARestedMoviePlaysOnAndAFinishedOneBeginsAgain()
    {
        var movie = TestMovies.Play("movie m 4\n  label rest 2 stop");
        host.Step(5);
        Assert.Equal((2, false), (movie.CurrentFrame, movie.IsPlaying));
        movie.Play();
        Assert.Equal(3, movie.CurrentFrame);
        host.Step(5);
        movie.Play();
        Assert.Equal(1, movie.CurrentFrame);
        movie.GotoAndStop(99);
        host.Step();
        Assert.Equal((4, false), (movie.CurrentFrame, movie.IsPlaying));
    }

    // Else two of them would need a picture in every frame of a quick stage.
    [Fact]
    public void MoviesThatBeganAtDifferentTimesMoveOnInTheSameFrames()
    {
        var first = TestMovies.Play("movie m 9 loop");
        host.World.Step(1 / 60.0);
        var second = TestMovies.Play("movie m 9 loop");
        int frames = 0;
        for (int i = 0; i < 60; i++)
        {
            var before = (first.CurrentFrame, second.CurrentFrame);
            host.World.Step(1 / 60.0);
            if (before != (first.CurrentFrame, second.CurrentFrame)) frames++;
        }
        Assert.InRange(frames, 28, 31);
    }

    // Screens count these calls and wait for single frames.
    [Fact]
    public void NoFrameIsLeftOutWhenTheStageIsSlow()
    {
        var movie = TestMovies.Play("movie m 5");
        var frames = new List<int>();
        movie.FrameEntered = movie => frames.Add(movie.CurrentFrame);
        host.World.Step(0);
        host.World.Step(0.1);
        host.World.Step(0.1);
        Assert.Equal("2 3 4 5 5 5", Numbers(frames));
        movie.FrameEntered = null;
        host.Step(3);
        Assert.Equal(6, frames.Count);
    }

    [Fact]
    public void TheFirstPictureAfterAJumpShowsTheFrameThatWasAskedFor()
    {
        var movie = TestMovies.Play("movie m 30");
        host.Step(4);
        host.World.Pointer.Press(default);
        var button = TestMovies.Show<Jumper>(jumper => jumper.Movie = movie);
        host.Step();
        Assert.Equal(10, movie.CurrentFrame);
        host.Step();
        Assert.Equal(11, movie.CurrentFrame);
    }

    sealed class Jumper : Component, IPointerDown
    {
        public Movie Movie = null!;
        public void PointerDown(PointerEvent e) => Movie.GotoAndPlay(10);
    }

    [Fact]
    public void OnceRenderedTakesAllOtherListenersAway()
    {
        var movie = TestMovies.Play("movie m 5");
        var calls = new List<string>();
        movie.Root.Rendered += _ => calls.Add("each");
        host.Step(2);
        movie.Root.OnceRendered(() => calls.Add("once"));
        host.Step(3);
        Assert.Equal(["each", "each", "each", "once"], calls);
    }

    [Fact]
    public void ANamedPartHasAPlayheadOfItsOwnAndOthersPlayAlong()
    {
        var movie = TestMovies.Play("""
            movie face 3
              label normal 1 stop
              label happy 2 stop
            movie head 2 loop
              group
                face name=face
            movie m 5 loop
              head name=head
            """);
        host.Step(2);
        var face = movie.Root.Find("head")!.Find("face")!;
        face.GotoAndStop("happy");
        host.Step(7);
        Assert.Equal(2, face.CurrentFrame);
        Assert.Same(face, movie.Find("face"));
        Assert.Null(movie.Find("tail"));
    }

    [Theory]
    [InlineData("nowhere", "m")]
    [InlineData("Vam/marks", "nothing")]
    public void AMissingMovieIsLoadedAndOver(string path, string name)
    {
        Movie? loaded = null;
        int renders = 0;
        var player = TestMovies.Show<UIVAMPlayer>(_ => { });
        Assert.True(player.Load(path, name, movie => loaded = movie));
        Assert.False(player.Valid);
        loaded!.Root.OnceRendered(() => renders++);
        host.Step(3);
        Assert.Equal(1, renders);
        Assert.True(loaded.CurrentFrame >= 168 && loaded.CurrentFrame == loaded.TotalFrames);
        loaded.Find("head")!.Find("face")!.GotoAndStop("happy");

        // In battle an effect that does not exist is simply not shown.
        var effect = TestMovies.Show<VAMPlayer>(_ => { });
        Assert.False(effect.Load(path, name, _ => renders++));
        Assert.Equal((null, 1), (effect.CurrentMovie, renders));
        Assert.Equal(path == "nowhere", UIVAMPlayer.GetMovieLinkageNames(path) == null);
    }

    [Fact]
    public void OnlyThePlayerOfTheBattleLoadsAgain()
    {
        var screen = TestMovies.Show<UIVAMPlayer>(_ => { });
        var battle = TestMovies.Show<VAMPlayer>(_ => { });
        int loads = 0;
        foreach (var name in new[] { "next", "arrow" })
        {
            Assert.True(screen.Load("Vam/marks", name, _ => loads++));
            Assert.True(battle.Load("Vam/marks", name, _ => loads++));
        }
        Assert.Equal((3, "next", "arrow"), (loads, screen.CurrentMovie!.Name, battle.CurrentMovie!.Name));
        Assert.Null(battle.Root.Find("next"));
    }

    [Theory]
    [InlineData("0..8", "0 2 4 6 8")]
    [InlineData("0..4@2..8", "0 2 4 6 8")]
    [InlineData("1/5@2", "1 1 5 5 5")]
    [InlineData("3..+4", "3 4 5 6 7")]
    [InlineData("0..0@1..9@3", "0 0 4.5 9 9")]
    [InlineData("0>8", "0 4.6 7 7.9 8")]
    [InlineData("0<8", "0 0.1 1 3.4 8")]
    public void ValuesChangeAsTheyAreWritten(string track, string values)
    {
        var places = new List<string>();
        TestMovies.Play($"movie m 5\n  box=10x10 x={track}");
        for (int frame = 0; frame < 5; frame++) { host.Step(); places.Add($"{MiddleOfWhite():0.#}"); }
        Assert.Equal(values, string.Join(" ", places));
    }

    float MiddleOfWhite()
    {
        host.Draw();
        float sum = 0, all = 0;
        for (int x = -20; x < 20; x++) { float white = host.PixelAt(new(x, 0)).R; (sum, all) = (sum + white * (x + 0.5f), all + white); }
        return sum / all;
    }

    [Fact]
    public void PiecesMixAsTheyAreTold()
    {
        TestMovies.Play("""
            movie m 1
              box=100x100 color=#400000
              box=40x40 @-20,0 add color=#004000
              box=40x40 @20,20
                box=100x20 inside color=#0000ff
            """);
        host.Draw();
        Assert.Equal("#404000 #400000 #0000ff #ffffff #400000", string.Join(" ", new Vector2[] { new(-20, 0), new(0, -40), new(20, 20), new(20, 35), new(45, 20) }.Select(At)));
    }

    // What is empty of a picture isn't drawn, and the rest stays where it was.
    [Fact]
    public void APieceStandsWhereItsWholePictureWould()
    {
        using var surface = SkiaSharp.SKSurface.Create(new SkiaSharp.SKImageInfo(200, 200));
        using (var paint = new SkiaSharp.SKPaint { Color = SkiaSharp.SKColors.Lime }) surface.Canvas.DrawRect(140, 20, 40, 40, paint);
        var piece = new PictureSprite(new Texture("piece", surface.Snapshot()));
        host.World.Movies = new(_ => "movie m 1\n  piece size=100", path => path.EndsWith("piece") ? piece : null);
        TestMovies.Show<MoviePlayer>(player => player.Shows = "file:m");
        host.Draw();
        // The green square is 20 wide and high around (30, 30).
        Assert.Equal("#00ff00 #00ff00 #000000 #000000 #000000", string.Join(" ", new Vector2[] { new(22, 38), new(38, 22), new(17, 30), new(30, 43), new(0, 0) }.Select(At)));
    }

    string At(Vector2 place)
    {
        var color = host.PixelAt(place);
        return $"#{(int)(color.R * 255):x2}{(int)(color.G * 255):x2}{(int)(color.B * 255):x2}";
    }

    [Theory]
    [InlineData("movie m", "1: a movie needs its number of frames")]
    [InlineData("movie m 5\n\n  bottle 1-3", "3: there is no movie or picture bottle")]
    [InlineData("movie m 5\n  dot 4-2", "2: frame 2 comes before frame 4")]
    [InlineData("movie m 5\n  dot size=3>>>4", "2: '3>>>4' cannot be read from '>>>4' on")]
    [InlineData("movie m 5\n  dot color=#fff>plaid", "2: there is no colour plaid")]
    [InlineData("movie m 5\n  dot\n    ring rotated", "3: nothing here knows the word 'rotated'")]
    [InlineData("movie m 5\n  label a 3-9", "2: the movie has 5 frames")]
    [InlineData("movie m 5\n  n\nmovie n 5\n  m", "1: m contains itself")]
    [InlineData("film m 5", "1: 'film' is none of movie, emitter, animator and use")]
    public void AMistakeIsNamedWithItsLine(string text, string message)
    {
        var path = TestMovies.Write(text);
        Assert.Equal($"{path}:{message}", Assert.Throws<SceneException>(() => MovieLibrary.Default.Names(path)).Message);
    }

    // What the screens send their movies to.
    [Theory]
    [InlineData("Vam/houses", "karou_mc senzyutsuzyo_mc renkindo_mc yahiroden_mc reibyou_mc syukanzou_mc senseki_mc", "normal normal_on start start_on end end_on start_animation end_animation", 168)]
    [InlineData("Vam/rooms", "bed_0 bed_1 bed_2 bed_3 bed_4", "start on stop", 36)]
    [InlineData("Vam/rooms", "forge_1 forge_2 forge_3", "", 60)]
    [InlineData("Vam/love", "love", "normal roop", 1)]
    [InlineData("Vam/marks", "button_shine", "normal on", 1)]
    [InlineData("Vam/marks", "level_up", "", 62)]
    [InlineData("Vam/battle_hud", "skill_gauge", "gauge_min gauge_50 gauge_99 gauge_max", 1)]
    [InlineData("BattleImages/Vam/attribute_effect/attribute_effect", "attribute_fire_small attribute_dark_middle", "", 10)]
    [InlineData("BattleImages/Vam/item_box/item_box", "box_anime_bronze box_anime_silver box_anime_gold box_anime_black box_get_effect", "", 10)]
    public void EveryMovieHasTheLabelsThatScreensRelyOn(string path, string names, string labels, int frames)
    {
        var player = TestMovies.Show<MoviePlayer>(_ => { });
        player.Open(path);
        foreach (var name in names.Split(' '))
        {
            var movie = player.Attach(name);
            Assert.True(movie?.TotalFrames >= frames, name);
            foreach (var label in labels.Split(' ', StringSplitOptions.RemoveEmptyEntries)) Assert.True(movie.HasLabel(label), $"{name} {label}");
        }
    }

    [Fact]
    public void EveryMovieFileOfTheGameCanBeRead() =>
        Assert.All(Content.MovieFiles, path => Assert.NotNull(MovieLibrary.Default.Names(path)));
}
