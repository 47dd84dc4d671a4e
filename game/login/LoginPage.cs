using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// A page that greets the player after a day's first login. It speaks step by step, and a tap on Next leads on:
/// <code>
/// Begin(Speak(), context.onCloseEvent);
/// IEnumerator Speak() { today.Stamp(); yield return NextTap; balloon.Value = "…"; yield return NextTap; }    // then it closes
/// </code>
/// Whatever goes wrong on it, the player gets past it: once it has nothing more to say, Next closes it.
/// </summary>
public abstract class LoginPage : ViewBase
{
    /// <summary>What has become of a day of a campaign.</summary>
    protected const long Now = 1, Before = 2;

    [Scene] protected Button nextButton;

    Routine speaking;
    bool isTapped;

    protected void Begin(IEnumerator steps, Action onClose)
    {
        nextButton.Clicked += () =>
        {
            isTapped = true;
            if (speaking is not { IsRunning: true }) Close(onClose);
        };
        speaking = Run(SpeakAndClose(steps, onClose));
    }

    protected Wait NextTap
    {
        get
        {
            isTapped = false;
            return Wait.Until(() => isTapped);
        }
    }

    IEnumerator SpeakAndClose(IEnumerator steps, Action onClose)
    {
        yield return steps;
        Close(onClose);
    }
}

/// <summary>One day of a campaign: its number, what it brings, and whether that was received.</summary>
public class LoginBonusIcon : Component
{
    [Scene] Text dayText;
    [Scene] ItemIconCommon icon;
    [Scene] SceneObject doneMark, nextMark, greatMark;
    [Scene] UIVAMPlayer stampAnime;

    /// <summary>The first thing is shown; nobody sends several.</summary>
    public void Setup(int day, LoginBonus.Reward reward, bool isDone = false, bool isGreat = false)
    {
        dayText.Value = StrHelper.ConvertFormatStr("309521", day);
        if (Prize.Of(reward) is [var prize, ..]) icon.Show(prize); else icon.Reset();
        doneMark.Active = isDone;
        greatMark.Active = isGreat && !isDone;
        nextMark.Active = false;
    }

    public void Stamp()
    {
        stampAnime.Object.Active = true;
        stampAnime.Load(null);
    }

    public void ShowNext() => nextMark.Active = true;
}

/// <summary>What a day of logging in has brought, or a number of days.</summary>
public class LoginBonusGetPopUp : PrizesViewBase
{
    public class Context : ViewContext
    {
        public LoginBonus.Bonus bonusInfo;
        public LoginBonus.TotalBonus totalBonusInfo;
        public Action closeWindow;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        LoginBonus.Reward reward = context.bonusInfo ?? (LoginBonus.Reward)context.totalBonusInfo;
        Setup(StrHelper.ConvertStr(context.totalBonusInfo == null ? "309522" : "309523"), null, reward == null ? null : Prize.Of(reward), context.closeWindow);
    }
}
