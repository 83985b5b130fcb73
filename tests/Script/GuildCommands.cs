using System.Collections;
using Game;
using Rules;
using static Rules.Enums;

namespace Script;

static class GuildCommands
{
    /// <summary>
    /// Puts the player into a guild of middling strength, since three weeks and at a level that has guilds.
    /// As "leader" they lead it, and it is private.
    /// </summary>
    [Command("guild member|leader")]
    static IEnumerator Guild(string role)
    {
        World.Current!.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            player =>
            {
                player.Counters[MivvoStats.DailyWelcomeBack] = player.Day;
                var level = XpUnlockRules.GetUnlocksAtLevel(player.Tuning, XpUnlockRules.XpUnlockType.Guild);
                player.Statistics[StatisticsType.XpLevel] = Math.Max(player.XpLevel, level);
                var guild = player.World.Guilds.Skip(60).First(static guild => !guild.IsPrivate);
                if (role == "leader")
                    player.World.SaveGuild(guild = guild with { LeaderId = player.Id, ModeratorIds = [guild.LeaderId], IsPrivate = true });
                Backend.Guilds.Admit(player, player.Id, guild, player.Now.AddDays(-21));
            }
        );
        GeneralManager.RelaunchGame();
        return GameCommands.ToLobby();
    }

    /// <summary>Goes forward to noon of the next first day of a guild event, or of the pause before one, and logs in again.</summary>
    [Command("guildweek boss|smash|pause")]
    internal static IEnumerator Week(string which)
    {
        var (world, week) = (World.Current!, UserData.CurrentWeekIndex);
        while (Noon(week) < CloudStats.MivvoNow || which != "pause" && GuildRules.IsBossWeek(week) != (which == "boss"))
            week++;
        world.Clock.Advance(Noon(week) - CloudStats.MivvoNow);
        world.Backend.Edit(PlayFabLogin.PlayFabID!, static player => player.Counters[MivvoStats.DailyWelcomeBack] = player.Day);
        GeneralManager.RelaunchGame();
        return GameCommands.ToLobby();

        DateTime Noon(int of) => GuildRules.EventStart(of, which == "pause" ? 7 : UserData.EventsDuration).AddHours(12);
    }
}
