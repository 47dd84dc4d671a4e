using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Plays back the running battle. It lives as long as the battle's screen.</summary>
public partial class BattleEngine : SingletonComponent<BattleEngine>
{
    public QuestShared Shared { get; set; }
}
