/*
 * Runs small battles through the simulator and checks the log they leave. A test hands skill table
 * lines to Story.With, adds fighters and calls Run, which asserts that the fight did not go on
 * endlessly and returns a Told with the outcome and the parsed log; the test then picks attacks or
 * entries from it by slot. At sets the level of the fighters added after it, so its place in the
 * chain decides whose passive skills are open.
 */
using System.Text;
using Rules.Battle;
using static Rules.Enums;

namespace BackendTests.Battle;

/// <summary>
/// The log's short keys, as read here: an attack has the attacker's slot in atk, its blows in td
/// and what follows from them in eoa. In an entry, b is the slot it happens to, d the health lost,
/// x what a shield took, h the health given and f a set of flags, where 1 is a critical blow, 4 a
/// broken shield and 64 a revival. A status tag starts with the code of the effect and the slot of
/// its giver.
/// </summary>
public class SimulatorTests
{
    /// <summary>
    /// With 100 as value and Attack as multiplier it deals the whole attack, about 100 of the 1,000
    /// health of a plain fighter.
    /// </summary>
    const string Blow = "Smith,ActiveSkill,,,,Enemy,1,100,Hp,,Attack,,,";

    /// <summary>
    /// Smith is faster and has the energy for his active skill, so its effects are in place before
    /// Sarah's first turn. Both are of level 1, with passive skills closed; an At that follows
    /// changes only those added later.
    /// </summary>
    static Story Duel(params string[] skills) =>
        Story.With(skills).Fighter(0, HeroName.Smith, speed: 200, energy: 100).Fighter(6, HeroName.Sarah);

    [Fact]
    public void The_same_seed_tells_the_same_fight_and_another_one_does_not()
    {
        // Each call builds a new story, because a story keeps its fighters in a list. The whole
        // log is compared as text, so one different number tells two fights apart.
        string Tell(ulong seed) => Encoding.UTF8.GetString(Duel(Blow).Fighter(7, HeroName.Stone).Run(seed: seed).Outcome.Log.Span);
        Assert.Equal(Tell(5), Tell(5));
        Assert.NotEqual(Tell(5), Tell(6));
    }

    [Theory, InlineData("Stun"), InlineData("Freeze"), InlineData("Petrify"), InlineData("Polymorth"), InlineData("VineSnare")]
    public void Who_is_held_for_two_turns_loses_two_turns(string effect)
    {
        // A lost turn is still logged, with skip set, and a missing key counts as a turn that was
        // taken. Smith strikes first, so two rounds cover Sarah's first two turns and leave the
        // third free.
        var turns = Duel(Blow, $"Smith,ActiveSkill,,,,Struck,,0,,{effect},,2,,")
            .Run()
            .AttacksOf(6)
            .Take(3)
            .Select(turn => (bool?)turn["skip"] ?? false);
        Assert.Equal([true, true, false], turns);
    }

    [Fact]
    public void A_blow_wakes_the_sleeper_and_is_a_critical_one()
    {
        // Sleep is given for five rounds, so it must be Smith's second blow that ends it after one
        // lost turn.
        var told = Duel(Blow, "Smith,ActiveSkill,,,,Struck,,0,,Sleep,,5,,").Run();
        Assert.Equal([true, false], told.AttacksOf(6).Take(2).Select(turn => (bool?)turn["skip"] ?? false));
        // Index 1 is the blow that wakes her. Fighters have no luck of their own here, so the
        // critical flag has to come from her sleep.
        Assert.Equal(1, (int)told.AttacksOf(0).ElementAt(1)["td"]![0]!["f"]!);
    }

    [Fact]
    public void Silence_leaves_only_normal_attacks()
    {
        // Sarah has the energy for her own skill from the start. One round of silence turns her
        // first turn into a normal attack, and the skill comes in the second.
        var story = Story
            .With(Blow, "Smith,ActiveSkill,,,,Struck,,0,,Silence,,1,,", "Sarah,ActiveSkill,,,,Enemy,1,100,Hp,,Attack,,,")
            .Fighter(0, HeroName.Smith, speed: 200, energy: 100)
            .Fighter(6, HeroName.Sarah, energy: 100);
        Assert.Equal([false, true], story.Run().AttacksOf(6).Take(2).Select(turn => (bool?)turn["skill"] ?? false));
    }

