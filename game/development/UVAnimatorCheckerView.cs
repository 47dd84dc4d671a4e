using Tarnesk.Battle;
using Tarnesk.Config;
using Tarnesk.Models;

namespace Tarnesk.Development;

/// <summary>
/// A figure of the battles in each of its motions: in the three forms of its job, seen from both sides, frame by frame, with any weapon and rarity.
/// The host hears "GetCards" and answers with SetCards: {"10123001": gender, …}, where enemies have the gender 0. Without a host there are the player's own heroes.
/// </summary>
public class UVAnimatorCheckerView : DeveloperView
{
    const string Idle = "idle", Enemies = "300";
    const float FullSpeed = 0.5f;
    const int MaxRarity = 5, Attributes = 8;
    /// <summary>Kept for the next start: the indices of light figures are loaded instead of the others.</summary>
    public const string LightFigures = "Develop.Use3dLW";

    static readonly List<string> jobFilters = [.. Enumerable.Range(101, 8).Select(job => $"{job}"), Enemies];

    // A long motion has three parts.
    static readonly string[] parts = ["_in", "_loop", "_out"];

    public class Context : ViewContext { public long cardId; }

    [Scene] Button cardIdButtonPrefab, motionButtonPrefab, stopButton, previousButton, nextButton;
    [Scene] SceneObject cardIdButtonContainer, motionButtonContainer;
    /// <summary>The gender of an id that is typed and in no list.</summary>
    [Scene] DropDown genderList;
    [Scene] DropDown jobFilter, weaponAttribute;
    [Scene] TextInput inputField, weaponNumber, rarityInput;
    [Scene] Button loadButton;
    /// <summary>Once each part, in turn; and the forms of a hero who has broken the limit.</summary>
    [Scene] Toggle notLoopToggle, useLimitBreakToggle;
    /// <summary>Light figures; and sheets from the web in place of those of the bundles.</summary>
    [Scene] Toggle useLightWeightToggle, useUploaderToggle;
    [Scene] Slider timeSlider;
    /// <summary>Two for each form: looking to the left, then to the right.</summary>
    [Scene] List<UVAnimationTester> testers;
    [Scene] Text debugLog;
    /// <summary>One for each figure.</summary>
    [Scene] List<Text> debugLogs;

