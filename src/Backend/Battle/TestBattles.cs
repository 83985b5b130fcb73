/*
 * Plays series of simulated fights and reports win counts as JSON, so that developers can compare
 * levels, heroes and gear. Run picks one test by mode and stores its result among the player's
 * claims. Each test builds its combatants through Muster and plays them one fight at a time
 * through Fight. Slots 0 to 5 are the side whose victory the outcome reports, slots 6 to 11 the
 * other. Line-ups are shuffled from a fixed seed and each fight is seeded with its index, so a
 * repeated request plays the same series.
 */
using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend.Battle;

/// <summary>Series of fights with which developers weigh levels, fighters and gear. They cost and pay nothing.</summary>
static class TestBattles
{
    /// <summary>
    /// Fights counts for one team or one piece of gear. HeroFights is shared by the whole pool:
    /// 1200 fights with 12 places each make 14400 places to spread over all heroes.
    /// </summary>
    const int Fights = 40,
        HeroFights = 1200,
        GearLevel = 200;

    public static Claims Run(Player player, BattleMode mode, BattleCall request)
    {
        if (!Core.IsDevelopment)
            throw new Refusal("Only developers may test battles.");
        // A missing value, or one that is no whole number, counts as 0; others are held within 0
        // to 5000. The mode decides what the number is: a table row from 0, a hero level, or the
        // step of a perk.
        var number = request.Debug is JsonValue value && value.TryGetValue<int>(out var sent) ? Math.Clamp(sent, 0, 5000) : 0;
        var (key, result) = mode switch
        {
            BattleMode.DEBUG => ("debugBattleResult", Level(player, request, number)),
            BattleMode.DEBUG_HERO => ("debugHeroesResult", Heroes(player.Content, number, request.Value ?? 0, request.Final ?? 0)),
            BattleMode.DEBUG_WEAPON => ("debugWeaponsResult", Gear(player.Content, Enum.GetNames<WeaponType>(), number)),
            BattleMode.DEBUG_DRAGON => (
                "debugDragonsResult",
                Gear(
                    player.Content,
                    [
                        "Generic0",
                        "Generic1",
                        "Faction0",
                        "Faction1",
                        "Faction2",
                        "Faction3",
                        "Tank2",
                        "Tank3",
                        "Brawler2",
                        "Brawler3",
                        "Finisher2",
                        "Finisher3",
                        "Mage2",
                        "Mage3",
                        "Support2",
                        "Support3",
                    ],
                    number
                )
            ),
            BattleMode.DEBUG_HARDMINIONS => ("debugHardMinionsResult", HardMinions(player, number)),
            _ => throw new Refusal($"There is no test {mode}."),
        };
        // The key differs by mode, so a new run replaces only the last result of the same test.
        player.Claims[key] = result;
        return player.Claims;
    }

    /// <summary>The team "test", or the first one, against a level of the campaign or of the main sewer.</summary>
    static JsonObject Level(Player player, BattleCall request, int level)
    {
        var content = player.Content;
        // Rows are counted from 0 but shown from 1: the number 0 plays the first row, and the
        // refusal and the result both call it level 1.
        var row =
            (request.Name == "sewers" ? content.Tables.Sewers.Find(level) : content.Tables.Levels.Find(level))
            ?? throw new Refusal($"There is no level {level + 1}.");
        // Enemies is a lazy iterator. Spreading it into an array works out the stats once, not
        // again for each of the forty fights.
        return Against(player, request.TeamKey, [.. content.Muster.Enemies(row)], level);
    }

    /// <summary>The same team against six of the mini bosses of a hard-mode level.</summary>
    static JsonObject HardMinions(Player player, int level) =>
        Against(
            player,
            null,
            [
                .. HardModeRules
                    .GetMiniBosses(player.Tuning, level)
                    .Take(6)
                    .Select((name, i) => player.Content.Muster.Hero(name, new HeroStanding(GearLevel + level, 0), 6 + i)),
            ],
            level
        );

    static JsonObject Against(Player player, string? team, Combatant[] enemies, int level)
    {
        // Without a team key, or with a team that has no heroes, the team "0" fights instead.
        var heroes = SavedTeams.Get(player, team ?? "0");
        if (heroes.All(static hero => hero is null))
            heroes = SavedTeams.Get(player, "0");
        // The slot is taken before the empty places drop out, so a hero in place 4 keeps slot 4
        // even if place 3 is empty. No gear, charm or perks are handed over: the heroes fight with
        // their own standing alone.
        var own = heroes
            .Select((hero, slot) => hero is null ? null : player.Content.Muster.Hero(hero.Name, hero.Standing, slot, hero.Id))
            .OfType<Combatant>()
            .ToArray();
        if (own.Length == 0)
            throw new Refusal("There is no team to test.");
        var (wins, rounds) = (0, 0);
        for (var i = 0; i < Fights; i++)
        {
            // Sewer levels and mini bosses are fought in campaign mode too. Only the seed changes
            // between these fights.
            var outcome = Fight(player.Content, BattleMode.Campaign, [.. own, .. enemies], i);
            if (outcome.IsVictorious)
                wins++;
            rounds += outcome.RoundCount;
        }
        // The cast keeps the fraction of the average: 310 rounds in 40 fights are 7.75 and are
        // sent as 7.8.
        return new JsonObject
        {
            ["level"] = level + 1,
            ["fights"] = Fights,
            ["wins"] = wins,
            ["rounds"] = Math.Round(rounds / (double)Fights, 1),
        };
    }

