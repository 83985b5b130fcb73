using System.Text.Json.Nodes;
using static Rules.Enums;
using static Rules.Enums.AchievementType;

namespace Backend;

static class AchievementFunctions
{
    [ServerFunction, EarnedReward]
    static Claims ACHIEVEMENTS_ACTION(Player player, AchievementsCall request)
    {
        var collected = player.Records.Object(UserDataType.Achievements);
        foreach (var (number, tiers) in request.AttemptDict ?? [])
        {
            var type = (AchievementType)number;
            for (var tier = collected.Int(type.ToString()); tier < tiers; tier++)
            {
                if (
                    type == AchievementType.None
                    || !Enum.IsDefined(type)
                    || tier >= AchievementRules.GetCap(player.Tuning, type)
                    || Current(player, type, tier) < AchievementRules.GetRequired(player.Tuning, type, tier)
                )
                    throw new Refusal($"Tier {tier} of {type} is not reached yet.");
                player.Pay(AchievementRules.GetRewards(player.Tuning, type, tier, player.Content.Constant("Achievements_VipCut")));
                collected[type.ToString()] = tier + 1;
                player.Counters[MivvoStats.AchievementMilestonePoints]++;
            }
        }
        for (var i = 0; i < request.Attempts; i++)
        {
            var milestone = player.Counters[MivvoStats.AchievementMilestoneProgress];
            if (player.Counters[MivvoStats.AchievementMilestonePoints] < AchievementRules.GetMilestoneRequirement(player.Tuning, milestone))
                throw new Refusal("This milestone is not reached yet.");
            player.Pay(AchievementRules.GetMilestoneReward(player.Tuning, milestone));
            player.Counters[MivvoStats.AchievementMilestoneProgress] = milestone + 1;
        }
        return player.Claims;
    }

    /// <summary>The ladders once had their names here.</summary>
    [OldForm(PlayFabCalls.ACHIEVEMENTS_ACTION)]
    static void NumberLadders(JsonObject parameters)
    {
        if (parameters["attemptDict"] is JsonObject ladders)
            parameters["attemptDict"] = new JsonObject(
                ladders.Select(static ladder =>
                    KeyValuePair.Create(
                        Enum.TryParse<AchievementType>(ladder.Key, out var type) ? $"{(int)type}" : ladder.Key,
                        ladder.Value?.DeepClone()
                    )
                )
            );
    }

    /// <summary>The value that the ladder counts.</summary>
    static int Current(Player player, AchievementType type, int tier)
    {
        var chapters = player.Content.Tables.Levels.GetChapterIndexScore(player.Statistics[StatisticsType.Progress_Campaign]);
        return type switch
        {
            CampaignLevel => player.Statistics[StatisticsType.Progress_Campaign],
            CampaignChapter => chapters,
            CampaignZone => chapters / LevelTable.STAGE_SIZE,
            XpLevel10 or XpLevel50 or XpLevel100 => player.XpLevel,
            Sewer10 or Sewer50 => player.Statistics[StatisticsType.Progress_Sewer],
            FactionSewer10 or FactionSewer50 => FactionSewers(player),
            HeroEvolution => Best(player, hero => hero.Rank),
            ArenaRank => player.Statistics[StatisticsType.ArenaDivision],
            ShopUpgrade => Stalls.All(player).Sum(stall => Math.Max(stall.Stars - 1, 0)),
            FriendCrateUpgrade => AchievementRules.GetCrateLevel(player.Tuning, player.Counters[MivvoStats.Count_FriendCratesCollected]),
            AccountRegistration => player.HasEmail ? 1 : 0,
            VipBonus => player.Wallet[Currency.VIP],
            MasteryClassUnique or MasteryClass => Tracks<HeroClass>(player, tier),
            MasteryFactionUnique or MasteryFaction => Tracks<ColorType>(player, tier),
            HardModeFighters_Splus or HardModeFighters_S or HardModeFighters_A or HardModeFighters_B => player.Heroes.Count(hero =>
                HardBoostFunctions.Tiers(player, hero.Id).All(boost => boost >= AchievementRules.GetHardTier(type))
            ),
            HardModeZones => player.Statistics[StatisticsType.HardModeLevel],
            AscensionsRank => Best(player, hero => hero.Ascension),
            AscensionsCount => player.Heroes.Sum(hero => hero.Ascension),
            CharmTiers => Charms.Levels(player).Values.DefaultIfEmpty().Max(),
            PosAscendedLevelMaxTotal => player.Heroes.HighestLevel,
            >= PosAscendedLevelMaxRed and <= PosAscendedLevelMaxPurple => Best(
                player,
                hero => IsOf(player, hero, type - PosAscendedLevelMaxRed) ? hero.Level : 0
            ),
            _ => player.Counters[AchievementRules.CounterOf(type)],
        };
    }

    static int Best(Player player, Func<Hero, int> value) => player.Heroes.Select(value).DefaultIfEmpty().Max();

    static bool IsOf(Player player, Hero hero, int faction) =>
        StringX.IsOfFactionType(player.Content.Hero(hero.Name)._type, (ColorType)faction);

    static int FactionSewers(Player player)
    {
        var sum = 0;
        for (var sewer = ColorType.Red; sewer <= ColorType.Purple; sewer++)
            sum += player.Statistics[SewerRules.GetStatType(sewer)];
        return sum;
    }

    /// <summary>Mastery tracks of one kind that have opened so many perks.</summary>
    static int Tracks<TKind>(Player player, int tier) =>
        TechTreeRules.Tracks.Count(track =>
            track is TKind && TechTree.LevelOf(player, track) >= TechTreeRules.LevelOfPerk(player.Tuning, tier)
        );
}
