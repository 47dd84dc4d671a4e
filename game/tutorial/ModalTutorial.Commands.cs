namespace Tarnesk.Tutorial;

// What the commands of a lesson do.
public partial class ModalTutorial
{
    void After(float seconds) => Object.After(seconds, Next);

    void Focus(JsonDictionary command)
    {
        rayguard.SetFocusActive(command.GetValue("focus", false));
        Next();
    }

    void Click(JsonDictionary command)
    {
        StopRoutine(nameof(PointAt));
        if (Target(command) != "")
        {
            Run(PointAt(Target(command)), nameof(PointAt));
            return;
        }
        _isInputWaiting = true;
        bool isAnywhere = !command.ContainsKey("x");
        if (!isAnywhere) rayguard.SetThroughArea(new(new(Whole(command, "x"), Whole(command, "y")), new(Whole(command, "width"), Whole(command, "height"))));
        rayguard.SetButtonInteractable(isAnywhere);
        fairy?.SetNext(isAnywhere);
        HasLed |= !isAnywhere;
    }

    static string Target(JsonDictionary command) => command.GetValue("object", "");

    // Marks an object by its name, and lets only a tap on it through. It may still be on its way to the screen.
    IEnumerator PointAt(string name)
    {
        rayguard.SetButtonInteractable(false);
        fairy?.SetNext(false);
        SceneObject target = null;
        do
        {
            float patience = PatienceSeconds;
            yield return Wait.Until(() => !ModalService.Instance.IsWaiting
                && ((target = World.Current.Find(name)) != null || (patience -= World.Current.Clock.UnscaledDelta) < 0));
            if (target == null)
            {
                PassOver();
                yield break;
            }
            // Until it stands still.
            for (Rect? place = null; place != Place(target); place = Place(target)) yield return null;
            // The screen has changed while he spoke.
            ComeBack();
            fairy?.SetNext(false);
            fairy?.StandBeside(Place(target), Choice(target), ArrowAt(Above(Place(target))));
            if (!_isInputWaiting) World.Current.Pointer.Clicked += OnClicked;
            _isInputWaiting = true;
            // A menu may rest for a moment before it slides in, and a button until its screen is ready.
            float usableAt = World.Current.Clock.UnscaledTime;
            for (Rect? shown = null; _isInputWaiting && !target.IsDestroyed;)
            {
                float now = World.Current.Clock.UnscaledTime;
                bool isCovered = IsCovered(target);
                if (!isCovered && !IsResting(target)) usableAt = now;
                // The player first has to make it possible, and has the screen for that. Who leaves it begins the lesson anew.
                HasLed = now - usableAt <= RestSeconds;
                Rect? place = HasLed ? Place(target) : null;
                LeadAlone(HasLed);
                // He hides nothing that wants an answer.
                if (isCovered && !HasLed) OnPause(); else ComeBack();
                if (shown != place && place is { } there) Surround(target, there);
                else if (shown != place) EndPointing();
                shown = place;
                yield return null;
            }
        }
        // A screen may have made its things anew.
        while (_isInputWaiting);

        void ComeBack()
        {
            if (isAside) fairy?.SetActive(true);
            isAside = false;
        }

        void OnClicked(SceneObject clicked)
        {
            if (!Object.IsDestroyed && (!clicked.AndAbove().Contains(target) || IsResting(clicked))) return;
            World.Current.Pointer.Clicked -= OnClicked;
            // The object hears of the click first. A screen that reports it, too, is heard once.
            if (Object.IsDestroyed || !_isInputWaiting) return;
            EndInput();
            Object.After(0, Next);
        }
    }

    // A tab that is open already rests, too, but there is nothing more to do.
    static bool IsResting(SceneObject thing) => thing.GetBelow<Selectable>() is { Chosen: false } and ({ Usable: false } or Button { TakesClicks: false });

    // Something has opened over its screen by itself.
    static bool IsCovered(SceneObject thing) => thing.GetAbove<ViewBase>() is { } view && ViewService.Instance.GetViews<ViewBase>().LastOrDefault() is { } top && top != view;

    // What he waits for won't come any more. He goes on with the next thing that is there, or else with his last words.
    void PassOver()
    {
        Log.Info($"tutorial {tutorialId}: a step is passed over");
        int next = _commands.FindIndex(command => Target(command.dictionary) is not "" and var name && World.Current.Find(name) != null);
        if (next < 0) next = _commands.FindLastIndex(command => Target(command.dictionary) != "" || command.dictionary.GetValue("command_type", "") == "waiting") + 1;
        while (next > 0 && _commands[next - 1].dictionary.GetValue("command_type", "") == "talk") next--;
        _commands.RemoveRange(0, next);
        Next();
    }

