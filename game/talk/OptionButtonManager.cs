namespace Tarnesk.Talk;

/// <summary>The bar over a story: automatic and fast play, skip, a free view, the log and the way out.</summary>
public class OptionButtonManager : Component
{
    const byte LogBackAlpha = 216;

    /// <summary>The ones a bar does not have are absent: a quest is left early, a story that is read again is ended.</summary>
    [Scene] ImageWithButtonIncluded? pullOutButton, endButton, skipButton;
    [Scene] ImageWithButtonIncluded autoButton, fastButton, hideWindowButton;
    [Scene] Button showLogButton;

    Action onSkipAction;

    static TalkEngine Engine => TalkEngine.Instance;

    public void Initialize(Action onSkip)
    {
        onSkipAction = onSkip;
        pullOutButton?.SetUp(ShowPullOutPopup);
        endButton?.SetUp(ShowEndPopup);
        skipButton?.SetUp(SetSkipMode);
        if (Engine.Shared.Skip) skipButton?.Embed();
        autoButton.SetUp(SetAutoMode);
        fastButton.SetUp(SetFastMode);
        hideWindowButton.SetUp(SetHideWindowMode);
        showLogButton.Clicked += ShowLog;
        if (Engine.Shared.IsAuto) SetAutoMode();
        if (Engine.Shared.IsFast) SetFastMode();
        if (Engine.Shared.IsDemo)
        {
            // The window above the prologue has its own way out.
            pullOutButton?.Object.Active = false;
            skipButton?.Object.Active = false;
        }
        else if (TutorialService.Instance is { already: true })
        {
            pullOutButton?.Disable();
            skipButton?.Disable();
        }
    }

    /// <summary>As the older player has it: without skip and log, and with no way out of a story that is only checked.</summary>
    public void Reduce()
    {
        skipButton?.Object.Active = false;
        showLogButton.Object.Active = false;
        if (!Engine.Shared.IsChecker) return;
        pullOutButton?.Disable();
        endButton?.Disable();
    }

    /// <summary>The player wants to leave, and is asked as soon as the line has come to its end.</summary>
    public void MarkWayOut(bool isChosen)
    {
        if ((pullOutButton ?? endButton) is not { } button) return;
        if (isChosen) button.Embed(); else button.Release();
    }

    public void SetAutoMode()
    {
        autoButton.Push();
        fastButton.Release();
        ApplyModes();
    }

    public void SetFastMode()
    {
        autoButton.Release();
        fastButton.Push();
        ApplyModes();
    }

    /// <summary>From now on only what changes the place or the course of the story is played, to the end of the quest.</summary>
    public void SetSkipMode()
    {
        if (Engine.Shared.Skip) return;
        onSkipAction();
        Engine.Shared.Skip = true;
        skipButton.Embed();
    }

    public void SetHideWindowMode()
    {
        ReleaseAll();
        Engine.HideScenarioWindow();
    }

    public void ReleaseHideWindowButton() => hideWindowButton.Release();

    public void ReleaseAll()
    {
        foreach (var button in new[] { autoButton, fastButton, hideWindowButton }) button.Release();
        ApplyModes();
    }

    public void ShowPullOutPopup() => Ask(player => player.AskToPullOut());
    public void ShowPullOutPopupForAprilfool() => Ask(player => player.AskToPullOut(() => ViewService.Instance.ChangeView(new HomeView.Context())));
    public void ShowEndPopup() => Ask(player => player.AskToEnd());
    public void ShowLog() => ViewService.Instance.AddModalView(new Talk3LogView.Context(), LogBackAlpha);

    void Ask(Action<Talk3View> question)
    {
        ReleaseAll();
        question(ViewService.Instance.GetView<Talk3View>());
    }

    void ApplyModes() => (Engine.Shared.IsAuto, Engine.Shared.IsFast) = (autoButton.IsEmbedded, fastButton.IsEmbedded);
}