    /// <summary>How many of a hundred fights each fighter wins among random ones of the same level.</summary>
    static JsonObject Heroes(Content content, int level, int charm, int hardPerks)
    {
        var (random, fought, won) = (new Random(1), new Dictionary<HeroName, int>(), new Dictionary<HeroName, int>());
        var pool = content.Heroes.Select(static hero => hero._name).ToArray();
        // The request counts hard perks from 1 and the book counts steps from 0, so 1 asks for
        // step 0. With 0 or less nobody has the perk.
        SkillSet[] perks = hardPerks > 0 ? [content.Battles.Skills.OfPerk("HardBoostS1", hardPerks - 1)] : [];
        for (var i = 0; i < HeroFights; i++)
        {
            // The shuffle works in place, and the first twelve names then fight. The tally below
            // reads the same array to learn who stood where, so it must run before the next
            // shuffle. The pool needs at least twelve heroes.
            random.Shuffle(pool);
            var outcome = Fight(
                content,
                BattleMode.Arena,
                [
                    .. pool.Take(12)
                        .Select((name, slot) => content.Muster.Hero(name, new HeroStanding(level, 0), slot, charm: charm, perks: perks)),
                ],
                i
            );
            for (var slot = 0; slot < 12; slot++)
            {
                fought[pool[slot]] = fought.GetValueOrDefault(pool[slot]) + 1;
                // The comparison with 6 binds first: a fighter wins when the outcome matches its
                // side. In a lost fight, slot 8 gives false == false and is counted as a winner.
                if (outcome.IsVictorious == slot < 6)
                    won[pool[slot]] = won.GetValueOrDefault(pool[slot]) + 1;
            }
        }
        // Whole-number division cuts the fraction off: 7 wins in 9 fights show as 77. Only heroes
        // who fought at least once are listed, so the divisor is never 0.
        return Sorted(fought.Select(hero => (hero.Key.ToString(), 100 * won.GetValueOrDefault(hero.Key) / hero.Value)));
    }

    /// <summary>How many of a hundred fights a team wins that wears the piece, against the same fighters without it.</summary>
    static JsonObject Gear(Content content, IEnumerable<string> pieces, int step) =>
        Sorted(
            pieces
                .Where(content.Battles.Skills.Owners.Contains)
                .Select(piece =>
                {
                    // The generator and the pool start afresh for each piece, so all pieces are
                    // tried on the same line-ups and their results can be compared.
                    var (random, wins) = (new Random(1), 0);
                    var pool = content.Heroes.Select(static hero => hero._name).ToArray();
                    SkillSet[] worn = [content.Battles.Skills.OfPerk(piece, step)];
                    for (var i = 0; i < Fights; i++)
                    {
                        random.Shuffle(pool);
                        var hasPiece = i % 2; // the sides take turns, since one of them may act first
                        // Both sides field the same six heroes: slots 2 and 8 are both pool[2].
                        // Dividing the slot by 6 gives the side, 0 or 1, and only the side equal
                        // to hasPiece wears the piece.
                        var outcome = Fight(
                            content,
                            BattleMode.Arena,
                            [
                                .. Enumerable
                                    .Range(0, 12)
                                    .Select(slot =>
                                        content.Muster.Hero(
                                            pool[slot % 6],
                                            new HeroStanding(GearLevel, 0),
                                            slot,
                                            perks: slot / 6 == hasPiece ? worn : null
                                        )
                                    ),
                            ],
                            i
                        );
                        // When the second side wears the piece, a defeat of the first side is the
                        // win to count.
                        if (outcome.IsVictorious == (hasPiece == 0))
                            wins++;
                    }
                    return (piece, 100 * wins / Fights);
                })
        );

    /// <summary>
    /// Equal results keep the order in which they came. The names become the keys of the object, so
    /// each may occur only once.
    /// </summary>
    static JsonObject Sorted(IEnumerable<(string Name, int Wins)> results) =>
        new(
            results
                .OrderByDescending(static result => result.Wins)
                .Select(static result => KeyValuePair.Create(result.Name, (JsonNode?)result.Wins))
        );

    static BattleOutcome Fight(Content content, BattleMode mode, Combatant[] combatants, int seed) =>
        new BattleSimulator(content.Battles).Run(
            new BattleSetup
            {
                Mode = mode,
                Combatants = combatants,
                Seed = unchecked((ulong)seed),
            }
        );
}
