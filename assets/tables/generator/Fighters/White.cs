/*
 * Supplies the white fighters as another private list of the same partial class, so code inside
 * Cast can read it beside the other colours. Most effects come from helpers that fill in their own
 * defaults, and an entry states only what differs. Two fighters need a combination written out by
 * hand, so they create a Line directly and set its properties. The first argument of an entry
 * rises down the list and shares no value with the red or yellow entries, which a new fighter has
 * to respect.
 */
namespace Tables.Generator;

public static partial class Cast
{
    /// <summary>
    /// Bishop's revival is a hand-made Line: 20 to 45 percent of HpMax, with Uses = "1" to keep the
    /// text's "once per battle". Lucius's Tether is the other, and its text names no rounds because
    /// the line sets none. For takes one number for all steps or one per step: Malric's PermaDeath
    /// has a fixed chance of 100 but lasts 2, 3, 3, 4, 4 rounds, so {2r} grows with the skill. In
    /// Malric's Skullbound, "with" applies to the result of the whole call chain, so Count = "1"
    /// joins the three rounds already set. Lucius's 15% Crit Chance is literal text.
    /// </summary>
    static Fighter[] Whites =>
        [
            new(
                4,
                "Kasumi",
                White,
                Finisher,
                Base,
                "E",
                Active(
                    "A Thousand Cranes",
                    "Folds two of them, sharp ones, for {1}% Attack damage. The enemies have a {2%}% chance to be silenced for {2r}.",
                    Hit(2),
                    Inflict("Silence")
                ),
                ("Crisp Edges", "Paper beats rock. In her hands it beats armor too.")
            ),
            new(
                16,
                "Pixie",
                White,
                Support,
                Base,
                "E",
                Active(
                    "Boo",
                    "Appears behind two enemies for {1}% Attack damage and is back before they turn. The weakest ally heals {2}% of her Attack.",
                    Hit(2),
                    Heal("WeakestAlly")
                ),
                ("Fresh Dew", "She weighs four leaves. Five after dinner.")
            ),
            new(
                30,
                "Shadow",
                White,
                Finisher,
                Super,
                "D",
                Active(
                    "Lights Out",
                    "Throws stars at two enemies for {1}% Attack damage. They have a {2%}% chance to be silenced for {2r}.",
                    Hit(2),
                    Inflict("Silence")
                ),
                ("No Fixed Shape", "Nobody has cast him. He just stayed."),
                Second(
                    "PreBattle",
                    "After Closing Time",
                    "He starts the battle cloaked for {1r}. Enemies target someone else.",
                    Grant("Cloak").For(1, 1, 2, 2)
                )
            ),
            new(
                48,
                "Pan",
                White,
                Support,
                Super,
                "D",
                Active(
                    "That One Song",
                    "Plays at two enemies for {1}% Attack damage. Each has a {2%}% chance to spend {2r} as a toucan, humming.",
                    Hit(2),
                    Inflict("Polymorth")
                ),
                ("Mountain Air", "He trained the echo to play second flute."),
                Second("FriendlyDeath", "Play It Louder", "When an ally falls, the others gain {1} Energy.", Energy(20, "Allies"))
            ),
            new(
                65,
                "Bishop",
                White,
                Support,
                Elite,
                "B-C",
                Active(
                    "Sermon of the Hen",
                    "Preaches to three enemies for {1}% Attack damage. Each has a {2%}% chance to be a chicken for {2r}.",
                    Hit(3),
                    Inflict("Polymorth").At(25, 32, 40, 48, 55)
                ),
                ("Older than the Temple", "He was there when they laid the first stone. He was against it."),
                Second(
                    "FriendlySkill",
                    "Bless You",
                    "When an ally uses a skill, the weakest one heals {1}% of his Attack.",
                    Heal("WeakestAlly").Worth(35, 42, 50, 60)
                ),
                Third(
                    "FriendlyDeath",
                    "Not Yet",
                    "Once per battle, he calls the first ally who falls back, with {1}% Health.",
                    new Line("Fallen")
                    {
                        Stat = "HpHeal",
                        Values = [20, 28, 36, 45],
                        Multiplier = "HpMax",
                        Uses = "1",
                    }
                )
            ),
            new(
                71,
                "Leene",
                White,
                Mage,
                Elite,
                "A-B",
                Active(
                    "Full Moon",
                    "Moonlight strikes three enemies for {1}% Attack damage. Each has a {2%}% chance to be a rabbit for {2r}. She finds it an improvement.",
                    Hit(3),
                    Inflict("Polymorth").At(25, 32, 40, 48, 55)
                ),
                ("Night Shift", "Somebody has to hang up the moon."),
                Second("EnemySkillDamage", "Reflected Light", "When an enemy's skill hits her, she gains {1} Energy.", Energy(15)),
                Third(
                    "Crit",
                    "Lullaby",
                    "A critical hit has a {1%}% chance to put the enemy to sleep for {1r}. The hit that wakes it is a critical hit.",
                    Inflict("Sleep")
                )
            ),
            new(
                77,
                "Lucius",
                White,
                Support,
                Elite,
                "S-S",
                Active(
                    "From the Top Rope",
                    "Lands on three enemies for {1}% Attack damage, with a {2%}% chance to stun each for {2r}. The crowd counts along.",
                    Hit(3),
                    Inflict("Stun").At(25, 32, 40, 48, 55)
                ),
                ("Champion's Diet", "Eggs. Rice. The tears of his rivals."),
                Second(
                    "PreBattle",
                    "Hold My Belt",
                    "His golden belt goes to the strongest ally: {1}% more Attack and 15% more Crit Chance for {1r}.",
                    Gain("GoldenBelt", "StrongestAlly").For(4)
                ),
                Third(
                    "PreBattle",
                    "Tag Team",
                    "He takes {1}% of all damage meant for the ally before or behind him.",
                    new Line("Partner") { Effect = "Tether", Values = [20, 25, 30, 35] }
                )
            ),
            new(
                88,
                "Dax",
                White,
                Finisher,
                Elite,
                "A-A",
                Active(
                    "Turn It Off and On Again",
                    "Plugs his blades into two enemies for {1}% Attack damage. For {2r} each of their attacks costs them {2} Energy.",
                    Hit(2),
                    Afflict("ShortCircuit").Worth(34, 42, 50, 60, 70)
                ),
                ("Low Latency", "He hits first and loads the sound later."),
                Second("Crit", "Fast Charging", "A critical hit gives him {1} Energy.", Energy(15)),
                Third(
                    "EnemyDeath",
                    "Connection Lost",
                    "When an enemy falls, he vanishes for {1r}. Enemies target someone else.",
                    Grant("Cloak").For(1, 1, 2, 2)
                )
            ),
            new(
                92,
                "Malric",
                White,
                Support,
                Elite,
                "SS-SS",
                Active(
                    "The Last Word",
                    "Old bones rattle at three enemies for {1}% Attack damage. For {2r} nothing and nobody can bring them back.",
                    Hit(3).Worth(135, 153, 172, 196, 220),
                    Inflict("PermaDeath").At(100).For(2, 3, 3, 4, 4)
                ),
                ("Forest Manners", "He bows before he haunts you."),
                Second(
                    "FriendlyDeath",
                    "Antlers in Bloom",
                    "When an ally falls, the others heal {1}% of his Attack.",
                    Heal("Allies").Worth(40, 50, 60, 70)
                ),
                Third(
                    "EnemyDeath",
                    "Company for the Skull",
                    "When an enemy falls, its skull follows a friend of it for {1r}: no healing, and {1}% more damage taken.",
                    Afflict("Skullbound", "Enemy").For(3) with
                    {
                        Count = "1",
                    }
                )
            ),
            new(
                96,
                "Yomi",
                White,
                Mage,
                Elite,
                "SS-SS",
                Active(
                    "Final Say",
                    "The mirror lake shows four enemies their end: {1}% Attack damage now, {2}% of her Attack after {2r}. It has never been wrong.",
                    Hit(4),
                    Mark("FinalSayMark").Worth(60, 72, 85, 100, 115).For(2)
                ),
                ("Cold Feet", "She left the wedding. And then, the world of the living."),
                Second(
                    "EnemySkillDamage",
                    "Still Water",
                    "When an enemy's skill hits her, she heals {1}% of her Attack.",
                    Heal("Self").Worth(40, 50, 60, 70)
                ),
                Third(
                    "PreBattle",
                    "Something Borrowed",
                    "Her veil covers all allies for {1r}: they take {1}% less damage.",
                    Gain("SpiritVeil", "Allies").Worth(7, 9, 11, 14).For(3)
                )
            ),
        ];
}
