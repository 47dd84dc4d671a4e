using static Tarnesk.SaveDataKeys;

namespace Tarnesk;

/// <summary>
/// The player's settings. The server keeps them; a few belong to the player on this device alone
/// and never take the server's values.
/// </summary>
public class SaveDataService : SingletonComponent<SaveDataService>
{
    const string prefsKey = "SaveDataSp", prefsWebKey = "SaveDataWeb", prefsVersionWebKey = "SaveDataWebVersion";

    static readonly string[] soundKeys = [BgmVolume, SeVolume, VoiceVolume, EnableSound];
    static readonly string[] spLocalKeys = [.. soundKeys, GamePosterStatus, GamePosterTimeStamp, BigBannerStatus];

    static readonly (object Value, string[] Keys)[] defaults =
    [
        (0.5f, [BgmVolume, SeVolume, VoiceVolume]),
        (1, [EnableHomeVoice, EnableSound, EnableSpecialSkillEffect, EnableDeadEffect, EnableNavigation]),
        (null, [SelectKeyQuestPart, SelectKeyQuestChapter, SelectKeyQuestStage, SelectKeyWeekPart, SelectKeyWeekStage,
            SelectKeyFestivalPart, SelectKeyFestivalChapter, SelectKeyFestivalStage]),
        (0, [SelectKeyQuestTab, SelectKeyQuestWindow, SelectKeyWeekWindow, SelectKeyFestivalWindow, SelectKeyDeckSelectTab, SelectKeyDeckSelectSkip]),
        (false, [QuestFailedPopupSkip, BattleFastforward]),
        (220, [SelectFilterSortInventoryEquipment, SelectFilterSortAllUnitEquipment]),
        (30, [SelectFilterSortInventoryBooster, SelectFilterSortInventoryMaterial, SelectFilterSortInventorySupply,
            SelectFilterSortInventoryFurniture, SelectFilterSortWorshipFurniture]),
        (300, [SelectFilterSortLoreCard, SelectFilterSortCardSale, SelectFilterSortCardGift, SelectFilterSortCardLove,
            SelectFilterSortCardAssign, SelectFilterSortCardAssignSmithy, SelectFilterSortCardAssignGarden,
            SelectFilterSortCardOniwaban, SelectFilterSortCardOniwabanSmithy, SelectFilterSortCardOniwabanGarden,
            SelectFilterSortCardPavilion, SelectFilterSortCardFormation, SelectFilterSortCardGacha, SelectFilterSortCardSynthesis,
            SelectFilterSortVoteCard, SelectFilterSortBattleTowerSelectCard, SelectFilterSortBattleTowerFormationCard, SelectFilterSortLoreCollection]),
        (301, [SelectFilterSortCardAllUnit]),
        (0, [SelectFilterSortStrategy, SpAppReview]),
        (1, [SpNotificationAll, SpNotificationRuby, SpNotificationExpedition, SpNotificationOniwaban, SpNotificationPavilion, SpNotificationGarden, SpNotificationStorage]),
        (0, [NoahCommitStatus, GamePosterStatus, GamePosterTimeStamp, BigBannerStatus, ScenarioVoiceIsDown]),
    ];

    // The second one holds the settings of this device.
    readonly JsonDictionary saveData = [], saveDataSp = [];
    bool isDirty;
    long version;

    // Sent, but not yet confirmed. A login that is quicker, or that follows a failure, must not bring back what the server had before.
    static (string Player, string Document) underWay;

    // Another server has players of its own.
    static string Player => $"{UserService.Instance.userId} {ConfigService.Instance.General.ApiUri}";

    static bool IsPhone => ConfigService.Instance.General.IsSP();

    public string prefisKeyByUid => UserService.Instance?.userId is { Length: > 0 } id ? $"{prefsKey}_{id}" : prefsKey;

    protected override void OnInitialize() => Reset();

    /// <summary>
    /// Back to the defaults, for the next player. What this one has changed is uploaded first:
    /// otherwise the next upload would replace it by the defaults.
    /// </summary>
    public void Reset()
    {
        Sync();
        isDirty = false;
        saveData.Clear();
        foreach (var (value, keys) in defaults)
            foreach (var key in keys) saveData[key] = JsonObject.Create(value);
        if (!IsPhone) return;
        foreach (var key in spLocalKeys) saveDataSp[key] = saveData[key];
    }

