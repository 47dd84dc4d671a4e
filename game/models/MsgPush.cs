using Tarnesk;
using Tarnesk.Models;

namespace Tarnek.Models;

/// <summary>A notable draw of some player, for the ticker.</summary>
public class MsgPush(JsonDictionary raw) : Model(raw)
{
    public string CardName;
    [Absent("0")] public string CardRarity, CreateTime;
    public string UserName, ID;
}
