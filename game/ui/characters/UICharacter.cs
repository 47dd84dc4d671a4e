namespace Tarnesk;

/// <summary>A hero at full length whose face can change: <c>character.ShowCharacter(cardId, jobRank)</c>.</summary>
public class UICharacter : Component
{
    const string Normal = "normal";

    DicingImage image;
    bool bLoad;

    /// <summary>After every picture that was loaded without making the screen wait.</summary>
    public Action OnCompleteEvent = () => { };

    public DicingImage Image => image ??= Object.Get<DicingImage>() ?? Object.Add<DicingImage>();
    public DicingImage GetImage() => Image;
    public long currentId { get; private set; }
    public bool CheckLoad() => bLoad;

    protected override void Created()
    {
        Image.Material = new();
        Clear();
    }

    // Without making the screen wait. The last picture asked for is the one that is seen.
    public void ShowCharacter(long id, long jobRank) => ShowCharacterAsync(id, Normal, jobRank, false);

    public void ShowCharacter(long id, long jobRank, Action OnCompleteEvent)
    {
        this.OnCompleteEvent = OnCompleteEvent;
        ShowCharacter(id, jobRank);
    }

    public void ShowCharacterAsync(long id, FacePattern pattern, long jobRank) => ShowCharacterAsync(id, Pattern2String(pattern), jobRank, false);
    public void ShowCharacterPattern(long id, long jobRank, FacePattern pattern) => ShowCharacterAsync(id, pattern, jobRank);
    public void ShowCharacterInfotab(long id, long jobRank, string pattern) => ShowCharacterAsync(id, pattern, jobRank, false);

    public void ShowCharacterAsync(long id, string pattern, long jobRank, bool upperLevelFlag) =>
        ShowCharacterAsync(Begin(id, ImageHelper.GetCharacterFullPath(id, jobRank, upperLevelFlag)), pattern);

    public void ShowCharacterForCardCollection(long id, string pattern, bool upperLevelFlag) =>
        ShowCharacterAsync(Begin(id, ImageHelper.GetCollectionCardImage(id, FacePattern.Base, upperLevelFlag)), pattern);

    public void ShowCharacterAsync(string path, string pattern) => Run(InnerShowCharacterAsync(path, pattern), nameof(InnerShowCharacterAsync));

    /// <summary>To be waited for, by a screen that shows the hero with all the rest. It ends without a picture, too.</summary>
    public IEnumerator Load(long id, long jobRank, string pattern = Normal) =>
        AssetBundleService.Instance.LoadAssetCoroutine<Texture>(ImageHelper.GetCharacterFullPath(id, jobRank, false), _ => ShowCharacter(id, pattern, jobRank));

    // At once. The bundle must be there.
    public void ShowCharacter(long id, string pattern, long jobRank) => ShowCharacter(Begin(id, ImageHelper.GetCharacterFullPath(id, jobRank, false)), pattern);
    public void ShowCharacterSync(long id, string pattern, long jobRank) => ShowCharacter(id, pattern, jobRank);
    public void ShowCharacter(long id, long jobRank, FacePattern pattern) => ShowCharacter(id, Pattern2String(pattern), jobRank);

    public void ShowCharacter(string path, string pattern)
    {
        Set(path);
        ChangePattern(pattern);
        bLoad = true;
    }

    public void ChangePattern(string pattern) => Image.SetKey(pattern);
    public void ChangePattern(FacePattern pattern) => ChangePattern(Pattern2String(pattern));
    public void ChangePatternAsync(string pattern) => ChangePattern(pattern);
    public void ChangePatternAsyncForCardCollection(string pattern) => ChangePattern(pattern);

    public static string Pattern2String(FacePattern pattern) => pattern.ToString().ToLowerInvariant();
    public static int String2Pattern(string pattern) => Array.FindIndex(Enum.GetValues<FacePattern>(), known => Pattern2String(known) == pattern);

