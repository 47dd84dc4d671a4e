using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Several heroes offer to stay, and the player may keep one of them.</summary>
public class Event17072001MainPageView : EventPage<Event17072001MainPageView>
{
    [Scene] Text crowMessageText;
    [Scene] SceneObject buttonSets;
    [Scene] Event17072001CardButton buttonTemplate;

    Event17072001Data infoData;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        yield return base.OnViewDidLoad(viewLoadEvent);
        yield return Fetch(Commands.Event17072001.GetDatas(), Setup, "一覧の取得に失敗しました");
    }

    void Setup(JsonObject body)
    {
        infoData = new(body.dictionary);
        crowMessageText.Value = infoData.crowMessage;
        Rows.Fill(buttonSets, buttonTemplate, infoData.cardList, (button, card) => button.Setup(card, infoData.chosen == card.cardId, OnClickCardButton));
    }

    void OnClickCardButton(long displayOrder) => ViewService.Instance.AddModalView(new Event17072001SelectView.Context
    {
        cardList = infoData.cardList, displayOrder = displayOrder,
        whyNot = infoData.chosen != 0 ? "もう、ひとり迎えました" : infoData.isPeriod ? null : "迎えられるのは、催しのあいだだけです",
    });
}

/// <summary>One of the heroes on offer.</summary>
public class Event17072001CardButton : Component
{
    [Scene] Button button;
    [Scene] Image cardImage;
    [Scene] Text nameText;
    [Scene] RaceIcon raceIcon;
    [Scene] SceneObject chosenObject;

    public void Setup(Event17072001Data.Card card, bool isChosen, Action<long> buttonClickEvent)
    {
        cardImage.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetCardIconMPath(card.cardId, card.rarity, (int)card.colorType, card.jobRank)) ?? cardImage.Sprite;
        nameText.Value = card.cardName;
        raceIcon.ChangeTexture(card.tribe);
        chosenObject.Active = isChosen;
        button.Clicked += () => buttonClickEvent(card.displayOrder);
    }
}
