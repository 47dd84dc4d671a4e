namespace Tarnesk.ConfigModel;

/// <summary>Where a bundle index lies: its name, which ends in its hash, and the version folder it is in.</summary>
public class IndexInfo
{
    public static readonly string[] Keys =
    [
        "index", "index_asset", "index_asset_sound", "index_asset_enemy", "index_asset_unit", "index_asset_unit_pause",
        "index_asset_weapon11", "index_asset_weapon11_f", "index_asset_weapon22", "index_asset_weapon22_f", "index_asset_weapon23", "index_asset_weapon23_f",
    ];

    public string name, dir;

    public static IndexInfo Create(string _name, string _dir) => new() { name = _name, dir = _dir };
    public bool IsEmpty() => string.IsNullOrEmpty(name) && string.IsNullOrEmpty(dir);
}
