/*
 * Holds the battle simulator against BattleAudit, which replays a log and returns the breaches it
 * finds as text. Random fights are simulated and audited in bulk, fights with carried wounds are
 * checked for their starting health, and a small handwritten log is spoiled in one place at a time
 * to show that the audit notices. The bulk test also gathers the skill lines that took effect, so
 * a skill or perk that never does anything fails too.
 */
using System.Collections.Concurrent;
using System.Text.Json.Nodes;
using Backend.Battle;
using Battles;
using Game;
using Game.Battle;
using static Rules.Enums;

namespace PlayTests.Battle;

/// <summary>Backend and stage must never disagree about a fight: every log is played through the client's own parser and mirrors.</summary>
public class AuditTests
{
    /// <summary>
    /// One set of tables for all tests here, also read by the parallel parts of the big test.
    /// </summary>
    static readonly RandomBattles battles = new();
    /// <summary>
    /// Five levels and four modes share no factor, so any 20 fights in a row meet each pair of them
    /// once. Fight 7, for example, has level 100 and mode Spar. A list whose length shares a factor
    /// with the other would leave pairs out.
    /// </summary>
    static readonly int[] levels = [1, 30, 100, 200, 280];
    static readonly BattleMode[] modes = [BattleMode.Campaign, BattleMode.Sewer, BattleMode.Arena, BattleMode.Spar];

    [Fact]
    public void Two_thousand_fights_of_all_heroes_play_without_a_breach_and_every_skill_does_something()
    {
        var breaches = new ConcurrentBag<string>();
        // Lines are told apart as objects, not by content, so two heroes with equal lines must
        // both be seen at work. This needs the book to hand out the same objects to the simulator
        // and to the query below.
        var worked = new ConcurrentDictionary<SkillLine, bool>(ReferenceEqualityComparer.Instance);
        // Eight parts of 250 fights. Each has its own simulator and its own plain set, which is
        // not made for several threads; the sets are merged at the end of a part.
        Parallel.ForEach(
            Partitioner.Create(0, 2000, 250),
            part =>
            {
                var seen = new HashSet<SkillLine>(ReferenceEqualityComparer.Instance);
                var simulator = new BattleSimulator(battles.Book) { Worked = seen };
                for (var i = part.Item1; i < part.Item2; i++)
                {
                    var mode = modes[i % modes.Length];
                    // Everything about a fight follows from its number, so a breach reported for
                    // fight 412 can be played again alone.
                    var outcome = simulator.Run(battles.Make(i, battles.Heroes, levels[i % levels.Length], mode: mode, anyhow: i % 3 == 0));
                    if (outcome.Endless)
                        breaches.Add($"fight {i}: passive skills feed each other for ever");
                    // Odd fights are audited with the tags first, even ones without.
                    foreach (var breach in BattleAudit.Check(JsonNode.Parse(outcome.Log.Span), mode, tagsFirst: i % 2 == 1))
                        breaches.Add($"fight {i}: {breach}");
                }
                foreach (var line in seen)
                    worked[line] = true;
            }
        );
        // Twenty breaches are enough to read; one fault tends to show in many fights.
        Assert.Empty(breaches.Take(20));
        // 280 is the highest level fought above, so lines that only come with high levels are
        // asked for as well.
        Assert.Empty(
            from hero in battles.Heroes
            let skills = battles.Book.Skills.Of(hero._name, 280)
            from trigger in Enum.GetValues<Trigger>()
            from line in skills[trigger]
            where !worked.ContainsKey(line)
            select $"{hero._name}: {line}"
        );
        Assert.Empty(
            from perk in battles.Perks
            from trigger in Enum.GetValues<Trigger>()
            from line in perk[trigger]
            where !worked.ContainsKey(line)
            select $"{line}"
        );
    }

