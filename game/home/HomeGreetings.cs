using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The pop-ups that greet the player on the home screen, one after the other; <paramref name="then"/> the guide has the word.</summary>
class HomeGreetings(ViewBase home, Action then)
{
    const int TypePopUpWebViewPoster = 0, TypePopUpPoster = 1, TypePopUpLogin = 2, TypePopUpEventEffect = 3, TypePopUpEventEffectSp = 4,
        TypePopUpLoveEventPop = 5, TypePopUpLoveGetItem = 6, TypePopUpNotClear = 9;

    int startPopupType, showEventPopupCount;
    bool isGreeting;

    /// <summary>What the server tells of them.</summary>
    public List<Poster> posterList = [];
    public List<LoveBonus> loveBonusList;
    public bool isDuringQuest, isDuringBattleTower;

    static UserStatus Status => UserService.Instance.status;

    /// <summary>Opens the next pop-up that has something to say. Its end calls the one after it.</summary>
    public void Show()
    {
        // The one that is open leads on by itself.
        if (isGreeting) return;
        isGreeting = true;
        while (startPopupType <= TypePopUpNotClear && !OpenStep()) startPopupType++;
        if (startPopupType <= TypePopUpNotClear) return;
        isGreeting = false;
        then();
    }

    void ShowNext()
    {
        startPopupType++;
        GoOn();
    }

    void GoOn()
    {
        isGreeting = false;
        Show();
    }

    // False when there is nothing to show.
    bool OpenStep()
    {
        bool hasPosters = ConfigService.Instance.General.IsSP() && posterList.Count > 0;
        switch (startPopupType)
        {
            case TypePopUpWebViewPoster: return hasPosters && WebViewWindow.Open(WebViewWindow.GetPageUrl("information"), home.Object, ShowNext) != null;
            case TypePopUpPoster when hasPosters:
                ViewService.Instance.AddModalView(new HomePosterView.Context { posterList = posterList, onCloseEvent = ShowNext });
                return true;
            case TypePopUpLogin when Status.isUnreadLoginBonus:
                Status.isUnreadLoginBonus = false;
                // A server that has nothing to give keeps nobody from his home.
                home.Run(Do(Commands.LoginBonus.GetUnreadInfo(), body => ShowLoginBonuses(new(body.dictionary))));
                return true;
            case TypePopUpLogin: return Status.eventVote != 0 && Open(VotePage(), ShowNext);
            case TypePopUpEventEffect: return Status.eventEffectType > 0 && Open("Event17072701CountDownPopup", ShowNext);
            case TypePopUpEventEffectSp: return Status.eventEffectTypeSp > 0 && Open("Event17111501CountDownPopup", ShowNext);
            case TypePopUpLoveEventPop: return ShowEventPopup();
            case TypePopUpLoveGetItem when loveBonusList != null:
                ViewService.Instance.AddModalView(new HomeConfirmationPopUp.Context { loveBonus = loveBonusList, OnCloseEvent = ShowNext });
                return true;
            case TypePopUpNotClear when isDuringQuest: return Open("NotClearInformationPopUp", ShowNext);
            case TypePopUpNotClear: return isDuringBattleTower && Open("NotClearBattleTowerPopUp", ShowNext);
            default: return false;
        }
    }

    bool ShowEventPopup()
    {
        if (Status.eventPopupList?.ElementAtOrDefault(showEventPopupCount) is not { } popup)
        {
            // Not once more, should the next reply say nothing of them.
            Status.eventPopupList = null;
            return false;
        }
        showEventPopupCount++;
        ViewService.Instance.AddModalView(new HomeEventPopUp.Context { title = popup.title, cardsList = popup.cardList, onCloseEvent = GoOn });
        return true;
    }

    void ShowLoginBonuses(LoginBonus info)
    {
        var campaign = $"Event{info.eventId}LoginBonusView";
        if (!ViewService.Has(campaign)) campaign = nameof(EventLoginBonusView);
        var pages = new Queue<(string View, ViewContext Context)>();
        if (info.monthBonusList is { Count: > 0 }) pages.Enqueue(("LoginBonusContinueView", ViewContext.Of("LoginBonusContinueView", "loginBonusInfo", info)));
        if (info.specialBonusList is { Count: > 0 }) pages.Enqueue((campaign, ViewContext.Of(campaign, "specialBonusList", info.specialBonusList)));
        if (Status.eventVote != 0) pages.Enqueue(VotePage());
        if (info.legularBonusList is { Count: > 0 }) pages.Enqueue(("LoginBonusView", ViewContext.Of("LoginBonusView", "loginBonusInfo", info)));
        if (info.beginnersBonusList is { Count: > 0 }) pages.Enqueue(("LoginBonusBeginnerView", ViewContext.Of("LoginBonusBeginnerView", "beginnersBonusList", info.beginnersBonusList)));
        Turn();

        void Turn()
        {
            while (pages.TryDequeue(out var page))
                if (Open(page, Turn)) return;
            ShowNext();
        }
    }

    static (string, ViewContext) VotePage()
    {
        var page = $"Event{Status.eventVote}MainPageView";
        // The next reply asks again if it wants to.
        Status.eventVote = 0;
        return (page, ViewContext.Of(page, "isFirstAccess", true));
    }

    // Pages of events come and go; one that is gone is passed over.
    static bool Open(string view, Action then) => Open((view, null), then);

    static bool Open((string View, ViewContext Context) page, Action then)
    {
        if (!ViewService.Has(page.View)) return false;
        ViewService.Instance.OpenModalView(page.View, then, page.Context);
        return true;
    }
}
