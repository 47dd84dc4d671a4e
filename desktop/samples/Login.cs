using Tarnesk;
using Tarnesk.Models;

namespace Desktop;

static partial class Samples
{
    static LoginBonus Login(QuickStart game) => new(game.Ask(Tarnesk.Commands.LoginBonus.GetUnreadInfo()).dictionary);

    static ViewContext LoginBonusView(QuickStart game) => new LoginBonusView.Context { loginBonusInfo = Login(game) };
    static ViewContext LoginBonusContinueView(QuickStart game) => new LoginBonusContinueView.Context { loginBonusInfo = Login(game) };
    static ViewContext LoginBonusBeginnerView(QuickStart game) => new LoginBonusBeginnerView.Context { beginnersBonusList = Login(game).beginnersBonusList };
    static ViewContext? LoginBonusSpecialBaseView(string screen, QuickStart game) => ViewContext.Of(screen, "specialBonusList", Login(game).specialBonusList);
    static ViewContext LoginBonusGetPopUp(QuickStart game) => new LoginBonusGetPopUp.Context { bonusInfo = Login(game).legularBonusList[0] };
    static ViewContext Event17072001LoginBonusGetPopUp(QuickStart game) => new Event17072001LoginBonusGetPopUp.Context { bonusInfo = Login(game).specialBonusList[0] };
}
