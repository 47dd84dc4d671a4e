namespace Tarnesk.Talk;

/// <summary>A painted place with movies under and over it.</summary>
public class Background : Component
{
    const float WidestPicture = 2048, UsualWidth = 1200;

    // It reaches further than the stage trembles.
    const float Spare = 2 * Shake.Reach + 4;

    [Scene] Image image, fadeImage;
    [Scene] UIVAMPlayer under, over;

    public void SetImage(string backgroundName)
    {
        var path = $"AnimateBG/{backgroundName}/{backgroundName}";
        if (AssetBundleService.Instance.LoadAsset<Sprite>(path + ".png") is { } sprite)
        {
            image.Sprite = sprite;
            image.SetNativeSize();
            float width = sprite.Size.X < WidestPicture ? sprite.Size.X : UsualWidth;
            WindowSize.On(image.Object, window => image.Object.Scale = new(new[] { 1, (window.X + Spare) / width, (window.Y + Spare) / sprite.Size.Y }.Max()));
        }
        under.Load(path, backgroundName + "_under", null);
        over.Load(path, backgroundName + "_over", null);
    }

    public void Show()
    {
        fadeImage.Object.Active = false;
        Object.Get<Group>().Alpha = 1;
    }

    /// <summary>Out of the dark.</summary>
    public Tween FadeInBlack(float seconds, Action callback)
    {
        fadeImage.Object.Active = true;
        return fadeImage.Object.TweenAlpha(0, seconds, Ease.CubicInOut, () =>
        {
            fadeImage.Object.Active = false;
            callback();
        });
    }

    /// <summary>Over the place that was shown before.</summary>
    public Tween FadeIn(float seconds, Action callback)
    {
        fadeImage.Object.Active = false;
        Object.Get<Group>().Alpha = 0;
        return Object.TweenAlpha(1, seconds, Ease.CubicInOut, callback);
    }

    public Tween FadeOutBlack(float seconds, Action callback)
    {
        // A place that came over another one has never come out of the dark.
        if (!fadeImage.Object.Active) fadeImage.Color = fadeImage.Color with { A = 0 };
        fadeImage.Object.Active = true;
        return fadeImage.Object.TweenAlpha(1, seconds, Ease.CubicInOut, callback);
    }
}

public class ShowBackground(JsonDictionary record) : TalkCommandModel(record)
{
    Tween tween;

    protected override void OnInitialize()
    {
        var shown = engine.background.Object.Copy(engine.backgroundTrans).Get<Background>();
        shown.SetImage(Shared.BackgroundName = args[0]);
        tween = engine.backgroundTrans.Children.Count < 2 ? shown.FadeInBlack(Duration, End) : shown.FadeIn(Duration, End);

        void End() => IsFinish = true;
    }

    protected override void OnFinish()
    {
        var shown = engine.backgroundTrans.Children;
        if (shown.Count == 0) return;
        if (shown.Count > 1) shown[0].Destroy();
        tween.Finish();
        shown[^1].Get<Background>().Show();
        IsFinish = true;
    }
}

public class HideBackground(JsonDictionary record) : TalkCommandModel(record)
{
    protected override void OnInitialize()
    {
        foreach (var shown in engine.backgroundTrans.GetAllBelow<Background>().ToArray()) shown.FadeOutBlack(Duration, Finish);
    }

    protected override void OnFinish()
    {
        TalkEngine.Clear(engine.backgroundTrans);
        IsFinish = true;
    }
}

/// <summary>A still picture before the background: a letter, a thing that somebody has found.</summary>
public class ShowForeground(JsonDictionary record) : TalkCommandModel(record)
{
    protected override void OnInitialize()
    {
        var picture = engine.foreground.Object.Copy(engine.foregroundTrans).Get<Image>();
        picture.Object.Name = args[0];
        picture.Object.Position = new(Number(args[2]), Number(args[3]));
        if (AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetForeground(args[0])) is { } sprite)
        {
            picture.Sprite = sprite;
            picture.SetNativeSize();
        }
        picture.Color = picture.Color with { A = 0 };
        picture.Object.TweenAlpha(1, Duration, then: () => IsFinish = true);
    }

    static float Number(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : 0;
}

public class HideForeground(JsonDictionary record) : TalkCommandModel(record)
{
    readonly List<SceneObject> removeList = [];

    protected override void OnInitialize()
    {
        removeList.AddRange(engine.foregroundTrans.Children.Where(picture => args[0] == "all" || picture.Name == args[0]));
        foreach (var picture in removeList.ToArray())
            picture.TweenAlpha(0, Duration, then: () =>
            {
                removeList.Remove(picture);
                picture.Destroy();
                Finish();
            });
    }

    protected override void OnFinish() => IsFinish = removeList.Count == 0;
}

/// <summary>The picture comes out of a colour, or goes into it. Nothing can hurry that.</summary>
public abstract class Fade(JsonDictionary record, float from, float to) : TalkCommandModel(record)
{
    Tween tween;

    protected override void OnInitialize()
    {
        var image = engine.fadeImage;
        var color = args[1] == "" ? Color.Black : ColorManager.Parse(args[1]);
        image.Color = color with { A = to == 0 ? from : image.Color.A };
        engine.CatchTaps();
        tween = image.Object.TweenAlpha(to, Duration, Ease.CubicInOut, () =>
        {
            if (to == 0) engine.LetTapsThrough();
            Finish();
        });
    }

    protected override void OnClick() { }

    protected override void OnFinish()
    {
        IsFinish = true;
        tween?.Finish();
    }
}

public class FadeIn(JsonDictionary record) : Fade(record, 1, 0);
public class FadeOut(JsonDictionary record) : Fade(record, 0, 1);
