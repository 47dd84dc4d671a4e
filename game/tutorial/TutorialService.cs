using Tarnesk.Tutorial;

namespace Tarnesk;

/// <summary>Leads new players through the screens.</summary>
public class TutorialService : SingletonComponent<TutorialService>
{
    ModalTutorial _tutorial;

    /// <summary>Whether a tutorial is running.</summary>
    public bool already => _tutorial is { Object.IsDestroyed: false };
}
