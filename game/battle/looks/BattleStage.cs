namespace Tarnesk.Battle;

public class BattleCamera : SingletonComponent<BattleCamera>
{
    public void Reset() { }
    public void Shake(Vector3 amount, float time) { }
    public void Zoom(float zoom) { }

    /// <summary>Where a point of the world is seen on the canvas.</summary>
    public static Vector2 GetUIPosition(Vector3 position3D) => default;
}

public class BattleOverlay : Component
{
    public void FadeTo(float to, float time, Color fromColor) { }
    public void FadeIn(float time, Color fromColor) { }
    public void FadeOut(float time, Color fromColor) { }
    public void SetVisible(Color color) { }
    public void SetNotVisible() { }
}

public class BattleBackground : Component
{
    public Color Color { get; set; } = Color.White;
    public void SetImage(string backgroundName, bool isBattleTower) { }
}

/// <summary>A second body behind a boss.</summary>
public class BattleBossSubBoard : Component
{
    public int BaseOrder { set { } }
    public Vector2 basePosition { get; set; }
}

/// <summary>Where the slots of both sides lie on the field.</summary>
public static class BattleLayouter
{
    /// <summary>One step of the grid in units of the world.</summary>
    public const float GridSize = 0.09785f;

    public const float BaseSlotAlly = 4, BaseSlotEnemy = 10, BaseBossSlotAlly = 2.5f, BaseBossSlotEnemy = 10;

    public static Vector3 SlotToGrid(string side, long slot, float baseSlotEnemy, float baseSlotAlly) => side == "left"
        ? new(5 - 2 * (slot % 3), 0, baseSlotEnemy + 2 * (slot / 3))
        : new(2 * (slot % 3) + 1, 0, baseSlotAlly - 2 * (slot / 3));

    public static Vector3 BossSlotToGrid(string side, long slot) => SlotToGrid(side, slot, BaseBossSlotEnemy, BaseBossSlotAlly);
    public static Vector3 GridToPosition(float x, float y, float z) => new Vector3(x, y, z) * GridSize;
    public static Vector3 GridToPosition(Vector2 v) => GridToPosition(v.X, 0, v.Y);
    public static Vector3 SlotToPosition(string side, long slot) => SlotToGrid(side, slot, BaseSlotEnemy, BaseSlotAlly) * GridSize;
    public static Vector3 SlotToPosition(Models.Unit unit) => SlotToPosition(unit.side, unit.slot);
}

public class DisplayObject : Component;
