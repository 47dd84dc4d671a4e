using Tarnesk.Models;
using static Tarnesk.FacilityView.Constants;

namespace Tarnesk;

/// <summary>A house of the town, with its level and its clock. It grows as its level rises, and tells by itself when work there has ended.</summary>
public class BuildingHouseButton : Component, IPointerEnter, IPointerExit
{
    const int GrownStages = 4, RebuiltFrame = 95, JoyFrame = 168;
    static readonly string[] Timed = [IdBuildingGarden, IdBuildingStrategy, IdBuildingSmithy];

    [Scene] Button buildingButton;
    [Scene] Text nameText;
    [Scene] string title = "";
    [Scene] RestTimeViewer restTimeViewer;
    [Scene] SceneObject informationVam;
    [Scene] HouseVam vamPlayer;

    FacilityBuilding buildingData;
    bool isAnimation, isOverButton;
    int stage;

    public Action<FacilityBuilding> onClickEvent;
    public Action onCountEndEvent;

    public string BuildingId => buildingData?.buildingId;
    public bool IsCounting => buildingData != null && State != StateBuildingNon && buildingData.RestSeconds > 0;

    string State => IsTimed ? buildingData.current.state : StateBuildingNon;
    bool IsTimed => buildingData.current != null && Timed.Contains(BuildingId);
    // Its next level when it is being raised, so that it looks as it did until the player has seen the new one.
    int Stage => IsTimed && buildingData.ShownLevel is > 0 and var level ? 1 + (level - 1) * GrownStages / Math.Max(buildingData.current.maxLevel, level) : 1;
    string Label => (State != StateBuildingLevelUp ? "normal" : buildingData.RestSeconds > 0 ? "start" : "end") + (isOverButton ? "_on" : "");

    protected override void Created() => buildingButton.Clicked += () => onClickEvent(buildingData);

    /// <summary>Shows a building as it is. One that the player doesn't have is not seen.</summary>
    public void Setup(FacilityBuilding building)
    {
        Object.Active = building != null;
        if ((buildingData = building) == null) return;
        ShowState();
        ShowHouse();
    }

    /// <summary>Shows how it has become another: what is finished appears out of a cloud of dust, and a new level lets it jump for joy.</summary>
    public void UpdateBuilding(FacilityBuilding building)
    {
        if (buildingData == null || building == null) { Setup(building); return; }
        string before = Label.Split('_')[0];
        buildingData = building;
        ShowState();
        if (!isAnimation) Change(before, Label.Split('_')[0]);
    }

    /// <summary>Evening and snow colour a house like all around it.</summary>
    public void Light(Color color) => vamPlayer.VamPlayer.Color = color;

    public void PointerEnter(PointerEvent e) => Light(true);
    public void PointerExit(PointerEvent e) => Light(false);

    void Light(bool isOver)
    {
        isOverButton = isOver;
        if (!isAnimation) vamPlayer.VamPlayer.GotoAndStop(Label);
    }

    void ShowState()
    {
        nameText.Value = IsTimed ? $"{title}　<color=#ffd970>Lv.{buildingData.ShownLevel}</color>" : title;
        int rest = buildingData.RestSeconds;
        var ended = StrHelper.ConvertStr(State == StateBuildingLevelUp ? "300745" : "300746");
        restTimeViewer.Object.Active = State != StateBuildingNon;
        restTimeViewer.StopRestTime();
        if (State == StateBuildingNon) { }
        else if (rest > 0) restTimeViewer.Setup(ended, rest, EndCount);
        else restTimeViewer.SetText(ended, true);
        informationVam.Active = State != StateBuildingNon && rest == 0 || buildingData.pavilionData is { roomCompleted: true };
    }

    void EndCount()
    {
        informationVam.Active = true;
        if (!isAnimation && State == StateBuildingLevelUp) Change("start", Label.Split('_')[0]);
        onCountEndEvent();
    }

    void ShowHouse()
    {
        stage = Stage;
        vamPlayer.ChangeAnimation(BuildingId, $"{stage}", _ =>
        {
            vamPlayer.VamPlayer.SetRayCast(false);
            vamPlayer.VamPlayer.GotoAndStop(Label);
        });
    }

    void Change(string before, string after)
    {
        if (before == "start" && after == "end") Run(Play("start_animation", RebuiltFrame));
        else if (before != "normal" && after == "normal") Run(Play("end_animation", JoyFrame));
        else ShowHouse();
    }

    IEnumerator Play(string label, int lastFrame)
    {
        isAnimation = true;
        vamPlayer.VamPlayer.GotoAndPlay(label);
        yield return Wait.Until(() => vamPlayer.VamPlayer.CurrentMovie.IsMissing || vamPlayer.VamPlayer.CurrentMovie.CurrentFrame >= lastFrame);
        isAnimation = false;
        ShowHouse();
    }
}
