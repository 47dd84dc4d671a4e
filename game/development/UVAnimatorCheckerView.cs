using Tarnesk.Battle;
using Tarnesk.Config;
using Tarnesk.Models;

namespace Tarnesk.Development;

/// <summary>
/// A figure of the battles in each of its motions: in the three forms of its job, seen from both sides, frame by frame.
/// The host hears "GetCards" and answers with SetCards: {"10123001": gender, …}, where enemies have the gender 0.
/// </summary>
public class UVAnimatorCheckerView : DeveloperView
{
    const string Idle = "idle", Weapon = "w011_1";
    const float FullSpeed = 0.5f;

    public class Context : ViewContext { public long cardId; }

    [Scene] Button cardIdButtonPrefab, motionButtonPrefab, stopButton, previousButton, nextButton;
    [Scene] SceneObject cardIdButtonContainer, motionButtonContainer;
    [Scene] Toggle notLoopToggle;
    [Scene] Slider timeSlider;
    /// <summary>Two for each form: looking to the left, then to the right.</summary>
    [Scene] List<UVAnimationTester> testers;
    [Scene] Text debugLog;

    long cardId;
    int gender;
    JobAnimation motion;
    bool isStop;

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
        yield break;
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => DevelopmentService.ExternalCall("GetCards");
    public override void OnViewWillRemove() => World.Current.Clock.Scale = 1;

    public void SetCards(string raw)
    {
        var cards = Json.Deserialize(raw)?.dictionary ?? [];
        foreach (var (id, sex) in cards)
            Add(cardIdButtonPrefab, cardIdButtonContainer, CardConfigHelper.Instance.Get(long.Parse(id))?.CardName ?? id, () => Choose(long.Parse(id), (int)sex));
        if (cards.Count == 0) return;
        var first = cards.ContainsKey($"{cardId}") ? $"{cardId}" : cards.First().Key;
        Choose(long.Parse(first), (int)cards[first]);
    }

    static void Add(Button template, SceneObject list, string text, Action onClick)
    {
        var button = template.Object.Copy(list);
        button.GetBelow<Text>().Value = text;
        button.Get<Button>().Clicked += onClick;
    }

    void Choose(long cardId, int gender)
    {
        (this.cardId, this.gender) = (cardId, gender);
        foreach (var old in motionButtonContainer.Children.Where(child => !child.IsTemplate).ToArray()) old.Destroy();
        long key = CardHelper.ConvertGeneration1Image3dMotion(cardId), job = MotionHelper.JobOf(cardId);
        var rows = MasterService.Instance.Get<Queries.JobAnimations>().rows.FindAll(row => row.cardId == key || row.cardId == 0 && row.jobId == job && row.gender == gender || row is { cardId: 0, jobId: 0 });
        foreach (var row in rows.DistinctBy(row => row.animationName)) Add(motionButtonPrefab, motionButtonContainer, row.animationName, () => Play(row));
        Play(rows.Find(row => row.animationName == Idle));
    }

    void Play(JobAnimation motion)
    {
        if (motion == null) return;
        (this.motion, isStop) = (motion, false);
        foreach (var (i, tester) in testers.Index())
        {
            // Enemies have one form.
            bool isShown = gender != 0 || i < 2;
            tester.Object.Parent.Active = isShown;
            int form = gender == 0 ? 0 : i / 2 + 1;
            if (isShown) tester.PlayForChecker(cardId, 0, form, form, gender, Weapon, i % 2, motion.animationName, 0, motion.frames, false, notLoopToggle.On ? 0 : 1, null);
        }
    }

    void Step(int by, bool isStop)
    {
        if (motion == null) return;
        this.isStop = isStop;
        foreach (var tester in testers.Where(tester => tester.Object.ActiveInTree))
            tester.PlayAnimatorsForChecker(notLoopToggle.On ? 0 : 1, 0, ((int)tester.UVAnimator.currentFrame + by + motion.frames) % motion.frames, null, isStop);
    }

    protected override void LateFrame()
    {
        var figure = testers[0].UVAnimator;
        debugLog.Value = motion == null ? "" : $"{cardId}  {motion.animationName}  {(int)figure.currentFrame + 1} / {motion.frames}";
    }
}