    [Fact]
    public void A_shield_takes_blows_until_it_breaks_and_nothing_is_lost()
    {
        // The shield is 15 percent of 1,000 health, that is 150. Blows of about 100 break it at
        // the second one, long before its nine rounds are over, and Sarah's attack of 1 keeps
        // Smith alive.
        var struck = Story
            .With("Sarah,Passive2,PreBattle,,,Self,,15,,Shield,HpMax,9,,")
            .At(80)
            .Fighter(0, HeroName.Smith, speed: 200)
            .Fighter(6, HeroName.Sarah, attack: 1)
            .Run()
            .AttacksOf(0)
            .Select(turn => turn["td"]![0]!)
            .ToList();
        var absorbed = struck.Sum(blow => (long?)blow["x"] ?? 0);
        Assert.Equal(150, absorbed);
        // A missing f stays null through the mask and is not equal to 4, so blows without flags
        // are not counted.
        Assert.Single(struck, blow => ((int?)blow["f"] & 4) == 4);
        // What the shield took is told in x only: health after the last blow is 1,000 less the sum
        // of d.
        Assert.Equal(1000 - struck.Sum(blow => (long?)blow["d"] ?? 0), (long)struck[^1]["a"]!);
    }

    /// <summary>Sarah has a shield of 300 for 4 rounds when another one comes.</summary>
    [Theory]
    [InlineData("Sarah,Passive2,PreBattle,,,Self,,5,,Shield,HpMax,3,,", 350)] // what comes once is added
    [InlineData("Stone,Passive2,RoundStart,,,Allies,,5,,Shield,HpMax,2,,1", 350)]
    [InlineData("Stone,Passive2,RoundStart,,,Allies,,5,,Shield,HpMax,2,,", 300)] // what may come again must not heap up
    [InlineData("Stone,Passive2,RoundStart,,,Allies,,40,,Shield,HpMax,2,,", 400)]
    public void A_new_shield_never_takes_away_from_the_old_one(string second, int strength)
    {
        // The first shield is 300 points. Another 5 percent makes 350 if its line can act only
        // once, by its trigger or by a 1 in the uses column. A line that may repeat never adds: 50
        // leaves the 300 as they are, while 400 takes their place.
        var shield = Story
            .With("Sarah,Passive2,PreBattle,,,Self,,30,,Shield,HpMax,4,,", second)
            .At(80)
            .Fighter(0, HeroName.Smith)
            .Fighter(6, HeroName.Sarah)
            .Fighter(9, HeroName.Stone)
            .Run()
            .Log["PreBattleTags"]!
            .AsArray()
            .Single(entry => (int)entry!["b"]! == 6)!["t"]!.AsArray()[^1]!;
        // In a shield's tag, index 2 is the strength and index 3 the rounds. The rounds stay 4 in
        // each case, although the second shield is a shorter one.
        Assert.Equal((strength, 4), ((int)shield[2]!, (int)shield[3]!));
    }

    /// <summary>
    /// A tag names its giver after the effect's code, so the text looked for is a StoneShield given
    /// by Stone in slot 3, while Smith's immunity lasts fifteen rounds.
    /// </summary>
    [Fact]
    public void Who_is_immune_still_takes_what_allies_give() =>
        Assert.Contains(
            $"[{StatusTag.Of(ControlType.StoneShield)},3,",
            Story
                .With("Smith,Passive2,PreBattle,,,Self,,1,,FishyImmunity,,15,,", "Stone,Passive2,PreBattle,,,Partner,,,,StoneShield,,3,,")
                .At(80)
                .Fighter(0, HeroName.Smith)
                .Fighter(3, HeroName.Stone)
                .Fighter(6, HeroName.Sarah)
                .Run()
                .Log.ToJsonString()
        );

