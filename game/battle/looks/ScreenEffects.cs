/*
 * Plays what covers the battle screen: start, lose and win movies, round numbers, skill names and
 * the cut-ins of heroes. Banners, round displays and skill names run by themselves and destroy
 * what they made when their timers or tweens end, while the win movie is handed to the caller. A
 * cut-in is a coroutine that copies its prefab below effectObject, fills in the pictures, raises
 * isAnimation and waits until SkillEffectEndEvent has emptied effectObject and lowered the flag.
 * AvoidIndicator works apart from all this and animates the object it sits on.
 */
namespace Tarnesk.Battle;

/// <summary>What is played over the whole screen: banners, the names of skills, and the cut-ins of special skills and of heroes who fall.</summary>
public class UIEffectSpawner : SingletonComponent<UIEffectSpawner>
{
    const string BaseDir = "BattleImages/Vam";
    /// <summary>
    /// DurationValue is one frame of the battle's rate in seconds, so tweens can be counted in
    /// frames: 7 * DurationValue lasts seven frames.
    /// </summary>
    const float DurationValue = 1 / BattleRules.BaseFps, BannerSeconds = 2, RoundEffectTime = 1, NumberSeconds = 0.08f, LeaveSeconds = 0.2f;

    [Scene] BattleEffect effectPrefab;
    [Scene] BattleSkillAnimation battleSkillAnimation;
    [Scene] BattleKnockOutAnimation battleKnockOutAnimation;

    /// <summary>Holds the cut-in that is running.</summary>
    [Scene] SceneObject effectObject;

    /// <summary>
    /// True from just before a cut-in starts until SkillEffectEndEvent. Both kinds of cut-in wait
    /// on this one flag, so they have to run one after the other.
    /// </summary>
    bool isAnimation;

    /// <summary>Plays a movie in the middle of the screen; null when there is none. It hides at its end, and its owner removes it.</summary>
    public BattleEffect SpawnEffect(string path, string linkageName, string blendMode)
    {
        var effect = effectPrefab.Object.Copy(Object).Get<BattleEffect>();
        // Load must come before Attach, which looks for the movie in the loaded file. With
        // reusable true the player survives the end of its movie, so the timers here can still
        // move or destroy it. If either step fails, the copy made above is destroyed.
        if (effect.Load(PathHelper.Combine(BaseDir, path), "", null) && effect.Attach(linkageName, blendMode, reusable: true)) return effect;
        effect.Object.Destroy();
        return null;
    }

    public void SpawnBattleStartEffect() => SpawnBanner(BattleRules.SeStartBattle, "battle_start/battle_start", "start");
    public void SpawnLoseEffect() => SpawnBanner(BattleRules.SeLose, "lose/lose", "win_anime");

    /// <summary>It stays until the screen changes.</summary>
    public BattleEffect SpawnWinEffect()
    {
        SoundService.Instance.PlaySe(BattleRules.SeWin);
        // Unlike the banners, this sets no timer, so neither the movie nor the blur is taken away
        // here.
        BattleCamera.Instance.EnableBlur();
        return SpawnEffect("win/win", "_mcmain_win_anime", "normal");
    }

    void SpawnBanner(string sound, string path, string movie)
    {
        SoundService.Instance.PlaySe(sound);
        BattleCamera.Instance.EnableBlur();
        // The picture clears again also when there is no banner.
        var banner = SpawnEffect(path, movie, "normal")?.Object ?? new SceneObject("Banner", Object);
        // The timer is started on the banner's own object. That is why an empty object stands in
        // when SpawnEffect gives null: without it nothing would switch the blur off.
        banner.After(BannerSeconds, () =>
        {
            BattleCamera.Instance.DisableBlur();
            banner.Destroy();
        });
    }

    public void SpawnBattleRoundEffect(int round)
    {
        SoundService.Instance.PlaySe(BattleRules.SeStartRound);
        Run(ShowRound(round));
    }

