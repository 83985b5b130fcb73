using System.Collections;
using Game;
using Game.LiveEvents;
using Rules;
using static Rules.Enums;

namespace Script;

static class SmashCommands
{
    /// <summary>Goes to the first day of the next Club Smash, in a guild that takes part, with five of its wanted fighters and a team of each faction.</summary>
    [Command("smash")]
    static IEnumerator Smash(string _)
    {
        yield return GameCommands.Give(
            $"Progress_Campaign 5, XpLevel {XpUnlockRules.GetUnlocksAtLevel(TuningDB.Table, XpUnlockRules.XpUnlockType.Charms)}"
        );
        World.Current!.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            static player => Backend.Guilds.Admit(player, player.Id, player.World.Guilds.ElementAt(25), player.Now.AddDays(-21))
        );
        yield return GuildCommands.Week("smash");
        World.Current!.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            static player =>
            {
                var others = HeroDB
                    .GetAllHeroDataRaw()
                    .GroupBy(static hero => hero._type)
                    .SelectMany(static faction => faction.TakeLast(4));
                player.Records.Get(HeroSlotsRecord.Key).Slots = 100;
                player.Counters[MivvoStats.Unlocks] = ushort.MaxValue;
                foreach (var kind in TitleEventsData.ClubSmashHeroes.Skip(1).Union(others.Select(static hero => hero._index)))
                    player.GrantHero((HeroName)kind, (int)RankType.Master).Level = 100;
                player.Rolls.Renew(MivvoRolls.ClubSmashRolls);
            }
        );
        GeneralManager.RelaunchGame();
        yield return GameCommands.ToLobby();
    }

    /// <summary>Opens the guild's hall and, while Club Smash runs, its screen.</summary>
    [Command("smashcity")]
    static IEnumerator City(string _)
    {
        var isIn = StateManager.GoTo(ScreenState.Guild);
        yield return null;
        if (isIn && Game.ClubSmash.Smash.IsRunning)
            Screens.Open<Game.ClubSmash.UI_ClubSmashPopup>();
    }
}
