namespace Tarnesk;

/// <summary>Where the player chooses what to play: quests, expeditions or the heroes' own stories.</summary>
public partial class QuestView : ViewBase;
