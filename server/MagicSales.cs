using System.Security.Cryptography;
using System.Text.Json.Serialization;

namespace Server;

sealed record MagicProduct(int Id, string Kind, int Magic, int Bonus, int Price, string Name, string Description, Goods? Gives, int Share, int Limit, int Days)
{
    /// <summary>A present's bonus comes day by day.</summary>
    public int AtOnce => Kind == "present" ? Magic : Magic + Bonus;
    /// <summary>Lies among the other things of a set or bag, and is bought like any.</summary>
    public int Packed => Kind == "present" ? 0 : (int)(Gives?.Sum("magic") ?? 0);
}

/// <summary>What comes on top of bought magic: of each week, or a step of the campaign.</summary>
sealed record MagicPrize(int Need, Goods Gives, string? Title);

/// <summary>
/// The sale of premium currency. An order is paid when the publisher says so, with the signature that came with it; only that hands the goods over.
/// </summary>
sealed class MagicSales
{
    public const int Waiting = 1, Cancelled = 2, Paid = 4;
    const int CampaignDay = 11;
    static readonly string[] BagEvents = ["17010101", "17080301", "18010101"];
    static readonly TimeSpan Kept = TimeSpan.FromDays(62), Patience = TimeSpan.FromMinutes(15);

    internal sealed class Placed
    {
        public int Product { get; set; }
        public string Sign { get; set; } = "";
        public int State { get; set; } = Waiting;
        public DateTime At { get; set; } = Clock.Now;
    }

    internal sealed class Present
    {
        public int Product { get; set; }
        /// <summary>So many days will still bring something. They are counted, since the machine's date may be wrong, and what is paid for is not lost.</summary>
        public int Left { get; set; }
        /// <summary>The last day that has brought something.</summary>
        public DateOnly Brought { get; set; }
        [JsonIgnore]
        public bool IsOver => DaysLeft == 0;
        /// <summary>With today.</summary>
        [JsonIgnore]
        public int DaysLeft => Left + (Brought == Clock.Today ? 1 : 0);
        [JsonIgnore]
        public DateTime Ends => Clock.Today.AddDays(DaysLeft).Begins();
    }

    public Dictionary<string, Placed> Orders { get; set; } = [];
    /// <summary>1 below the age, 2 above, 0 as long as nobody has said.</summary>
    public int Age { get; set; }
    public Present? Gift { get; set; }

    // What the player hears about after the purchase.
    public List<string> NewPrizes { get; set; } = [];
    public List<int> NewSteps { get; set; } = [];
    public bool TellsOfGift { get; set; }

    public static IReadOnlyList<MagicProduct> Products(World world) => world.Tables.Rows<MagicProduct>("magic");
    public static IReadOnlyList<MagicPrize> Prizes(World world) => world.Tables.Rows<MagicPrize>("magic_prizes");

    IEnumerable<Placed> Sold(DateOnly since) => Orders.Values.Where(order => order.State == Paid && DateOnly.FromDateTime(order.At.ToLocalTime()) >= since);

    /// <summary>As often as its limit counts: in this week, or ever.</summary>
    public int Bought(MagicProduct product) => Sold(product.Kind == "first" ? default : Clock.Monday).Count(order => order.Product == product.Id);

    /// <summary>When it is taken out of the shop; null for what is always sold.</summary>
    public static DateTime? Until(Player me, MagicProduct product) => product.Kind switch
    {
        "first" => DateOnly.FromDateTime(me.Profile.BornAt.ToLocalTime()).AddDays(product.Days).Begins(),
        "week" or "set" => Clock.Monday.AddDays(7).Begins(),
        "bag" => BagEvents.Any(me.Calendar.IsOn) ? me.Calendar.EndOfWeek : Clock.Now,
        _ => null,
    };

    public bool IsShown(Player me, MagicProduct product) => !(Until(me, product) <= Clock.Now) && (product.Kind is not ("first" or "week") || MayBuy(product));
    public bool MayBuy(MagicProduct product) => product.Kind == "present" ? Gift is null or { IsOver: true } : product.Limit == 0 || Bought(product) < product.Limit;

