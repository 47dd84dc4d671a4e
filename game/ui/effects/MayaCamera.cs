namespace Tarnesk;

/// <summary>Gives a view into the battle world the lens that came with an imported scene: its near and far ends and its angle.</summary>
public class MayaCamera : Component
{
    [Scene] Vector3 m_mayaCamera = new(0.1f, 1000, 30);
    [Scene] WorldView m_targetCamera;

    // Nothing is cut off near or far in a world of flat figures.
    protected override void Started() => m_targetCamera.Lens = m_mayaCamera.Z;
}
