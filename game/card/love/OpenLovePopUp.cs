using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Two heroes have come so close that they have a story together.</summary>
public class OpenLovePopUp : ViewBase
{
    const int TutorialLove = 21;

    public delegate void OnClickColse();

    public class Context : ViewContext
    {
        [Needed] public Love love;
        public OnClickColse onClickClose;
    }

    [Scene] OpenLoveCard character1, character2;
    [Scene] Button closeButton;
    [Scene] Text loveText;
    [Scene] UIVAMPlayer loveVamPlayer;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += () => Close(() => context.onClickClose?.Invoke());
        loveVamPlayer.LoadHidden(movie =>
        {
            loveVamPlayer.SetRayCast(false);
            movie.GotoAndPlay("roop");
        });
        loveText.Value = $"{context.love.cardLove}";
        character1.Setup(context.love.card1);
        character2.Setup(context.love.card2);
        TutorialService.Instance?.StartOpen(TutorialLove);
        yield break;
    }
}

public class OpenLoveCard : Component
{
    [Scene] ChangeImage bgImage;
    [Scene] Image charaImage;
    [Scene] VerticalText charaName;

    public void Setup(Card info)
    {
        if (info == null) return;
        bgImage.ChangeTexture(info.bgType);
        charaName.SetInputText(info.cardName);
        if (AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetCardIconLPath(info.cardId, info.rarity, info.colorType, info.jobRank)) is { } sprite) charaImage.Sprite = sprite;
    }
}
