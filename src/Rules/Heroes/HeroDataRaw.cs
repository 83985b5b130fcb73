using static Rules.Enums;

namespace Rules;

/// <summary>What a fighter is by nature: one row of the hero table. Nothing ever changes it.</summary>
public sealed class HeroDataRaw
{
    internal const int ColumnCount = 20;

    public HeroName _name { get; }
    public int _index { get; }

    /// <summary>The faction.</summary>
    public ColorType _type { get; }
    public HeroClass _class { get; }
    public DisplayTiers[] _displayTiersRaw { get; }
    public int _hp_raw { get; }
    public int _attack_raw { get; }

    /// <summary>In thousandths.</summary>
    public int _armor_raw { get; }
    public int _speed_raw { get; }
    public int _power_raw { get; }
    public int _enemy_power { get; }

    /// <summary>Begins the names of the fighter's sprites.</summary>
    public string _prefix { get; }

    /// <summary>The store item, which is also the key of the name's text. Empty for figures that nobody owns.</summary>
    public string _itemID { get; }
    public RarityType _rarity { get; }
    public int[] _tier_priorities { get; }

    /// <summary>The first week in which the fighter exists.</summary>
    public int _launchWeek { get; }

    internal HeroDataRaw(TableRow row)
    {
        row.NeedsColumns(ColumnCount);
        _index = row.Strict(0, "hero");
        _name = (HeroName)_index;
        _type = (ColorType)row.Lenient(4);
        _class = (HeroClass)row.Lenient(6);
        _displayTiersRaw = Array.ConvertAll(row[7].Split('-'), tier => Core.TryParseEnum(tier, DisplayTiers.F, debug: true));
        _hp_raw = row.Lenient(8);
        _attack_raw = row.Lenient(9);
        _armor_raw = row.Lenient(10);
        _speed_raw = row.Lenient(11);
        _power_raw = row.Lenient(12);
        _enemy_power = row.Lenient(13);
        _prefix = row[14];
        _itemID = row[15];
        _rarity = (RarityType)row.Lenient(17);
        _tier_priorities = row.Numbers(18, '-', StringSplitOptions.RemoveEmptyEntries);
        _launchWeek = row[19].Length > 0 ? row.Lenient(19) : 0;
    }

    public bool IsEnemyType => _itemID.Length == 0;
    public bool IsElite => _rarity > RarityType.Super;
    public bool IsWhiteOrPurple => _type > ColorType.Blue;

    public bool IsLaunchedIn(int week) => week >= _launchWeek;

    /// <summary>The letter in tier lists, below Grand Master or at it.</summary>
    public DisplayTiers GetDisplayTier(bool isGM) =>
        (isGM ? 1 : 0) is var i && i < _displayTiersRaw.Length ? _displayTiersRaw[i] : DisplayTiers.None;

    public int GetTierPriority(int index) => index >= 0 && index < _tier_priorities.Length ? _tier_priorities[index] : 0;

    public override string ToString() => _name.ToString();
}