    /// <summary>
    /// For round 25 three pictures take 0.08 seconds each, then all stays for 1 second and fades in
    /// 0.2, about 1.44 seconds in all.
    /// </summary>
    IEnumerator ShowRound(int round)
    {
        BattleCamera.Instance.EnableBlur();
        var banner = SpawnEffect("round_start/round_start", "round_start_mc", "normal")?.Object;
        banner?.Position = new(-World.Size.X / 2, World.Size.Y / 2);
        // Digits and words hang below this object, so its Group fades them together. The banner
        // stays outside and is removed without fading.
        var container = new SceneObject("Round", Object) { Size = World.Size, Touch = Touch.Pass };
        container.Add<Group>();

        var (pictures, textX) = GetRoundPictures(round);
        foreach (var (path, x, y) in pictures)
        {
            var picture = AddPicture(container, path, x, y);
            picture.ToBack();
            // Each picture shrinks from double to normal size, and the wait below lets it finish
            // before the next one appears.
            picture.Scale = new(2);
            picture.TweenScale(1, NumberSeconds);
            yield return Wait.Seconds(NumberSeconds);
        }
        // From round 100 on textX is null and no words are spawned. Otherwise they are moved into
        // the container, so that they fade and go with the digits.
        if (textX is { } left && SpawnEffect("round_start/round_start", "round_start_text_mc", "normal")?.Object is { } text)
        {
            text.MoveTo(container);
            text.Position = new(left, World.Size.Y / 2);
            text.ToBack();
        }
        yield return Wait.Seconds(RoundEffectTime);
        // The coroutine ends as soon as the fade begins; blur, banner and container go only when
        // the tween is done.
        container.TweenAlpha(0, LeaveSeconds, then: () =>
        {
            BattleCamera.Instance.DisableBlur();
            banner?.Destroy();
            container.Destroy();
        });
    }

    /// <summary>The signs of a round's number with their places, and where the words behind them begin.</summary>
    public static ((string Path, float X, float Y)[] Pictures, float? TextX) GetRoundPictures(int round)
    {
        static (string, float, float) Number(int number, float x, float y = 19) => (ImageHelper.GetRoundNumberImage(number), x, y);
        static (string, float, float) Text(int number, float x, float y) => (ImageHelper.GetRoundTextImage(number), x, y);

        // Picture 0 is the sign for ten, and picture 11 is the form of it set between two digits.
        const int Ten = 0, TenBetween = 11;
        int tens = round / 10, ones = round % 10;
        // From 100 on four fixed pictures replace the number, whatever the round is.
        if (round >= 100) return ([Text(1, -159, 10), Text(2, -45, 24), Text(3, 70, 4), Text(4, 204, 10)], null);
        // Round 10 belongs here too: its ones are 0, which picks the sign for ten.
        if (round <= 10) return ([Number(ones, -117)], -512);
        // Two signs are enough here: 14 gives pictures 0 and 4, ten and four; 30 gives 3 and 0,
        // three and ten.
        if (tens == 1 || ones == 0) return ([Number(tens == 1 ? Ten : tens, -182), Number(ones, -67)], -462);
        // The other numbers need three signs: 25 gives pictures 2, 11 and 5.
        return ([Number(tens, -187), Number(TenBetween, -81, 15), Number(ones, 12)], -382);
    }

    /// <summary>The enemy's name of a skill comes from above, the player's from below.</summary>
    public void SpawnActiveSkillNameEffect(long skillId, bool isLeft)
    {
        // Mirrors every coordinate below: 1 keeps the enemy's values, -1 turns them round for the
        // player, so the start at 538 becomes -538.
        int side = isLeft ? 1 : -1;
        var ribbon = SpawnEffect("skill_obi/skill_obi", isLeft ? "enemy_skill" : "player_skill", "normal")?.Object;
        ribbon?.Position = World.Size / 2 * side;
        var name = AddPicture(Object, ImageHelper.GetActiveSkillNameImage(skillId, isLeft), 492 * side, 538 * side);
        // The name comes in for 7 frames, drifts for 28 and leaves for 5. It fades within the
        // first of those last 5, and the ribbon goes with it after 40 frames in all.
        name.TweenY(127 * side, 7 * DurationValue, then: () =>
            name.TweenY(120 * side, 28 * DurationValue, then: () =>
            {
                name.TweenAlpha(0, DurationValue);
                name.TweenY(70 * side, 5 * DurationValue, then: () =>
                {
                    ribbon?.Destroy();
                    name.Destroy();
                });
            }));
    }

