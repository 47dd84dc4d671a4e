using System.Text.Json.Nodes;

namespace Server;

/// <summary>One unit of a battle. The player's stand on the right.</summary>
sealed class Fighter
{
    public int Index { get; set; }
    public string Side { get; init; } = "left";
    public int Slot { get; init; }
    public bool Leader { get; init; }
    public long CardId { get; init; }
    /// <summary>The owned hero, 0 for an enemy.</summary>
    public long Seq { get; init; }
    public string Name { get; init; } = "";
    public int Gender { get; init; } = 1;
    public int Rank { get; init; } = 1;
    public int Level { get; init; } = 1;
    public string Element { get; init; } = "";
    public string Style { get; init; } = "Slash";
    public long Skill { get; init; }
    public long Special { get; init; }
    public int MaxLife { get; init; }
    public int MaxSoul { get; init; }
    public int Attack { get; init; }
    public int Defence { get; init; }
    public int Speed { get; init; }
    public int JobType { get; init; } = Sides.Basis;
    /// <summary>What the hero strikes with beyond the own strength, and is safe from, by <see cref="Elements.Names"/>; each point counts half a percent.</summary>
    public int[] Strikes { get; set; } = [];
    public int[] Guards { get; set; } = [];

    /// <summary>What the elements that both carry make of a blow.</summary>
    public double EdgeOver(Fighter target)
    {
        int Of(int[] values) => values.ElementAtOrDefault(Array.IndexOf(Elements.Names, Element));
        return Math.Max(0.5, 1 + (Of(Strikes) - Of(target.Guards)) / 200.0);
    }

    public int Life { get; set; }
    public int Soul { get; set; }
    /// <summary>Rounds that poison and strength still last.</summary>
    public int Poison { get; set; }
    public int Strength { get; set; }
    /// <summary>Enemies that went down under this one's blows.</summary>
    public int Felled { get; set; }
    /// <summary>The box that a beaten enemy left: 1 bronze to 4 black, 0 none.</summary>
    public int Drop { get; set; }

    public bool IsLeft => Side == "left";
    public bool Up => Life > 0;
    /// <summary>Who heals others can't be poisoned.</summary>
    public bool IsPure => Style == "Heal";

    /// <summary>The place on the field, in the grid that movements are written in.</summary>
    public double X => IsLeft ? 5 - 2 * (Slot % 3) : 2 * (Slot % 3) + 1;
    public double Z => IsLeft ? 10 + 2 * (Slot / 3) : 4 - 2 * (Slot / 3);

    public Fighter Copy() => (Fighter)MemberwiseClone();

    public JsonObject Json()
    {
        var rarity = (int)(CardId / 1000 % 10);
        return new()
        {
            ["card_id"] = CardId, ["card_seq_id"] = Seq, ["card_name"] = Name, ["side"] = Side, ["slot"] = Slot, ["leader"] = Leader, ["card_type"] = IsLeft ? 5 : 0,
            ["rarity"] = rarity, ["bg_type"] = Cards.Background(rarity), ["generation"] = (int)(CardId / 10000 % 10), ["job_id"] = (int)(CardId / 100000),
                ["job_rank"] = Rank,
            ["job_type"] = JobType, ["gender"] = Gender, ["weapon_image_id"] = Cards.WeaponImage, ["level"] = Level,
            ["max_life"] = MaxLife, ["now_life"] = Life, ["max_soul"] = MaxSoul, ["now_soul"] = Soul,
            ["skill_id"] = Skill, ["special_skill_id"] = Special, ["attack_attribute_key"] = Element,
            ["buffs"] = States.Names(Strength, "attack"), ["buff_details"] = States.Details(Strength, "attack"),
            ["debuffs"] = new JsonArray(), ["debuff_details"] = new JsonArray(),
            ["states"] = States.Names(Poison, "poison"), ["state_details"] = States.Details(Poison, "poison"),
            ["bad_state_invalidations"] = IsPure ? new JsonArray(new JsonObject { ["icon_description"] = "癒やし手には、毒が効かない" }) : null,
        };
    }
}

/// <summary>What lasts for some rounds, as the client wants it told.</summary>
static class States
{
    public static JsonArray Names(int rounds, string name) => rounds > 0 ? [name] : [];

    public static JsonArray Details(int rounds, string name) => rounds <= 0 ? [] :
        [new JsonObject { ["type"] = name, ["value"] = "10", ["period_type"] = "round", ["period_count"] = rounds.ToString(),
            ["icon_description"] = Description(name) }];

    static string Description(string name) => name == "poison" ? "毒：手番のはじめに傷つく" : "攻撃が上がっている";
}
