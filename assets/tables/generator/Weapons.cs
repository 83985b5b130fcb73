/*
 * Holds the weapon table as plain data, with each entry pairing a text for the player with the
 * effect lines behind it. The numbers stand only in the lines; the text carries tokens, and
 * Passive swaps these for the game's own placeholders each time it is read. So Knife's "{1}% of
 * Attack per round for {1r} rounds" becomes "_X_% of Attack per round for _Y_ rounds". Passive
 * knows just four tokens, and another one, such as {2r}, would stay in the text as written.
 * Writing.Fill works differently: it puts in the numbers themselves and fails on a token without
 * any.
 */
namespace Tables.Generator;

/// <summary>The weapons that the stalls sell and lend to fighters. Seven steps: one for each star of the stall.</summary>
/// <param name="Stall">The sign above the door.</param>
/// <param name="Gives">One or two words: what the weapon is about.</param>
/// <param name="Text">{1} is the amount of the first line, {1r} its rounds, {1%} its chance, {2} the amount of the second.</param>
public sealed record Weapon(string Type, string Stall, string Name, string Gives, string Text, string Trigger, params Line[] Lines)
{
    /// <summary>
    /// Each Type here also stands in Stalls.Names, in the same order, so a renamed or added weapon
    /// needs the same change there. Each list of amounts or chances has seven entries, which fits
    /// the six upgrades in Stalls.All: a stall starts at the first entry and reaches the seventh
    /// after the last upgrade. Nothing here compares text and lines, so they must be changed
    /// together. Pipe says "{1r} round" because its line has For(1); with For(2) the noun would
    /// have to become "rounds" by hand, since the token stands for the number alone. The percent
    /// sign after {1%} is likewise plain text.
    /// </summary>
    public static readonly Weapon[] All =
    [
        new(
            "Nunchucks",
            "Nunchuck Nook",
            "Nunchucks",
            "Attack",
            "Attack rises by {1}%. Practice outdoors.",
            "PreBattle",
            Own("Attack", 4, 6, 8, 10, 12, 15, 18)
        ),
        new(
            "Pipe",
            "Pipe Dreams",
            "Lead Pipe",
            "Stun",
            "Normal attacks have a {1%}% chance to stun for {1r} round.",
            "NormalAttackDamage",
            Inflict("Stun").For(1).At(6, 8, 10, 12, 14, 17, 20)
        ),
        new(
            "Knife",
            "Cutting Corners",
            "Chef's Knife",
            "Bleeding",
            "Critical hits bleed for {1}% of Attack per round for {1r} rounds.",
            "Crit",
            Harm("Bleed").Worth(10, 13, 16, 20, 24, 29, 35).For(2)
        ),
        new("Sai", "Sai of Relief", "Sai", "Block", "Block rises by {1}%.", "PreBattle", Own("Block", 3, 4, 5, 7, 9, 11, 14)),
        new(
            "Knuckles",
            "Knuckle Sandwich",
            "Brass Knuckles",
            "Comeback",
            "Below half Health, Attack rises by {1}% for {1r} rounds.",
            "Hp50",
            Raise("Attack").Worth(8, 11, 14, 18, 22, 27, 33).For(3)
        ),
        new(
            "Shuriken",
            "Star Bargains",
            "Shuriken",
            "Second Strike",
            "A normal attack has a {1%}% chance to be followed by another.",
            "NormalAttackDamage",
            Grant("AttackAgain").For().At(5, 6, 8, 10, 12, 15, 18).If("PerRound", "1")
        ),
        new(
            "Katana",
            "Katana & Sons",
            "Katana",
            "Critical Hits",
            "Crit Damage rises by {1}%, Crit Chance by {2}%.",
            "PreBattle",
            Own("CritDamage", 8, 11, 14, 18, 22, 27, 33),
            Own("CritChance", 2, 3, 4, 5, 6, 8, 10)
        ),
        new(
            "Bomb",
            "The Boom Boutique",
            "Cherry Bomb",
            "Farewell",
            "On death, deals {1}% Attack damage to all enemies.",
            "OwnDeath",
            Strike("AllEnemies").Worth(12, 15, 19, 24, 30, 37, 45)
        ),
        new(
            "Kunai",
            "Kunai Help You?",
            "Kunai",
            "Quick Start",
            "Speed rises by {1} for the first {1r} rounds.",
            "PreBattle",
            Raise("Speed").Worth(20, 26, 34, 42, 52, 64, 80).For(3)
        ),
        new(
            "Claw",
            "Claw & Order",
            "Iron Claw",
            "Life Steal",
            "Critical hits heal {1}% of Attack.",
            "Crit",
            Heal("Self").Worth(45, 57, 72, 87, 105, 125, 150)
        ),
        new(
            "Bow",
            "Take a Bow",
            "Longbow",
            "Precision",
            "Hit Chance rises by {1}%, Armor Break by {2}%.",
            "PreBattle",
            Own("HitRate", 4, 5, 7, 9, 11, 14, 17),
            Own("ArmorBreak", 3, 4, 5, 7, 9, 11, 14)
        ),
        new(
            "Tomahawk",
            "Axe Me Anything",
            "Tomahawk",
            "Skill Damage",
            "Skill Damage rises by {1}%.",
            "PreBattle",
            Own("SkillDamage", 5, 7, 9, 12, 15, 18, 22)
        ),
        new(
            "Spear",
            "Spear Time",
            "Spear",
            "Armor Break",
            "Ignores {1}% of enemy Armor.",
            "PreBattle",
            Own("ArmorBreak", 6, 8, 10, 13, 16, 20, 25)
        ),
        new(
            "Dart",
            "The Dart Side",
            "Blowpipe",
            "Poison",
            "Normal attacks have a {1%}% chance to poison: {1}% of Attack per round for {1r} rounds.",
            "NormalAttackDamage",
            Harm("Poison").Worth(12, 15, 18, 22, 26, 31, 37).For(3).At(15, 18, 21, 25, 29, 34, 40)
        ),
        new(
            "Haladie",
            "Double Trouble",
            "Haladie",
            "Counter",
            "Counters after a block for {1}% Attack damage.",
            "Block",
            Strike("Attacker").Worth(90, 110, 135, 160, 190, 225, 270)
        ),
        new(
            "CobraStaff",
            "Hiss & Hers",
            "Cobra Staff",
            "Healing",
            "Heals are {1}% stronger, Control Resist rises by {2}%.",
            "PreBattle",
            Own("HealEffect", 6, 8, 10, 13, 16, 20, 25),
            Own("ControlResist", 3, 4, 5, 7, 9, 11, 14)
        ),
        new(
            "Khopesh",
            "Curve Appeal",
            "Khopesh",
            "Energy",
            "Gains {1} Energy when an enemy falls.",
            "EnemyDeath",
            Energy(15).Worth(8, 10, 13, 16, 19, 23, 28)
        ),
        new(
            "FanAxe",
            "The Fan Club",
            "Fan Axe",
            "Shield",
            "Starts the battle with a shield of {1}% of Health, for {1r} rounds.",
            "PreBattle",
            Shield("Self").Worth(5, 7, 9, 11, 13, 16, 20).For(3)
        ),
        new(
            "Katar",
            "Punch Lines",
            "Katar",
            "True Damage",
            "True Damage rises by {1}%. Armor can complain all it likes.",
            "PreBattle",
            Own("TrueDamage", 3, 4, 5, 7, 9, 11, 14)
        ),
        new(
            "Kusarigama",
            "The Chain Store",
            "Kusarigama",
            "Silence",
            "Enemies who land a skill on this fighter have a {1%}% chance to be silenced for {1r} rounds.",
            "EnemySkillDamage",
            Inflict("Silence", "Attacker").For(2).At(25, 31, 38, 46, 55, 65, 75)
        ),
    ];

    /// <summary>The game fills in the numbers of the stall's stars itself.</summary>
    public string Passive => Text.Replace("{1}", "_X_").Replace("{1r}", "_Y_").Replace("{1%}", "_Z_").Replace("{2}", "_W_");

    /// <summary>
    /// Builds a line on the fighter itself from a stat and its amounts, and sets neither rounds nor
    /// a chance. That is why the texts of weapons built with it use only {1} and {2}; a bonus that
    /// ends, like Kunai's Speed, is written with Raise and For instead. The amounts go by position:
    /// Sai's Block starts at 3 and ends at 14. Neither their count nor the stat's spelling is
    /// checked here, so a missing amount or a mistyped name still compiles. Writing.Training has
    /// its own local helper of the same shape, with four amounts a line, which a change here does
    /// not reach.
    /// </summary>
    static Line Own(string stat, params int[] values) => new("Self") { Stat = stat, Values = values };
}
