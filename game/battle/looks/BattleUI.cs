using Tarnesk.Models;

namespace Tarnesk.Battle;

/// <summary>What lies over the field: the quest, the boxes won, the panels of both sides and the buttons.</summary>
public class BattleUI : Component
{
    const float FadeSeconds = 0.5f;
    const int Fast = 2, Normal = 1;

    public const int RecoveryPrice = 200;

    public static class Constants
    {
        public const string BattleGroupPath = "BattleImages/Images/Raw/font/title_number{0:D2}.png";
    }

    [Scene] UnitStatusPanels allyPanels, enemyPanels;
    [Scene] Image? battleGroup100, battleGroup010, battleGroup001;
    [Scene] Text questTitle;
    [Scene] BoxIcon boxIcon1, boxIcon2, boxIcon3, boxIcon4;
    [Scene] BattleSkillButton? skillButton;
    [Scene] Button giveupButton;
    [Scene] Toggle fastforwardButton;
    [Scene] Stage.Sprite buttonSpriteBlack, buttonSpriteRed;
    [Scene] Group? group;

    bool isBattleTower;

    public event Action ClickGiveupButtonEvent = () => { }, ClickSkillButtonEvent = () => { };

    public Group Group => group ?? Object.Get<Group>();
    public bool isVisible => Group.Alpha > 0;
    public bool Interactable { get => Group.TakesInput; set => Group.TakesInput = value; }

    /// <summary>The whole game runs at twice its speed.</summary>
    public bool IsFastforward
    {
        get => World.Current.Clock.Scale == Fast;
        set
        {
            World.Current.Clock.Scale = value ? Fast : Normal;
            fastforwardButton.On = value;
        }
    }

    public bool EnableSkillButton
    {
        get => skillButton?.Intaractable == true;
        set => skillButton?.Intaractable = value;
    }

    /// <summary>Whether a tap on the panels opens the battle's situation.</summary>
    public bool EnableBattleSituationButton
    {
        get => allyPanels.Object.Get<Button>()?.Usable == true;
        set
        {
            foreach (var button in PanelButtons) button.Usable = value;
        }
    }

    public bool EnableGiveupButton
    {
        get => giveupButton.Usable;
        set
        {
            ShowGiveupButton(value);
            giveupButton.Usable = value;
        }
    }

    /// <summary>Which battle of the quest it is; nothing is shown below 0.</summary>
    public int BattleGroup
    {
        set
        {
            if (battleGroup001 == null) return;
            Show(battleGroup001, value >= 0, value % 10);
            Show(battleGroup010, value >= 10, value / 10 % 10);
            Show(battleGroup100, value >= 100, value / 100 % 10);

            static void Show(Image image, bool isShown, int digit)
            {
                image?.Object.Active = isShown;
                if (isShown) image?.Sprite = Load(string.Format(CultureInfo.InvariantCulture, Constants.BattleGroupPath, digit));
            }
        }
    }

    IEnumerable<Button> PanelButtons => new[] { allyPanels, enemyPanels }.Select(panels => panels.Object.Get<Button>()).Where(button => button != null);

    public void Initialize(QuestShared shared)
    {
        IsFastforward = (bool)SaveDataService.Instance.GetValue(SaveDataKeys.BattleFastforward);
        giveupButton.Clicked += OnClickGiveupButton;
        fastforwardButton.Changed += OnChangeFastforwardButton;
        isBattleTower = shared.IsBattleTower;
        if (isBattleTower) return;

        questTitle.Value = shared.QuestTitle;
        BattleGroup = shared.BattleGroup;
        for (int rarity = 1; rarity <= 4; rarity++) GetBox(rarity).Initialize(shared.Boxes.GetValueOrDefault(rarity));
        skillButton.ClickEvent += OnClickSkillButton;
        SetupBattleSituation();
    }

