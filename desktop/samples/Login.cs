using Tarnesk;
using Tarnesk.Models;

namespace Desktop;

static partial class Samples
{
    // Beginners are greeted by their own hero, and events send them their gifts by letter.
    const int Beginner = 2, Regular = 20;

    /// <summary>The first login of a day, after so many others.</summary>
    static LoginBonus Login(QuickStart game, int days = Regular)
    {
        game.Server.Change(me =>
        {
            foreach (var festival in me.Calendar.Now) me.Of<Server.Standings>().Of(festival.Id).Greetings = 0;
            var visits = me.Of<Server.Calls.LoginBonus.Visits>();
            return (visits.Total, visits.Last) = (days, default);
        });
        return new(game.Ask(Tarnesk.Commands.LoginBonus.GetUnreadInfo()).dictionary);
    }

    static ViewContext LoginBonusView(QuickStart game) => new LoginBonusView.Context { loginBonusInfo = Login(game) };
    static ViewContext LoginBonusContinueView(QuickStart game) => new LoginBonusContinueView.Context { loginBonusInfo = Login(game) };
    static ViewContext LoginBonusBeginnerView(QuickStart game) => new LoginBonusBeginnerView.Context { beginnersBonusList = Login(game, Beginner).beginnersBonusList };
    static ViewContext? LoginBonusSpecialBaseView(string screen, QuickStart game) => ViewContext.Of(screen, "specialBonusList", Login(game).specialBonusList);
    static ViewContext LoginBonusGetPopUp(QuickStart game) => new LoginBonusGetPopUp.Context { bonusInfo = Login(game).legularBonusList[0] };
    static ViewContext Event17072001LoginBonusGetPopUp(QuickStart game) => new Event17072001LoginBonusGetPopUp.Context { bonusInfo = Login(game).specialBonusList[0] };
}