    /// <summary>Ends with the cut-in.</summary>
    public IEnumerator SpawnSpecialSkillEffect(long cardId, long jobRank, long skillId)
    {
        long id = CardHelper.ConvertGeneration1(cardId);
        BattleEngine.Instance.Resources.LoadAndPlayVoice(id, BattleRules.GetSpecialSkillVoice(skillId));
        SoundService.Instance.PlaySe(BattleRules.SeUseSpecialSkill);
        // Voice and sound have already started, so they are heard even when the player has
        // switched the cut-in off.
        if (!SaveDataService.Wants(SaveDataKeys.EnableSpecialSkillEffect)) yield break;

        var cutIn = battleSkillAnimation.Object.Copy(effectObject).Get<BattleSkillAnimation>();
        // The second digit is the kind: strikes, heals, strengthens, weakens.
        var pictures = $"{skillId}" is [_, >= '1' and <= '4' and var kind, ..] ? ImageHelper.GetSpecialSkillImagePath(kind - '0') : [];
        // The skill's name is appended last, so [^1] below is the name and [..^1] the pictures of
        // the kind. Skill 3210 has kind 2; 3510 matches no kind and loads the name alone. ToArray
        // makes the loading happen inside Aside, as Select by itself would put it off.
        var reading = World.Aside(() => pictures.Append(ImageHelper.GetSpecialSkillNameLPath(skillId)).Select(Load).ToArray());
        yield return reading;
        if (pictures.Length > 0) cutIn.SetSkillImage(reading.Result[..^1]);
        yield return SetHero(cutIn, ImageHelper.GetCharacterSpecial(id, jobRank));
        cutIn.SetTextImage(reading.Result[^1]);
        // The flag is raised before PlayEffect; raised after it, a callback that came at once
        // would be overwritten and the loop would wait forever.
        isAnimation = true;
        cutIn.PlayEffect(SkillEffectEndEvent);
        while (isAnimation) yield return Wait.EndOfFrame;
    }

    public void SpawnKOEffect(long cardId, long jobRank, Action callback)
    {
        // The callback runs either way: before this method returns when the cut-in is switched
        // off, otherwise after the cut-in has ended.
        if (SaveDataService.Wants(SaveDataKeys.EnableDeadEffect)) Run(KnockOut(cardId, jobRank, callback)); else callback();
    }

    IEnumerator KnockOut(long cardId, long jobRank, Action callback)
    {
        var cutIn = battleKnockOutAnimation.Object.Copy(effectObject).Get<BattleKnockOutAnimation>();
        yield return SetHero(cutIn, ImageHelper.GetCharacterKoPath(cardId, jobRank));
        isAnimation = true;
        cutIn.PlayEffect(SkillEffectEndEvent);
        while (isAnimation) yield return Wait.EndOfFrame;
        callback();
    }

    // Guests of a lesson come without their pictures.
    static IEnumerator SetHero(CutIn cutIn, string path) => AssetBundleService.Instance.LoadAssetAsyncCoroutine<Stage.Sprite>(path, cutIn.SetCharaImage);

    public void SkillEffectEndEvent()
    {
        // ToArray takes a copy, so destroying children cannot disturb the walk. Everything below
        // effectObject goes, whichever cut-in has ended.
        foreach (var child in effectObject.Children.ToArray()) child.Destroy();
        isAnimation = false;
    }

    static SceneObject AddPicture(SceneObject parent, string path, float x, float y)
    {
        var image = new SceneObject("Picture", parent) { Position = new(x, y), Touch = Touch.Pass }.Add<Image>();
        image.Sprite = Load(path);
        // Without a sprite the image is hidden, but its object is still returned, so callers can
        // tween and destroy it as usual.
        image.Enabled = image.Sprite != null;
        image.SetNativeSize();
        return image.Object;
    }

    static Stage.Sprite Load(string path) => AssetBundleService.Instance.LoadAsset<Stage.Sprite>(path);
}

/// <summary>Shows a hero who has fallen.</summary>
public class BattleKnockOutAnimation() : CutIn("Base Layer.KnockOut", "Base Layer.Stop", 94 / BattleRules.BaseFps);

/// <summary>The evade marker: it appears, rises and goes.</summary>
public class AvoidIndicator : Component
{
    /// <summary>
    /// The marker lives 0.8 seconds: 0.1 to appear, 0.5 to stay and 0.2 to leave.
    /// </summary>
    const float FirstScale = 3, EnterSeconds = 0.1f, StaySeconds = 0.5f, LeaveSeconds = 0.2f, Way = 12;

    protected override void Started()
    {
        var thing = Object;
        // The alpha set below needs a Group, so one is added where the prefab has none.
        if (thing.Get<Group>() == null) thing.Add<Group>();
        thing.Scale = new(FirstScale);
        thing.Get<Group>().Alpha = 0;
        thing.TweenScale(1, EnterSeconds);
        thing.TweenAlpha(1, EnterSeconds, then: () =>
        {
            // The rise and the fade share delay and length, so the object is destroyed when both
            // are through.
            thing.TweenY(thing.Position.Y + Way, LeaveSeconds, NumberBase.BackIn(0), delay: StaySeconds);
            thing.TweenAlpha(0, LeaveSeconds, then: thing.Destroy, delay: StaySeconds);
        });
    }
}
