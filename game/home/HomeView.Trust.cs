using Tarnesk.Models;

namespace Tarnesk;

// The hero wants attention, and thanks for it.
public partial class HomeView
{
    void OnMainCharaClickButton()
    {
        if (menuState == MenuState.Rotate) return;
        Speech.ResetTimer();
        if (!isTrustHome || mainCardId == 0) { Speech.PlayTrustVoise(); return; }
        homeChara.StartLoveAnimation();
        SoundService.Instance.PlaySe("_10080001");
        Run(ReqTrust());
    }

    // The navigator may have spoken of nothing but the hero who waits here.
    IEnumerator ReqTrust()
    {
        yield return CallRequest(eRequestType.HomeGetTrust);
        if (homeReport.zazuduReport is { destinationType: HomeReport.Constants.TypeDestinationHome }) yield return UpdateData();
    }

    void ReadTrust(JsonObject body)
    {
        if (body.dictionary is not { } reply) { ErrorService.Instance.ShowError(ErrorCode.Default); return; }
        isTrustHome = Status.isTrustHome;
        UpdateHome();
        long gain = reply.GetValue("diff_trust_level", 0);
        if (gain == 0) { Speech.PlayTrustVoise(); return; }

        Speech.Play(HomeSpeech.Trust);
        var before = reply.GetObject("card")?.dictionary is { } card ? new Card(card) : Cache.CardList.Find(hero => hero.cardSeqId == MainCard.mainCardSeqId) ?? new();
        ViewService.Instance.AddModalView(new HomeGetTrustPopUp.Context
        {
            beforeCardInfo = before,
            giftGive = new(reply)
            {
                card = new()
                {
                    trustLevel = before.trustLevel + gain,
                    trustExp = reply.GetValue("after_trust_exp", 0),
                    nextTrustExp = reply.GetValue("after_next_trust_exp", 0),
                    startTrustExp = reply.GetValue("after_start_trust_exp", 0),
                },
            },
            closeWindow = CheckTutorial,
        });
    }

    // Enough trust opens the hero's own story.
    void CheckTutorial()
    {
        if (!TutorialService.Instance.StartOpen(LoreTutorial)) return;
        if (menuState == MenuState.UiOff) OnBackGroundButtonClick();
        Status.isCardQuestOpened = true;
    }
}
