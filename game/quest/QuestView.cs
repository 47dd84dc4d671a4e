using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Where the player chooses what to play: quests, expeditions or the heroes' own stories. It holds one of three windows over a map.</summary>
public partial class QuestView : ViewBase
{
    const string MapKeyExpeditionDefault = "bg_japan";

    /// <summary>A map, and where the flag stands on it.</summary>
    [Scene]
    public class MapData
    {
        public string mapName;
        public Vector2 position;
        /// <summary>Loaded when the map is first shown.</summary>
        public Sprite mapSprite;
    }

    [Scene] MapData[] maps;
    /// <summary>Keys of maps, too: what lies behind the lists, and behind the heroes' stories.</summary>
    [Scene] string defaultMap, loreMap;
    [Scene] SceneObject windowParent;
    [Scene] MenuWindow menuTemplate;
    [Scene] ExpeditionMenuWindow? expeditionTemplate;
    [Scene] LoreMenuWindow loreTemplate;
    [Scene] UIVAMPlayer flagVam;
    [Scene] EventInformationButton? informationButton;

    Dictionary<string, MapData> mapList;
    StartWindowType eStartWindowType;
    bool isFlagLoad, isLoading;
    string shownMap;
    Routine mapLoading;
    MenuWindow questWindow;
    ExpeditionMenuWindow expeditionMenuWindow;
    LoreMenuWindow loreMenuWindow;
    QuestExpedition questExpedition;
    Context context;
    /// <summary>False when the window has gone back one step inside itself.</summary>
    Func<bool> onClickBack;

    public static List<Deck> Decks => CacheDataService.Instance.decks;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        isLoading = true;
        ModalService.Instance.OpenLoadingTips(eStartWindowType != StartWindowType.Quest);
        context = viewLoadEvent.GetContext<Context>();
        if (CacheDataService.Instance.CheckGetOrCheckCardsAll()) yield return CacheDataService.Instance.GetOrCheckCardsAll();
        if (CacheDataService.Instance.CheckGetOrCheckDecksAll()) yield return CacheDataService.Instance.GetOrCheckDecksAll();
        LoadFlag();
        mapList = maps.ToDictionary(map => map.mapName);
        HeaderService.Instance.OnHomeButtonEvent += OnClickReturnButton;
        HeaderService.Instance.OnUseItemCloseEvent += OnUseItemEvent;
        HeaderService.Instance.OnHeaderCloseEvent += OnClickBackButton;

        eStartWindowType = context.eStartWindow;
        // Other weekday quests are open then.
        if (eStartWindowType == StartWindowType.Quest) NewDay.On(this, () => ViewService.Instance.ChangeView(new Context()));
        yield return SetWindow();
        // The screen does not open over nothing.
        if (mapLoading != null) yield return mapLoading;
        SoundService.Instance.AddLoadSe(["_10020001", "_10030001", "_10040001", "_10670001"]);
        informationButton?.Object.Active = eStartWindowType != StartWindowType.Lore;
        if (eStartWindowType != StartWindowType.Lore) informationButton?.Setup(OnClickInformationButton);
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => EndLoading();
    public override void OnViewWillRemove() => EndLoading();

    void EndLoading()
    {
        if (isLoading) ModalService.Instance.CloseLoadingTips();
        isLoading = false;
    }

    public void OnClickReturnButton()
    {
        SaveDataService.Instance.Save();
        ViewService.Instance.ChangeView(new HomeView.Context());
    }

    public void OnClickBackButton()
    {
        if (onClickBack?.Invoke() == false) return;
        if (eStartWindowType == StartWindowType.Quest && questWindow?.OnBackButtonClick() == true) return;
        OnClickReturnButton();
    }

    public void OnClickInformationButton() => ViewService.Instance.AddModalView("BannerListPopUp");

    /// <summary>The menu opens the deck selection; the place on the map is kept for the way back.</summary>
    public void OnClickFormationSelectButton(QuestStage stage) => SaveDataService.Instance.Save();

    public void OnUseItemEvent(JsonObject reply)
    {
        if (eStartWindowType == StartWindowType.Quest) questWindow?.UseItem(reply);
    }

    /// <summary>The player has taken presents out of the mail box, among them perhaps new heroes.</summary>
    public override void OnUpdateByMailBox()
    {
        if (loreMenuWindow?.Object.Exists() != true) return;
        (context.memory, context.loreData) = (loreMenuWindow.Place, null);
        Run(SetLoreWindow());
    }

