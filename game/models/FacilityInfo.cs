namespace Tarnesk.Models;

/// <summary>The map of all buildings.</summary>
public class FacilityInfo(JsonDictionary raw) : Model(raw)
{
    public FacilityBuilding strategy;
    public FacilitySmithy smithy;
    public FacilityGarden garden;
    public FacilityPavilion pavilion;
    public FacilityStorage storage;
    public FacilityBuilding worship { get; } = new(new JsonDictionary()) { buildingId = "worship" };
    public FacilityBuilding history { get; } = new(new JsonDictionary()) { buildingId = "history" };
}
