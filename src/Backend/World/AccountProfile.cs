/*
 * Answers the questions a Profile is asked from an account's live Player data: heroes, statistics,
 * counters, records and saved teams. The statistic indexer is the core: figures computed elsewhere
 * are picked out first, then past weeks, then the stored value, which may need unpacking. BestIn
 * and Team build on the same player, and World supplies the week being looked at.
 */
using Backend.Battle;
using static Rules.Enums;

namespace Backend;

/// <summary>An account of this installation as the others see it. Of its past it has only the latest weekly scores: otherwise every moment shows it as it is now.</summary>
sealed class AccountProfile(Population world, Player player, DateTime joined) : Profile(world)
{
    public override string Id => player.Id;
    public override string? Name => player.DisplayName;
    public override DateTime Joined => joined;
    public override int ChatBadge => player.Counters[MivvoStats.ChatBadgeIndex];

    public override bool HasUnlocked(XpUnlockRules.XpUnlockType feature) => Unlocks.IsOpen(player, (Unlock)feature);

    public override int this[StatisticsType statistic]
    {
        get
        {
            // Takes the highest score among the heroes, or 0 when there are none.
            if (statistic == StatisticsType.HeroLevel)
                return player.Heroes.Select(hero => HeroScore.Of(hero.Name, hero.Level)).DefaultIfEmpty().Max();
            if (statistic == StatisticsType.FriendCount)
                return Circle.Of(World, Id).Friends.Count;
            if (statistic == StatisticsType.TechnoPoints)
                return TechnoFunctions.TrophiesOf(player, World.Week);
            if (statistic is StatisticsType.ClubSmashPoints or StatisticsType.ClubSmashDamage or StatisticsType.ClubSmashDamageTotal)
                return SmashWeek.Score(this, statistic);
            // In the world of an earlier week, a weekly score must come from that week; the
            // current value would rank the account by later play.
            if (World.Week < player.Week && StatisticsRules.IsWeekScored(statistic))
                return player.Statistics.InWeek(statistic, World.Week);
            var value = player.Statistics[statistic];
            // Outside this range of events, or up to TopPlainScore, the number is the score itself
            // and has no week to unpack.
            if (statistic is < StatisticsType.EventMonopoly or > StatisticsType.FantasyMonthly || value <= StatisticsRules.TopPlainScore)
                return value;
            // Some events keep the week inside the value themselves; a fantasy season keeps its first week.
            var (week, score) = StatisticsRules.ParseWeekly(value);
            // A score expires by its week. With week 10 stored, a fantasy score counts through
            // week 13 and is 0 from 14; others are already 0 in week 11.
            return player.Week - week < (statistic == StatisticsType.FantasyMonthly ? 4 : 1) ? score : 0;
        }
    }

    /// <summary>
    /// A damage record is split over two counters, high part times rounder plus low part. The cast
    /// to long comes before the multiplication, which could overflow an int.
    /// </summary>
    public override (int? Position, long Score) BestIn(RankedEvent ranked) =>
        (
            player.Records.Has(UserDataType.HallOfFame) ? BestRanks.Of(player).GetPosition(ranked.Event) : null,
            ranked.IsDamage
                ? (long)Count(ranked.Best) * StatisticsRules.RounderOf(ranked.Best) + Count(StatisticsRules.LowPartOf(ranked.Best))
                : Count(ranked.Best)
        );

    public override int Count(MivvoStats counter) => player.Counters[counter];

    public override TeamSnapshot? Team(UserDataType key)
    {
        var teamKey = key switch
        {
            UserDataType.AttackTeamData => SavedTeams.KeyOf(player, BattleMode.Arena),
            UserDataType.ArenaTeamData => SavedTeams.KeyOf(player, BattleMode.ArenaDefense),
            _ => ProfileTeams.FactionOf(key)?.ToString(),
        };
        // A team with no key, or with only empty slots, gives null instead of an empty snapshot.
        return teamKey is not null && SavedTeams.Get(player, teamKey).Any(hero => hero is not null)
            ? TeamSnapshot.Of(player, teamKey)
            : null;
    }
}