    // Only what he points at can be tapped, and the ways out of the screen are closed.
    void LeadAlone(bool isLeading)
    {
        rayguard.SetButtonActive(isLeading);
        skipButton.Object.Active = hasSkip && isLeading;
    }

    // A thing with the name that hangs at its lower edge.
    static Rect Place(SceneObject target)
    {
        var place = target.StageRect;
        return Around(target.Children.Where(part => part.ActiveInTree && part.GetBelow<Text>() != null).Select(part => part.StageRect)
            .Where(part => part.Min.Y < place.Min.Y && part.Max.Y > place.Min.Y && part.Min.X >= place.Min.X && part.Max.X <= place.Max.X).Append(place));
    }

    // A thing and its like beside it.
    static Rect Choice(SceneObject target) =>
        Around((target.Parent?.Children ?? []).Where(thing => thing.ActiveInTree && thing.Size == target.Size).Append(target).Select(Place));

    static Rect Around(IEnumerable<Rect> parts)
    {
        var all = parts.ToList();
        var (min, max) = (all.Select(part => part.Min).Aggregate(Vector2.Min), all.Select(part => part.Max).Aggregate(Vector2.Max));
        return new(min, max - min);
    }

    // The arrow stands above a thing, or at the side where it meets fewer words of the screen or the guide's.
    (Vector2 Place, float Rotation) Pointing(SceneObject target, Rect thing)
    {
        var screen = target.GetAbove<ViewBase>()?.Object ?? target;
        Rect[] words = [.. screen.GetAllBelow<Text>().Where(text => text.Value != "").Select(WordsOf), .. fairy?.Covered ?? [],
            .. screen.GetAllBelow<EventBadge>().Select(badge => badge.Object.GetBelow<Image>()!.Object.StageRect), skipButton.Object.StageRect];
        var across = new Vector2(thing.Size.X / 2 + ArrowRise, 0);
        return new[] { (Above(thing), 0f), (2 * thing.Center - Above(thing), 180), (thing.Center - across, 90), (thing.Center + across, -90) }
            .MinBy(side => ArrowAt(side.Item1) is var arrow && World.Size / 2 is var edge && arrow.Max.X < edge.X && arrow.Max.Y < edge.Y && arrow.Min.X > -edge.X && arrow.Min.Y > -edge.Y
                ? words.Sum(arrow.Common) : float.MaxValue);
    }

    static Vector2 Above(Rect thing) => new(thing.Center.X, thing.Max.Y + ArrowRise);
    static Rect ArrowAt(Vector2 place) => new(place - new Vector2(ArrowSize / 2), new(ArrowSize));

    // The part of its room that a text fills.
    static Rect WordsOf(Text text)
    {
        var room = text.Object.StageRect;
        var size = Vector2.Min(text.PreferredSize(room.Size.X), room.Size);
        return new(room.Min + (room.Size - size) * new Vector2((int)text.Align % 3 / 2f, 1 - (int)text.Align / 3 / 2f), size);
    }

    // Only this part of the stage can be tapped.
    void Surround(SceneObject target, Rect rect)
    {
        rayguard.SetThroughArea(new(new(rect.Min.X + World.Size.X / 2, World.Size.Y / 2 - rect.Max.Y), rect.Size));
        rayguard.Mark(rect);
        (arrow.Position, arrow.Rotation) = Pointing(target, rect);
        arrow.Active = true;
    }

    void ShowImage(JsonDictionary command)
    {
        image.Color = image.Color with { A = 0 };
        bool isShown = command.ContainsKey("image_name");
        blackBG.Active = image.Object.Active = isShown;
        if (!isShown)
        {
            Next();
            return;
        }
        rayguard.SetButtonInteractable(false);
        fairy?.SetActive(false);
        Run(LoadImage(ImageHelper.GetTutorialImagePath(tutorialId, command.GetValue("image_name", ""))));
    }

    IEnumerator LoadImage(string path)
    {
        yield return ModalService.Instance.Loading(this, AssetBundleService.Instance.LoadAssetAsyncCoroutine<Sprite>(path, sprite => image.Sprite = sprite));
        image.Object.TweenAlpha(1, ImageFadeSeconds, then: Next);
    }