    public void SetupBattleSituation()
    {
        foreach (var button in PanelButtons)
            button.Clicked += () =>
            {
                BattleEngine.Instance.PauseToAsk(() => OpenBattleSituationView(BattleSituationView.ToggleType.BattleSituation));
                EnableSkillButton = EnableBattleSituationButton = false;
            };
        EnableBattleSituationButton = false;
    }

    public void Show()
    {
        if (!isVisible) Object.TweenNumber(0, 1, FadeSeconds, OnUpdate, Ease.ExponentialOut, OnCompleteShow);
    }

    public void Hide() => Object.TweenNumber(1, 0, FadeSeconds, OnUpdate, Ease.ExponentialOut, OnCompleteHide);
    public void OnUpdate(float value) => Group.Alpha = value;
    public void OnCompleteShow() => Group.Alpha = 1;
    public void OnCompleteHide() => Group.Alpha = 0;

    public void Reset()
    {
        allyPanels.Reset(isBattleTower);
        enemyPanels.Reset(isBattleTower);
    }

    public UnitStatusPanel GetPanel(Unit unit) => (unit.side == "left" ? enemyPanels : allyPanels).GetPanel(unit);
    public void SetVitality(int vitality) => skillButton?.SetVitality(vitality);

    public BoxIcon GetBox(int rarity) => rarity switch { 4 => boxIcon4, 3 => boxIcon3, 2 => boxIcon2, _ => boxIcon1 };
    public void AddBox(int rarity) => GetBox(rarity).AddCount();

    public void OnClickSkillButton() => ClickSkillButtonEvent();
    public void OnChangeFastforwardButton(bool toggle) => IsFastforward = toggle;

    public void OnClickGiveupButton()
    {
        ShowGiveupButton(false);
        ClickGiveupButtonEvent();
    }

    void ShowGiveupButton(bool isUsable) => giveupButton.Object.Get<Image>().Sprite = isUsable ? buttonSpriteBlack : buttonSpriteRed;

    /// <summary>The playback has to be paused.</summary>
    public void OpenBattleSituationView(BattleSituationView.ToggleType toggleType)
    {
        var engine = BattleEngine.Instance;
        ViewService.Instance.AddModalView(new BattleSituationView.Context(toggleType, engine.Vitality, engine.Shared.SpecialSkills,
            engine.InvokeSpecialSkill, OpenRecoveryVitalView, () =>
            {
                EnableSkillButton = !engine.IsSpecialSkillUsed;
                EnableBattleSituationButton = true;
                engine.CommandManager.Resume();
            }));
    }

    // With the turn, as the gauge may have filled in this very round: the server takes nothing then.
    public void OpenRecoveryVitalView() => ViewService.Instance.AddModalView(new BattleRecoveryVitalView.Context(RecoveryPrice,
        () => RecoverVitality(Tarnesk.Commands.Quest.RecoverVitality(BattleEngine.Instance.CommandManager.currentTurnIndex), () => OpenBattleSituationView(BattleSituationView.ToggleType.SpecialSkill)),
        () => OpenBattleSituationView(BattleSituationView.ToggleType.BattleSituation),
        () => ViewService.Instance.OpenModalView("MagicView", OpenRecoveryVitalView)));

    /// <summary>Pays for a full gauge; all skills can be used again then.</summary>
    public static void RecoverVitality(RpcCommand payment, Action then) => BattleEngine.Instance.Run(Do(payment, body =>
    {
        BattleEngine.Instance.Vitality = BattleEngine.FullVitality;
        BattleEngine.Instance.Shared.SpecialSkills = body.dictionary;
        then();
    }, refused: () =>
    {
        Overtaken();
        then();
    }));

    internal static Stage.Sprite Load(string path) => AssetBundleService.Instance.LoadAsset<Stage.Sprite>(path);
}

/// <summary>How many boxes of one kind have been won.</summary>
public class BoxIcon : Component
{
    const int Most = 99;
    const float FallSeconds = 0.5f, ShineSeconds = 0.5f;

    [Scene] Image icon;
    [Scene] Text valueText;

    int count;

