using System.Text;
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A card of a new hero, to be shared.</summary>
public class GachaShareNewView : ViewBase
{
    const int LettersInColumn = 9;

    public class Context : ViewContext
    {
        [Needed] public Card _card;
        public Action onClickCallBack;
    }

    [Scene] Button _clickBg;
    /// <summary>What the picture shows.</summary>
    [Scene] SceneObject frontCameraForView;
    [Scene] Image bgTexture;
    [Scene] List<Sprite> rareImages;
    [Scene] UICharacter character;
    [Scene] Text nameTxt, userNameTxt, userLvTxt;
    [Scene] VerticalText descTxtV;
    [Scene] TribeIcon raceIcon;
    [Scene] ShareButtons shareBtnCont;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        var card = context._card;
        void Leave() => Close(context.onClickCallBack);
        _clickBg.Clicked += Leave;
        nameTxt.Value = card.cardName;
        var words = (card as GachaDrawInfo.GachaCard)?.bornMessage?.message;
        descTxtV.Object.Active = !string.IsNullOrEmpty(words);
        descTxtV.SetInputText(Columns(words ?? ""));
        userNameTxt.Value = UserService.Instance.status.commonName;
        userLvTxt.Value = $"Lv.{UserService.Instance.status.level}";
        raceIcon.ChangeTexture(card.tribe);
        if (rareImages.ElementAtOrDefault(card.bgType - 1) is { } ground) bgTexture.Sprite = ground;
        character.ShowCharacter(card.cardId, card.jobRank);
        shareBtnCont.Setup(frontCameraForView, string.Format(ShareText.GachaShareContent, card.cardName), Commands.Gacha.Share(), Leave);
        yield return Wait.Until(character.CheckLoad);
    }

    /// <summary>Breaks lines that are written from top to bottom. The first column of a line is a letter shorter than the next ones, and no column begins with a mark.</summary>
    public static string Columns(string text)
    {
        StringBuilder columns = new();
        int letters = 0;
        foreach (char letter in text)
        {
            if (letter == '\n') letters = 0;
            else if (letters == LettersInColumn && !"。、！？」".Contains(letter))
            {
                columns.Append('\n');
                letters = 0;
            }
            else if (letters < LettersInColumn) letters++;
            columns.Append(letter);
        }
        return $"{columns}";
    }
}

/// <summary>Shares the picture of many heroes who have come at once.</summary>
public class Gacha10Share : Component
{
    [Scene] Button _clickBg;
    [Scene] RawImage _captureImg;
    [Scene] Text _nickName, userLvTxt;
    [Scene] ShareButtons shareBtnCont;

    Action Callback;

    protected override void Created() => _clickBg.Clicked += Close;

    public void OnOpen(Texture tex, Action callBack)
    {
        Callback = callBack;
        Object.Active = true;
        var status = UserService.Instance.status;
        (_nickName.Value, userLvTxt.Value) = (status.nickName, $"Lv.{status.level}");
        _captureImg.Texture = tex;
        shareBtnCont.Setup(Object, ShareText.GachaShare10Content, Commands.Gacha.Share(), Close);
    }

    void Close()
    {
        Object.Active = false;
        Callback?.Invoke();
    }
}
