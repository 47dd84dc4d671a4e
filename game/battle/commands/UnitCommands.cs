namespace Tarnesk.Battle.Commands;

// What one unit does with its body. Points are those of the field's grid.

/// <summary>Some way from where it is; "to" is seen by the unit, so enemies go the other way.</summary>
public class CommandMove : TimedCommand
{
    readonly int m_charaIndex;
    float m_x, m_z;
    readonly float m_y;
    Vector3 m_fromPoint, m_toPoint;
    BattleUnit m_unit;

    public CommandMove(JsonDictionary raw) : base(raw)
    {
        m_charaIndex = (int)raw["chara"];
        if (raw.GetObject("to")?.dictionary is { } to) (m_x, m_y, m_z) = ((float)to.GetObject("x"), (float)to.GetObject("y"), (float)to.GetObject("z"));
    }

    protected override void OnInitialize()
    {
        m_unit = engine.UnitManager.Get(m_charaIndex);
        if (m_unit.isLeft) (m_x, m_z) = (-m_x, -m_z);
        m_fromPoint = m_unit.gridPosition;
        m_toPoint = m_fromPoint + new Vector3(m_x, m_y, m_z);
    }

    protected virtual void Move(BattleUnit unit) => unit.Move(Vector3.Lerp(m_fromPoint, m_toPoint, ratio));

    protected override void OnUpdate() => Move(m_unit);
    protected override void OnFinish() => Move(m_unit);
    protected override void OnDispose() => m_unit = null;
}

/// <summary>To a point or to where another unit stands; without either to its own place.</summary>
public class CommandForward : TimedCommand
{
    // From where those come in who are not on the screen yet.
    const float OffscreenDistance = 8;

    readonly JsonDictionary to;
    readonly bool offscreen;
    Vector3 fromPoint, toPoint;
    BattleUnit unit;

    public CommandForward(JsonDictionary raw) : base(raw)
    {
        unit = engine.UnitManager.Get((int)raw["chara"]);
        to = raw.GetObject("to")?.dictionary;
        offscreen = (bool)raw.GetObject("offscreen");
        SpriteSheetService.Instance.AddLoadable(unit.model, "run");
    }

    protected override void OnInitialize()
    {
        fromPoint = unit.gridPosition;
        if (offscreen)
        {
            if (!unit.isDeath) unit.visible = true;
            fromPoint = unit.defaultGridPosition + new Vector3(0, 0, unit.isLeft ? OffscreenDistance : -OffscreenDistance);
        }
        int target = (int)(to?.GetValue("chara", -1) ?? -1);
        toPoint = target >= 0 ? engine.UnitManager.Get(target).defaultGridPosition with { Y = 0 }
            : to == null ? unit.defaultGridPosition : new((float)to.GetObject("x"), 0, (float)to.GetObject("z"));
    }

    protected override void OnUpdate() => unit.Move(Vector3.Lerp(fromPoint, toPoint, ratio));
    protected override void OnFinish() => unit.Move(toPoint);
    protected override void OnDispose() => unit = null;
}

/// <summary>A leap back home. What comes next does not wait for it.</summary>
public class CommandBackward : TimedCommand
{
    const float Frames = 34, CrouchFrames = 6, JumpFrame = 7, PushFrame = 10, RiseFrames = 3, Height = 0.08f;
    const string JumpSound = "_30010001", LandSound = "_30020001";

    readonly bool autoSound;
    BattleUnit unit;
    Vector3 from, home;
    bool isMove, isPushed, isJump, isLanded;

    public CommandBackward(JsonDictionary raw) : base(raw)
    {
        unit = engine.UnitManager.Get((int)raw["chara"]);
        autoSound = raw.GetValue("sound", "on") == "on";
        m_frameMax = Frames;
        isTriggered = true;
        SpriteSheetService.Instance.AddLoadable(unit.model, "backjump_in");
        SpriteSheetService.Instance.AddLoadable(unit.model, "backjump_out");
    }

