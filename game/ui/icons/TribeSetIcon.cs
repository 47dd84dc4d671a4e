namespace Tarnesk;

/// <summary>A hero's tribe, the tribes of both parents and the generation.</summary>
public class TribeSetIcon : Component
{
    [Scene] TribeSelfIcon tribeSelfIcon;
    [Scene] TribeParentIcon tribeParentIcon1, tribeParentIcon2;
    [Scene] SwitchableImage? generationIcon;
    [Scene] Image? baseImage;

    public void SetTribeInfo(string tribe, string parentTribe1, string parentTribe2, string generation)
    {
        tribeSelfIcon.ChangeTexture(tribe);
        tribeParentIcon1.ChangeTexture(parentTribe1);
        tribeParentIcon2.ChangeTexture(parentTribe2);
        generationIcon?.ChangeTexture(generation);
    }

    public void SetGrayScale(bool isGray)
    {
        foreach (var image in new[] { baseImage, tribeSelfIcon.Image, tribeParentIcon1.Image, tribeParentIcon2.Image, generationIcon?.Image })
            image?.Material = isGray ? Material.Greyed : null;
    }
}

/// <summary>Marks the leader among six places of a formation. The back row counts the other way round.</summary>
public class TroopIconManager : Component
{
    [Scene] Image[] leader;

    protected override void Created() => Initialize();

    public void Initialize()
    {
        foreach (var mark in leader) mark.Object.Active = false;
    }

    public void Setup(long slot, bool isFront, bool isLeader)
    {
        if (slot is >= 0 and < 6) leader[isFront ? slot : 5 - slot].Object.Active = isLeader;
    }
}