    public bool HasWeekPrize => !Sold(Clock.Monday).Any();
    public static bool IsCampaign => Clock.Today.Day >= CampaignDay;
    public static DateOnly CampaignEnds => Clock.Today.AddDays(DateTime.DaysInMonth(Clock.Today.Year, Clock.Today.Month) - Clock.Today.Day);

    /// <summary>The magic bought since the campaign has begun.</summary>
    public int InCampaign(World world) => Since(world, Clock.Today.AddDays(CampaignDay - Clock.Today.Day));

    /// <summary>The magic bought since a day.</summary>
    public int Since(World world, DateOnly day) => Sold(day).Sum(order => Products(world).FirstOrDefault(one => one.Id == order.Product) is { } product ? product.AtOnce + product.Packed : 0);

    public (string Number, string Sign) Place(MagicProduct product)
    {
        foreach (var old in Orders.Where(order => Clock.Now - order.Value.At > Kept).Select(order => order.Key).ToList()) Orders.Remove(old);
        var (number, sign) = ($"{Clock.Now:yyyyMMddHHmmss}{RandomNumberGenerator.GetInt32(1000, 10000)}", RandomNumberGenerator.GetHexString(32, lowercase: true));
        Orders[number] = new() { Product = product.Id, Sign = sign };
        return (number, sign);
    }

    /// <summary>How an order stands. One that nobody has paid for long, or that nobody knows any more, counts as given up; should the payment come after all, it still counts.</summary>
    public int StateOf(string number) => Orders.GetValueOrDefault(number) is not { } order ? Cancelled
        : order.State == Waiting && Clock.Now - order.At > Patience ? Cancelled : order.State;

    /// <summary>The publisher's word on a payment. It may come more than once.</summary>
    /// <returns>Whether it was taken. What isn't taken must not be charged.</returns>
    public bool Hear(Player me, string number, string sign, bool isPaid)
    {
        if (Orders.GetValueOrDefault(number) is not { } order || order.Sign != sign) return false;
        if (order.State != Waiting) return order.State == (isPaid ? Paid : Cancelled);
        // Two orders for the last one, or for a second present while the first still comes: only one is charged.
        if (!isPaid || Products(me.World).FirstOrDefault(product => product.Id == order.Product) is not { } product || !MayBuy(product)) order.State = Cancelled;
        else Deliver(me, product, order);
        return isPaid == (order.State == Paid);
    }

    void Deliver(Player me, MagicProduct product, Placed order)
    {
        var (isFirst, before) = (HasWeekPrize, InCampaign(me.World));
        order.State = Paid;
        me.Receive("magic", product.AtOnce);
        if (product.Kind == "present")
        {
            Gift = new() { Product = product.Id, Left = product.Days };
            TellsOfGift = true;
        }
        else me.Receive(product.Gives ?? Goods.None);
        me.Purse.PaidMagic = Math.Min(me.Purse.Magic, me.Purse.PaidMagic + product.Magic + product.Packed);

        var after = IsCampaign ? InCampaign(me.World) : 0;
        foreach (var (i, prize) in Prizes(me.World).Index().Where(one => one.Item.Need == 0 ? isFirst : one.Item.Need > before && one.Item.Need <= after).ToList())
        {
            me.Receive(prize.Gives);
            if (prize.Need == 0) NewPrizes.Add(prize.Gives.ToString());
            else NewSteps.Add(i);
        }
    }

    /// <summary>The present's share of each day comes by letter.</summary>
    public void Bring(Player me)
    {
        if (Gift is not { Left: > 0 } gift || gift.Brought == Clock.Today) return;
        if (Products(me.World).FirstOrDefault(one => one.Id == gift.Product) is not { } product) return;
        (gift.Brought, gift.Left) = (Clock.Today, gift.Left - 1);
        var share = Goods.Of("magic", product.Bonus).With(product.Gives ?? Goods.None);
        var rest = gift.DaysLeft > 1 ? $"あと{gift.DaysLeft - 1}日、届きます。" : "これが最後の一通です。";
        me.Of<Letters>().Post(product.Name, $"今日の贈りものです。\n{rest}", share, Clock.Now.AddDays(30));
    }
}