    /// <summary>Smith has twice his attack and a shield, and is somebody else for some rounds.</summary>
    [Theory]
    [InlineData("", "1,,", new[] { 240, 240, 240, 240 })] // again and again
    [InlineData("", "2,,1", new[] { 240, 240, 240, 240 })] // and back
    [InlineData("1", "2,,1", new[] { 240, 240, 120, 120 })] // a roll counts until the next one
    public void Who_turns_into_another_fighter_keeps_what_makes_him_strong(string lasts, string change, int[] blows)
    {
        // Level 180 opens all three passives. In the last case the bonus is written for one round
        // and still has to hold for two blows, before they fall from 240 to 120.
        var told = Story
            .With(
                "Smith,Passive1,PreBattle,,,Self,,50,,Shield,HpMax,9,,",
                $"Smith,Passive2,RoundStart,,,Self,,100,Attack,,,{lasts},,1",
                $"Smith,Passive3,RoundStart,,,Self,,,,FactionTransform,,{change}"
            )
            .At(180)
            .Fighter(0, HeroName.Smith)
            .Fighter(6, HeroName.Sarah, hp: 9000, attack: 10)
            .Run();
        // Rounding makes room for small differences in damage: 228 to 287 becomes 240, and 108 to
        // 167 becomes 120.
        Assert.Equal(blows, told.AttacksOf(0).Take(4).Select(attack => ((int)attack["td"]![0]!["d"]! + 12) / 60 * 60));
        // The shield is 500 points and Sarah's attack is 10, so four blows cannot use it up; one
        // without x would mean that the change took the shield away.
        Assert.All(told.AttacksOf(6).Take(4), attack => Assert.True((int?)attack["td"]![0]!["x"] > 0));
    }

    /// <summary>Sarah wounds Smith, and Stone heals him by 100 points.</summary>
    [Theory]
    [InlineData(150, "Stone,ActiveSkill,,,,WeakestAlly,,100,HpHeal,,Attack,,,", "Stone,Passive2,RoundStart,,,Self,,50,HealEffect,,,,,")]
    [InlineData(
        150,
        "Stone,ActiveSkill,,,,WeakestAlly,,100,,HealOverTime,Attack,2,,",
        "Stone,Passive2,RoundStart,,,Self,,50,HealEffect,,,,,"
    )]
    [InlineData(100, "Stone,ActiveSkill,,,,WeakestAlly,,100,HpHeal,,Attack,,,", "Smith,Passive2,RoundStart,,,Self,,50,HealEffect,,,,,")]
    [InlineData(150, "Smith,ActiveSkill,,,,Self,,100,HpHeal,,Attack,,,", "Smith,Passive2,RoundStart,,,Self,,50,HealEffect,,,,,")]
    [InlineData(70, "Stone,ActiveSkill,,,,WeakestAlly,,100,HpHeal,,Attack,,,", "Sarah,ActiveSkill,,,,Struck,,1,,Poison,,2,,")]
    public void Stronger_heals_are_those_of_the_healer_and_poison_weakens_those_that_arrive(int healed, string heal, string strength)
    {
        // A heal of 100 percent of 100 attack is 100 points. The bonus of 50 percent makes it 150
        // if the healer has it and leaves it at 100 if only the healed one does; poison on the
        // healed one leaves 70. Sarah's speed of 300 puts the wound before any heal.
        var told = Story
            .With("Sarah,ActiveSkill,,,,Enemy,1,300,Hp,,Attack,,,", "Stone,ActiveSkill,,,,Enemy,1,100,Hp,,Attack,,,", Blow, heal, strength)
            .At(80)
            .Fighter(0, HeroName.Smith, speed: 200, energy: 100)
            .Fighter(3, HeroName.Stone, energy: 100)
            .Fighter(6, HeroName.Sarah, speed: 300, energy: 100)
            .Run();
        // Healing may be told among what follows an attack or among the blows and ticks, so both
        // lists are searched, in attacks and round ends, for the first entry that gives points.
        Assert.Equal(
            healed,
            told.Entries("eoa").Concat(told.Entries("td")).Select(entry => (int?)entry["h"] ?? 0).First(points => points > 0)
        );
    }

