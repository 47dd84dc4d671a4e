using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What an expedition asks for and what it may bring, and the way to the choice of a deck.</summary>
public class ExpeditionDetailWindow : Component
{
    [Scene] Text titleText, areaText, conditionText, contentText, needMoneyText, needTimeText, awayText;
    [Scene] SceneObject greatContent, successContent;
    [Scene] ItemIconCommon greatTemplate, successTemplate;
    [Scene] Button deckSelectButton, closeButton;

    ExpeditionModel expedition;

    public event Action<ExpeditionModel> onClickDeckSelectEvent;
    public event Action onClickCloseEvent;

    protected override void Created()
    {
        deckSelectButton.Clicked += () => onClickDeckSelectEvent?.Invoke(expedition);
        closeButton.Clicked += () => onClickCloseEvent?.Invoke();
    }

    public void Setup(ExpeditionModel expedition, bool isExpedition)
    {
        this.expedition = expedition;
        titleText.Value = expedition.expeditionName;
        areaText.Value = $"{expedition.areaName}　難度 {expedition.Difficulty}";
        conditionText.Value = string.Join('\n', expedition.conditions);
        contentText.Value = expedition.discription;
        needMoneyText.Value = $"{expedition.needMoney}";
        needTimeText.Value = NumberText.Clock(expedition.needTime);
        Rows.Fill(successContent, successTemplate, expedition.successPrizes, (icon, prize) => icon.Show(Prize.Of(prize)));
        Rows.Fill(greatContent, greatTemplate, expedition.greatSuccessPrizes, (icon, prize) => icon.Show(Prize.Of(prize)));
        deckSelectButton.Usable = !isExpedition;
        awayText.Object.Active = isExpedition;
    }
}
