using Tarnesk.Models;
using static Tarnesk.Models.GachaButtonImage.Constants;

namespace Tarnesk;

/// <summary>The entrance to all ways of summoning: posters, and a large button for each way.</summary>
public class GachaView : View<GachaView>
{
    const int ScrollsFrom = 3, AtOnce = 8;

    [Scene] Sprite bgSprite;
    [Scene] GachaPosterManager? posterManager;
    [Scene] GachaTopButton? topButtonTemplate;
    [Scene] ScrollPager? scrollPager;
    [Scene] SceneObject? buttonList, lineImage1;
    [Scene] Button? helpButton;
    [Scene] Button _probilityBt;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        BackGroundService.Instance.SetBackGround(bgSprite);
        return Fetch(Commands.Gacha.GetSelectData(), Show, "300502");
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => SoundService.Instance.Play(BgmKeys.Gacha);

    IEnumerator Show(JsonObject reply)
    {
        var body = reply.dictionary;
        // All pictures come at the same time.
        using var loads = new CoroutineUnifier(AssetBundleService.Instance, AtOnce);
        if (body?.GetObject("posters") is { IsCollection: true } posters && posterManager != null)
            loads.Add(posterManager.Setup([.. posters.Objects().Select(poster => new Poster(poster))]));
        int buttonCount = 0;
        bool isTutorial = TutorialService.Instance is { already: true };
        if (topButtonTemplate != null && scrollPager != null)
            foreach (var image in (body?.GetObject("button_images")).Objects())
            {
                var info = new GachaButtonImage(image);
                if (isTutorial && info.setId == SetIdSummons) continue;
                var button = scrollPager.New(topButtonTemplate);
                buttonCount++;
                loads.Add(button.Setup(info, OnClickGenerationButton, OnClickListButton));
            }
        yield return loads.Wait();
        // The list scrolls, and stands a little higher to make room for its arrows.
        bool scrolls = buttonCount >= ScrollsFrom;
        buttonList?.Position = new(286, scrolls ? 112 : 100);
        lineImage1?.Position = new(362, scrolls ? 168 : 157);

        HeaderService.Instance.OnHeaderCloseEvent += OnClickBackButton;
        HeaderService.Instance.OnHomeButtonEvent += OnClickBackButton;
        helpButton?.Clicked += OnClickHelpButton;
        _probilityBt.Object.Active = !isTutorial;
        _probilityBt.Clicked += () => ViewService.Instance.AddModalView("ProbilityView");
    }

    void OnClickGenerationButton(long setId)
    {
        switch (setId)
        {
            case SetIdGeneration1 or SetIdGeneration2:
                ViewService.Instance.ChangeView(new GachaSelectGenerationContinuityView.Context { generation = setId });
                if (setId == SetIdGeneration1) TutorialService.Instance?.OnCheckPoint();
                break;
            case SetIdSummons: OpenSummons(); break;
        }
    }

    /// <summary>The summon table, or word that it is over.</summary>
    public static void OpenSummons() => RpcService.Instance.Call(Commands.SummonsGacha.GetStatus(), OnSummonsGetStatus);

    static void OnSummonsGetStatus(JsonObject result)
    {
        if ((bool)result.GetObject("is_closed")) ViewService.Instance.ChangeView(new SummonsTimeLimitView.Context());
        else ViewService.Instance.ChangeView(new SummonsSelectView.Context
        {
            needNumSingle = (long)result.GetObject("single_magic"), needNumMultiple = (long)result.GetObject("multiple_magic"), limitTime = (string)result.GetObject("end_date") ?? "",
        });
    }

    void OnClickListButton(long setId)
    {
        ViewService.Instance.AddModalView(new GachaInfoView.Context { gachaType = setId });
        if (setId != SetIdSummons) TutorialService.Instance?.OnCheckPoint();
    }

    void OnClickBackButton() => ViewService.Instance.ChangeView("HomeView");
    void OnClickHelpButton() => ViewService.Instance.AddModalView(new GachaDescriptionPopUp.Context());
}

/// <summary>One way of summoning, and a small button that tells its chances.</summary>
public class GachaTopButton : Component
{
    [Scene] RawImage[] images;
    [Scene] Button mainButton, listButton;
    /// <summary>The name can be read until the picture covers it.</summary>
    [Scene] Text nameText, listText;
    [Scene] SceneObject badgeUp, badgeNew;

    GachaButtonImage info;
    Action<long> onMainClick, onListClick;

    protected override void Created()
    {
        mainButton.Clicked += () => onMainClick?.Invoke(info.setId);
        listButton.Clicked += () => onListClick?.Invoke(info.setId);
    }

    public IEnumerator Setup(GachaButtonImage info, Action<long> onMainClick, Action<long> onListClick)
    {
        (this.info, this.onMainClick, this.onListClick) = (info, onMainClick, onListClick);
        Object.Name = $"altar{info.setId}";
        if (info.setId is >= SetIdGeneration1 and <= SetIdSummons) nameText.Value = StrHelper.ConvertStr($"{908000 + info.setId}");
        yield return AssetBundleService.Instance.LoadExternalAsync(info.imgPath, texture =>
        {
            if (texture == null) return;
            foreach (var image in images) image.Texture = texture;
        });
        badgeUp.Active = info.badgeType == BadgeTypeUp;
        badgeNew.Active = info.badgeType == BadgeTypeNew;
        if (info.setId is SetIdGeneration1 or SetIdGeneration2) listText.Value = StrHelper.ConvertStr("300839");
        else if (info.setId == SetIdSummons) listText.Value = StrHelper.ConvertStr("300840");
    }
}

/// <summary>An entrance with two fixed buttons that asks the server nothing.</summary>
public class GachaViewOld : View<GachaViewOld>
{
    [Scene] Sprite? bgSprite;
    [Scene] Button generation1Button, generation2Button;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        BackGroundService.Instance.SetBackGround(bgSprite);
        HeaderService.Instance.OnHeaderCloseEvent += () => ViewService.Instance.ChangeView("HomeView");
        generation1Button.Clicked += () =>
        {
            ViewService.Instance.ChangeView("GachaSelectGeneration1View");
            TutorialService.Instance?.OnCheckPoint();
        };
        generation2Button.Clicked += () => ViewService.Instance.ChangeView("GachaSelectGeneration2View");
        yield break;
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => SoundService.Instance.Play(BgmKeys.Gacha);
}
