namespace Tarnesk;

// Events that tell who has the most points.

public class Event17113001RankingPopup : EventRankingPopUp<Event17113001RankingPopup, Commands.Event17113001>;
