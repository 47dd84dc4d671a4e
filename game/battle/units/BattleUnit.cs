using Tarnesk.Models;

namespace Tarnesk.Battle;

/// <summary>One who takes part in the battle: the record, the figure on the field and the panel at the edge of the screen.</summary>
public class BattleUnit(Unit model, UnitStatusPanel indicator, BattleUnitBoard board)
{
    /// <summary>The frame of the fall in which a stunned unit lies.</summary>
    const int LyingFrame = 23;

    public Unit model { get; private set; } = model;
    public UnitStatusPanel indicator { get; private set; } = indicator;
    public BattleUnitBoard board { get; private set; } = board;

    /// <summary>While a round is being built: it falls in a turn so far, and that fall is being shown.</summary>
    public bool playDeathAnimation { get; set; } = model.isDeath;
    public bool playedDeathAnimation { get; set; } = model.isDeath;

    // What a round will have done, before it is played.
    public long simulateHp { get; private set; } = model.nowLife;
    public long simulateSoul { get; private set; } = model.nowSoul;
    public bool simulateBurst => simulateHp <= 0;
    public bool simulateDeath => simulateSoul <= 0;

    // Where the next number over it is shown.
    public int hitCount { get; set; }
    public Vector2 damagePosition { get; set; }
    public List<Vector2> damagePositions { get; set; }

    public long cardId => model.cardId;
    public string cardName => model.cardName;
    public string side => model.side;
    public long slot => model.slot;
    public bool leader => model.leader;
    public long nowLife => model.nowLife;
    public long maxLife => model.maxLife;
    public long nowSoul => model.nowSoul;
    public long maxSoul => model.maxSoul;
    public long skillId => model.skillId;
    public long jobRank => model.jobRank;
    public bool isLeft => model.isLeft;
    public bool isDeath => model.isDeath;

    public string currentMotion => board.currentMotion;
    public Vector3 offset { get => board.offset; set => board.offset = value; }
    public Vector3 defaultGridPosition => board.defaultGridPosition;
    public Vector3 defaultPosition => board.defaultPosition;
    public Vector3 gridPosition => board.gridPosition;
    public float alpha { get => board.Alpha; set => board.Alpha = value; }
    public bool visible { get => board.Visible; set => board.Visible = value; }
    public SceneObject gameObject => board.Object;

    /// <summary>Where effects on the unit belong.</summary>
    public Vector3 footPosition => board.Position + BattleUnitBoard.Center(model);

    /// <summary>Whether it is still acting or reacting.</summary>
    public bool isBusy => cardId > 0 && !isDeath && currentMotion is not ("idle" or "death");

    public void Initialize(bool isBossBattle)
    {
        board.Initialize(model, isBossBattle ? BattleLayouter.BossSlotToGrid(side, slot) : BattleLayouter.SlotToGrid(side, slot, BattleLayouter.BaseSlotEnemy, BattleLayouter.BaseSlotAlly));
        if (isDeath) visible = false;
        else if (model.isStun) Lie();
        else
        {
            PlayMotion("idle", Random.Shared.Next(30), false);
            // Evil ones make an entrance.
            visible = BattleEngine.Instance.IsPlay || !CardHelper.IsEvil(cardId);
        }
    }

    /// <summary>Who has fallen stays down.</summary>
    public void PlayMotion(string motionName, int startFrame, bool stop)
    {
        if (currentMotion != "death") PlayMotionForce(motionName, startFrame, stop);
        else if (visible) board.UpdateDepthForceForDeath(model, "death");
    }

    public void PlayMotionForce(string motionName, int startFrame, bool stop) => board.PlayMotion(model, motionName, startFrame, stop);

    public void Move(Vector3 vec) => board.Move(model, vec);
    public void SetHeight(float height) => board.SetHeight(height);
    public void ResetPosition() => board.ResetPosition();
    public void ResetOffset() => board.ResetOffset();
    public void ChangeColor(string colorName) => board.ChangeColor(colorName);
    public void ChangeLightness(float lightness) => board.Color = new(lightness, lightness, lightness);
    public void FadeIn() => board.FadeIn();
    public void FadeOut() => board.FadeOut();
    public void Emit() => board?.Emit();

    public void Shake(float time) => board.Shake(time, _ =>
    {
        if (currentMotion == "damage") PlayMotion("idle", 0, false);
        ChangeColor("white");
        ResetPosition();
    });

    public void CalcLife(long value) => model.CalcLife(value);
    public void CalcSoul(long value) => model.CalcSoul(value);

    public void SetBuffs(List<string> buffs, List<BattleSituationBuffDetail> buffDetails)
    {
        model.SetBuffs(buffs);
        model.SetBuffDetails(buffDetails);
        UpdateIndicator();
    }

    public void SetDebuffs(List<string> debuffs, List<BattleSituationBuffDetail> debuffDetails)
    {
        model.SetDebuffs(debuffs);
        model.SetDebuffDetails(debuffDetails);
        UpdateIndicator();
    }

    public void SetBadStates(List<string> badStates, List<BattleSituationBuffDetail> badStateDetails)
    {
        model.SetBadStates(badStates);
        model.SetBadStateDetails(badStateDetails);
        UpdateIndicator();
    }

    public void AddBadStates(List<string> badStates, List<BattleSituationBuffDetail> badStateDetails)
    {
        model.AddBadStates(badStates);
        model.AddBadStateDetails(badStateDetails);
        UpdateIndicator();
    }

    public void UpdateIndicator() => indicator?.UpdateState(model);

    public void UpdateIndicator(Unit model)
    {
        if (model == null) return;
        this.model = model;
        UpdateIndicator();
    }

    public Unit GetUnit() => model;

    /// <summary>After a later reply: the figure shows what the record says, wherever a round that was cut short had left it.</summary>
    public void Settle()
    {
        playDeathAnimation = playedDeathAnimation = isDeath;
        (simulateHp, simulateSoul) = (model.nowLife, model.nowSoul);
        if (isDeath)
        {
            if (visible && !board.IsFading) FadeOut();
            return;
        }
        if (model.isStun)
        {
            if (currentMotion != "death" || alpha < 1) Lie();
        }
        else if (currentMotion != "idle" || alpha < 1) Stand();
        ResetPosition();
    }

    /// <summary>For another try: whoever has a soul left stands again.</summary>
    public void Reset()
    {
        model.Reset();
        if (isLeft || nowSoul > 0) Stand();
    }

    public void Revive()
    {
        SimulateRevive();
        model.Revive();
        UpdateIndicator();
        Stand();
    }

    public void SimulateDamage(long value) => simulateHp = Math.Max(0, simulateHp - value);
    public void SimulateRevive() => playDeathAnimation = playedDeathAnimation = false;

    public void Dispose()
    {
        board.Object.Destroy();
        (model, indicator, board) = (null, null, null);
    }

    void Stand()
    {
        board.Reset();
        PlayMotionForce("idle", 0, false);
    }

    void Lie()
    {
        board.Reset();
        PlayMotionForce("death", LyingFrame, true);
    }
}
