namespace Tables.Generator;

public static partial class Cast
{
    static Fighter[] Greens =>
        [
            new(
                6,
                "Elena",
                Green,
                Finisher,
                Base,
                "F",
                Active(
                    "Three with One Bow",
                    "Sends three arrows at three enemies for {1}% Attack damage and lowers their Armor by {2}% for {2r}.",
                    Hit(3),
                    Lower("Armor")
                ),
                ("Steady Breath", "In. Out. Somebody yelps.")
            ),
            new(
                7,
                "Gigi",
                Green,
                Brawler,
                Base,
                "E",
                Active(
                    "Long Arm, Longer Neck",
                    "Boxes two enemies for {1}% Attack damage and raises her own Speed by {2} for {2r}. The weather is fine up there.",
                    Hit(2),
                    Raise("Speed")
                ),
                ("Good Overview", "She sees every punch coming, and the bus.")
            ),
            new(
                9,
                "Maki",
                Green,
                Finisher,
                Base,
                "F",
                Active(
                    "Yesterday's Fish",
                    "Cuts one enemy for {1}% Attack damage. It's poisoned: {2}% of her Attack per round for {2r}.",
                    Hit(1),
                    Harm("Poison")
                ),
                ("Knife Skills", "Four hundred rolls a night. She doesn't look down.")
            ),
            new(
                17,
                "Kenshi",
                Green,
                Support,
                Base,
                "F",
                Active(
                    "First Lesson",
                    "Taps three enemies on the head for {1}% Attack damage. Two allies heal {2}% of his Attack per round for {2r}.",
                    Hit(3),
                    Mend("Ally") with
                    {
                        Count = "2",
                    }
                ),
                ("Ten Thousand Swings", "Nine thousand of them before breakfast.")
            ),
            new(
                23,
                "Hiroshi",
                Green,
                Tank,
                Base,
                "F",
                Active(
                    "Belly Laugh",
                    "Pushes one enemy out of the ring for {1}% Attack damage and heals {2}% of his Attack per round for {2r}.",
                    Hit(1),
                    Mend("Self")
                ),
                ("Stew for Ten", "He eats it alone. Slowly, out of respect.")
            ),
            new(
                36,
                "Benji",
                Green,
                Tank,
                Super,
                "D",
                Active(
                    "Scale Sale",
                    "Throws sharp scales at two enemies for {1}% Attack damage. They bleed for {2}% of his Attack per round for {2r}.",
                    Hit(2),
                    Harm("Bleed")
                ),
                ("Roll with It", "When life hits him, he becomes a ball."),
                Second(
                    "Hp50",
                    "Do Not Disturb",
                    "Below half Health, he rolls up and heals {1}% of his Attack per round for {1r}.",
                    Mend("Self")
                )
            ),
            new(
                43,
                "Jade",
                Green,
                Finisher,
                Super,
                "C",
                Active(
                    "Kiss of the Viper",
                    "Stabs two enemies for {1}% Attack damage. They are poisoned: {2}% of her Attack per round for {2r}.",
                    Hit(2),
                    Harm("Poison")
                ),
                ("Silk over Steel", "You notice the dress first. Then the ambulance."),
                Second("Crit", "Second Kiss", "A critical hit poisons the enemy: {1}% of her Attack per round for {1r}.", Harm("Poison"))
            ),
            new(
                45,
                "Komodo",
                Green,
                Mage,
                Super,
                "D",
                Active(
                    "Morning Breath",
                    "Breathes at three enemies for {1}% Attack damage. They are poisoned: {2}% of his Attack per round for {2r}.",
                    Hit(3),
                    Harm("Poison")
                ),
                ("Never Brushed", "A dentist tried. We don't talk about it."),
                Second(
                    "NormalAttackDamage",
                    "Close Talker",
                    "His normal attacks have a {1%}% chance to poison the enemy: {1}% of his Attack per round for {1r}.",
                    Harm("Poison").At(30, 40, 50, 60)
                )
            ),
            new(
                46,
                "Teepo",
                Green,
                Brawler,
                Super,
                "C",
                Active(
                    "Tea Is Served",
                    "Serves one enemy three cups, {1}% Attack damage each, and lowers its Attack by {2}% for {2r}. Very calming.",
                    Flurry(3).Worth(95, 108, 122, 140, 158),
                    Lower("Attack").Worth(18, 24, 30, 37, 44)
                ),
                ("Glazed Twice", "Chipped, never broken."),
                Second(
                    "Hp50",
                    "Boiling Point",
                    "Below half Health, he whistles, and his Speed rises by {1} for {1r}.",
                    Raise("Speed").For(3)
                )
            ),
            new(
                47,
                "Snake",
                Green,
                Tank,
                Elite,
                "C-E",
                Active(
                    "Look into My Eyes",
                    "Strikes two enemies for {1}% Attack damage. They have a {2%}% chance to turn to stone for {2r}.",
                    Hit(2),
                    Inflict("Petrify")
                ),
                ("Cold Blood", "He has been calm since the last ice age."),
                Second(
                    "DamageTaken",
                    "Sunk Fangs",
                    "Enemies who hit him lose {1}% Attack for {1r}.",
                    Lower("Attack", "Attacker").Worth(5, 7, 9, 11)
                ),
                Third(
                    "PreBattle",
                    "The Stare",
                    "He stares until the first bell. Two enemies begin with {1}% less Attack, and their first hit costs them Energy.",
                    Afflict("MarkIntimidation", "Enemy").Worth(15, 20, 25, 30).For(3) with
                    {
                        Count = "2",
                    }
                )
            ),
            new(
                49,
                "Hawk",
                Green,
                Finisher,
                Super,
                "C",
                Active(
                    "Marked from Above",
                    "Shoots two enemies for {1}% Attack damage and marks them: the next hit on each is a critical hit.",
                    Hit(2),
                    Inflict("MarkCrited").At(100).For(3)
                ),
                ("Eyes on Everything", "He can read the small print from the roof."),
                Second(
                    "EnemyDeath",
                    "Sharper Still",
                    "When an enemy falls, his Crit Damage rises by {1}% for {1r}.",
                    Raise("CritDamage").For(3)
                )
            ),
            new(
                60,
                "Leo",
                Green,
                Tank,
                RareElite,
                "C-E",
                Active(
                    "Roar, Then Bite",
                    "Falls on one enemy for {1}% Attack damage. It bleeds for {2}% of his Attack per round for {2r}.",
                    Hit(1),
                    Harm("Bleed")
                ),
                ("Proud of the Scar", "He tells the story differently each time. It grows."),
                Second(
                    "Hp50",
                    "Head High",
                    "Below half Health, he takes {1}% less damage for {1r}.",
                    Raise("DamageReduce").Worth(20, 26, 32, 39).For(3)
                ),
                Third(
                    "Hp25",
                    "King's Blood",
                    "The first time he falls below a quarter of his Health, he heals {1}% of it per round for {1r} and takes 15% less damage.",
                    new Line("Self")
                    {
                        Effect = "BloodShield",
                        Values = [4, 5, 6, 7],
                        Multiplier = "HpMax",
                        Rounds = [3],
                    }
                )
            ),
            new(
                70,
                "Fenrus",
                Green,
                Finisher,
                Elite,
                "A-A",
                Active(
                    "He Found the Hive",
                    "Claws two enemies for {1}% Attack damage and leaves them his bees. Each attack of theirs costs them {2}% of his Attack for {2r}.",
                    Hit(2),
                    Harm("MarkSwarm")
                ),
                ("Alone by Choice", "The pack asked him to come back. The bees voted no."),
                Second(
                    "Crit",
                    "Thick Winter Fur",
                    "A critical hit gives him a shield of {1}% of his Health for {1r}.",
                    Shield("Self").Worth(5, 7, 9, 11)
                ),
                Third(
                    "EnemyDeath",
                    "The Whole Hive",
                    "When an enemy falls, all its bees move to another one: {1}% of his Attack for each of its attacks for {1r}, and it misses more.",
                    Harm("MarkSwarmSuper", "Enemy").Worth(40, 50, 60, 72).For(3) with
                    {
                        Count = "1",
                    }
                )
            ),
            new(
                81,
                "Talon",
                Green,
                Brawler,
                Elite,
                "A-B",
                Active(
                    "Feathers in Your Eyes",
                    "Swoops on two enemies for {1}% Attack damage and lowers their Hit Chance by {2}% for {2r}.",
                    Hit(2),
                    Lower("HitRate")
                ),
                ("Works Nights", "His day begins when yours is over."),
                Second("Crit", "Tailwind", "A critical hit raises his Speed by {1} for {1r}.", Raise("Speed")),
                Third(
                    "FriendlyDeath",
                    "Straw Friend",
                    "Once per battle, he puts a dummy where an ally fell. It takes hits for {1}% of his Health, and never complains.",
                    new Line("Fallen")
                    {
                        Effect = "TalonDummy",
                        Values = [15, 20, 25, 30],
                        Multiplier = "HpMax",
                        Rounds = [5],
                        Uses = "1",
                    }
                )
            ),
            new(
                83,
                "Hana",
                Green,
                Support,
                Elite,
                "A-B",
                Active(
                    "Wall of Sound",
                    "Sings at three enemies for {1}% Attack damage. Two allies get a wall of sound that swallows one hit of a skill.",
                    Hit(3),
                    Grant("SonicShield", "Ally").For(3) with
                    {
                        Count = "2",
                    }
                ),
                ("Two Fans, Many Seats", "She plays every night as if the hall were full."),
                Second(
                    "FriendlySkill",
                    "Sing Along",
                    "An ally who uses a skill gains {1}% more Attack for {1r}.",
                    Raise("Attack", "Actor").Worth(7, 10, 13, 17)
                ),
                Third(
                    "PreBattle",
                    "Bring the Speakers",
                    "Her boombox plays all night: every ally gains {1} Energy at the end of each round.",
                    new Line("Self") { Effect = "Boombox", Values = [4, 5, 6, 8] }
                )
            ),
            new(
                89,
                "Lily",
                Green,
                Mage,
                Elite,
                "S-S",
                Active(
                    "Hugs from the Garden",
                    "Vines strike three enemies for {1}% Attack damage. Each has a {2%}% chance to be held for {2r} and to lose {2}% of her Attack per round.",
                    Hit(3),
                    Harm("VineSnare").For(1, 1, 2, 2, 2).At(25, 32, 40, 48, 55)
                ),
                ("Good Soil", "Water, light, and now and then a burglar."),
                Second(
                    "NormalAttackDamage",
                    "Pollen Season",
                    "Her normal attacks have a {1%}% chance to poison the enemy: {1}% of her Attack per round for {1r}.",
                    Harm("Poison").At(30, 40, 50, 60)
                ),
                Third(
                    "Hp50",
                    "Feed Me",
                    "Below half Health, the flower opens its mouth: {1}% more Attack, and each attack heals as much of the damage.",
                    Gain("Carnivore").For()
                )
            ),
            new(
                91,
                "Teryx",
                Green,
                Brawler,
                Elite,
                "S-S",
                Active(
                    "Clever Girl",
                    "Jumps at two enemies for {1}% Attack damage and lowers their Speed by {2} for {2r}.",
                    Hit(2),
                    Lower("Speed")
                ),
                ("Sixty Million Years of Practice", "The others died out. She was busy."),
                Second(
                    "NormalAttackDamage",
                    "And Again, and Again",
                    "After a normal attack she has a {1%}% chance to attack once more, up to three times per round.",
                    Grant("AttackAgain").For().At(28, 34, 40, 46).If("PerRound", "2")
                ),
                Third(
                    "RoundStart",
                    "Careful, Eggs",
                    "Each round she may find two eggs, with a {1%}% chance for each. At its end she throws them: {1}% Attack damage.",
                    Egg(),
                    Egg()
                )
            ),
            new(
                94,
                "Zykan",
                Green,
                Tank,
                Elite,
                "SS-SS",
                Active(
                    "Noon in the Temple",
                    "From the front row the sunstone burns three enemies for {1}% Attack damage, from the back row it strikes one four times for {2}%. For {3r} each skill that hits them takes another {3}% of his Attack.",
                    Hit(3).If("InFront"),
                    Flurry(4).If("InBack"),
                    Harm("MayanMark").For(3)
                ),
                ("Stairs Every Day", "Ninety-one steps, four sides, one drum on his back."),
                Second("Block", "The Sun Gives", "Each block heals him by {1}% of his Attack.", Heal("Self").Worth(30, 38, 46, 55)),
                Third(
                    "PreBattle",
                    "Golden Disc",
                    "He starts behind the disc of the sun: a shield of {2}% of his Health for {2r}.",
                    Grant("MayanShield").For(4),
                    Shield("Self").Worth(14, 18, 22, 26).For(4)
                )
            ),
            new(
                95,
                "Fujin",
                Green,
                Support,
                Elite,
                "S-S",
                Active(
                    "Change in the Weather",
                    "Blows three enemies about for {1}% Attack damage. Three allies heal {2}% of his Attack.",
                    Hit(3),
                    Heal(3)
                ),
                ("Light Luggage", "One bag. It holds all the wind there is."),
                Second(
                    "FriendlySkill",
                    "Wind in Your Back",
                    "An ally who uses a skill gains {1} more Speed for {1r}.",
                    Raise("Speed", "Actor")
                ),
                Third(
                    "PreBattle",
                    "Clear Skies",
                    "For the first {1r} no ally can be stunned, frozen or transformed.",
                    Grant("ImmunityParalyze", "Allies").For(2, 3, 3, 4)
                )
            ),
        ];

    static Line Egg() =>
        new("Self")
        {
            Effect = "DinoOrb",
            Values = [52, 62, 73, 86],
            Multiplier = "Attack",
            Rounds = [1],
            Chance = [40, 50, 60, 70],
        };
}