    /// <summary>Null, which converts to 0, false and no text, for a setting that was never made.</summary>
    public JsonObject GetValue(string key) => TableOf(key).GetObject(key);

    /// <summary>Whether the player wants it: <c>SaveDataService.Wants(SaveDataKeys.EnableHomeVoice)</c>.</summary>
    public static bool Wants(string key) => !Valid || (bool)Instance.GetValue(key);

    /// <summary>An integer, float, bool, text, JSON value or null.</summary>
    public void SetValue(string key, object value)
    {
        var table = TableOf(key);
        var wrapped = JsonObject.Create(value);
        // Stored documents hold texts: 1 and "1" are the same.
        if (table.GetObject(key)?.ToString() == wrapped?.ToString()) return;
        table[key] = wrapped;
        isDirty = true;
    }

    JsonDictionary TableOf(string key) => saveDataSp.ContainsKey(key) ? saveDataSp : saveData;

    /// <summary>Keeps on the device what belongs there. There is nothing to wait for.</summary>
    public Routine Save()
    {
        if (isDirty) SaveWeb();
        SaveSp();
        return null;
    }

    public void SaveWeb()
    {
        if (IsPhone) return;
        Preferences.Current.Set(prefsWebKey, Json.Serialize(saveData));
        SetVersion(version + 1);
    }

    public void SaveSp()
    {
        if (!IsPhone) return;
        // The next start begins before anybody is logged in, and must not be louder than this player wanted.
        Preferences.Current.Set(prefsKey, Json.Serialize(soundKeys.ToDictionary(key => key, GetValue)));
        Preferences.Current.Set(prefisKeyByUid, Json.Serialize(saveDataSp));
    }

    /// <summary>Takes over the server's copy, if there is one, then that of the device.</summary>
    public void Load(JsonObject raw)
    {
        foreach (var (key, value) in raw?.dictionary ?? [])
        {
            if (key == "update_at") version = (long)value;
            else saveData[key] = value;
        }
        if (raw != null && underWay.Document != null && underWay.Player == Player) isDirty = Take(underWay.Document, saveData);
        LoadSp();
        SoundService.Instance.UpdateSettings();
    }

    public void LoadSp()
    {
        if (IsPhone) Take(Preferences.Current.GetString(prefisKeyByUid), saveDataSp);
    }

    /// <summary>Uploads the settings if they have changed.</summary>
    public void Sync()
    {
        if (TakeUpload() is { } command) RpcService.Instance.Call(command, null);
    }

    /// <summary>The same for those who wait for it. Null when nothing has changed.</summary>
    public Routine SaveToServerWeb()
    {
        if (TakeUpload() is not { } command) return null;
        command.onSucceed += result =>
        {
            if (result?.dictionary?.GetValue("update_at", -1) is { } newVersion and not -1) SetVersion(newVersion);
        };
        return RpcService.Instance.CallWait(command, null);
    }

    // Without a session the change waits for the next one.
    RpcCommand TakeUpload()
    {
        if (!isDirty || !UserService.Instance.isLoggedin) return null;
        isDirty = false;
        var upload = underWay = (Player, Json.Serialize(saveData));
        var command = Commands.User.SetUserSettings(upload.Document);
        command.onSucceed += _ => { if (underWay == upload) underWay = default; };
        return command;
    }

    /// <summary>In a browser, the copy kept there wins when it is newer than the server's.</summary>
    public void CheckAndUpdateCacheWeb()
    {
        if (IsPhone) return;
        var webVersion = long.Parse(Preferences.Current.GetString(prefsVersionWebKey, "0"));
        if (webVersion <= version || !Take(Preferences.Current.GetString(prefsWebKey), saveData)) return;
        version = webVersion;
        isDirty = true;
        SaveToServerWeb();
    }

    void SetVersion(long value)
    {
        version = value;
        Preferences.Current.Set(prefsVersionWebKey, value.ToString());
    }

    static bool Take(string document, JsonDictionary table)
    {
        if (Json.Deserialize(document)?.dictionary is not { } stored) return false;
        foreach (var (key, value) in stored) table[key] = value;
        return true;
    }
}