    [Fact]
    public void Who_blocks_a_blow_may_strike_back_and_the_blow_comes_before_everything_else()
    {
        // The line for Sarah's own bonus stands before the line that strikes back, so the order in
        // the log cannot simply be that of the table.
        var told = Story
            .With("Sarah,Passive2,Block,,,Self,,10,Attack,,,2,,", "Sarah,Passive2,Block,,,Attacker,,50,Hp,,Attack,,,")
            .At(80)
            .Fighter(0, HeroName.Smith, speed: 200)
            .Fighter(6, HeroName.Sarah, block: 100)
            .Run();
        var after = told.AttacksOf(0).First()["eoa"]!.AsArray();
        // In the first entry b is Smith, who is struck, and c is Sarah, who strikes; her bonus
        // follows as the second.
        Assert.Equal((0, 6), ((int)after[0]!["b"]!, (int)after[0]!["c"]!));
        Assert.Equal(6, (int)after[1]!["b"]!);
    }

    [Fact]
    public void An_ally_comes_back_once_and_never_from_the_permanent_death()
    {
        // The 1 at the end is the uses column: Stone can do this once in the battle.
        string[] revive = ["Stone,Passive2,FriendlyDeath,,,Fallen,,50,HpHeal,,HpMax,,,1"];
        string[] mark = [Blow, "Smith,ActiveSkill,,,,Struck,,0,,PermaDeath,,9,,"];
        // Counts revivals by flag 64. Stone's 9,000 health keeps the one who revives alive, and
        // the low attack of both opponents does the same for Smith.
        int Revivals(int attack, params string[] skills) =>
            Story
                .With(skills)
                .At(80)
                .Fighter(0, HeroName.Smith, attack: attack, speed: 200, energy: 100)
                .Fighter(6, HeroName.Sarah, attack: 1)
                .Fighter(9, HeroName.Stone, hp: 9000, attack: 1)
                .Run()
                .Entries("eoa")
                .Count(entry => ((int?)entry["f"] & 64) == 64);
        // With 400 attack Sarah survives the skill and falls to a later blow. In the second case
        // she therefore carries the mark for some time before she dies; in the third, 2,000 attack
        // kills her with the very skill that sets it.
        Assert.Equal(1, Revivals(400, [.. revive, Blow]));
        Assert.Equal(0, Revivals(400, [.. revive, .. mark]));
        Assert.Equal(0, Revivals(2000, [.. revive, .. mark])); // the skill that marks kills, too
    }

    /// <summary>
    /// Of 1,000 health these give back 250, 300 and 400 points, and each line has one use.
    /// </summary>
    const string Ice = "Sarah,Passive2,OwnDeath,,,Self,,25,,IceTomb,HpMax,1,,1",
        Rise = "Sarah,Passive2,OwnDeath,,,Self,,30,HpHeal,,HpMax,,,1",
        Call = "Stone,Passive2,FriendlyDeath,,,Fallen,,40,HpHeal,,HpMax,,,1";

    /// <summary>Each revival is worth a share of the 1,000 health, by which it is told apart.</summary>
    [Theory]
    [InlineData(new[] { 250, 300 }, Ice, Rise)]
    [InlineData(new[] { 250, 400 }, Ice, Call)]
    [InlineData(new[] { 300, 300 }, Rise, Rise)]
    [InlineData(new[] { 250, 300, 400 }, Rise, Ice, Call)]
    public void Each_fall_uses_up_one_revival(int[] expected, params string[] skills)
    {
        // An attack of 2,000 fells Sarah with one blow from any health she can have, so she falls
        // again after each revival until none is left. Two equal lines count as two revivals.
        var rises = Story
            .With(skills)
            .At(80)
            .Fighter(0, HeroName.Smith, attack: 2000, speed: 200)
            .Fighter(6, HeroName.Sarah, attack: 1)
            .Fighter(9, HeroName.Stone, hp: 90_000, attack: 1)
            .Run()
            .Entries("eoa")
            .Where(entry => ((int?)entry["f"] & 64) == 64)
            .Select(entry => (int)entry["h"]!);
        // Sorting leaves open which revival is used first; only their number and size are claimed.
        Assert.Equal(expected, rises.Order());
    }

