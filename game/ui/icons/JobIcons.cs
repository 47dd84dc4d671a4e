namespace Tarnesk;

/// <summary>A single picture of a job, from the scene's own table.</summary>
public class JobIcon : SwitchableImage
{
    public void SetMaterial(Material material) => Image.Material = material;
}

/// <summary>Pictures of the eight jobs, 101 to 108.</summary>
public abstract class JobPicture : BundledIcon
{
    protected abstract string Pattern { get; }

    protected override string PathOf(string key) =>
        key switch { "101" => 1, "102" => 2, "103" => 6, "104" => 3, "105" => 4, "106" => 5, "107" => 7, "108" => 8, _ => 0 } is > 0 and var number
            ? $"Atlas/Heisyu/Common/Images/icon/heisyu/{string.Format(Pattern, number)}.png" : null;
}

public class JobBasisCharIcon : JobPicture
{
    protected override string Pattern => "basis/font/icon_heisyu_basis_0{0}";
}

/// <summary>A job of the second or third rank.</summary>
public abstract class JobSeniorIcon(string form) : JobPicture
{
    long jobRank;

    protected override string Pattern => jobRank == 2 ? $"senior/font/icon_heisyu_senior_0{{0}}_{form}" : $"largest/font/icon_heisyu_largest_0{{0}}_{form}";

    public void ChangeTexture(string key, long jobRank)
    {
        this.jobRank = jobRank;
        ChangeTexture(key);
    }
}

public class JobSeniorHolyIcon() : JobSeniorIcon("yang");
public class JobSeniorDarkIcon() : JobSeniorIcon("yin");

/// <summary>A job of the first rank, over two halves that show how far the hero leans to the holy or the dark side.</summary>
public class JobBasisIcon : Component
{
    [Scene] Image BaseHoly, BaseDark, frame;
    [Scene] JobBasisCharIcon charIcon;

    public void ChangeTexture(string key) => charIcon.ChangeTexture(key);
    public void SetHolyNum(long holy, long maxHoly) => Lean(BaseHoly, BaseDark, holy, maxHoly);
    public void SetDarkNum(long dark, long maxDark) => Lean(BaseDark, BaseHoly, dark, maxDark);
    public void SetGrayScale(bool isGray) => Object.SetGray(isGray);
    public Image[] GetImages() => [BaseHoly, BaseDark, frame, charIcon.Image];

    static void Lean(Image to, Image from, long amount, long max)
    {
        float alpha = max == 0 ? 0.5f : (float)amount / max * 0.5f + 0.5f;
        (to.Color, from.Color) = (Color.White with { A = alpha }, Color.White with { A = 1 - alpha });
    }
}

/// <summary>
/// The job of a card, in whichever of the three forms it has: <c>jobIcon.Setup(card)</c>.
/// Cards with job ids below 101 show nothing.
/// </summary>
public class JobIconManager : Component
{
    [Scene] JobBasisIcon jobIconBasis;
    [Scene] JobSeniorHolyIcon jobIconSeniorHoly;
    [Scene] JobSeniorDarkIcon jobIconSeniorDark;

    public void Setup(Models.Card card)
    {
        Hide();
        if (card is not { jobId: > 100, cardType: not Models.Card.Constants.CardTypeSynthesis }) return;
        if (card.jobRank != 1) ActivateSenior(card.jobId, card.jobType, card.jobRank);
        else if (card.law > 0) ActivateBasis(card.jobId, card.jobType, card.law, card.maxLaw, "law");
        else ActivateBasis(card.jobId, card.jobType, card.chaos, card.maxChaos, "chaos");
    }

    public void ActivateBasis(long jobId, long jobType, long attribute, long maxAttribute, string side)
    {
        Hide();
        jobIconBasis.Object.Active = jobType == 1;
        jobIconBasis.ChangeTexture($"{jobId}");
        if (side == "law") jobIconBasis.SetHolyNum(attribute, maxAttribute);
        else if (side == "chaos") jobIconBasis.SetDarkNum(attribute, maxAttribute);
    }

    public void ActivateSenior(long jobId, long jobType, long jobRank)
    {
        Hide();
        jobIconSeniorHoly.Object.Active = jobType == 2;
        jobIconSeniorDark.Object.Active = jobType == 3;
        jobIconSeniorHoly.ChangeTexture($"{jobId}", jobRank);
        jobIconSeniorDark.ChangeTexture($"{jobId}", jobRank);
    }

    public void SetGrayScale(bool isGray) => Object.SetGray(isGray);

    void Hide() => jobIconBasis.Object.Active = jobIconSeniorHoly.Object.Active = jobIconSeniorDark.Object.Active = false;
}