    void Talk(JsonDictionary command)
    {
        if (fairy == null) Next();
        // What he speaks of may still be on its way to the screen.
        else if (ModalService.Instance.IsWaiting) Run(TalkAfterWaiting(command));
        else Speak(command);
    }

    IEnumerator TalkAfterWaiting(JsonDictionary command)
    {
        yield return Wait.Until(() => !ModalService.Instance.IsWaiting);
        Speak(command);
    }

    void Speak(JsonDictionary command)
    {
        isAside = false;
        spokenAt = World.Current.Clock.UnscaledTime;
        var place = new Vector2(Number(command, "x"), Number(command, "y"));
        fairy.ChangeFace(command.GetValue("face_name", "normal"));
        bool isThere = fairy.GetActive() && fairy.Object.Position == place;
        fairy.SetMessage(command.GetValue("text", ""));
        fairy.SetMirror(Whole(command, "mirror") > 0);
        if (isThere)
        {
            Next();
            return;
        }
        fairy.StandAt(place);
        fairy.Object.Get<Group>().Alpha = 0;
        fairy.Object.TweenAlpha(1, FairyFadeSeconds, then: OnCompletedFairyFadeIn);
    }

    void OnCompletedFairyFadeIn() => Next();

    void ShowArrow(JsonDictionary command)
    {
        arrow.Active = command.ContainsKey("angle");
        if (arrow.Active) (arrow.Rotation, arrow.Position) = (Whole(command, "angle"), new(Whole(command, "x"), Whole(command, "y")));
        Next();
    }

    void CheckPoint(JsonDictionary command)
    {
        if (!command.ContainsKey("point")) Next();
        else RpcService.Instance.Call(Commands.Tutorial.SetFirstTutorialProgress(Whole(command, "point")), _ => SetPoint(command));
    }

    void SetPoint(JsonDictionary command)
    {
        if (command.ContainsKey("point")) tutorialPoint = Whole(command, "point");
        Next();
    }

    void OpenView(JsonDictionary command)
    {
        HasLed = true;
        var name = command.GetValue("view_name", "");
        switch (name)
        {
            case "allUnit": ViewService.Instance.ChangeView("AllUnitView", null, Next); break;
            case "mypage": ViewService.Instance.ChangeView(new HomeView.Context(), Next); break;
            case "collection": ViewService.Instance.ChangeView("CollectionView", null, Next); break;
            case "name": AskName(); break;
            case "gacha_select_generation_1": ViewService.Instance.ChangeView(new GachaSelectGenerationContinuityView.Context(), Next); break;
            case "gacha_select_generation_2": ViewService.Instance.ChangeView(new GachaSelectGeneration2View.Context { IsGachaTutorial = true }, Next); break;
            default:
                Log.Info($"tutorial {tutorialId}: no screen '{name}'");
                Next();
                break;
        }
    }

    // The player may also keep the name that everybody comes with.
    void AskName()
    {
        Hold();
        ViewService.Instance.OpenModalView(nameof(ChangeNameView), ResumeTutorial);
    }

    void PlayMovie()
    {
        HasLed = true;
        ViewService.Instance.ChangeView(new MovieView.Context { onCloseEvent = OnEndMovie });
    }

    void OnEndMovie() => Next();

    void Complete() => RpcService.Instance.Call(Commands.Tutorial.Complete(tutorialId), _ =>
    {
        isTutorial = false;
        Next();
    });

    void Circle(JsonDictionary command)
    {
        if (command.ContainsKey("x")) rayguard.SetViewArea(Number(command, "x"), Number(command, "y"), Number(command, "x_scale"), Number(command, "y_scale"));
        else rayguard.SetAreaDelete();
        Next();
    }

    // The screen below is the player's until it says that it is done. Nothing of the lesson lies over it.
    void Hold()
    {
        isTutorialWaiting = HasLed = true;
        LeadAlone(false);
    }

    void CallApi(JsonDictionary command)
    {
        if (command.GetValue("api_name", "") == "quest_bet_full_recovery") RpcService.Instance.Call(Commands.Tutorial.QuestBetFullRecovery(), _ => Next());
        else Next();
    }

    static int Whole(JsonDictionary command, string key) => (int)command.GetValue(key, 0);
    static float Number(JsonDictionary command, string key) => (float)command.GetObject(key);
}