    [Fact]
    public void A_death_at_the_end_of_a_round_gives_an_attack_before_the_next_one()
    {
        // At comes after Duel, so only the second Smith, in slot 1, has the passive for another
        // attack. The poison of 2,000 points kills Sarah at the end of the first round, and
        // Stone's health keeps the battle going.
        var first = Duel(
                Blow,
                "Smith,ActiveSkill,,,,Struck,,2000,,Poison,Attack,2,,",
                "Smith,Passive2,EnemyDeath,,,Self,,,,AttackAgain,,,,"
            )
            .At(80)
            .Fighter(1, HeroName.Smith, speed: 1, attack: 1)
            .Fighter(7, HeroName.Stone, speed: 300, hp: 90_000)
            .Run()
            .Log["AttackData"]![1]!.AsArray();
        // Index 1 is the second round. Slot 1 has a speed of 1 and yet comes before Stone with
        // 300, which only the additional attack can explain.
        Assert.Equal([1, 7], first.Take(2).Select(attack => (int)attack!["atk"]!));
    }

    [Theory]
    [InlineData(ControlType.MarkIntimidation, "PreBattle,,,Enemy,1,15,,MarkIntimidation,,3,,")]
    [InlineData(ControlType.FinalSayMark, "DamageTaken,,,Attacker,,30,,FinalSayMark,Attack,2,,")]
    [InlineData(ControlType.VineSnare, "DamageTaken,,,Attacker,,30,,VineSnare,Attack,2,,")]
    [InlineData(BattleStatType.Speed, "DamageTaken,,,Attacker,,80,Speed,,,2,,")]
    public void Nobody_marks_holds_or_slows_a_slippery_fighter_on_either_side(object harm, string skill)
    {
        // The harm is passed as an object because the cases mix two enums, and each has its own
        // way to a tag code.
        var code = harm is ControlType effect ? StatusTag.Of(effect) : StatusTag.Of((BattleStatType)harm);
        // Puts Sarah, who does the harm, on one side or the other and looks for a tag with her
        // slot as its giver.
        bool IsHarmed(bool isOwn, string state) =>
            Story
                .With($"Sarah,Passive2,{skill}", $"Smith,Passive2,PreBattle,,,Self,,1,,{state},,15,,")
                .At(80)
                .Fighter(0, isOwn ? HeroName.Smith : HeroName.Sarah)
                .Fighter(6, isOwn ? HeroName.Sarah : HeroName.Smith)
                .Run()
                .Log.ToJsonString()
                .Contains($"[{code},{(isOwn ? 6 : 0)},");
        // Boombox is the counter-check: with a state that does not protect, the harm must arrive,
        // or its absence under FishyImmunity would prove nothing.
        Assert.Equal((true, true), (IsHarmed(true, "Boombox"), IsHarmed(false, "Boombox")));
        Assert.Equal((false, false), (IsHarmed(true, "FishyImmunity"), IsHarmed(false, "FishyImmunity")));
    }

    [Theory]
    [InlineData("PreBattle,,,Self,,,,GorillaGuard,,1,,", 0, 0, 1)] // Sarah stands before Smith
    [InlineData("PreBattle,,,AllEnemies,,,,Taunt,,1,,", 0)]
    public void A_skill_for_three_strikes_whoever_draws_it(string skill, params int[] expected)
    {
        // Three targets are open to the skill. With GorillaGuard Sarah takes Smith's blow besides
        // her own, so slot 0 appears twice and slot 3 not at all; with Taunt a single blow is
        // left, and it goes to her.
        var attack = Story
            .With($"Sarah,Passive2,{skill}", "Stone,ActiveSkill,,,,Enemy,3,100,Hp,,Attack,,,")
            .At(80)
            .Fighter(0, HeroName.Sarah, hp: 90_000)
            .Fighter(1, HeroName.Maki)
            .Fighter(3, HeroName.Smith)
            .Fighter(6, HeroName.Stone, energy: 100)
            .Run()
            .AttacksOf(6)
            .First();
        Assert.Equal(expected, attack["td"]!.AsArray().Select(blow => (int)blow!["b"]!).Order());
    }

