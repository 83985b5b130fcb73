/*
 * Defines the yellow fighters, including the entries where the link between skill text and effect
 * lines is least direct. Some actives list alternative hits guarded by If, some skills quote only
 * their second line, and one quotes a single number for two lines. Numbering follows the written
 * order of the lines, whether or not a condition lets a line act. A fighter's skills can also
 * depend on each other through an effect name, so a rename must cover the skill that grants the
 * effect and the one that tests for it.
 */
namespace Tables.Generator;

public static partial class Cast
{
    /// <summary>
    /// Pyra's two hits are {1} and {2} although her row picks one, which makes her mark {3}.
    /// Rocco's hits test "ScorpionStance", the name his Hp50 skill grants: two targets without it,
    /// one with it. Jasper's last skill quotes {2} and {2r} because StoneShield is line one and the
    /// 6 to 12 percent shield line two. Mogu's {1} speaks for both heals, so their values must stay
    /// equal. King's Flurry(4) counts blows on one enemy, whereas Hit(4) for Xeno counts enemies.
    /// For() without a number goes with texts that promise no rounds, as for Masamune's RepeatBlow
    /// and Safros's MarkOfAnubis.
    /// </summary>
    static Fighter[] Yellows =>
        [
            new(
                2,
                "Stone",
                Yellow,
                Tank,
                Base,
                "F",
                Active(
                    "Garden Ornament",
                    "Falls on one enemy for {1}% Attack damage and gets a shield of {2}% of his Health for {2r}.",
                    Hit(1),
                    Shield("Self")
                ),
                ("Moss Is a Medal", "He hasn't moved for a century. Until somebody stepped on the lawn.")
            ),
            new(
                8,
                "Mortar",
                Yellow,
                Mage,
                Base,
                "F",
                Active(
                    "Family Recipe",
                    "Fires rockets at three enemies for {1}% Attack damage. They burn for {2}% of his Attack per round for {2r}.",
                    Hit(3),
                    Harm("Burn")
                ),
                ("Eyebrows Are Optional", "The mustache went once. It came back stronger.")
            ),
            new(
                10,
                "Jack",
                Yellow,
                Brawler,
                Base,
                "E",
                Active(
                    "Harvest Time",
                    "Forks one enemy for {1}% Attack damage and raises his own Attack by {2}% for {2r}.",
                    Hit(1),
                    Raise("Attack")
                ),
                ("Hollow Head, Full Heart", "There's a candle in there. It does the thinking.")
            ),
            new(
                15,
                "Guerra",
                Yellow,
                Tank,
                Base,
                "F",
                Active(
                    "Is That All?",
                    "Hits one enemy for {1}% Attack damage and insults it: for {2r} it fights nobody but her. She takes {3}% less damage meanwhile.",
                    Hit(1),
                    Inflict("Taunt").At(100).For(2),
                    Raise("DamageReduce")
                ),
                ("Shield Hand", "She holds it up even when she sleeps.")
            ),
            new(
                19,
                "Zen",
                Yellow,
                Support,
                Base,
                "E",
                Active(
                    "One Note",
                    "Plays one note at one enemy for {1}% Attack damage. Two allies hear it too and heal {2}% of his Attack.",
                    Hit(1),
                    Heal(2)
                ),
                ("Basket Case", "Nobody knows what he looks like. He doesn't either.")
            ),
            new(
                27,
                "Baxter",
                Yellow,
                Support,
                Super,
                "D",
                Active(
                    "Wrong Bottle",
                    "Throws a bottle at three enemies for {1}% Attack damage. They are poisoned: {2}% of his Attack per round for {2r}. Two allies get the right one and heal {3}% of his Attack.",
                    Hit(3),
                    Harm("Poison"),
                    Heal(2)
                ),
                ("Burrow Chemistry", "His laboratory has eleven exits. He has used all of them."),
                Second(
                    "FriendlySkill",
                    "Small Refill",
                    "An ally who uses a skill heals {1}% of his Attack.",
                    Heal("Actor").Worth(30, 38, 46, 55)
                )
            ),
            new(
                39,
                "Rosa",
                Yellow,
                Finisher,
                Super,
                "D",
                Active(
                    "Olé",
                    "Draws her rapier across one enemy for {1}% Attack damage. It burns for {2}% of her Attack per round for {2r}.",
                    Hit(1),
                    Harm("Burn")
                ),
                ("Thorns Included", "The rose in her hair has its own admirers. They are careful."),
                Second("Crit", "Red on Red", "A critical hit makes the enemy bleed: {1}% of her Attack per round for {1r}.", Harm("Bleed"))
            ),
            new(
                40,
                "Abe",
                Yellow,
                Tank,
                Super,
                "C",
                Active(
                    "Wake-Up Call",
                    "Swings the temple bell at two enemies for {1}% Attack damage, with a {2%}% chance to stun each for {2r}.",
                    Hit(2),
                    Inflict("Stun")
                ),
                ("Winter Sleep", "Six months of training nobody sees."),
                Second(
                    "PreBattle",
                    "Bear with Me",
                    "He takes {1}% less damage for the whole battle.",
                    new Line("Self") { Stat = "DamageReduce", Values = [5, 8, 11, 14] }
                )
            ),
            new(
                44,
                "Toro",
                Yellow,
                Mage,
                Super,
                "D",
                Active(
                    "Thunder in a China Shop",
                    "Calls lightning on three enemies for {1}% Attack damage, with a {2%}% chance to stun each for {2r}.",
                    Hit(3),
                    Inflict("Stun").At(25, 32, 40, 48, 55)
                ),
                ("Static Fur", "Don't shake his hoof."),
                Second(
                    "FriendlySkill",
                    "Charged Up",
                    "When an ally uses a skill, his Speed rises by {1} for {1r}.",
                    Raise("Speed").Worth(15, 20, 25, 30)
                )
            ),
            new(
                51,
                "Mogu",
                Yellow,
                Support,
                Super,
                "D",
                Active(
                    "Soup of the Day",
                    "Splashes three enemies for {1}% Attack damage. Three allies heal {2}% of his Attack per round for {2r}. It's mushroom. It's always mushroom.",
                    Hit(3),
                    Mend("Ally").Worth(52, 62, 72, 84, 97) with
                    {
                        Count = "3",
                    }
                ),
                ("Grown Overnight", "Damp, dark and perfectly happy."),
                Second(
                    "Hp50",
                    "Spare Portion",
                    "Below half Health, he heals himself and the weakest ally by {1}% of his Attack.",
                    Heal("Self"),
                    Heal("WeakestOther")
                )
            ),
            new(
                57,
                "Xeno",
                Yellow,
                Mage,
                Elite,
                "B-D",
                Active(
                    "We Come in Pieces",
                    "Beams four enemies for {1}% Attack damage, with a {2%}% chance to stun each for {2r}.",
                    Hit(4),
                    Inflict("Stun").At(20, 26, 32, 38, 45)
                ),
                ("Bigger Brain", "Three of them. They take turns."),
                Second("FriendlySkill", "Taking Notes", "When an ally uses a skill, he gains {1} Energy.", Energy(15)),
                Third("Crit", "Sample Taken", "A critical hit has a {1%}% chance to stun the enemy for {1r}.", Inflict("Stun"))
            ),
            new(
                59,
                "Masamune",
                Yellow,
                Finisher,
                Elite,
                "B-C",
                Active(
                    "The Cut You Feel Tomorrow",
                    "Cuts one enemy for {1}% Attack damage, and for another {2}% that ignores Armor.",
                    Hit(1),
                    new Line("Struck")
                    {
                        Stat = "TrueDamage",
                        Values = [50, 60, 70, 82, 95],
                        Multiplier = "Attack",
                    }
                ),
                ("Folded a Thousand Times", "The blade. Also the laundry. He's thorough."),
                Second("Crit", "Perfect Angle", "A critical hit raises his Crit Damage by {1}% for {1r}.", Raise("CritDamage")),
                Third(
                    "EnemyDeath",
                    "Same Swing",
                    "When an enemy falls, he has a {1%}% chance to carry the hit on to the next.",
                    Grant("RepeatBlow").For().At(40, 50, 60, 70)
                )
            ),
            new(
                61,
                "Spike",
                Yellow,
                Tank,
                Elite,
                "B-C",
                Active(
                    "Free Acupuncture",
                    "Shoots quills at three enemies for {1}% Attack damage, with a {2%}% chance to stun each for {2r}.",
                    Hit(3),
                    Inflict("Stun").At(20, 26, 32, 39, 45)
                ),
                ("Personal Space", "He would love a hug. Nobody volunteers."),
                Second("Block", "Bristle", "Each block raises his Armor by {1}% for {1r}.", Raise("Armor").Worth(6, 9, 12, 15)),
                Third(
                    "Hp50",
                    "Weekend Project",
                    "The first time he falls below half Health, he puts on the suit he built: {1}% more Attack and 15% less damage taken for {1r}.",
                    Gain("CyberMode").For(3)
                )
            ),
            new(
                62,
                "King",
                Yellow,
                Finisher,
                Elite,
                "B-C",
                Active(
                    "Four O'Clock",
                    "Kicks one enemy four times, {1}% Attack damage each. It bleeds for {2}% of his Attack per round for {2r}. Then he tells everyone.",
                    Flurry(4),
                    Harm("Bleed")
                ),
                ("Self-Crowned", "There was no election. There was a lot of noise."),
                Second("Crit", "Strut", "A critical hit raises his Speed by {1} for {1r}.", Raise("Speed")),
                Third(
                    "EnemyDeath",
                    "Victory Lap",
                    "When an enemy falls, he attacks twice the next time, with a {1%}% chance.",
                    Grant("ExtraAttackNextTurn").For(1).At(50, 60, 70, 80)
                )
            ),
            new(
                63,
                "Zura",
                Yellow,
                Support,
                RareElite,
                "C-E",
                Active(
                    "Fan Service",
                    "Slaps three enemies with silk for {1}% Attack damage. Three allies get a shield of {2}% of her Health for {2r}.",
                    Hit(3),
                    Shield("Ally").Worth(15, 19, 23, 28, 33) with
                    {
                        Count = "3",
                    }
                ),
                ("Tea at Dawn", "The hair takes two hours. The victory, ten minutes."),
                Second(
                    "PreBattle",
                    "On Three, Ladies",
                    "All allies gain {1} more Speed for the first {1r}.",
                    Raise("Speed", "Allies").Worth(60, 75, 90, 105).For(3)
                ),
                Third(
                    "Hp50",
                    "Please, Take Your Time",
                    "The first time she falls below half Health, all enemies lose {1} Speed for {1r}.",
                    Afflict("Slow", "AllEnemies")
                )
            ),
            new(
                66,
                "Kotaro",
                Yellow,
                Brawler,
                Elite,
                "B-C",
                Active(
                    "Some Assembly Required",
                    "Saws through three enemies for {1}% Attack damage. They burn for {2}% of his Attack per round for {2r}.",
                    Hit(3),
                    Harm("Burn")
                ),
                ("Stripes Are Slimming", "So are four hours of training."),
                Second(
                    "NormalAttackDamage",
                    "Sparks Fly",
                    "His normal attacks have a {1%}% chance to set the enemy on fire: {1}% of his Attack per round for {1r}.",
                    Harm("Burn").At(30, 40, 50, 60)
                ),
                Third(
                    "Hp50",
                    "Stand Back",
                    "The first time he falls below half Health, his blades spin for {1r}: {1} more Speed and 15% more Attack.",
                    Gain("SpinningBlades").For(3)
                )
            ),
            new(
                73,
                "Safros",
                Yellow,
                Mage,
                Elite,
                "A-B",
                Active(
                    "Sand in Your Sandals",
                    "Buries three enemies for {1}% Attack damage and lowers their Speed by {2} for {2r}.",
                    Hit(3),
                    Afflict("Slow")
                ),
                ("Buried Twice", "The first grave had no view."),
                Second(
                    "EnemyDeath",
                    "One More for the Scales",
                    "When an enemy falls, his Skill Damage rises by {1}% for {1r}.",
                    Raise("SkillDamage").Worth(20, 28, 36, 45).For(3)
                ),
                Third(
                    "PreBattle",
                    "Weighed in Advance",
                    "He marks two enemies at the start of battle. Their first skill costs them {1}% of his Attack.",
                    Mark("MarkOfAnubis", "Enemy").Worth(190, 225, 260, 300).For() with
                    {
                        Count = "2",
                    }
                )
            ),
            new(
                76,
                "Pyra",
                Yellow,
                Finisher,
                Elite,
                "A-B",
                Active(
                    "Hot Feathers",
                    "From the front row she burns one enemy for {1}% Attack damage, from the back row three for {2}%. The next skill that hits them adds {3}% of her Attack.",
                    Hit(1).If("InFront"),
                    Hit(3).If("InBack"),
                    Mark("MarkOfPyra").Worth(50, 60, 70, 82, 95)
                ),
                ("Up from the Ashes", "Third time this year. She keeps a broom ready."),
                Second("Crit", "Paper Cut", "A critical hit makes the enemy bleed: {1}% of her Attack per round for {1r}.", Harm("Bleed")),
                Third("EnemyDeath", "Fan the Flames", "When an enemy falls, her Attack rises by {1}% for {1r}.", Raise("Attack").For(3))
            ),
            new(
                85,
                "Jasper",
                Yellow,
                Tank,
                Elite,
                "A-B",
                Active(
                    "Small Earthquake",
                    "Drops rocks on three enemies for {1}% Attack damage and lowers their Speed by {2} for {2r}.",
                    Hit(3),
                    Afflict("Slow")
                ),
                ("Bedrock Breakfast", "Gravel, no milk."),
                Second("Block", "Harder Still", "Each block raises his Armor by {1}% for {1r}.", Raise("Armor").Worth(6, 9, 12, 15)),
                Third(
                    "PreBattle",
                    "House of Stone",
                    "He walls in his own row: a shield of {2}% of his Health for each ally, for {2r}.",
                    Grant("StoneShield", "Row").For(3),
                    Shield("Row").Worth(6, 8, 10, 12)
                )
            ),
            new(
                86,
                "Rocco",
                Yellow,
                Finisher,
                Elite,
                "A-A",
                Active(
                    "Watch the Tail",
                    "Stings two enemies for {1}% Attack damage, or in his stance one for {2}%. They are poisoned: {3}% of his Attack per round for {3r}.",
                    Hit(2).If("HasNot", "ScorpionStance"),
                    Hit(1).If("Has", "ScorpionStance"),
                    Harm("Poison")
                ),
                ("Desert Shoes", "Always shake them before you put them on. He lives in one."),
                Second(
                    "Hp50",
                    "Low and Mean",
                    "The first time he falls below half Health, he takes his stance: {1}% more Attack for {1r}.",
                    Gain("ScorpionStance").Worth(20, 26, 32, 38).For(4)
                ),
                Third(
                    "Hp25",
                    "The Whole Tail",
                    "The first time he falls below a quarter of his Health, the tail comes out: {1}% more Crit Damage for {1r}.",
                    Gain("ScorpionTail").Worth(40, 55, 70, 85).For(4)
                )
            ),
        ];
}