    IEnumerator SetWindow()
    {
        var music = eStartWindowType == StartWindowType.Lore ? BgmKeys.Story : BgmKeys.Map;
        yield return eStartWindowType switch
        {
            StartWindowType.Lore => SetLoreWindow(),
            StartWindowType.Expedition => SetExpeditonWindow(),
            _ => SetQuestWindow(),
        };
        SoundService.Instance.Play(music);
    }

    IEnumerator SetQuestWindow()
    {
        questWindow = Open(menuTemplate);
        questWindow.onClickFormationSelectEvent += OnClickFormationSelectButton;
        questWindow.changeMapEvent += ChangeMapEvent;
        yield return questWindow.Setup(context.memory, context.questData);
    }

    IEnumerator SetExpeditonWindow()
    {
        yield return GetExpeditionList();
        SetQuestMap(MapKeyExpeditionDefault);
        if (expeditionTemplate == null) yield break;
        expeditionMenuWindow = Open(expeditionTemplate);
        onClickBack = expeditionMenuWindow.OnClickBack;
        expeditionMenuWindow.updateExpeditionEvent += UpdateExpeditionEvent;
        yield return expeditionMenuWindow.Setup(questExpedition, context.expeditionData);
    }

    IEnumerator SetLoreWindow()
    {
        SetQuestMap(loreMap);
        BackGroundService.Instance.SetSideImage(true);
        loreMenuWindow = Open(loreTemplate);
        onClickBack = loreMenuWindow.OnClickBack;
        yield return loreMenuWindow.Setup(null, context.memory, context.loreData);
    }

    // There is one window at a time.
    T Open<T>(T template) where T : Component
    {
        foreach (var old in windowParent.Children.Where(child => !child.IsTemplate).ToArray()) old.Destroy();
        (questWindow, expeditionMenuWindow) = (null, null);
        return template.Object.Copy(windowParent).Get<T>();
    }

    public void UpdateExpeditionEvent() => Run(UpdateExpedition());

    IEnumerator UpdateExpedition()
    {
        yield return GetExpeditionList();
        expeditionMenuWindow?.UpdateExpedition(questExpedition);
    }

    IEnumerator GetExpeditionList() => Fetch(Commands.Expedition.GetExpeditionList(), body => questExpedition = new(body.dictionary));

    /// <summary>The player has moved on the map: to a stage, or back to a list.</summary>
    public void ChangeMapEvent(bool isChange, int tabType, QuestStage stage)
    {
        if (isChange && stage != null)
        {
            SetQuestMap(stage.mapImage);
            if (isFlagLoad) flagVam.OnSetVisible(true);
            Run(PlayFlagAnimation(stage), nameof(PlayFlagAnimation));
            return;
        }
        if (isChange || tabType is >= MenuWindow.TabType1 and <= MenuWindow.TabType3) SetQuestMap(defaultMap);
        if (isChange) return;
        StopRoutine(nameof(PlayFlagAnimation));
        if (isFlagLoad) flagVam.OnSetVisible(false);
    }

    public void SetQuestMap(string key)
    {
        shownMap = key = mapList.ContainsKey(key) ? key : defaultMap;
        var map = mapList[key];
        if (map.mapSprite != null) BackGroundService.Instance.SetBackGround(map.mapSprite, false);
        else mapLoading = AssetBundleService.Instance.LoadAssetAsync<Sprite>(ImageHelper.GetQuestMapPath(key), sprite =>
        {
            map.mapSprite = sprite;
            // The player may have gone on to another map meanwhile.
            if (sprite != null && shownMap == key && !Object.IsDestroyed) BackGroundService.Instance.SetBackGround(sprite, false);
        });
    }

    void LoadFlag() => flagVam.Load(movie => flagVam.Root.OnceRendered(() =>
    {
        isFlagLoad = true;
        flagVam.OnSetVisible(false);
        movie?.Stop();
    }));

    public IEnumerator PlayFlagAnimation(QuestStage stage)
    {
        while (!isFlagLoad) yield return Wait.Seconds(0.01f);
        flagVam.OnSetVisible(true);
        flagVam.Object.Position = mapList.GetValueOrDefault(stage.mapImage, mapList[defaultMap]).position;
        flagVam.GotoAndPlay(1);
    }

    /// <summary>From 0, which has no word, to 999.</summary>
    public static string GetKanjiNumber(int number)
    {
        var words = QuestStage.Constants.KanjiNumber;
        int hundreds = number / 100, tens = number / 10 % 10;
        return hundreds switch { 0 => "", 1 => StrHelper.ConvertStr("301276"), _ => StrHelper.ConvertFormatStr("301277", words[hundreds]) }
            + tens switch { 0 => "", 1 => StrHelper.ConvertStr("300031"), _ => StrHelper.ConvertFormatStr("301279", words[tens]) }
            + words[number % 10];
    }
}
