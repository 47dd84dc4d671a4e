namespace Tarnesk;

/// <summary>Who gets the present. It shines when the hero may change the job.</summary>
public class CardGiftInfoPanel : CardPanel
{
    [Scene] UIVAMPlayer jobIconVeyVam;

    protected override void Created() => jobIconVeyVam.Load(_ => jobIconVeyVam.SetRayCast(false));

    protected override void OnSetup() => jobIconVeyVam.Object.Active = cardInfo.law == cardInfo.maxLaw || cardInfo.chaos == cardInfo.maxChaos;
}