    protected override void OnUpdate()
    {
        if (!isMove)
        {
            isMove = true;
            (from, home) = (unit.board.Position, unit.defaultPosition);
            unit.PlayMotion("backjump_in", 0, false);
        }
        if (!isJump && m_frameCount >= JumpFrame)
        {
            isJump = true;
            PlaySound(JumpSound);
        }
        if (!isPushed && m_frameCount >= PushFrame)
        {
            isPushed = true;
            unit.PlayMotion("backjump_out", 0, false);
        }
        if (!isLanded && m_frameCount >= JumpFrame + 2 * RiseFrames)
        {
            isLanded = true;
            unit.Emit();
            PlaySound(LandSound);
        }
        unit.board.Position = Where(m_frameCount);
    }

    // It leans back a little, then flies and slides the rest of the way.
    Vector3 Where(float frame)
    {
        var leant = Vector3.Lerp(from, home, 0.125f * Math.Min(1, frame / CrouchFrames));
        if (frame < JumpFrame) return leant;
        float flown = frame - JumpFrame;
        var place = Vector3.Lerp(leant, home, Ease.ExponentialOut(Math.Min(1, flown / (Frames - JumpFrame))));
        float rise = flown < RiseFrames ? Ease.SineOut(flown / RiseFrames) : flown < 2 * RiseFrames ? 1 - Ease.SineIn(flown / RiseFrames - 1) : 0;
        return place with { Y = place.Y + rise * Height };
    }

    void PlaySound(string key)
    {
        if (autoSound) engine.Resources.LoadAndPlaySound(key);
    }

    protected override void OnFinish() => unit.ResetPosition();
    protected override void OnDispose() => unit = null;
}

/// <summary>Up and down again on the spot, or on the way while something else moves it.</summary>
public class CommandJump(JsonDictionary raw) : TimedCommand(raw)
{
    readonly int charaIndex = (int)raw["chara"];
    readonly float height = (float)raw["height"] * BattleLayouter.GridSize;
    BattleUnit unit;

    protected override void OnInitialize() => unit = engine.UnitManager.Get(charaIndex);
    protected override void OnUpdate() => SetHeight(MathF.Sin(ratio * MathF.PI) * height);
    protected override void OnFinish() => SetHeight(0);
    protected override void OnDispose() => unit = null;

    void SetHeight(float height)
    {
        unit.SetHeight(height);
        unit.Move(unit.gridPosition);
    }
}

/// <summary>Appears, from nothing to the value in percent.</summary>
public class CommandAlpha(JsonDictionary raw) : TimedCommand(raw)
{
    readonly int charaIndex = (int)raw["chara"];
    readonly float value = (float)raw["value"] * 0.01f;
    BattleUnit unit;

    protected override void OnInitialize() => unit = engine.UnitManager.Get(charaIndex);
    protected override void OnUpdate() => unit.alpha = ratio * value;
    protected override void OnFinish() => unit.alpha = value;
    protected override void OnDispose() => unit = null;
}

/// <summary>Plays a motion, which lasts as long as its pictures do or as the frames say.</summary>
public class CommandAnimation : Command
{
    readonly string animationName, soundName;
    readonly int startFrame;
    readonly bool stop;
    BattleUnit unit;

    public CommandAnimation(JsonDictionary raw) : base(raw)
    {
        unit = engine.UnitManager.Get((int)raw["chara"]);
        animationName = raw["animation_name"].ToString();
        soundName = raw.GetValue("sound_name", "");
        startFrame = (int)raw.GetValue("start_frame", 0);
        stop = (bool)raw.GetObject("stop");
        if (m_breakType != BREAKTYPE_MANUAL && MotionHelper.GetMotionData(unit.model, animationName) is { } motion) m_frameMax = motion.frames;
        SpriteSheetService.Instance.AddLoadable(unit.model, animationName);
    }

    protected override void OnInitialize()
    {
        engine.Resources.LoadAndPlaySound(soundName);
        // In the demo the fallen rise when the story wants them to.
        if (engine.Shared.IsDemo) unit.PlayMotionForce(animationName, startFrame, stop);
        else unit.PlayMotion(animationName, startFrame, stop);
    }

    protected override void OnUpdate()
    {
        if (m_frameCount > m_frameMax) Finish();
    }

    protected override void OnFinish() => unit = null;
}

/// <summary>Lets what is seen stand for a while.</summary>
public class CommandShow(JsonDictionary raw) : TimedCommand(raw);
