namespace Game.Battle;

/// <summary>What the signs at the fighters' bars mean. A tap beside it closes it.</summary>
public sealed class UI_BattleInfoScreen : PopupHelper
{
    const float Row = 82;

    /// <summary>Each names a sign and its text.</summary>
    static readonly string[] keys =
    [
        "battle_stat_bleed_cc",
        "battle_stat_poison_cc",
        "battle_stat_burn_cc",
        "battle_stat_curse_cc",
        "battle_stat_frostbite_cc",
        "battle_stat_frozen_cc",
        "battle_stat_petrified_cc",
        "battle_stat_cloak_cc",
        "battle_stat_taunt_cc",
        "battle_stat_true_damage_cc",
        "battle_stat_cap_cc",
        "battle_stat_energy_cc",
    ];

    Node[] allItems = [];

    [Layout("UI/BattleInfoScreen")]
    static Node Build(UI_BattleInfoScreen s) =>
        Kit.Popup(s, "shop_battle_info_title", 710, 1110, Legend(keys, 1000, out s.allItems).At(0, -20));

    /// <summary>Every sign that a fighter can bear, in a list that scrolls.</summary>
    /// <param name="first">These stand at the top.</param>
    internal static ScrollView Legend(IEnumerable<string> first, float height, out Node[] rows)
    {
        // Some effects work at once, and some no skill brings: they have a picture and no text.
        var signs = StatusIcons.All.Select(KeyOf).Where(LanguageManager.HasKey);
        var all = first.Concat(keys).Append("battle_tag_buff_1").Append("battle_tag_debuff_1").Concat(signs);
        rows = [.. all.Distinct().Select((key, i) => Item(key).At(0, height / 2 - 8 - (i + 0.5f) * Row))];
        return Kit.List(660, height, rows);
    }

    /// <summary>The legend's key for a sign at a fighter's bars.</summary>
    internal static string KeyOf(string sign) =>
        sign switch
        {
            "status_Freeze" => "battle_stat_frozen_cc",
            "status_Petrify" => "battle_stat_petrified_cc",
            _ when sign.StartsWith("battle_tag_", StringComparison.Ordinal) => sign[..^1] + "1",
            _ => Array.Find(keys, key => key.Equals($"battle_stat_{sign["status_".Length..]}_cc", StringComparison.OrdinalIgnoreCase))
                ?? sign,
        };

    /// <summary>The sign, its name, and in small letters what it does.</summary>
    static Node Item(string key)
    {
        var (name, meaning) = LanguageManager.Get(key).Split([':', '：'], 2, StringSplitOptions.TrimEntries) is [var first, var second]
            ? (first, char.ToUpperInvariant(second[0]) + second[1..]) // it stands alone here
            : ("", LanguageManager.Get(key));
        return Kit.Card(640, Row - 6)
            .Named("sign")
            .Holding(
                Kit.Icon(Kit.Atlas, key, 58).At(-276, 2),
                Kit.Heading(name, Token.Body, 540).Left().At(-232, 16),
                Kit.Text(meaning, Token.Caption, 540).Left().Soft().At(-232, -14)
            )
            .Node;
    }

    public override void PlayIntro()
    {
        base.PlayIntro();
        Motion.Follow(allItems);
    }
}
