/*
 * Holds the dragon table as fixed data and turns each dragon into one line of comma-separated
 * text. All lists the dragons by rising rank, and ToCsv writes one of them, with the index that
 * the caller passes in, since a dragon doesn't know its own place. The strings split by slashes go
 * out as they stand: nothing here parses them or checks their length against the rank. Title and
 * the perk's words stay out of the line, so they may hold commas, while names, stats and values
 * may not.
 */
namespace Tables.Generator;

/// <summary>The dragons that fighters carry. Stats grow with the stars, the perk with each merge of two equal dragons.</summary>
public sealed record Dragon(
    string Name,
    int Rank,
    string Title,
    (string Stat, string Values)[] Stats,
    (string Stat, string Values, string Title, string Text)? Perk = null
)
{
    // The first list sets the highest star: three values for rank 0, four for 1, five for 2, six from 3 on.
    public static readonly Dragon[] All =
    [
        new("Qiuniu", 0, "Qiuniu the Listener", [("Hp", "3%/5%/8%")]),
        new("Kirin", 0, "Kirin the Small", [("Attack", "3%/5%/8%")]),
        new("Genbu", 0, "Genbu the Slow", [("Armor", "3%/5%/8%")]),
        new("Xiezhi", 1, "Xiezhi the Fair", [("Hp", "5%/7%/10%/13%"), ("Block", "1/2/3/4")]),
        new("Porunga", 1, "Huolong the Proud", [("Attack", "5%/7%/10%/13%"), ("CritChance", "1/2/3/4")]),
        new("Ryujin", 1, "Ryujin of the Tide", [("SkillDamage", "4/6/9/12"), ("Speed", "2/4/6/8")]),
        new("Shenron", 2, "Shenlong the Stormy", [("Attack", "8%/11%/14%/17%/20%"), ("CritDamage", "5/8/11/14/18")]),
        new("Matsu", 2, "Matsu the Evergreen", [("Hp", "8%/11%/14%/17%/20%"), ("HealEffect", "5/8/11/14/18")]),
        new("Toronbo", 2, "Dilong the Stubborn", [("Armor", "8%/11%/14%/17%/20%"), ("DamageReduce", "1/2/3/4/6")]),
        new("Mingshe", 2, "Mingshe the Singer", [("SkillDamage", "8/11/14/17/20"), ("ControlPrecision", "3/5/7/10/13")]),
        new(
            "Yinglong",
            3,
            "Yinglong the Winged",
            [("Attack", "12%/15%/18%/21%/24%/28%"), ("CritChance", "3/4/5/7/9/11"), ("Speed", "4/6/8/10/12/15")],
            ("TrueDamage", "4/7/10/14", "Sky Claws", "{1}% True Damage. Armor is for the ground.")
        ),
        new(
            "Yamata",
            3,
            "Yamata of the Eight Moods",
            [("Hp", "12%/15%/18%/21%/24%/28%"), ("Block", "3/4/5/7/9/11"), ("Armor", "5%/7%/9%/11%/13%/16%")],
            ("DamageReduce", "4/6/8/11", "Eight Chins Up", "{1}% less damage taken. One of the heads is always awake.")
        ),
        new(
            "Goujun",
            3,
            "Goujun the Rainmaker",
            [("SkillDamage", "12/15/18/21/24/28"), ("ControlPrecision", "4/6/8/11/14/17"), ("Speed", "4/6/8/10/12/15")],
            ("Energy", "8/12/16/22", "Thunder in the Belly", "Starts the battle with {1} more Energy.")
        ),
        new(
            "Naga",
            3,
            "Naga the Kind",
            [("Hp", "12%/15%/18%/21%/24%/28%"), ("HealEffect", "6/9/12/16/20/25"), ("Speed", "4/6/8/10/12/15")],
            ("ControlResist", "6/10/14/20", "Calm Waters", "{1}% more Control Resist. Nothing upsets a Naga before lunch.")
        ),
        new(
            "Apep",
            4,
            "Apep, Eater of Suns",
            [("Attack", "16%/19%/22%/26%/30%/35%"), ("CritChance", "4/5/7/9/11/14"), ("ArmorBreak", "4/6/8/11/14/18")],
            ("CritDamage", "10/16/23/32", "Last Light", "{1}% more Crit Damage. It gets dark before it hurts.")
        ),
        new(
            "Zhulong",
            4,
            "Zhulong, Who Holds the Lantern",
            [("Hp", "16%/19%/22%/26%/30%/35%"), ("DamageReduce", "3/4/5/7/9/11"), ("ControlResist", "6/8/11/14/17/21")],
            ("Block", "5/8/11/15", "Eyes Open, Day", "{1}% more Block. When he looks, it is noon.")
        ),
        new(
            "Tianlu",
            4,
            "Tianlu of the Golden Fleece",
            [("Attack", "8%/10%/12%/14%/17%/20%"), ("SkillDamage", "16/19/22/26/30/35"), ("Speed", "6/8/10/13/16/20")],
            ("ControlPrecision", "8/13/18/25", "Heaven's Postman", "{1}% more Control Precision. What he delivers arrives.")
        ),
    ];

    /// <summary>
    /// Each line has eleven fields, whatever the dragon has: index, name, rank, three pairs of stat
    /// and values, and one pair for the perk. Qiuniu at index 0 gives "0,Qiuniu,0,Hp,3%/5%/8%" and
    /// then six empty fields.
    /// </summary>
    public string ToCsv(int index)
    {
        // Lays the pairs flat in their order, each stat just before its values: two stats become
        // four strings.
        string[] stats = [.. Stats.SelectMany(stat => new[] { stat.Stat, stat.Values })];
        // A dragon without a perk still fills both fields, with empty text, so that its line is as
        // long as the others.
        string[] perk = Perk is { } it ? [it.Stat, it.Values] : ["", ""];
        // The padding keeps the perk in the last two columns: one stat leaves four empty fields
        // before it, three leave none. A fourth stat would make the count negative, and
        // Enumerable.Repeat throws on that, so more stats need a wider line here.
        return string.Join(",", [$"{index}", Name, $"{Rank}", .. stats, .. Enumerable.Repeat("", 6 - stats.Length), .. perk]);
    }
}
