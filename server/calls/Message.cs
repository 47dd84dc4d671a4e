namespace Server.Calls;

sealed class Message : CallGroup
{
    /// <summary>News of what others have drawn, the latest first, since the client asks on from the first. There are no others here, so the player's own best draws of this hour are told.</summary>
    public object GetCardMessage(int lastId) => new
    {
        cardMessage = Me.Of<Draws>().Best.Where(draw => draw.Id > lastId && draw.At > Clock.Now.AddHours(-1)).Reverse().Select(draw => new
        {
            id = draw.Id.ToString(),
            cardName = World.Heroes[draw.Hero].Name,
            cardRarity = World.Heroes[draw.Hero].Rarity.ToString(),
            createTime = draw.At.Wire(),
            userName = Me.Profile.Nickname,
        }),
    };

    public object GetAntiAddictionMessage() => new { onlineTimeStamp = 0 };

    /// <summary>Chances in percent, by block and by what is used: nothing, a lamp, a ticket.</summary>
    public object GachaChanceAll() => new[] { Chances(), Chances() };

    public object GachaChance_1(string userId) => Chances();
    public object GachaChance_2(string userId) => Chances();

    static Dictionary<string, string> Chances()
    {
        var chances = new Dictionary<string, string>();
        for (var kind = 0; kind < 3; kind++)
        {
            chances[$"card_rarity_{kind + 1}"] = Draws.Chances(false)[kind].ToString();
            for (var use = 1; use <= 3; use++) chances[$"card_rarity_{kind + 1}_has_{use}"] = Draws.Chances(use == 2)[kind].ToString();
        }
        return chances;
    }

    public object GetIntroduceDetail(string id) => id switch
    {
        "facility_garden_detail" => Page("花園", "garden.png", ("種をまく", "花床を選び、持っている種をまきます。"), ("摘み取る", "実った素材は、改築や鍛冶に使えます。"), ("早咲きの日", "月曜と土曜にまいた種は、倍の速さで育ちます。")),
        "facility_smithy_detail" => Page("鍛冶場", "smithy.png", ("武具を鍛える", "素材と金子で、新しい武具を作ります。"), ("印を刻む", "武具の空きに印を刻むと、武具が強くなります。")),
        "facility_strategy_detail" => Page("軍議所", "strategy.png", ("陣形を学ぶ", "学んだ陣形は、編成の画面で部隊に持たせます。"), ("枠を広げる", "英傑、部隊、武具の枠を増やせます。")),
        _ => Page("", ""),
    };

    /// <summary>The picture stands below the first part.</summary>
    static object Page(string title, string img, params (string Title, string Text)[] parts) =>
        new { title, sub = parts.Select((part, i) => new { subTitle = part.Title, subContent = new[] { new { img = i == 0 ? img : "", text = part.Text } } }) };
}