    public void Initialize(int count) => UpdateView(this.count = count);
    public void UpdateView(int count) => valueText.Value = count < Most ? $"×{count:D2}" : $"×{Most}+";

    /// <summary>Counts as soon as the box that falls on the field has been put away.</summary>
    public void AddCount() => Run(InnerAddCount());

    IEnumerator InnerAddCount()
    {
        yield return Wait.Seconds(FallSeconds);
        var shine = UIEffectSpawner.Instance.SpawnEffect("item_box/item_box", "box_get_effect", "normal");
        shine?.Object.MoveTo(icon.Object);
        yield return Wait.Seconds(ShineSeconds);
        shine?.Object.Destroy();
        UpdateView(++count);
    }
}

/// <summary>One side's row.</summary>
public class UnitStatusPanels : Component
{
    [Scene] UnitStatusPanel[] panels;

    public void Reset(bool isBattleTower)
    {
        foreach (var panel in panels) panel.Reset(isBattleTower);
    }

    /// <summary>Null for a slot that the row does not have.</summary>
    public UnitStatusPanel GetPanel(Unit unit) => panels.ElementAtOrDefault((int)unit.slot);
}

/// <summary>A unit at the edge of the screen: face, life, souls, and what helps and hinders it.</summary>
public class UnitStatusPanel : Component
{
    const float WoundedPart = 0.5f, DyingPart = 0.25f;

    static readonly Color healthy = new(0.42f, 0.83f, 0.36f), wounded = new(0.96f, 0.74f, 0.2f), dying = new(0.93f, 0.25f, 0.2f);
    static readonly string[] attributes = ["fire", "water", "wind", "thunder", "earth", "holy", "dark"];

    static class Constants
    {
        public static readonly string SoulTextFormat = StrHelper.ConvertStr("300416");
    }

    [Scene] Image image, attributeIconImage;
    [Scene] SceneObject gauge;
    [Scene] Slider slider;
    [Scene] Text soulText;
    [Scene] StatesIndicator stateIndicator;
    [Scene] RarityFrame rarityFrame;
    [Scene] bool useSoul = true;

    public void UpdateState(Unit model)
    {
        SetVisible(true);
        slider.Value = (float)model.nowLife / model.maxLife;
        var life = slider.Value <= DyingPart ? dying : slider.Value <= WoundedPart ? wounded : healthy;
        slider.Fill?.Get<Image>()?.Color = life;
        image.Color = slider.Value <= DyingPart ? new(1, 0.62f, 0.58f) : Color.White;
        if (useSoul)
        {
            soulText.Object.Active = !model.isLeft;
            soulText.Value = string.Format(CultureInfo.InvariantCulture, Constants.SoulTextFormat, Math.Max(0, model.nowSoul), Math.Max(0, model.maxSoul));
        }
        stateIndicator.ResetStates(model.buffs, model.debuffs, model.badStates, model.debuffResisters, model.debuffInvalidations, model.badStateResisters, model.badStateInvalidations);
        image.Sprite = BattleUI.Load(ImageHelper.GetCardIconSPath(model.cardId, model.rarity, model.colorType, model.jobRank));
        int attribute = GetAttributeIconId(model.attackAttributeKey);
        attributeIconImage.Object.Active = attribute > 0;
        if (attribute > 0) attributeIconImage.Sprite = BattleUI.Load(ImageHelper.GetAttributeIconPath(attribute));
        rarityFrame.Setup(model, RaritySize.SMALL);
    }

    public void Reset(bool isBattleTower)
    {
        SetVisible(false);
        if (!isBattleTower) return;
        useSoul = false;
        soulText.Object.Active = false;
    }

    public void SetVisible(bool visible) => image.Object.Active = gauge.Active = attributeIconImage.Object.Active = rarityFrame.Object.Active = stateIndicator.Object.Active = visible;

    /// <summary>From 1; 0 is none.</summary>
    public static int GetAttributeIconId(string attackAttributeKey) => Array.IndexOf(attributes, attackAttributeKey) + 1;
}
