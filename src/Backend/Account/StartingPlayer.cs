using static Rules.Enums;

namespace Backend;

/// <summary>No fighter and no team yet: the first summon and the first fight are the player's own.</summary>
static class StartingPlayer
{
    public static void Begin(Player player)
    {
        player.Counters[MivvoStats.FirstLoginDay] = player.Day;
        player.Counters[MivvoStats.LastUpdate] = player.Day - 1; // the login check that follows deals the first day's quests
        player.Grant(Currency.SummonScrolls, 5);
        player.Grant(Currency.Tickets, 30);
        LoginHooks.SkipUpgrades(player);
    }
}
