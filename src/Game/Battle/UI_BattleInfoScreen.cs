/*
 * Lists the battle signs with their meaning, one row for each key. Build makes the rows through
 * Item, which UI_BattleInfoWidget uses too, and keeps them in allItems so that PlayIntro can bring
 * them in after the popup's own intro.
 */
namespace Game.Battle;

/// <summary>What the signs above the fighters mean. A tap beside it closes it.</summary>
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

    readonly Node[] allItems = new Node[keys.Length];

    [Layout("UI/BattleInfoScreen")]
    static Node Build(UI_BattleInfoScreen s)
    {
        // Centres the rows around -12: with 12 keys and a Row of 82 the first sits at 439 and the
        // last at -463.
        for (var i = 0; i < keys.Length; i++)
            s.allItems[i] = Item(keys[i]).At(0, ((keys.Length - 1) / 2f - i) * Row - 12);
        return Kit.Popup(s, "shop_battle_info_title", 710, 1110, new Node("signs", s.allItems));
    }

    /// <summary>The sign, its name, and in small letters what it does.</summary>
    internal static Node Item(string key)
    {
        // Only the first colon divides, so the meaning may hold more of them. A text without a
        // colon gets an empty name and is shown whole as the meaning.
        var (name, meaning) = LanguageManager.Get(key).Split(':', 2, StringSplitOptions.TrimEntries) is [var first, var second]
            ? (first, second)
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
