namespace Tarnesk;

public static class TitleHelper
{
    /// <summary>Leaves the account and returns to the title screen.</summary>
    public static void ReturnToTitle()
    {
        // Changed settings go to the server first; what follows is the next player's.
        SaveDataService.Instance?.Sync();
        SaveDataService.Instance?.Reset();
        CacheDataService.Instance?.ClearData();
        ScenarioVoiceService.Release();
        Engine.LsInstance?.HadShowGamePoster = 0;
        if (ConfigService.Instance.General.channel == Configs.General.ChannelEnum.KW) GlobalEvent.DispatchKWLogoutEvent();
        ViewService.Instance.ChangeView(new TitleView.Context { OpenType = 1 });
    }
}
