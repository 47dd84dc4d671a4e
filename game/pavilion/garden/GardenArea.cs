using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What grows in a seedbed, by its state: 0 locked, 1 empty, 2 growing, 3 grown, 4 empty and glowing.</summary>
public class GardenVam : KeyedMovie;

/// <summary>One of the seedbeds, with its clock. It turns ripe by itself when its time has come.</summary>
public class GardenArea : Component, IPointerEnter, IPointerExit
{
    const string GrownSound = "_10140001", Ended = "00:00:00";

    // In frames, by the state that a seedbed leaves: locked, empty, growing, grown.
    static readonly int[] WaitFrames = [36, 37, 56, 43];

    [Scene] Button mainButton;
    [Scene] RestTimeViewer restTimeViewer;
    [Scene] SceneObject timeBase, glowNote;
    [Scene] GardenVam gardenVam;

    FacilityGarden.Seedbed info;
    int gardenState;
    bool isMovie;

    public Action onClickEvent, endTimeCountEvent;

    protected override void Created() => mainButton.Clicked += () => onClickEvent();

    /// <summary>Shows a seedbed as it is.</summary>
    public void Setup(FacilityGarden.Seedbed info)
    {
        this.info = info;
        ShowTime();
        SetState();
    }

    /// <summary>Shows how it has become another.</summary>
    public void UpdateArea(FacilityGarden.Seedbed info)
    {
        this.info = info;
        ShowTime();
        if (!isMovie) Run(UpdateState());
    }

    void ShowTime()
    {
        timeBase.Active = info.seedbedState is GardenWindow.Constants.StateSeedbedNurture or GardenWindow.Constants.StateSeedbedGrow;
        glowNote.Active = info.emissionFlg && info.seedbedState == GardenWindow.Constants.StateSeedbedEmpty;
        restTimeViewer.StopRestTime();
        if (info.seedbedState == GardenWindow.Constants.StateSeedbedGrow) restTimeViewer.SetText(Ended, true);
        // Nobody waits in a lesson.
        else if (timeBase.Active && TutorialService.Instance.already) restTimeViewer.SetText("02:00:00", false);
        else if (timeBase.Active) restTimeViewer.Setup(Ended, Math.Max(1, info.RestSeconds), EndCount);
    }

    void SetState()
    {
        gardenState = info.seedbedState;
        // One that nobody knows changes nothing.
        if (gardenState > GardenWindow.Constants.StateSeedbedGrow) return;
        bool isInvited = gardenState == GardenWindow.Constants.StateSeedbedEmpty && info.emissionFlg;
        gardenVam.ChangeAnimation(isInvited ? "4" : $"{gardenState + 1}", movie => movie.GotoAndStop("stop"));
    }

    // A state that comes meanwhile waits for its turn.
    IEnumerator UpdateState()
    {
        isMovie = true;
        while (gardenState != info.seedbedState)
        {
            if (info.seedbedState == GardenWindow.Constants.StateSeedbedGrow) SoundService.Instance.PlaySe(GrownSound);
            gardenVam.VamPlayer.GotoAndPlay("start");
            yield return Wait.Seconds(WaitFrames.ElementAtOrDefault(gardenState + 1) / 30f);
            SetState();
        }
        isMovie = false;
    }

    void EndCount()
    {
        info.seedbedState = GardenWindow.Constants.StateSeedbedGrow;
        UpdateArea(info);
        endTimeCountEvent();
    }

    public void PointerEnter(PointerEvent e) { if (!isMovie) gardenVam.VamPlayer.GotoAndStop("on"); }
    public void PointerExit(PointerEvent e) { if (!isMovie) gardenVam.VamPlayer.GotoAndStop("stop"); }
}
