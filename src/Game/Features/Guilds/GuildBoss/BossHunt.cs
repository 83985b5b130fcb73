/*
 * Puts the guild boss weeks into the guild hall: the tile's picture, count and status line, the
 * small keys beside it, and what a tap opens. The guild record enters through Read, which hands it
 * to Bosses; the other members read that state back, so they show whatever was read last. Enter
 * picks between the running event, last week's finale and a refusal. The finale popup gets its
 * claim action from Bosses.CollectSeason, so no reward is paid here.
 */
using Game.Guild;
using Game.LiveEvents;

namespace Game.GuildBoss;

[EventCard(EventType.GuildBoss)]
sealed class BossHuntEntry : GuildEventEntry<BossHunt>;

/// <summary>The boss weeks as the guild's hall shows them.</summary>
sealed class BossHunt() : GuildEvent("door_boss_hunt", "quest_icon_GuildBoss", "guild_boss_event")
{
    /// <summary>Last week's results, if the player has a share in them.</summary>
    static GuildBossSeasonResults? Results =>
        Bosses.SeasonResults is { } results && results.IsElegible(UserProfile.PlayFabID!) ? results : null;

    public override bool IsItsWeek => UserData.IsMechWeek;
    /// <summary>
    /// Stays true from the arrival of results the player shares in until they are claimed; after
    /// that the finale can still be opened, only without the call for attention.
    /// </summary>
    public override bool HasFinale => Results is not null && !Bosses.IsBossFinaleCollected;
    public override bool WantsPlayer => HasFinale || BossPrizes.IsAnyReady(isSolo: true) || BossPrizes.IsAnyReady(isSolo: false);
    public override int Count => Bosses.ActiveBosses.Count(static boss => boss.State == BossState.Open);

    public override IEnumerable<HallKey> Keys =>
        [
            new("achievement_icon", "boss_key_achievements", static () => Screens.Open<UI_GuildAchievements>())
            {
                WantsPlayer = static () => BossPrizes.IsAchievementNotifiable,
            },
            new("chest_gold", "kit_rewards", static () => Screens.Open<UI_GuildRewards>()),
        ];

    /// <summary>
    /// The tier picture also stays while last week's results can be seen, although the event itself
    /// is off.
    /// </summary>
    public override string SignOf(GuildData guild) => IsOn || Results is not null ? GuildData.TierPicture(guild.MilestonePosition) : Icon;

    /// <summary>
    /// While on, it shows points plus the number of open bosses, or the rank name when none is
    /// open. While off, the first match wins, so an unclaimed finale hides the hint that the event
    /// starts soon.
    /// </summary>
    public override string Status(GuildData guild) =>
        IsOn
            ? $"{LanguageManager.Get("guild_points", Shown(guild.GuildPoints))} · {(Count > 0 ? LanguageManager.Get("boss_live_count", Count) : GuildData.GetMilestoneRankNameFromIndex(guild.MilestonePosition))}"
            : LanguageManager.Get(
                HasFinale ? "boss_finale_ready"
                : Results is not null ? "boss_finale_see"
                : IsItsWeek ? "starting_soon"
                : "guild_event_other_week"
            );

    public override void Read(GuildData? guild) => Bosses.Read(guild);

    public override void Enter()
    {
        if (MivvoHelper.CheckForDailyReset())
            return;
        // Opens on the solo side unless a guild boss is ready to collect, so a waiting claim is
        // the first thing seen.
        if (IsOn)
            UI_GuildBossEvent.Open(isSolo: !Bosses.IsAnyReady);
        else if (Results is { } results)
            OpenFinale(results);
        else
            Core.Refuse(LanguageManager.Get(IsItsWeek ? "starting_soon" : "guild_event_other_week"));
    }

    static void OpenFinale(GuildBossSeasonResults results)
    {
        // The tier comes from the results' own points, not from the guild's present milestone,
        // which may have moved since.
        var tier = GuildData.GetMilestonePosition(results.GuildPoints);
        UI_GuildSeasonFinale.Open(
            new(
                BossLooks.Bay with
                {
                    Pattern = "cups",
                },
                "boss_finale_title",
                GuildData.TierPicture(tier),
                results.GuildPosition,
                GuildData.GetMilestoneRankNameFromIndex(tier),
                (long)results.GuildPoints * GuildRules.PointsShown,
                GuildSeason.StandingsOf(results.DamageRank),
                BossLooks.DamageIcon,
                ("boss_your_rewards", results.GetGuildSeasonRewards(TuningDB.Table, UserProfile.PlayFabID!))
            )
            {
                IsClaimed = Bosses.IsBossFinaleCollected,
                Claim = Bosses.CollectSeason,
                Rankings = static () => Screens.Open<UI_GuildRank>(),
            }
        );
    }

    public override GuildFigures FiguresOf(GuildData guild) =>
        new((long)guild.GuildPoints * GuildRules.PointsShown, guild.MechPosition, ("guild_bosses_defeated", guild.BossKills));

    public override GuildMedal? BestResultOf(GuildData guild)
    {
        // Positions count from 0, so 0 is a valid best and is shown as 1, while points must be
        // above 0. A missing number fails the pattern as well, and the guild then has no medal.
        if (guild.Number("BestPosition") is not (>= 0 and var position) || guild.Number("BestPoints") is not (> 0 and var points))
            return null;
        var tier = GuildData.GetMilestonePosition((int)points);
        return new(
            GuildData.TierPicture(tier),
            $"{LanguageManager.Get("guild_best_result", GuildData.GetMilestoneRankNameFromIndex(tier), position + 1)}\n{LanguageManager.Get("guild_points", Shown((int)points))}"
        );
    }

    static string Shown(int points) => MivvoHelper.GetGuildPointsString(points, abbr: false);
}
