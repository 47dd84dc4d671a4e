using Tarnesk.ConfigModel;
using Tarnesk.Models;

namespace Tarnesk.Config;

/// <summary>A file of records, each found by its id. The first record of an id stays, also when the file is read again.</summary>
public abstract class TableConfigHelper<TSelf, TRecord>(Func<TRecord, long> idOf) : ConfigHelper where TSelf : new() where TRecord : Model
{
    readonly Dictionary<long, TRecord> records = [];

    public static TSelf Instance => field ??= new();

    public TRecord Get(long id) => records.GetValueOrDefault(id);

    public override void GetModel(byte[] bytes, bool encrypt)
    {
        foreach (var raw in Read(bytes, encrypt)?.dictionary?.Values ?? (IEnumerable<JsonObject>)[])
        {
            var record = (TRecord)FieldReader.Build(typeof(TRecord), raw?.dictionary);
            records.TryAdd(idOf(record), record);
        }
    }
}

public class CardConfigHelper() : TableConfigHelper<CardConfigHelper, CardModel>(card => card.CardId);
public class EquipmentConfigHelper() : TableConfigHelper<EquipmentConfigHelper, EquipmentModel>(equipment => equipment.EquipmentId);
public class ItemConfigHelper() : TableConfigHelper<ItemConfigHelper, ItemModel>(item => item.ItemId);

/// <summary>The help pages.</summary>
public class InformationConfigHelper : ConfigHelper
{
    public static InformationConfigHelper Instance => field ??= new();

    public ConfigModel.InformationModel InforData { get; set; }

    public override void GetModel(byte[] bytes, bool encrypt)
    {
        if (Read(bytes, encrypt) is { } document) InforData = new(document.dictionary);
    }
}
