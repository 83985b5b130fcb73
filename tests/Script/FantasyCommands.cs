using System.Collections;
using System.Globalization;
using Game;
using Rules;

namespace Script;

static class FantasyCommands
{
    /// <summary>Opens the Storybook for a player with a legal team of this level, at noon on the first day of the next season.</summary>
    [Command("storybook LEVEL")]
    static IEnumerator Storybook(string level)
    {
        var week = UserData.CurrentWeekIndex + 1;
        while (FantasyRules.OfWeek(TuningDB.Table, week).WeekIndex != 0)
            week++;
        var rules = FantasyRules.OfWeek(TuningDB.Table, week);
        var team = new FantasyBattleRolls(rules).PickFantasyAutoTeam(
            HeroDB.GetAllHeroDataRaw().Where(static hero => !hero.IsEnemyType),
            static hero => hero,
            static hero => hero._power_raw
        );
        World.Current!.Clock.Advance(rules.Start.AddHours(12) - CloudStats.MivvoNow);
        var rank = HeroLevels.RankForLevel(TuningDB.Table, Number(level));
        return GameCommands.Give(
            $"XpLevel 60, Progress_Campaign 30, {string.Join(", ", team.Select(hero => $"{hero._name} {level} {rank}"))}"
        );
    }

    /// <summary>"read 23 400 2": chapters cleared this week, perk points and unopened boxes, with a new login.</summary>
    [Command("read CHAPTERS POINTS BOXES")]
    static IEnumerator Read(string rest)
    {
        var numbers = Array.ConvertAll(rest.Split(' '), Number);
        World.Current!.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            player =>
            {
                var book = player.Records.Get(FantasyRecord.Key);
                (book.Level, book.PerkPoints, book.BoxesCollected) = (numbers[0], numbers[1], book.BoxesOpened + numbers[2]);
                book.TiersCollected = Math.Max(0, new FantasyRules(player.Tuning, player.Day).TierOf(book.Level) - 1);
            }
        );
        return GameCommands.Give("Gems 0");
    }

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
