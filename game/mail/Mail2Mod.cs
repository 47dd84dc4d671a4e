using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A letter in the mail box.</summary>
public class Mail2Mod : Component
{
    [Scene] Text subject, limit, present;
    [Scene] MailIcon icon;
    [Scene] Button receiveButton, readButton;
    [Scene] SceneObject receivedImage;

    Action<Mail> onOpen;

    public Mail Mail { get; private set; }

    protected override void Created()
    {
        receiveButton.Clicked += () => onOpen(Mail);
        readButton.Clicked += () => onOpen(Mail);
    }

    public void SetUp(Mail mail, bool isReceived, Action<Mail> onOpen)
    {
        (Mail, this.onOpen) = (mail, onOpen);
        // The icon has room for three digits.
        (subject.Value, present.Value) = (mail.subject, mail.iconId < 0 ? "" : mail.obtainCount < 1000 ? mail.obtainName : $"{mail.obtainName} {mail.obtainNum}");
        icon.Show(mail);
        var label = StrHelper.ConvertStr((mail.iconId >= 0, mail.opened) switch { (true, true) => "301126", (true, false) => "301130", (false, true) => "301127", _ => "301128" });
        limit.Value = label + (MailTime.Read(isReceived ? mail.updateAt : mail.expireDate) is { } time ? $"{time:yy/MM/dd HH:mm}" : StrHelper.ConvertStr("301131"));
        receiveButton.Object.Active = !mail.opened;
        receiveButton.Object.GetBelow<Text>().Value = StrHelper.ConvertStr(mail.iconId switch { >= 0 => "309202", -1 => "301132", _ => "301133" });
        // A present may have been received together with others, unread.
        readButton.Object.Active = mail.opened && !string.IsNullOrEmpty(mail.mailText);
        receivedImage.Active = mail.opened && (mail.iconId >= 0 || !readButton.Object.Active);
        receivedImage.GetBelow<Text>().Value = mail.iconId < 0 ? "既読" : "受け取り済み";
    }
}

/// <summary>What a letter brings: a tap tells all about it. Letters without a present show what they are.</summary>
public class MailIcon : Component
{
    [Scene] SwitchableImage icon;
    [Scene] JobIcon jobIcon;
    [Scene] Text quantity;

    public void Show(Mail mail)
    {
        bool isPresent = mail.iconId >= 0;
        quantity.Value = !isPresent || mail.obtainCount == 1 ? "" : mail.obtainCount < 1000 ? $"{mail.obtainCount}" : "999+";
        jobIcon.Object.Active = false;
        // A kind without a picture must not keep that of another letter.
        icon.Image.Enabled = false;
        ItemInforTipView.Bind(icon.Object);
        icon.Object.Touch = isPresent ? Touch.Block : Touch.Pass;
        switch (isPresent ? mail.obtainType : "")
        {
            case "item":
                Load(ImageHelper.GetItemIconPath(mail.iconId));
                ItemInforTipView.Bind(icon.Object, mail.item_id != 0 ? mail.item_id : (int)mail.iconId);
                break;
            case "card":
                Load(ImageHelper.GetCardIconSPath(mail.iconId, mail.rarity, mail.colorType, mail.jobRank));
                var job = $"{mail.iconId,3}"[..3];
                jobIcon.Object.Active = jobIcon.GetSprite(job) != null;
                jobIcon.ChangeTexture(job);
                ItemInforTipView.Bind(icon.Object, cardId: (int)mail.iconId);
                break;
            case "recipe" or "equipment":
                Load(ImageHelper.GetEquipmentIconPath(mail.iconId));
                ItemInforTipView.Bind(icon.Object, equipId: mail.item_id != 0 ? mail.item_id : (int)mail.iconId);
                break;
            case "":
                icon.ChangeTexture(mail.iconId == -2 ? "book" : "zero");
                break;
            default:
                icon.ChangeTexture(icon.GetSprite(mail.obtainType) == null ? "set" : mail.obtainType);
                // Currencies are known by their names.
                ItemInforTipView.Bind(icon.Object, mail.item_id != 0 ? mail.item_id : Array.IndexOf(ConfigModel.CoinModel.CoinNames, mail.obtainName));
                break;
        }
    }

    void Load(string path)
    {
        icon.Image.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(path);
        icon.Image.Enabled = icon.Image.Sprite != null;
    }
}

static class MailTime
{
    /// <summary>Null for letters without a limit.</summary>
    public static DateTime? Read(string text) => DateTime.TryParse(text, CultureInfo.InvariantCulture, out var time) ? time : null;
}
