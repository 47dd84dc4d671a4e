namespace Tarnesk;

/// <summary>
/// The heroes of the summon table lie in balls of light, and step out one after the other. Each time the player comes back
/// from one of them the screen opens anew; how far it is stands in the record.
/// </summary>
public class SummonsTableAnimeView : ViewBase
{
    const float PressSeconds = 1;

    public class Context : ViewContext { [Needed] public SummonsInfo summonsInfo; }

    [Scene] Sprite? bgSprite;
    [Scene] GachaDropBall[] dropBalls;
    [Scene] GachaDropBall singleBall;
    [Scene] Animator firstDropAnime;
    [Scene] Button viewButton, skipButton, multipleSummonButton, singleSummonButton, headerBackButton, buyButton;
    [Scene] SceneObject tochText, allOpenObject;
    [Scene] Text needMultipleSummon, needSingleSummon, magicText;
    /// <summary>From the first tap to the first hero, and from one to the next.</summary>
    [Scene] float waitFirstMin = 1, waitAutotMin = 2;

    SummonsInfo summonsInfo;
    bool isFirstDrop;

    GachaDropBall BallOf(SummonsInfo.CardInfo info) => summonsInfo.isMultiple ? dropBalls.ElementAtOrDefault(summonsInfo.cardInfoList.IndexOf(info)) : singleBall;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        summonsInfo = viewLoadEvent.GetContext<Context>().summonsInfo;
        BackGroundService.Instance.SetBackGround(bgSprite);
        foreach (var ball in dropBalls.Append(singleBall)) ball.Object.Active = false;
        foreach (var info in summonsInfo.cardInfoList)
            if (BallOf(info) is { } ball)
            {
                ball.Object.Active = true;
                ball.Setup(info.card, info.isOpend);
                ball.Clicked += () => { if (summonsInfo.isAllOend) GachaResultBaseView.Open(summonsInfo, info); };
            }
        viewButton.Clicked += OnClickViewButton;
        skipButton.Clicked += OnClickSkipButton;
        var component = new SummonsDrawComponent(summonsInfo.needNumSingle, summonsInfo.needNumMultiple);
        singleSummonButton.Clicked += () => component.Ask(isMultiple: false, isRetry: true);
        multipleSummonButton.Clicked += () => component.Ask(isMultiple: true, isRetry: true);
        headerBackButton.Clicked += () => ViewService.Instance.ChangeView(new GachaView.Context());
        buyButton.Clicked += () => ViewService.Instance.AddModalView("MagicView");
        (needSingleSummon.Value, needMultipleSummon.Value) = ($"{summonsInfo.needNumSingle}", $"{summonsInfo.needNumMultiple}");
        ShowMagic();
        yield break;
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        SoundService.Instance.Play(BgmKeys.Gacha);
        if (summonsInfo.cardInfoList.Count == 0) summonsInfo.isAllOend = true;
        isFirstDrop = summonsInfo.isFirstDrop && !summonsInfo.isAllOend;
        summonsInfo.isFirstDrop = false;
        if (isFirstDrop)
        {
            firstDropAnime.Play("fall");
            SoundService.Instance.PlaySe("_10610001");
        }
        Show();
    }

    public override IEnumerator OnViewInFront()
    {
        ShowMagic();
        yield break;
    }

    void ShowMagic() => magicText.Value = $"{UserService.Instance.resource.magic}";

    void Show()
    {
        tochText.Active = isFirstDrop;
        viewButton.Object.Active = skipButton.Object.Active = !summonsInfo.isAllOend;
        allOpenObject.Active = summonsInfo.isAllOend;
        if (summonsInfo.isAllOend) StopRoutine(nameof(OpenNext));
        else if (!isFirstDrop) Run(OpenNext(waitAutotMin), nameof(OpenNext));
    }

    // The next hero steps out, and comes back here.
    IEnumerator OpenNext(float delay)
    {
        yield return Wait.Seconds(delay);
        viewButton.Usable = skipButton.Usable = false;
        var next = summonsInfo.OpenNext();
        BallOf(next)?.ShowEffect();
        SoundService.Instance.PlaySe("_10630002");
        yield return Wait.Seconds(PressSeconds);
        SoundService.Instance.Stop("", 1);
        ViewService.Instance.ChangeView(new GachaTalkView.Context
        {
            eTalkType = next.card.generation == 2 ? GachaTalkView.TalkType.Gacha1 : GachaTalkView.TalkType.Gacha2, summonsInfo = summonsInfo, summonCardInfo = next,
        });
    }

    void OnClickViewButton()
    {
        if (isFirstDrop)
        {
            (isFirstDrop, tochText.Active) = (false, false);
            Run(OpenNext(waitFirstMin), nameof(OpenNext));
            return;
        }
        // Whoever is in a hurry sees the hero without the scene.
        StopRoutine(nameof(OpenNext));
        var next = summonsInfo.OpenNext();
        if (!summonsInfo.isMultiple) GachaResultBaseView.Open(summonsInfo, next);
        else
        {
            BallOf(next)?.Open();
            Show();
        }
    }

    void OnClickSkipButton()
    {
        StopRoutine(nameof(OpenNext));
        isFirstDrop = false;
        summonsInfo.OpenAll();
        if (!summonsInfo.isMultiple) GachaResultBaseView.Open(summonsInfo, summonsInfo.cardInfoList[0]);
        else
        {
            foreach (var info in summonsInfo.cardInfoList) BallOf(info)?.Open();
            Show();
        }
    }
}
