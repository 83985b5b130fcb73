/*
 * Plays the mastery tracks, first the upgrades and the reset of one track, then the raising of the
 * common cap. Both tests pay from the purse in Rich and tap through the TechTree screen. They read
 * levels from TechTreeData and restart so that the saved state is checked too.
 */
using Game;
using Rules;
using static Game.UserData;
using static Rules.Enums;

namespace PlayTests;

public sealed class MasteryJourney
{
    const string Rich = "give XpLevel 60, MasteryScrollClass 100, MasteryScrollFaction 100, Gold 900000, Silver 1000";

    [Belongings]
    static IEnumerable<string> Masteries() =>
        TechTreeRules.Tracks.Select(static track => $"{track} mastery: {TechTreeData.GetLevel(track)}/{TechTreeData.CurrentMaxLevel}");

    [Fact]
    public void Upgrades_strengthen_a_fighter_and_a_reset_refunds_them()
    {
        using var game = new Journey();
        game.Play(Rich + ", Smith 40", "open TechTree", "listen");
        var (smith, gold) = (Inventory.Heroes[0], Inventory.Gold);
        var attack = smith.GetStat(BattleStatType.Attack);
        // The track must be one that this fighter's class belongs to, or his Attack would not
        // move.
        var own = TechTreeRules.Tracks.First(track => track is HeroClass && smith.HasPerk(track));
        game.Tap($"track {own}", "upgrade", "upgrade", "upgrade", "upgrade", "upgrade");
        Assert.True(smith.GetStat(BattleStatType.Attack) > attack);
        game.Play("key Escape", "wait 1", "tap track Red", "tap upgrade");
        game.Restart();
        Assert.Equal((5, 1), (TechTreeData.GetLevel(own), TechTreeData.GetLevel(ColorType.Red)));

        game.Play("open TechTree", $"tap track {own}", "tap upgrade", "tap reset", "tap yes", "wait 2");
        game.Restart();
        // The sixth upgrade and the reset leave the own track at 0 with its 100 scrolls back. Red
        // is not reset, so its first level, bought from level 0, is the one cost still missing
        // from the gold.
        var red = TechTreeRules.GetUpgradeCosts(TuningDB.Table, ColorType.Red, 0)[Currency.Gold];
        Assert.Equal(
            (0, 100, gold - red),
            (TechTreeData.GetLevel(own), Inventory.GetCurrency(Currency.MasteryScrollClass), Inventory.Gold)
        );
    }

    [Fact]
    public void The_cap_rises_once_all_ten_have_reached_it()
    {
        using var game = new Journey();
        Assert.False(TechTreeData.IsUpgradeUnlocked);
        game.Play(Rich, "mastery 60", "open TechTree", "listen", "tap tab#2", "tap raise", "wait 1", "tap track Tank", "tap upgrade");
        game.Play("expect mastery level = Lv. 61/65", "expect no reset");
        game.Restart();
    }
}
