namespace Tarnesk;

/// <summary>Who gets the present. It shines when the hero may change the job.</summary>
public class CardGiftInfoPanel : CardPanel
{
    [Scene] UIVAMPlayer jobIconVeyVam;
    [Scene] MoviePlayer trustGuageVam, jobIconVam;

    protected override void Created() => jobIconVeyVam.Load(_ => jobIconVeyVam.SetRayCast(false));

    protected override void OnSetup()
    {
        jobIconVeyVam.Object.Active = cardInfo.law == cardInfo.maxLaw || cardInfo.chaos == cardInfo.maxChaos;
        trustGuageVam.Shows = jobIconVam.Shows = null;
    }

    /// <summary>What a present moves shines until the hero is set up anew.</summary>
    public void ShowMoved(Models.Card after)
    {
        if (after.trustExp != cardInfo.trustExp) trustGuageVam.Shows = "Vam/love:gauge_moved";
        if ((after.law, after.chaos) != (cardInfo.law, cardInfo.chaos)) jobIconVam.Shows = "Vam/marks:class_shine";
    }
}
