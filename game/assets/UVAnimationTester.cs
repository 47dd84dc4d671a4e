/*
 * Builds a figure from one animator for the body and one for each layer, and starts them together.
 * The Play methods lead to PlayWait, which picks PlayStill or, once a checker method has set
 * checkerFlag, PlayMotion. Both hide what was there, load the sheets through SpriteSheetService,
 * hand them to the animators in SetAnimators and make them visible in Start. An animator counts
 * only while it is Valid: Reset takes that away and a found sheet gives it back, so layers left
 * over from an earlier card stay hidden. SetAnimatorsForChecker loads nothing itself; its sheets
 * must be there already, and PlayAnimatorsForChecker comes after it.
 */
using Tarnesk.Battle;
using Tarnesk.Models;

namespace Tarnesk.Development;

// Shows a hero as a figure with all that it carries. On screens it stands still; only the checker lets it move.
public class UVAnimationTester : Component
{
    const string StillImages = "StillUnitImages/", StillMotion = "pause";

    // Only one figure is on its way; a later one takes its place.
    const string Figure = "figure";

    static readonly Color CheckerGrey = new(0.5f, 0.5f, 0.5f);

    /// <summary>
    /// The layers only, found again by the name of their object. The body is kept in UVAnimator,
    /// and AllAnimators puts it in front.
    /// </summary>
    readonly List<UVAnimatorBase> animators = [];

    Action callback;
    bool bLoad, checkerFlag, loadedForChecker, isLoading;
    int flagLoop = 1;

    public UVAnimatorBase UVAnimator => field ??= Object.Get<UVAnimatorBase>() ?? Object.Add<UVAnimatorUI>();

    IEnumerable<UVAnimatorBase> AllAnimators => animators.Prepend(UVAnimator);

    // Whether a figure has been set up; whether one is on its way.
    public bool CheckLoad() => bLoad;
    public bool GetIsLoading() => isLoading;

    // Side 0 looks to the left like the player's heroes in battle, any other to the right.
    public void Play(Card card, int side, string motionName = "", int startFrame = 0, int frames = 30, bool debug = false) =>
        Run(PlayWait(card, side, motionName, startFrame, frames, debug), Figure);

    public void PlayNotAnimation(Card card, int side, string motionName = "", int startFrame = 0, int frames = 30, bool debug = false) =>
        Play(card, side, motionName, startFrame, frames, debug);

    /// <summary>
    /// Not an iterator itself: isLoading is set and the way is chosen at the call, before the first
    /// step of the returned routine runs. The motion name matters only for the checker, as
    /// PlayStill shows the pause sheets whatever is asked for.
    /// </summary>
    public IEnumerator PlayWait(Card card, int side, string motionName = "", int startFrame = 0, int frames = 30, bool debug = false)
    {
        isLoading = true;
        if (string.IsNullOrEmpty(motionName)) motionName = "idle";
        // The debug flag arrives as fromWeb, so it decides whether the sheets come from the
        // content server.
        return checkerFlag ? PlayMotion(card, SideName(side), motionName, startFrame, frames, debug) : PlayStill(card, SideName(side), startFrame, frames, debug);
    }

    public void Play(long cardId, long rarity, long jobRank, long jobType, long gender, string weaponImageId, int side, string motionName = "", int startFrame = 0, int frames = 30, bool debug = false) =>
        Play(MakeCard(cardId, rarity, jobRank, jobType, gender, weaponImageId), side, motionName, startFrame, frames, debug);

    // In grey, as something that can't be used.
    public void Pause(Card card, int side, string motionName = "", int startFrame = 0, int frames = 30, bool debug = false) => Run(PlayStill(card, SideName(side), isGrey: true), Figure);

    /// <summary>
    /// The fields are set before Play because PlayWait reads checkerFlag at once. Nothing here sets
    /// the flag back, so later calls of Play on this component move as well.
    /// </summary>
    public void PlayForChecker(long cardId, long rarity, long jobRank, long jobType, long gender, string weaponImageId, int side, string motionName, int startFrame, int frames, bool debug, int flagLoop, Action callback)
    {
        (checkerFlag, this.flagLoop, this.callback) = (true, flagLoop, callback);
        Play(cardId, rarity, jobRank, jobType, gender, weaponImageId, side, motionName, startFrame, frames, debug);
    }

