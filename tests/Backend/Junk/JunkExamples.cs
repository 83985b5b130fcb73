using Backend;
using Rules;
using static Rules.Enums;

namespace BackendTests.Junk;

/// <summary>
/// For a function whose checks chance never gets past: a static method in any test class prepares the player and returns a rightful call.
/// The junk test then sends variations of it. It is asked in several weeks, with and without a guild, and returns null where there is none.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class JunkExampleAttribute : Attribute
{
    /// <summary>So many calls may pay without a cost, since the example has paid for them in advance.</summary>
    public int Prepaid { get; init; }

    /// <summary>The call plays on. All others only collect what is ready, and <see cref="TwinTests"/> expects the same if they are never sent.</summary>
    public bool IsMove { get; init; }
}

static class JunkExamples
{
    [JunkExample]
    static BattleCall Battle(Player player) => new((int)BattleMode.Campaign, TeamKey: "0");

    [JunkExample]
    static BeatCampaignCall CampaignWin(Player player)
    {
        WonBattles.Remember(player, BattleMode.Campaign, player.Statistics[StatisticsType.Progress_Campaign]);
        return new();
    }

    [JunkExample]
    static BeatSewerCall SewerWin(Player player)
    {
        WonBattles.Remember(player, BattleMode.Sewer, player.Statistics[StatisticsType.Progress_Sewer], (int)ColorType.None);
        return new();
    }

    [JunkExample]
    static BeatHardModeCall HardModeWin(Player player)
    {
        WonBattles.Remember(player, BattleMode.HardMode, player.Statistics[StatisticsType.HardModeLevel], place: 1);
        return new(Slot: 1);
    }

    [JunkExample]
    static MergeArtifactsCall DragonMerge(Player player)
    {
        var kind = player.Content.Tables.Artifacts.Rows.First(static dragon => dragon.IsPurplePlus);
        player.Records.Get(ArtifactRecord.Key).Clear(); // room for them
        ShardItems.GrantArtifacts(player, [kind.Index, kind.Index], kind.MaxStars);
        var dragons = player.Records.Get(ArtifactRecord.Key);
        return new(dragons[0].Id, dragons[1].Id);
    }

    [JunkExample]
    static CharmsSpinCall CharmSpin(Player player) => new([(int)HeroName.Xeno, (int)HeroName.Masamune, 0, 1, 5, 6, 9, 10], Attempts: 1);

    [JunkExample]
    static LevelUpCharmPerkCall ClassPerk(Player player)
    {
        player.Records.Get(CharmsRecord.Levels)[(int)HeroName.Xeno] = 10;
        return new((int)player.Content.Hero(HeroName.Xeno)._class * CharmRules.TierLeng);
    }

    [JunkExample]
    static RollSuperHardBoostsCall SuperMutagen(Player player)
    {
        var hero = player.GrantHero(HeroName.Xeno, (int)RankType.GrandMaster).Id;
        player.Records.Get(HardBoostRules.Key)[hero] = [7, 7, 7, 7];
        return new(hero, Attempts: 1);
    }

    [JunkExample]
    static SummonShardsCall Shards(Player player) => new(nameof(Currency.ShardsHeroBlue), Attempts: 1);

    [JunkExample]
    static LevelUpArtifactCall DragonStar(Player player) => new("dragon 0", Attempts: 1, []);

    [JunkExample]
    static UnmergeArtifactCall Unmerge(Player player)
    {
        player.Records.Get(ArtifactRecord.Key)[1].Level = ArtifactRules.STARS_MAX + 1;
        return new("dragon 1");
    }

    [JunkExample]
    static AscendHeroesCall Promotion(Player player)
    {
        var kind = player.Content.Heroes.First(hero => hero.IsElite);
        var rank = player.StartingRank(kind._name);
        var fodder = Enumerable.Range(0, new HeroRecipe(kind, rank).TotalAmount).Select(_ => player.GrantHero(kind._name, rank).Id);
        return new([new(player.GrantHero(kind._name, rank).Id, [.. fodder])]);
    }

    [JunkExample]
    static RaiseLevelCapCall LevelCap(Player player)
    {
        var hero = player.Heroes.Last();
        hero.Ascension = TempleRules.ASCENSION_CAP;
        return new(hero.Id, player.GrantHero(hero.Name, (int)RankType.ElitePlus).Id);
    }

    [JunkExample]
    static ResetTechTreeCall TechTreeReset(Player player)
    {
        player.Records.Get(TechTreeRules.Key)[nameof(HeroClass.Tank)] = 10;
        return new(nameof(HeroClass.Tank));
    }

    [JunkExample(IsMove = true)]
    static StallTapsCall StallTaps(Player player)
    {
        player.Records.Object(UserDataType.Stalls)["0"]!["OpenTime"] = Moment.Text(player.Now.AddDays(-1));
        return new("""{"0":{"Collect":1,"Open":1}}""");
    }

    [JunkExample]
    static MailCall Prize(Player player) => new(Indexes: [Mail.Send(player, "title", "message", new Reward(Currency.Gems, 5))]);

    [JunkExample]
    static CollectMissionsCall Missions(Player player)
    {
        player.Records.Get(MissionsRecord.Key).Begin(player.Week);
        RecruitMissions.Count(player, player.Content.Heroes.Select(hero => hero._name));
        player.Records.Get(MissionsRecord.Key).Collections["Red"] = [.. Enumerable.Range(1, 8)];
        return new(new() { [ColorType.Red] = [0, RecruitMissionRules.Steps] });
    }

    [JunkExample]
    static MissionMilestonesCall MissionMilestones(Player player)
    {
        Missions(player);
        var missions = player.Records.Get(MissionsRecord.Key).Collections;
        missions["Red"] = missions["Blue"] = [.. Enumerable.Range(0, 9)];
        player.Purchases.Add(PurchaseType.MissionsSale1, new(player.Week, player.Now));
        return new([0, 4]); // the last one belongs to the bought tier
    }
}