    [Fact]
    public void A_critical_hit_sets_off_its_skill_on_nobody_else()
    {
        // MarkCrited goes to one of three enemies, and all three are struck. Passive3 needs level
        // 180.
        var attack = Story
            .With(
                "Smith,ActiveSkill,,,,Enemy,3,100,Hp,,Attack,,,",
                "Smith,Passive2,PreBattle,,,Enemy,1,,,MarkCrited,,,,",
                "Smith,Passive3,Crit,,,Struck,,25,,Bleed,Attack,2,,"
            )
            .At(180)
            .Fighter(0, HeroName.Smith, speed: 200, energy: 100)
            .Fighter(6, HeroName.Sarah)
            .Fighter(7, HeroName.Stone)
            .Fighter(8, HeroName.Maki)
            .Run()
            .AttacksOf(0)
            .First();
        // Three blows show that the other two were hit as well and do not bleed only because their
        // blows were not critical.
        Assert.Equal(3, attack["td"]!.AsArray().Count);
        Assert.Equal([6], attack["eoa"]!.AsArray().Select(bleeding => (int)bleeding!["b"]!));
    }

    [Fact]
    public void A_flurry_that_misses_now_and_then_still_does_what_follows_and_sets_off_a_mark_once()
    {
        // Twenty seeds give different mixtures of hits and misses, and the claims below hold for a
        // flurry without any hit too.
        for (ulong seed = 1; seed <= 20; seed++)
        {
            var attack = Story
                .With(
                    "Smith,ActiveSkill,,,,Enemy,x4,10,Hp,,Attack,,,",
                    "Smith,ActiveSkill,,,,Struck,,25,,Bleed,Attack,2,,",
                    "Smith,Passive2,PreBattle,,,Enemy,1,200,,MayanMark,Attack,3,,",
                    "Sarah,Passive2,PreBattle,,,Enemy,1,50,HitRate,,,3,,"
                )
                .At(80)
                .Fighter(0, HeroName.Smith, speed: 200, energy: 100)
                .Fighter(6, HeroName.Sarah)
                .Run(seed: seed)
                .AttacksOf(0)
                .First();
            var blows = attack["td"]!.AsArray();
            var hits = blows.Select(blow => (int?)blow!["d"] ?? 0).Where(damage => damage > 0).ToList();
            // A plain hit is worth about 10 points and the mark 200, so a damage of 200 or more
            // shows where the mark went off: once if anything hit, otherwise not at all.
            Assert.Equal(hits.Count > 0 ? 1 : 0, hits.Count(damage => damage >= 200));
            Assert.Equal(hits.Count > 0, attack.ToJsonString().Contains($"[{StatusTag.Of(ControlType.Bleed)},"));
        }
    }

    [Fact]
    public void Who_heals_also_the_weakest_ally_is_not_meant_twice()
    {
        // Smith's 600 points bring Sarah below half her health and set off both lines. She is then
        // the weakest of her side, so slot 7 as second entry shows that WeakestOther leaves out
        // the healer.
        var healed = Story
            .With("Sarah,Passive2,Hp50,,,Self,,50,HpHeal,,Attack,,,", "Sarah,Passive2,Hp50,,,WeakestOther,,50,HpHeal,,Attack,,,")
            .At(80)
            .Fighter(0, HeroName.Smith, attack: 600, speed: 200)
            .Fighter(1, HeroName.Maki, attack: 100, speed: 300)
            .Fighter(6, HeroName.Sarah)
            .Fighter(7, HeroName.Stone)
            .Run()
            .AttacksOf(0)
            .First()["eoa"]!.AsArray();
        Assert.Equal([6, 7], healed.Select(entry => (int)entry!["b"]!));
    }

