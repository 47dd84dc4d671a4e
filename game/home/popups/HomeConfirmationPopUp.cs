using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The gifts that pairs of heroes have left. Closing the pop-up takes them.</summary>
public class HomeConfirmationPopUp : ViewBase
{
    public class Context : ViewContext
    {
        public Action OnCloseEvent = () => { };
        public List<LoveBonus> loveBonus;
    }

    [Scene] HomeLoveItemFrame frameTemplate;
    [Scene] ScrollPager scrollPager;
    [Scene] SceneObject pagesRoom;
    [Scene] Text emptyText;
    [Scene] Button closeButton;

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += () => Run(CallRequestReceive());
        foreach (var bonus in context.loveBonus ?? []) scrollPager.New(frameTemplate).Setup(bonus);
        pagesRoom.Active = scrollPager.GetMaxPageNum() > 1;
        emptyText.Object.Active = context.loveBonus is not { Count: > 0 };
        yield break;
    }

    IEnumerator CallRequestReceive()
    {
        bool isReceived = true;
        yield return Fetch(Commands.CardLove.ReceiveLoveBonus(), body => isReceived = $"{body}".ToLowerInvariant() is "true" or "1");
        if (isReceived) Leave();
        else
            ViewService.Instance.AddModalView(new RequestErrorPopUp.Context
            {
                errorMessage = StrHelper.ConvertStr("300889"), onCloseEvent = Leave, onConfirmEvent = () => Run(CallRequestReceive()),
            });
    }

    void Leave() => Close(context.OnCloseEvent);
}

/// <summary>One gift and the two heroes it comes from.</summary>
public class HomeLoveItemFrame : Component
{
    [Scene] HomeLoveItemFrameChara chara1, chara2;
    [Scene] Image itemImage;

    public void Setup(LoveBonus loveBonus)
    {
        if (AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(loveBonus.iconId)) is { } icon) itemImage.Sprite = icon;
        chara1.Setup(loveBonus.charaData1);
        chara2.Setup(loveBonus.charaData2);
    }
}

public class HomeLoveItemFrameChara : Component
{
    [Scene] Image frameImage, charaImage;
    [Scene] Text charaNameText;
    [Scene] JobIcon jobIcon;
    [Scene] RaceIcon raceIcon;
    /// <summary>Frames for low, middle and high rarity.</summary>
    [Scene] Sprite sprite1, sprite2, sprite3;

    public void Setup(LoveBonus.CharaData charaData)
    {
        charaImage.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetCardIconSPath(charaData.cardId, charaData.rarity, charaData.colorType, charaData.jobRank));
        charaNameText.Value = charaData.cardName;
        jobIcon.ChangeTexture(charaData.jobId);
        raceIcon.ChangeTexture(charaData.tribe);
        frameImage.Sprite = new CardHelper.CardIdInfo(charaData.cardId).Rarity switch { >= '5' => sprite3, >= '3' => sprite2, _ => sprite1 };
    }
}