    readonly Dictionary<string, int> cardIds = [];
    long cardId;
    int gender;
    JobAnimation motion;
    bool isStop;
    int offsetFrame;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        cardId = viewLoadEvent.GetContext<Context>().cardId;
        // In the middle time runs as ever.
        timeSlider.Value = FullSpeed;
        timeSlider.Changed += value => World.Current.Clock.Scale = value / FullSpeed;
        stopButton.Clicked += () => Step(0, !isStop);
        previousButton.Clicked += () => Step(-1, true);
        nextButton.Clicked += () => Step(1, true);
        notLoopToggle.Changed += _ => Play(motion);
        useLimitBreakToggle.Changed += _ => Play(motion);
        useLightWeightToggle.On = Preferences.Current.GetInt(LightFigures) == 1;
        useLightWeightToggle.Changed += isOn =>
        {
            Preferences.Current.Set(LightFigures, isOn ? 1 : 0);
            LoadAnew();
        };
        useUploaderToggle.Changed += _ => LoadAnew();
        (weaponNumber.Value, rarityInput.Value) = ("011", "0");
        weaponAttribute.Options = [.. Enumerable.Range(0, Attributes).Select(attribute => $"{attribute}")];
        weaponAttribute.Value = 1;
        weaponAttribute.Changed += _ => Play(motion);
        genderList.Options = ["0", "1", "2"];
        jobFilter.Options = jobFilters;
        jobFilter.Changed += SetCardIdButton;
        loadButton.Clicked += () =>
        {
            rarityInput.Value = $"{GetRarity()}";
            if (long.TryParse(inputField.Value, out long id)) Choose(id, cardIds.GetValueOrDefault(inputField.Value, genderList.Value));
        };
        yield break;
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        if (DevelopmentService.HasHost) DevelopmentService.ExternalCall("GetCards");
        else Show(CacheDataService.Instance.CardList.Select(card => ($"{card.cardId}", (int)card.gender)));
    }

    public override void OnViewWillRemove() => World.Current.Clock.Scale = 1;

    public void SetCards(string raw) => Show((Json.Deserialize(raw)?.dictionary ?? []).Select(card => (card.Key, (int)card.Value)));

    void Show(IEnumerable<(string Id, int Gender)> cards)
    {
        foreach (var (id, sex) in cards) cardIds[id] = sex;
        if (cardIds.Count == 0) return;
        var first = cardIds.ContainsKey($"{cardId}") ? $"{cardId}" : cardIds.First().Key;
        jobFilter.Value = Math.Max(0, jobFilters.FindIndex(filter => IsIn(filter, first)));
        SetCardIdButton(jobFilter.Value);
        Choose(long.Parse(first), cardIds[first]);
    }

    void LoadAnew()
    {
        SpriteSheetService.Instance.Unload();
        Play(motion);
    }

    static bool IsIn(string filter, string cardId) => filter == Enemies ? cardId[0] is '3' or '4' or '5' : cardId.StartsWith(filter);

    void SetCardIdButton(int filter)
    {
        Clear(cardIdButtonContainer);
        foreach (var (id, sex) in cardIds.Where(card => IsIn(jobFilters[filter], card.Key)))
            Add(cardIdButtonPrefab, cardIdButtonContainer, CardConfigHelper.Instance.Get(long.Parse(id))?.CardName ?? id, () => Choose(long.Parse(id), sex));
    }

    static void Clear(SceneObject list)
    {
        foreach (var old in list.Children.Where(child => !child.IsTemplate).ToArray()) old.Destroy();
    }

    int GetRarity() => int.TryParse(rarityInput.Value, out int rarity) ? Math.Clamp(rarity, 0, MaxRarity) : 0;

    static void Add(Button template, SceneObject list, string text, Action onClick)
    {
        var button = template.Object.Copy(list);
        button.GetBelow<Text>().Value = text;
        button.Get<Button>().Clicked += onClick;
    }

    void Choose(long cardId, int gender)
    {
        (this.cardId, this.gender) = (cardId, gender);
        (inputField.Value, genderList.Value) = ($"{cardId}", gender);
        Clear(motionButtonContainer);
        long key = CardHelper.ConvertGeneration1Image3dMotion(cardId), job = MotionHelper.JobOf(cardId);
        // Rows for one hero, for a job, and for all.
        bool Fits(JobAnimation row) => row.cardId == key || row.cardId == 0 && (row.jobId == 0 || row.jobId == job && row.gender == gender);
        var rows = MasterService.Instance.Get<Queries.JobAnimations>().rows.FindAll(Fits);
        foreach (var row in rows.DistinctBy(row => row.animationName)) Add(motionButtonPrefab, motionButtonContainer, row.animationName, () => Play(row));
        Play(rows.Find(row => row.animationName == Idle));
    }

    void Play(JobAnimation motion)
    {
        if (motion == null) return;
        (this.motion, isStop) = (motion, false);
        offsetFrame = MotionHelper.GetOffset(motion.animationName, MotionOf);
        var weapon = $"w{weaponNumber.Value}_{weaponAttribute.Value}";
        foreach (var (i, tester) in testers.Index())
        {
            // Enemies have one form, and look one way.
            bool isShown = gender != 0 || i == 0;
            tester.Object.Parent.Active = isShown;
            tester.Forget();
            int form = gender == 0 ? 0 : i / 2 + 1, rank = form < 2 ? form : useLimitBreakToggle.On ? 3 : 2;
            if (isShown) tester.PlayForChecker(cardId, GetRarity(), rank, form, gender, weapon, i % 2, motion.animationName, offsetFrame, motion.frames, useUploaderToggle.On, notLoopToggle.On ? 0 : 1, i == 0 && notLoopToggle.On ? GoOn : null);
        }

        // Each layer of the figure says that it is over.
        void GoOn()
        {
            if (this.motion == motion) Play(GetNextMotion(motion.animationName));
        }
    }

    /// <summary>The next part of a motion in parts, and after the last one the first; null for others.</summary>
    JobAnimation GetNextMotion(string name)
    {
        int part = Array.FindIndex(parts, name.EndsWith);
        return part < 0 ? null : MotionOf(name[..^parts[part].Length] + parts[(part + 1) % parts.Length]);
    }

    JobAnimation MotionOf(string name) => MotionHelper.GetMotionData(cardId, MotionHelper.JobOf(cardId), 2, gender, name);

    void Step(int by, bool isStop)
    {
        if (motion == null) return;
        this.isStop = isStop;
        foreach (var tester in testers.Where(tester => tester.Object.ActiveInTree))
            tester.PlayAnimatorsForChecker(notLoopToggle.On ? 0 : 1, offsetFrame, ((int)tester.UVAnimator.currentFrame + by + motion.frames) % motion.frames, null, isStop);
    }

    protected override void LateFrame()
    {
        var figure = testers[0].UVAnimator;
        debugLog.Value = motion == null ? "" : $"{cardId}  {motion.animationName}  {(int)figure.currentFrame + 1} / {motion.frames}";
        foreach (var (i, log) in debugLogs.Index()) log.Value = testers[i].Object.ActiveInTree ? testers[i].GetMotionState() : "";
    }
}