    [Fact]
    public void Carried_health_is_what_the_log_says_and_gains_nothing_before_the_battle()
    {
        var simulator = new BattleSimulator(battles.Book);
        for (var i = 0; i < 200; i++)
        {
            // This mode carries health from one fight to the next.
            var setup = battles.Make(i, battles.Heroes, 200, mode: BattleMode.TechnoArena, anyhow: true);
            var percent = i % 2 == 0 ? 60 : 300; // more than fits: a bonus of the last fight is gone
            // A stat of 5000 enters with 3000 at 60 percent and with 15000 at 300. The product is
            // taken in long so that it cannot overflow before the division.
            var wounded = setup
                .Combatants.Select(one => one with { HpStart = one.Stats[(int)BattleStatType.Hp] * (long)percent / 100 })
                .ToList();
            var log = JsonNode.Parse(simulator.Run(setup with { Combatants = wounded }).Log.Span)!;
            Assert.Empty(BattleAudit.Check(log, BattleMode.TechnoArena));
            foreach (var hero in log["Heroes"]!.AsArray())
                Assert.Equal(
                    Math.Min(wounded.Single(one => one.Slot == (int)hero!["bi"]!).HpStart!.Value, (long)hero!["hp"]!),
                    (long)hero["hpStart"]!
                );
        }
    }

    /// <summary>
    /// The smallest sound fight, in numbers that add up. The enemy in slot 6 falls from 6000 by
    /// 2000, 1000, 300 and 3000 to -300; the hero in slot 0 loses 800 of 5000 and heals 500, which
    /// makes 4700. Both ends stand in statFinalHp. Whoever changes one number has to carry it
    /// through to the end.
    /// </summary>
    const string Sound = """
        {"Version":3,"IsVictorious":true,"RoundCount":2,
        "Heroes":[{"id":"A1","heroIndex":0,"bi":0,"hp":5000,"e":50,"level":20,"rank":1,"statFinalHp":4700},
        {"heroIndex":12,"bi":6,"hp":6000,"e":50,"level":18,"rank":1,"statFinalHp":-300}],
        "PreBattleTags":[{"b":0,"a":5000,"e":50,"t":[[2,0,15,4,9]]}],
        "AttackData":[[{"ai":0,"r":0,"atk":0,"e":100,"td":[{"b":6,"d":2000,"a":4000,"e":60,"f":1,"t":[[-6,0,300,2,0]]}]},
        {"ai":1,"r":0,"atk":6,"e":100,"td":[{"b":0,"d":800,"a":4200,"e":100}],"eoa":[{"b":6,"c":0,"d":1000,"a":3000,"e":100}]}],
        [{"ai":2,"r":1,"atk":0,"e":0,"skill":true,"td":[{"b":6,"d":3000,"a":-300,"e":100}],"eoa":[{"b":0,"a":4700,"e":0,"h":500}]}]],
        "Rounds":[{"r":0,"td":[{"b":6,"d":300,"a":2700,"e":100,"z":[[5,300]]}]}]}
        """;

    /// <summary>A check that lets everything pass would be worth nothing.</summary>
    [Theory]
    [InlineData("", "", null)]
    [InlineData("\"a\":4000", "\"a\":4001", "DMG IS OFF")]
    [InlineData("\"h\":500", "\"h\":400", "heals 400")]
    [InlineData("\"d\":1000,", "\"d\":1000,\"h\":1,", "HEAL AND DMG")]
    [InlineData("[[-6,0,300,2,0]]", "[[-2,0,0,1,0]]", "Stun ends")] // stunned, and yet it attacks
    [InlineData("[[-6,0,300,2,0]]", "[[-6,0,300,2,2]]", "never begun")]
    [InlineData("\"td\":[{\"b\":0,", "\"td\":[{\"b\":6,", "own side")]
    [InlineData("\"c\":0", "\"c\":3", "strikes back and cannot")]
    [InlineData("\"z\":[[5,300]]", "\"z\":[[68,300]]", "thrown by nobody")]
    [InlineData("\"IsVictorious\":true", "\"IsVictorious\":false", "no enemy stands")]
    [InlineData("\"statFinalHp\":4700", "\"statFinalHp\":4800", "the log says 4800")]
    [InlineData("\"Version\":3", "\"Version\":2", "cannot be read")]
    public void A_faulty_log_is_found_out(string sound, string faulty, string? breach)
    {
        // An empty fragment means the log as it stands, since Replace refuses to search for
        // nothing. Any other fragment must occur in Sound exactly as written, or the log stays
        // sound and the case fails.
        var breaches = BattleAudit.Check(JsonNode.Parse(sound.Length > 0 ? Sound.Replace(sound, faulty) : Sound), BattleMode.Campaign);
        if (breach == null)
            Assert.Empty(breaches);
        else
            Assert.Contains(breaches, line => line.Contains(breach));
    }
}
