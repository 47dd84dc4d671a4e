using Tarnesk.Talk;

namespace Tarnesk.Models;

/// <summary>A quest while it is played. Deck selection, story, battle and result pass one instance on and write into it.</summary>
public class QuestShared
{
    /// <summary>The reply that entered the quest; of a restored one its "base".</summary>
    public JsonDictionary Raw;
    public string QuestId, QuestTitle;
    /// <summary>One of <see cref="QuestStage.QuestType"/>.</summary>
    public int QuestType;
    public bool Skip { get; set; }
    public int SelectDeckIndex { get; set; }
    /// <summary>Raw, for the battle situation window.</summary>
    public JsonCollection questTarget = [], rankPrize = [];
    public string SpecialEffectDescription { get; private set; }

    // The story.
    public JsonCollection Commands, BeforeSelectionCommands, AfterSelectionCommands;
    /// <summary>What the story has still to play, the current command first, and what lies behind it. They outlast a battle.</summary>
    public List<TalkCommandModel> CommandList, RemovedCommandList;
    public int ScriptsProcessingPosition;
    public List<string> selectIds = [];
    public bool IsFast, IsAuto, IsTalkOnly, IsGiveUp, HasNext;

    // The battle.
    public string BackgroundName, BgmName;
    public bool IsBattle, IsLose;
    /// <summary>The number of the battle within the quest.</summary>
    public int BattleGroup;
    public int Viality;
    /// <summary>Treasure boxes won, by rarity.</summary>
    public Dictionary<int, int> Boxes = new() { [1] = 0, [2] = 0, [3] = 0, [4] = 0 };

    // Who started it.
    public bool IsChecker, IsCollection, IsCouplingQuest, IsBranchQuest, IsDemo, IsDemoCollection, IsAprilfool;
    public int DemoCount, AprilfoolCount;
    public long battleTowerId;
    public long TowerNumber { get; private set; }
    public bool IsBattleTower => battleTowerId > 0;

    JsonDictionary specialSkills;

    /// <summary>Kept without the "_" in the keys.</summary>
    public JsonDictionary SpecialSkills
    {
        get => specialSkills;
        set
        {
            specialSkills = value == null ? null : [];
            foreach (var (key, skill) in value ?? []) specialSkills.Add(key.Replace("_", ""), skill);
        }
    }

    public QuestShared() { }

    /// <summary>Enters a quest.</summary>
    public QuestShared(JsonDictionary raw, bool skip, int selectDeckIndex, JsonObject battleScenario)
    {
        (Skip, SelectDeckIndex) = (skip, selectDeckIndex);
        Read(raw, battleScenario);
        if (!raw.ContainsKey("special_effect_description")) SpecialEffectDescription = StrHelper.ConvertStr("300256");
    }

    /// <summary>Restores a quest that was left unfinished.</summary>
    public QuestShared(JsonDictionary raw)
    {
        var quest = raw["base"].dictionary;
        Skip = (bool)quest.GetObject("skip");
        IsBattle = (bool)raw.GetObject("is_battle");
        IsLose = (bool)raw.GetObject("lose");
        BattleGroup = (int)raw.GetObject("battle_count");
        Read(quest, raw.GetObject("battle_scenario"));
        foreach (var rarity in raw.GetObject("boxes")?.collection ?? []) Boxes[(int)rarity] = Boxes.GetValueOrDefault((int)rarity) + 1;
        battleTowerId = (int)quest.GetObject("battle_tower_id");
        if (!quest.ContainsKey("special_effect_description")) SpecialEffectDescription = "なし";
    }

    void Read(JsonDictionary raw, JsonObject battleScenario)
    {
        Raw = raw;
        var commands = raw.GetObject("commands");
        Commands = commands?.collection ?? TalkCommandHelper.Dictionary2Collection(commands?.dictionary);
        QuestTitle = raw.GetValue("quest_name", "");
        if (battleScenario?.GetObject("args")?.collection is [_, var place, var music, ..]) (BackgroundName, BgmName) = ((string)place, (string)music);
        TowerNumber = (int)raw.GetObject("tower_number");
        SpecialEffectDescription = (string)raw.GetObject("special_effect_description");
        questTarget = raw.GetObject("target")?.collection ?? [];
        rankPrize = raw.GetObject("rank_prize")?.collection ?? [];
    }
}
