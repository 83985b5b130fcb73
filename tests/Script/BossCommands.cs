using System.Collections;
using Game;
using Game.Guild;
using Rules;
using static Rules.Enums;

namespace Script;

static class BossCommands
{
    /// <summary>The end of a guild event, with made-up figures.</summary>
    [Command("guildfinale")]
    static IEnumerator Finale(string _)
    {
        UI_GuildSeasonFinale.Open(
            new(
                Theme.Market,
                "guild_boss_event",
                GuildData.TierPicture(7),
                11,
                GuildData.GetMilestoneRankNameFromIndex(7),
                2480,
                [new(1, "Mika", 900_000), new(2, "Oda", 40_000)],
                "star",
                ("kit_rewards", [new Reward(Currency.Gems, 120), new Reward(Currency.GuildCoins, 500)])
            )
            {
                Claim = static () => { },
            }
        );
        yield return null;
    }
}
