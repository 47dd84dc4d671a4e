/*
 * Draws the moving parts of loading screens: a line of counting dots, a window with a random tip,
 * hero and progress bar, and a picture switched by key. The window listens to GlobalEvent only
 * while it is shown, and its copied logo is made and destroyed in the same rhythm. Texts come from
 * StrHelper and hero pictures from the sprite cache, which the window asks to be filled when it is
 * created.
 */
using Tarnesk.Vost;

namespace Tarnesk;

/// <summary>Words that count dots while something loads.</summary>
public class LoadingLogoLight : Component
{
    const int StepsPerSecond = 4;
    /// <summary>
    /// Both arrays need the same length, since Frame wraps the count by the first one whichever is
    /// in use.
    /// </summary>
    static readonly string[] pattern = ["现在正在读取", "现在正在读取・", "现在正在读取・・", "现在正在读取・・・"], patternNoJP = ["", ".", ". .", ". . ."];

    [Scene] protected Text loadingText;

    string[] currentPattern = pattern;
    float DotCount;
    bool _isNoUpdate;

    /// <summary>Stands still from the start, for the first run.</summary>
    public void NoLeft() => _isNoUpdate = true;
    /// <summary>Dots without words.</summary>
    public void NoJP() => currentPattern = patternNoJP;

    /// <summary>Once the text table is there. Shown ones change too.</summary>
    public static void UpdateStaticPattern()
    {
        // Fills the four entries from texts 300113 to 300116 and keeps the old words where a text
        // is missing. Components hold this same array, so running ones pick up the new words in
        // their next Frame.
        for (int i = 0; i < pattern.Length; i++) pattern[i] = StrHelper.ConvertStr($"{300113 + i}") ?? pattern[i];
    }

    protected override void Started() => loadingText.Value = currentPattern[0];

    protected override void Frame()
    {
        if (_isNoUpdate) return;
        // The remainder keeps DotCount from 0 up to but not including 4. After 0.6 seconds it is
        // 2.4, which shows entry 2; after a full second it starts again at 0.
        DotCount = (DotCount + World.Current.Clock.UnscaledDelta * StepsPerSecond) % pattern.Length;
        loadingText.Value = currentPattern[(int)DotCount];
    }
}

/// <summary>The same with the mascot.</summary>
public class LoadingLogo : LoadingLogoLight
{
    [Scene] UIVAMPlayer? zazuduVam;

    protected override void Started()
    {
        base.Started();
        zazuduVam?.Load(null);
    }
}

/// <summary>A hero, a tip for the player's level and the progress, while a whole part of the game loads.</summary>
public class LoadingTipsWindow : Component
{
    public class Context : ViewContext;

    public sealed record TipsData(string message, long number);

    public static class Constants
    {
        const int FirstTip = 300969, Tips = 101;

        /// <summary>
        /// Levels at which the next row of Numbers begins, so Numbers needs one row more than there
        /// are entries here.
        /// </summary>
        public static readonly int[] UserLevels = [5, 10];

        /// <summary>What a beginner can use; what most players can; all.</summary>
        public static readonly int[][] Numbers =
        [
            [1, 2, 3, 8, 15, 16, 18, 19, 20, 21, 22, 23, 32, 33, 38, 39, 40, 41, 42, 44, 47, 48, 49, 50, 51, 53, 54, 55, 56, 58, 59, 60, 61, 62, 63, 64, 65, 74, 75, 76, 77, 78, 81, 85, 91],
            [.. Enumerable.Range(1, Tips).Except([31, 45, 90])],
            [.. Enumerable.Range(1, Tips)],
        ];

        /// <summary>
        /// Tip 1 is text 300969 and tip 101 is text 301069.
        /// </summary>
        public static TipsData Tip(int number) => new(StrHelper.ConvertStr($"{FirstTip - 1 + number}"), number);
    }

    const int Pictures = 8;

    [Scene] Image _charImage;
    [Scene] Text _tipsText, _progressText;
    [Scene] Slider _progressSlider;
    [Scene] SceneObject _loadingLogo;

    SceneObject _insLogo;

    protected override void Created() => AssetCacheService_Vost.CheckThenLoadLoadingSprites();

    protected override void Shown()
    {
        GlobalEvent.ProgressLoadEvent += OnProgressLoad;
        GlobalEvent.CompleteLoadEvent += OnCompleteLoad;
        GlobalEvent.BattleResLoadEvent += OnBattleProcessLoad;
        Reload();
        HandleLogo(true);
    }

    /// <summary>
    /// Has to undo each subscription made in Shown; otherwise a hidden window would still be
    /// called, and one shown again would be called twice.
    /// </summary>
    protected override void Hidden()
    {
        GlobalEvent.ProgressLoadEvent -= OnProgressLoad;
        GlobalEvent.CompleteLoadEvent -= OnCompleteLoad;
        GlobalEvent.BattleResLoadEvent -= OnBattleProcessLoad;
        HandleLogo(false);
    }

    public void FullProgress() => OnProgressLoad(1);
    public void ResetProgress() => OnProgressLoad(0);
    public void OnCompleteLoad(float value) => OnProgressLoad(value);
    public void OnBattleProcessLoad(float progress) => OnProgressLoad(progress);
    /// <summary>
    /// Expects progress from 0 to 1. The cast cuts instead of rounding, so 0.999 shows 99% and 100%
    /// appears only at the full value.
    /// </summary>
    public void OnProgressLoad(float progress) => (_progressSlider.Value, _progressText.Value) = (progress, $"{(int)(progress * 100)}%");

    /// <summary>Another tip and another hero.</summary>
    public void Reload()
    {
        long level = UserService.Instance?.status?.level ?? 0;
        // The count of levels reached is the row: level 4 gives row 0, level 5 gives row 1 and
        // level 10 gives row 2. A missing user status counts as level 0.
        var numbers = Constants.Numbers[Constants.UserLevels.Count(from => from <= level)];
        _tipsText.Value = Constants.Tip(numbers[Random.Shared.Next(numbers.Length)]).message;
        var name = $"loading_chara_{Random.Shared.Next(Pictures) + 1:00}.png";
        // Needs both the sprite and its frame data. If either is not cached yet, the old hero
        // stays, while the tip has already changed.
        if (!AssetCacheService_Vost.loadingSprites.TryGetValue(name, out var sprite) || !AssetCacheService_Vost.loadingSpriteMetas.TryGetValue(name, out var frame)) return;
        (_charImage.Sprite, _charImage.Object.Size) = (sprite, sprite.Size);
        // Set in both cases, so an upright picture does not keep the turn of the one before.
        _charImage.Object.Rotation = frame.rotated ? 90 : 0;
    }

    void HandleLogo(bool create)
    {
        // The field keeps its reference after Destroy, so Exists decides whether a new copy is
        // due. It also prevents a second logo when one is still there.
        if (!create) _insLogo?.Destroy();
        else if (!_insLogo.Exists()) (_insLogo = _loadingLogo.Copy(_loadingLogo.Parent)).Active = true;
    }
}

/// <summary>Changes a picture by a key.</summary>
public class LoadingTexture : Component
{
    [Scene]
    public class KeySpritePair { public string key; public Texture texture; }

    [Scene] RawImage? image;
    [Scene] List<KeySpritePair> list = [];

    public RawImage Image => image ??= Object.Get<RawImage>();

    public void ChangeTexture(string key)
    {
        var pair = list.Find(pair => pair.key == key);
        // An unknown key hides the image and leaves its last texture in place.
        Image.Object.Active = pair != null;
        if (pair != null) Image.Texture = pair.texture;
    }
}
