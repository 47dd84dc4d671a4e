namespace Tarnesk;

/// <summary>Warns guests before the first loading, and asks whether voices may be heard.</summary>
public class WarningView : ViewBase
{
    public class Context : ViewContext;

    [Scene] SceneObject warningMessage, voicePopup;
    [Scene] Button background;
    /// <summary>In seconds.</summary>
    [Scene] float waitTime = 5;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        (warningMessage.Active, voicePopup.Active) = (true, false);
        Run(AdvanceCoroutine());
        yield break;
    }

    IEnumerator AdvanceCoroutine()
    {
        bool isRead = false;
        background.Clicked += () => isRead = true;
        double end = World.Current.Clock.RealTime + waitTime;
        yield return Wait.Until(() => isRead || World.Current.Clock.RealTime >= end);
        if (GuestService.Instance.Exists) ChangeLoadingView(true);
        else (voicePopup.Active, warningMessage.Active) = (true, false);
    }

    public void WithVoices() => ChangeLoadingView(true);
    public void WithoutVoices() => ChangeLoadingView(false);

    public void ChangeLoadingView(bool voice)
    {
        if (!voice) SaveDataService.Instance.SetValue(SaveDataKeys.VoiceVolume, 0);
        ModalService.Instance.OpenLoading();
        ViewService.Instance.ChangeView(new LoadingView.Context(), () => ModalService.Instance.CloseLoading());
    }
}
