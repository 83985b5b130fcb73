/*
 * Feeds small JSON logs to the battle classes and checks what they read from them.
 * BattleResultData takes a whole log, TargetData one target's entry, TagData the tags, and
 * BattleStatsProfile applies such entries to a fighter's health.
 */
using System.Text;
using System.Text.Json.Nodes;
using Game.Battle;
using static Rules.Enums;

namespace Game.Tests.Battle;

public class BattleLogTests
{
    static JsonNode? Json(string text) => JsonNode.Parse(text);

    [Fact]
    public void A_packed_log_reads_like_a_plain_one_and_rubbish_is_no_log()
    {
        const string log = """{"Version":3,"IsVictorious":"True","AttackData":[[{"ai":0,"td":[{"b":6,"d":500}]},7]]}""";
        // The same log once as parsed JSON and once as packed text; both have to read alike.
        foreach (var data in new BattleResultData[] { new(Json(log)), new(MivvoZip.Compress(Encoding.UTF8.GetBytes(log))) })
        {
            Assert.True(data is { IsLoaded: true, IsVictorious: true, IsDataDepricated: false });
            // The bare 7 is no attack, but it still takes up an entry with no targets, hence [1,
            // 0].
            Assert.Equal([1, 0], data.AttackList[0].Select(attack => attack.TargetsData.Count));
        }
        // Bad input of four kinds must give an unloaded log and not an exception.
        foreach (var rubbish in new[] { null, Json("[1]"), "~gz1~###", "no log" })
            Assert.False(new BattleResultData(rubbish).IsLoaded);
        Assert.False(new BattleResultData(Json("""{"IsVictorious":1}""")).IsVictorious); // a number is no truth value
        Assert.True(new BattleResultData(Json("""{"RoundCount":4}""")).IsDataDepricated);
    }

    [Fact]
    public void Later_flags_overwrite_earlier_ones_and_parts_of_damage_are_told_apart()
    {
        // The separate iC:false leaves IsCrit false. In z the second entry for 5 replaces the
        // first, so Poison is 200 and not 320, and [8] has no amount. What remains is 500 - 200 -
        // 30 = 270.
        var entry = new TargetData(Json("""{"f":161,"iC":false,"d":500,"z":[[5,120],[7,30],[5,200],[8]]}"""));
        Assert.Equal((false, true, true, false), (entry.IsCrit, entry.IsBlocked, entry.IsMissed, entry.IsRevival));
        Assert.Equal((200, 30, 270), (entry.DamageSplit![ControlType.Poison], entry.DamageSplit[ControlType.Burn], entry.DamageCrude));
    }

    /// <summary>
    /// Expected values are objects because a tag may name a ControlType or a BattleStatType; null
    /// stands for a tag that gives neither. SingleOrDefault also fails the test if one tag is read
    /// as several.
    /// </summary>
    [Theory]
    [InlineData("[-6,7,300,2,3]", ControlType.Poison)]
    [InlineData("[16,7,300]", BattleStatType.HpMax)]
    [InlineData("[0,3]", null)]
    [InlineData("""{"s":"C13","tr":true}""", ControlType.MarkCrited)]
    [InlineData("""{"s":"Curse"}""", ControlType.Curse)]
    [InlineData("""{"s":"B31"}""", BattleStatType.PurifyAll)]
    [InlineData("""{"s":-2,"b":["pb","fr"]}""", ControlType.Stun)]
    [InlineData("7", null)]
    public void A_tag_names_a_stat_or_an_effect_in_many_ways(string tag, object? expected) =>
        Assert.Equal(expected, TagData.LoadTags(Json($"[{tag}]")).SingleOrDefault()?.StatType);

    [Fact]
    public void The_size_of_a_number_follows_the_hardest_blow_of_the_battle()
    {
        // The results fit a place between weakest and hardest blow: (300 - 100) / (1100 - 100) =
        // 0.2, with the top held at 0.68. If all blows are equal the span is zero, and the
        // expected size is 0.68 as well.
        var log = new BattleResultData(Json("""{"AttackData":[[{"td":[{"d":100},{"d":300},{"d":1100}]}]]}"""));
        Assert.Equal([0, 0.2f, 0.68f], new long[] { 100, 300, 1100 }.Select(log.GetDmgFontSizeAbouts));
        Assert.Equal(0.68f, new BattleResultData(Json("""{"AttackData":[[{"td":[{"d":5},{"d":5}]}]]}""")).GetDmgFontSizeAbouts(5));
        Assert.Null(new BattleResultData(Json("""{"AttackData":[[]]}""")).Deets);
    }

    [Fact]
    public void The_mirror_follows_the_log_and_who_fell_to_zero_rises_too()
    {
        // hpStart becomes the current health and hp the cap. Index 7 gives place 1 on the enemy
        // side.
        var stats = new BattleStatsProfile(
            null,
            Json("""{"bi":7,"hp":5000,"hpStart":1200,"e":40,"heroIndex":12,"level":60,"rank":3}"""),
            BattleMode.TechnoArena
        );
        Assert.Equal(
            (1200, 5000, 1, true, 60),
            (stats.Battle_HP, stats.Battle_HP_Cap, stats.TeamIndex, stats.IsEnemy, stats.Progress.Level)
        );
        // "a" is the health left after the blow, here 0.
        stats.GetHit(new TargetData(Json("""{"b":7,"a":0,"e":50,"d":1200}""")));
        Assert.True(stats.IsDeD);
        // Reviving to 6000 exceeds the cap of 5000, so the cap has to rise with it.
        stats.GetRevived(new TargetData(Json("""{"b":7,"a":6000,"h":6000,"f":64}""")));
        Assert.Equal((6000, 6000), (stats.Battle_HP, stats.Battle_HP_Cap));
    }
}