    [Fact]
    public void Poison_that_kills_is_avenged_on_who_gave_it()
    {
        // The poison is worth 2,000 points and kills at the end of the first round, when nobody is
        // striking. The revenge is therefore looked for in the record of the round, on slot 0, who
        // gave the poison.
        var round = Story
            .With(
                Blow,
                "Smith,ActiveSkill,,,,Struck,,2000,,Poison,Attack,2,,",
                "Sarah,Passive3,OwnDeath,,,Attacker,,50,,VengeanceTotem,Attack,4,,"
            )
            .At(180)
            .Fighter(0, HeroName.Smith, speed: 200, energy: 100)
            .Fighter(6, HeroName.Sarah)
            .Fighter(7, HeroName.Stone, hp: 90_000)
            .Run()
            .Log["Rounds"]![0]!;
        Assert.Contains(
            round["eoa"]!.AsArray(),
            entry => (int)entry!["b"]! == 0 && (int)entry["t"]![0]![0]! == StatusTag.Of(ControlType.VengeanceTotem)
        );
    }

    [Theory, InlineData("HexShield"), InlineData("SonicShield")]
    public void A_mark_waits_while_a_spell_swallows_the_skill(string spell)
    {
        // Both Smiths use their skill before Sarah's first turn, the one with speed 200 first. The
        // spell swallows his skill and the mark has to stay for the other's.
        var damage = Story
            .With(
                Blow,
                "Smith,Passive2,PreBattle,,,Enemy,1,5000,,MarkOfPyra,Attack,3,,",
                $"Sarah,Passive2,PreBattle,,,Self,,,,{spell},,9,,"
            )
            .At(80)
            .Fighter(0, HeroName.Smith, speed: 200, energy: 100)
            .Fighter(1, HeroName.Smith, speed: 190, energy: 100)
            .Fighter(6, HeroName.Sarah, hp: 90_000)
            .Run()
            .Attacks.Take(2)
            .Select(attack => (int?)attack["td"]![0]!["d"] ?? 0);
        // The mark alone is worth 5,000 points and the blow comes on top, so more than 5,000 means
        // that it went off.
        Assert.Equal([false, true], damage.Select(lost => lost > 5000));
    }

    [Fact]
    public void Damage_over_time_strikes_at_so_many_round_ends_and_is_told_apart()
    {
        // The poison takes 30 percent of 100 attack, so both round ends must tell the same 30
        // points.
        var ends = Duel(Blow, "Smith,ActiveSkill,,,,Struck,,30,,Poison,Attack,2,,").Run().Log["Rounds"]!
            .AsArray()
            .Take(3)
            .Select(end => end!["td"]![0]!["z"]!.ToJsonString());
        Assert.Equal(["[[5,30]]", "[[5,30]]"], ends.Take(2));
    }

    [Theory, InlineData(BattleMode.Campaign, 15), InlineData(BattleMode.GuildBoss, 10), InlineData(BattleMode.Fantasy, 20)]
    public void Time_runs_out_and_the_battle_is_lost(BattleMode mode, int rounds)
    {
        // With a million health on either side nobody can fall in time, so only the round limit of
        // the mode ends the battle.
        var outcome = Story
            .With(Blow)
            .Fighter(0, HeroName.Smith, hp: 1_000_000)
            .Fighter(6, HeroName.Sarah, hp: 1_000_000)
            .Run(mode)
            .Outcome;
        Assert.Equal((false, rounds), (outcome.IsVictorious, outcome.RoundCount));
    }

    [Fact]
    public void A_dummy_stands_there_and_does_nothing()
    {
        // A dummy still gets its turns in the log, and each must be marked as skipped.
        var told = Duel(Blow).Fighter(7, HeroName.Stone, isDummy: true).Run();
        Assert.All(told.AttacksOf(7), turn => Assert.True((bool)turn["skip"]!));
    }
}
