namespace Tarnesk;

// From the start button of the title to the first loading screen, and back to the very beginning.
public partial class Engine
{
    const int Barred = 0, AlwaysBarred = 7777, OpeningTutorial = 1;

    /// <summary>Of the title's start button. The action makes the button usable again.</summary>
    public void StartGame(Action startGameButtonReactivateAction, Action loginSucc = null)
    {
        if (LsInstance is { isConfirmationAgreement: true, IsLoginAgreement: true })
            ViewService.Instance.AddModalView(new AgreementView.Context { OnClose = startGameButtonReactivateAction });
        else if (UserService.Instance.isLoggedin) Run(NextView());
        else if (GuestService.Enabled) Run(GuestService.Instance.Login(OnGuestLogin));
        else LsInstance?.Login(() => Run(Login()));
    }

    public void OnGuestLogin(GuestService.ResponseLogin response)
    {
        if (response == null) ErrorService.Instance.ShowError(ErrorCode.Default);
        else OnLogin(response.UserId, response.SessionId);
    }

    public void OnLogin(string userId, string sessionId)
    {
        UserService.Instance.Login(userId, sessionId);
        Run(Login());
    }

    public IEnumerator Login()
    {
        yield return AppInit();
        bool isBarred = false;
        yield return ForbidLogin(result => isBarred = result, 0);
        AntiAddictionManager.Instance.CountIfMinor();
        if (!isBarred) yield return NextView();
    }

    /// <summary>Fetches what the game has to know of the player.</summary>
    public IEnumerator AppInit()
    {
        var rpc = RpcService.Instance;
        rpc.SetupUri();
        var response = rpc.ObtainResponse();
        yield return rpc.CallWait(Commands.General.AppInit(), response);
        MasterService.Instance.Clear();
        MasterService.Instance.SetAppInit(response.result.dictionary);
        SaveDataService.Instance.Load(response.result.GetObject("user_settings"));
        yield return rpc.CallWait(Commands.CardBox.GetAll(), response);
        CacheDataService.Instance.SetCards(response.result);
        CardBoxManager.Instance.CardBox = null;
        yield return rpc.CallWait(Commands.Deck.GetAll(), response);
        CacheDataService.Instance.SetDecks(response.result);
        SpriteSheetService.SetupUri();
        VAMBundleLoader.SetupUri();
    }

    /// <summary>Tells whether the account is barred, and tells the player too. 7777 tries the dialog.</summary>
    public IEnumerator ForbidLogin(Action<bool> callback, int seven)
    {
        bool isBarred = UserService.Instance.status.StatusValue == Barred || seven == AlwaysBarred;
        if (isBarred) ErrorService.Instance.ShowForbidDialog(StrHelper.ConvertStr("300240"));
        callback?.Invoke(isBarred);
        yield break;
    }

    public IEnumerator NextView()
    {
        yield return null;
        NextViewInternal();
    }

    public void OnNextView() => Run(NextView());
    public void NextViewInternal() => ReadyStartNextContext(0);
    public void ReadyStartNextContext(int stage) => ViewService.Instance.ChangeView(GetNextContext(stage));

    /// <summary>Who is still in the opening tutorial goes on there.</summary>
    public ViewContext GetNextContext(int stage)
    {
        var opening = UserService.Instance.status.tutorialIds.Find(tutorial => tutorial.tutorialId == OpeningTutorial);
        Log.Info($"tutorialStage = {opening?.tutorialStage ?? 0}, stage = {stage}");
        return opening == null ? new LoadingView.Context() : new LoadingFirstView.Context { tutorialStage = opening.tutorialStage };
    }

    public void Reset() => Log.Written -= OnError;

    public void Restart(bool cleanCache) => Run(InnerRestart(cleanCache));

    /// <summary>Throws away what all services hold, and begins anew.</summary>
    public IEnumerator InnerRestart(bool cleanCache)
    {
        ViewService.Instance.RemoveAllView();
        AssetBundleService.Instance.Unload(BundleCacheLevel.MAX, "", true);
        CacheDataService.Instance.ClearData();
        Reset();
        Vost.AssetCacheService_Vost.Clear();
        World.Current.Movies.Forget();
        yield return ApplicationHelper.ReleaseAllResources();
        yield return null;
        ScenarioVoiceService.Release();
        if (cleanCache) DownloadCache.Default.Clear();
        World.Current.Scenes.LoadAlone("Game");
    }
}
