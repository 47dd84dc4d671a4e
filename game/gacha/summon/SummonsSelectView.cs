namespace Tarnesk;

/// <summary>The summon table: it calls heroes without parents, one or several at a time, as long as its season lasts.</summary>
public class SummonsSelectView : ViewBase
{
    const int Tutorial = Tarnesk.Tutorial.ModalTutorial.Constants.IdTutorialSummons;

    public class Context : ViewContext
    {
        public long needNumSingle, needNumMultiple;
        public string limitTime = "";
    }

    [Scene] Sprite? bgSprite;
    [Scene] Button helpButton, returnButton, singleButton, multipleButton;
    [Scene] HomeButtonSub homeButton;
    [Scene] Text needNumSingleText, needNumMultipleText, limitDayText;

    bool isTutorial;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        BackGroundService.Instance.SetBackGround(bgSprite);
        var component = new SummonsDrawComponent(context.needNumSingle, context.needNumMultiple);
        singleButton.Clicked += () => component.Ask(isMultiple: false, isRetry: false);
        multipleButton.Clicked += () => component.Ask(isMultiple: true, isRetry: false);
        returnButton.Clicked += () => ViewService.Instance.ChangeView(new GachaView.Context());
        helpButton.Clicked += OpenDescription;
        homeButton.Setup(0);
        homeButton.onClickEvent += () => ViewService.Instance.ChangeView("HomeView");
        (needNumSingleText.Value, needNumMultipleText.Value) = ($"{context.needNumSingle}", $"{context.needNumMultiple}");
        if (DateTime.TryParse(context.limitTime, CultureInfo.InvariantCulture, out var end))
            limitDayText.Value = StrHelper.ConvertFormatStr("301332", $"{end.Month}", $"{end.Day:00}");
        yield break;
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        SoundService.Instance.Play(BgmKeys.Gacha);
        isTutorial = UserService.Instance.status.tutorialIds.Exists(open => open.tutorialId == Tutorial);
        if (isTutorial) OpenDescription();
    }

    void OpenDescription() => ViewService.Instance.AddModalView(new SummonsDescriptionView.Context { OnCloseAction = OnCloseDescription });

    void OnCloseDescription()
    {
        if (isTutorial) RpcService.Instance.Call(Commands.Tutorial.Complete(Tutorial), _ => isTutorial = false);
    }
}

/// <summary>Explains the summon table.</summary>
public class SummonsDescriptionView : ViewBase
{
    public class Context : ViewContext { public Action OnCloseAction; }

    [Scene] Button closeButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        closeButton.Clicked += () => Close(viewLoadEvent.GetContext<Context>().OnCloseAction);
        yield break;
    }
}

/// <summary>The season is over.</summary>
public class SummonsTimeLimitView : ViewBase
{
    public static class Constants
    {
        public const string MessageNormal = "「召喚台」期間終了のため、画面を更新します。", MessageDraw = "「召喚台」期間終了のため、召喚できませんでした。";
    }

    public class Context : ViewContext
    {
        /// <summary>The player has tried to summon.</summary>
        public bool isDraw;
    }

    [Scene] Text messageText;
    [Scene] Button closeButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        messageText.Value = viewLoadEvent.GetContext<Context>().isDraw ? Constants.MessageDraw : Constants.MessageNormal;
        closeButton.Clicked += () => ViewService.Instance.ChangeView(new GachaView.Context());
        yield break;
    }
}

/// <summary>Asks before heroes are called from the summon table.</summary>
public class SummonsCheckDrawView : ViewBase
{
    public class Context : ViewContext
    {
        /// <summary>With whether the player wants to see the result at once, and whether several heroes are called.</summary>
        public Action<bool, bool> clickStart;
        public long needMagic;
        public bool isMultiple, isRetry;
    }

    [Scene] Text titleText, needMagicText;
    [Scene] BalanceLine magicLine;
    [Scene] Button buyButton, closeButton, startButton;
    [Scene] CheckBoxButton skipCheckButton;
    [Scene] SceneObject multipleObject, magicObject, cardLimitObject;

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        (magicObject.Active, cardLimitObject.Active) = (true, false);
        closeButton.Clicked += RemoveSelf;
        buyButton.Clicked += () => ViewService.Instance.AddModalView("MagicView");
        startButton.Clicked += OnClickStartButton;
        titleText.Value = StrHelper.ConvertStr(context.isRetry ? "308012" : "308011");
        multipleObject.Active = context.isMultiple;
        Show();
        // Heroes who came with a letter, or from a quest, take up room as well.
        yield return CacheDataService.Instance.GetOrCheckCardsAll();
    }

    public override IEnumerator OnViewInFront()
    {
        Show();
        yield break;
    }

    void Show()
    {
        needMagicText.Value = $"{context.needMagic}";
        startButton.Usable = magicLine.Pay(UserService.Instance.resource.magic, context.needMagic);
    }

    void OnClickStartButton()
    {
        SoundService.Instance.PlaySystemSe_forCode("BUTTON_GACHA_OK");
        int drawn = context.isMultiple ? GachaCheckDrawView.Constants.MultipleCount : GachaCheckDrawView.Constants.SingleCount;
        // The warning comes when the heroes would not all fit; the second press goes on.
        if (!cardLimitObject.Active && CacheDataService.Instance.CardCount + drawn > CacheDataService.Instance.MaxCardCount)
            (magicObject.Active, cardLimitObject.Active) = (false, true);
        else if (context.clickStart != null) Close(() => context.clickStart(skipCheckButton.Checked, context.isMultiple));
    }
}