    public void SetAnimatorsForChecker(long cardId, long rarity, long jobRank, long jobType, long gender, string weaponImageId, int side, string motionName, int offsetFrame, int frames, string effectPath)
    {
        checkerFlag = true;
        SetAnimators(MakeCard(cardId, rarity, jobRank, jobType, gender, weaponImageId), SideName(side), motionName, offsetFrame, frames, effectPath);
    }

    public void PlayAnimatorsForChecker(int loop, int offsetFrame, int startFrame, Action callback, bool isStop) => Start(loop, startFrame, offsetFrame, isStop, forChecker: true);

    public void SetAnimatorsColor(Color color)
    {
        foreach (var animator in AllAnimators) animator.color = color;
    }

    public void SetAnimatorsTint(Color tint)
    {
        foreach (var animator in AllAnimators) animator.tint = tint;
    }

    /// <summary>
    /// Drops the layers from the list but leaves their objects in the scene; Forget destroys these
    /// first, while the list still knows them.
    /// </summary>
    public void ClearSubAnimators() => animators.Clear();

    // For another motion, whose sheets have to be loaded first, and whose layers may be others.
    public void Forget()
    {
        foreach (var animator in animators) animator.Object.Destroy();
        ClearSubAnimators();
        loadedForChecker = false;
    }

    // The frame, and how far in front each layer is drawn.
    public string GetMotionState() => $"current: {(int)UVAnimator.currentFrame + 1,8:D3}\n"
        + string.Concat(AllAnimators.Where(animator => animator.Valid).Select(animator => $"{animator.Object.Name}: {animator.Order,8:D3}\n"));

    static string SideName(int side) => side == 0 ? "right" : "left";

    static Card MakeCard(long cardId, long rarity, long jobRank, long jobType, long gender, string weaponImageId) => new()
    {
        cardId = cardId, rarity = rarity, rarityUpped = rarity > 0, jobId = MotionHelper.JobOf(cardId),
        jobRank = jobRank, jobType = jobType, gender = gender, weaponImageId = weaponImageId,
    };

    IEnumerator PlayStill(Card card, string side, int startFrame = 0, int frames = 30, bool fromWeb = false, bool isGrey = false)
    {
        // Hides the old figure before the wait, so that it is not seen while the new sheets are
        // loading.
        ResetAnimators();
        yield return LoadSheets(card, side, StillMotion, StillImages, fromWeb);
        // Another may have taken its place meanwhile.
        if (Object.IsDestroyed) yield break;
        SetAnimators(card, side, StillMotion, startFrame, frames, MotionHelper.GetRarityEffectPath(card));
        // Loop 0 runs once through the given number of frames and then keeps the last picture.
        Start(0, 0, 0, false);
        SetAnimatorsColor(Color.White);
        // Written for false too, since the same animators may still be grey from an earlier Pause.
        foreach (var animator in AllAnimators) (animator.Material ??= new()).Grey = isGrey;
        (bLoad, isLoading) = (true, false);
    }

    IEnumerator PlayMotion(Card card, string side, string motion, int startFrame, int frames, bool fromWeb)
    {
        // Once loaded, a repeat goes straight to the motion. Asking for another motion without
        // calling Forget loads nothing; if its body sheet is not there, the figure stays hidden
        // after the reset below.
        if (!loadedForChecker)
        {
            // Something to look at while the motion is loading.
            ResetAnimators();
            yield return LoadSheets(card, side, StillMotion, StillImages, fromWeb);
            SetAnimators(card, side, StillMotion, startFrame, frames, MotionHelper.GetRarityEffectPath(card));
            Start(0, 0, 0, false, forChecker: true);
            SetAnimatorsColor(CheckerGrey);
            loadedForChecker = true;
            yield return LoadSheets(card, side, motion, "UnitImages/", fromWeb);
        }
        // The still picture may have set layers for which the motion has no sheet; without this
        // reset they would stay visible beside it.
        ResetAnimators();
        SetAnimators(card, side, motion, startFrame, frames, "");
        // The start frame serves as an offset into the sheet: with startFrame 10 and frames 30,
        // loops 0 and 1 show the frames 10 to 39, counted from zero.
        Start(flagLoop, 0, startFrame, false, forChecker: true);
        SetAnimatorsColor(Color.White);
        (bLoad, isLoading) = (true, false);
    }

