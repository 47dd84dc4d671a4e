namespace Tarnesk.Tutorial;

/// <summary>Lies above all screens and plays a list of tutorial commands.</summary>
public class ModalTutorial : Component
{
    /// <summary>The list is used up.</summary>
    public event Action EndEvent = () => { };

    JsonCollection _commands = [];

    /// <summary>The list lies in "commands".</summary>
    public void LoadTutorial(JsonObject body)
    {
        _commands = body["commands"].collection;
        if (_commands.Count == 0) EndEvent();
    }

    /// <summary>The player has done what the tutorial waits for.</summary>
    public void OnCheckPoint() { }
}
