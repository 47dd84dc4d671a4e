using Tarnesk.Models;

namespace Tarnesk;

/// <summary>One mission on a board, with the way to where it is done. Pointing at it shows its hint.</summary>
public class MissionPanel : Component, IPointerEnter, IPointerDown
{
    const float ShownSeconds = 2, FadeSeconds = 0.5f;

    [Scene] Text mission, progress, moveText;
    [Scene] ItemIconCommon prizeIcon;
    [Scene] SceneObject achievementBackground;
    [Scene] UIVAMPlayer achievementIcon;
    [Scene] Button moveButton;

    Destination destination;
    Action onReturn;
    Action<PanelMissionData> onPoint;

    public PanelMissionData Mission { get; private set; }

    protected override void Created() => moveButton.Clicked += () => destination.Open(onReturn);

    public void Setup(PanelMissionData mission, Destination destination, Action onReturn, Action<PanelMissionData> onPoint)
    {
        (Mission, this.destination, this.onReturn, this.onPoint) = (mission, destination, onReturn, onPoint);
        this.mission.Value = mission.description.Replace("\\n", "\n");
        progress.Value = $"{mission.progress} / {mission.threshold}";
        var prizes = Prize.Of(mission);
        prizeIcon.Show(prizes[0]);
        if (prizes.Count > 1) Run(ShowInTurn(prizes), nameof(ShowInTurn));
        achievementBackground.Active = mission.received;
        moveButton.Object.Active = destination != null && !mission.completed;
        moveButton.UsableIf(destination is { IsOpen: true }, destination?.WhyClosed);
        moveText.Value = destination?.Label;
    }

    /// <summary>It was done since the last look.</summary>
    public void Stamp()
    {
        achievementIcon.Object.Active = true;
        achievementIcon.Load(null);
    }

    public void PointerEnter(PointerEvent e) => Point();
    public void PointerDown(PointerEvent e) => Point();

    void Point()
    {
        if (!Mission.completed) onPoint(Mission);
    }

    IEnumerator ShowInTurn(List<Prize> prizes)
    {
        for (int i = 1; ; i++)
        {
            yield return Wait.Seconds(ShownSeconds);
            prizeIcon.Object.TweenAlpha(0, FadeSeconds);
            yield return Wait.Seconds(FadeSeconds);
            prizeIcon.Show(prizes[i % prizes.Count]);
            prizeIcon.Object.TweenAlpha(1, FadeSeconds);
        }
    }
}