    void ResetAnimators()
    {
        // Layers are copies beside the figure and not below it, so they are added from the list;
        // Union keeps an animator found both ways from appearing twice.
        foreach (var animator in Object.GetAllBelow<UVAnimatorBase>(hiddenToo: true).Union(AllAnimators).ToArray()) animator.Reset();
    }

    static IEnumerator LoadSheets(Card card, string side, string motion, string basePath, bool fromWeb)
    {
        var sheets = SpriteSheetService.Instance;
        // From the server the base path is not used; motion and layer alone make up the name.
        IEnumerator Load(string dir, string layer) => fromWeb ? sheets.LoadSpriteSheetWWW(dir, motion, layer) : sheets.LoadSpriteSheet(dir, motion, layer, basePath);
        yield return Load(MotionHelper.GetDir(card, side), "");
        foreach (var row in MotionHelper.GetDefaultLayers(card, side)) yield return Load(MotionHelper.GetWeaponDir(card, side, row.layer), row.layer);
    }

    void SetAnimators(Card card, string side, string motion, int offsetFrame, int limitFrame, string effectPath)
    {
        SetAnimator(UVAnimator, MotionHelper.GetDir(card, side), motion, "", limitFrame);
        UVAnimator.Glow = effectPath == "" ? null : AssetBundleService.Instance.LoadAsset<Texture>(effectPath);
        // The body stands at 0, so a layer with a lower order is drawn behind it and one with a
        // higher order in front.
        UVAnimator.SetOrders(0, 0, null);

        var layers = MotionHelper.GetLayers(card, side, motion);
        foreach (var row in MotionHelper.GetDefaultLayers(card, side))
        {
            var animator = LayerAnimator(row.layer, card.weaponImageId);
            SetAnimator(animator, MotionHelper.GetWeaponDir(card, side, row.layer), motion, row.layer, limitFrame);
            // The first number is the order a layer starts with and returns to when it loops; the
            // table changes it at single frames, which Step looks up counted from one.
            animator.SetOrders(0, MotionHelper.GetOrder(row, side), MotionHelper.GetLayerOrders(layers, row.layer, side, offsetFrame));
        }
    }

    static void SetAnimator(UVAnimatorBase animator, string dir, string motion, string layer, int limitFrame)
    {
        // Without a sheet the animator stays as Reset left it, not Valid, and Start passes over
        // it.
        if (SpriteSheetService.Instance.GetSpriteSheet(dir, motion, layer) is not { } sheet) return;
        // The texture has to come first: SetTexture sets the frame limit to the 0 given here, and
        // SetSpritesJson then puts in the real one.
        animator.SetTexture(sheet.texture, 0, 0, 0);
        animator.SetSpritesJson(sheet.json, limitFrame);
    }

    // Each layer has an object of its own beside the figure.
    UVAnimatorBase LayerAnimator(string layer, string weaponImageId)
    {
        var animator = animators.Find(known => known.Object.Name == layer);
        if (animator == null)
        {
            var copy = Object.Copy();
            (copy.Name, copy.Touch) = (layer, Touch.Pass);
            animators.Add(animator = copy.Get<UVAnimatorBase>());
            animator.Material = null;
            animator.Reset();
        }
        // Done for known layers too, because the next card may carry another weapon. Without a
        // light the glow is taken away.
        var light = MotionHelper.GetEffectColor(weaponImageId, layer);
        animator.Glow = light == null ? null : AssetBundleService.Instance.LoadAsset<Texture>(MotionHelper.Constants.WeaponEffectImagePath);
        animator.GlowColor = light ?? Color.White;
        return animator;
    }

    // Without a body nothing is shown.
    void Start(int loop, int startFrame, int offsetFrame, bool stop, bool forChecker = false)
    {
        if (!UVAnimator.Valid) return;
        foreach (var animator in AllAnimators.Where(animator => animator.Valid))
        {
            if (forChecker) animator.PlayForChecker(loop, startFrame, offsetFrame, stop, callback); else animator.Play(loop, startFrame, offsetFrame, stop);
            // Undoes the alpha of 0 from Reset; setting a colour would not, as that leaves the
            // alpha alone.
            animator.alpha = 1;
        }
    }
}