    public void Clear()
    {
        StopLoading();
        currentId = 0;
        SetIsView(false);
    }

    public void StopLoading() => StopRoutine(nameof(InnerShowCharacterAsync));
    public void SetIsView(bool isView) => Image.Color = isView ? Color.White : Color.White with { A = 0 };

    /// <summary>Light that is added to the picture.</summary>
    public Color Additive { get => Image.Material.Added; set => Image.Material.Added = value; }
    public Color Tint { get => Image.Material.Tint; set => Image.Material.Tint = value; }

    string Begin(long id, string path)
    {
        Clear();
        currentId = id;
        return path;
    }

    IEnumerator InnerShowCharacterAsync(string path, string pattern)
    {
        bLoad = false;
        yield return AssetBundleService.Instance.LoadAssetAsyncCoroutine<Texture>(path, null, BundleCacheLevel.MIN, true);
        ShowCharacter(path, pattern);
        OnCompleteEvent();
    }

    void Set(string path)
    {
        if (AssetBundleService.Instance.LoadAsset<Texture>(path) is not { } texture) return;
        Image.Initialize(texture, AssetBundleService.Instance.LoadAsset<string>(path.Replace(".png", ".json")));
        SetIsView(true);
    }
}

/// <summary>A hero with the glow of rare ones.</summary>
public class UICharacterUp : Component
{
    [Scene] UICharacter character;
    [Scene] SceneObject? hakketuEffect1, hakketuEffect2, rareEffect;

    bool isEffect;

    public void ShowCharacter(long cardId, long jobRank, string pattern = "normal") => character.ShowCharacterAsync(cardId, pattern, jobRank, false);
    public void ShowCharacter(long cardId, long jobRank, FacePattern pattern) => ShowCharacter(cardId, jobRank, UICharacter.Pattern2String(pattern));
    public void ChangePattern(string pattern) => character.ChangePattern(pattern);
    public void ChangePattern(FacePattern pattern) => character.ChangePattern(pattern);
    public bool CheckLoad() => character.CheckLoad();

    /// <summary>"rare" for heroes of rarity 5, "normal" for the others.</summary>
    public void PlayEffect(string key)
    {
        if (key is "normal" or "rare") Show(isRare: key == "rare", isNormal: key == "normal");
    }

    public void StopEffect() => Show(false, false);

    public void SetIsEffect(bool isEffect)
    {
        if (this.isEffect && !isEffect) StopEffect();
        this.isEffect = isEffect;
    }

    void Show(bool isRare, bool isNormal)
    {
        hakketuEffect1?.Active = isRare;
        hakketuEffect2?.Active = isRare;
        rareEffect?.Active = isNormal;
    }
}

/// <summary>A hero in the card book, with a movie of light that depends on the rarity.</summary>
public class UICharacterFull : Component
{
    [Scene] UICharacter character;
    [Scene] RareVam? rareVamTemplate;
    [Scene] SceneObject? rareVamObject;

    RareVam rareVam;

    public void ShowCharacterForCardCollection(long cardId, bool upperLevelFlag) => ShowCharacterForCardCollection(cardId, "normal", upperLevelFlag);
    public void ShowCharacterForCardCollection(long cardId, string pattern, bool upperLevelFlag) => character.ShowCharacterForCardCollection(cardId, pattern, upperLevelFlag);
    public void ShowCharacterInfotab(long cardId, long jobRank) => character.ShowCharacterInfotab(cardId, jobRank, "normal");
    public void ChangePatternAsyncForCardCollection(string pattern) => character.ChangePattern(pattern);
    public bool CheckLoad() => character.CheckLoad();

    public void PlayEffect(string key)
    {
        StopEffect();
        rareVam = rareVamTemplate?.Object.Copy(rareVamObject).Get<RareVam>();
        rareVam?.ChangeAnimation(key);
    }

    public void StopEffect()
    {
        rareVam?.Object.Destroy();
        rareVam = null;
    }
}
