using Backend.Battle;
using static Rules.Enums;

namespace Backend;

/// <summary>A boss of the present hard-mode level. A win is remembered, and paid when the client reports it.</summary>
[Fight(BattleMode.HardMode)]
sealed class HardModeFight(Player player, BattleCall call) : Fight(player, call.TeamKey)
{
    /// <summary>The flag in <see cref="MivvoStats.MivvoBools"/> that the player last fought in hard mode, where the map then opens.</summary>
    public const int Selected = 32;

    readonly int slot = call.Slot ?? -1;

    int Level => Player.Statistics[StatisticsType.HardModeLevel];

    protected override void Admit(TeamSnapshot team)
    {
        Unlocks.Require(Player, Unlock.HardMode);
        var isCampaignBeat = Player.Content.Tables.Levels.Find(Player.Statistics[StatisticsType.Progress_Campaign]) is null;
        if (Level >= HardModeRules.GetLevelLimit(Player.Tuning, isCampaignBeat))
            throw new Refusal("Hard mode ends here.");
        var days = HardModeRules.GetDaysSinceUnlocked(Player.Day, Player.Counters[MivvoStats.HardModeUnlockDay]);
        if (HardModeRules.IsInCooldown(Player.Tuning, Level, days))
            throw new Refusal("This hard stage opens on another day.");
        RequireOpen(Player, slot);
        if (
            HardModeRules.GetFactions(slot) is { } factions
            && !factions.Any(faction =>
                team.Fighters.All(fighter => StringX.IsOfFactionType(Player.Content.Hero(fighter.Hero)._type, faction))
            )
        )
            throw new Refusal("The team must be of one of this boss's two factions.");
    }

    static void RequireOpen(Player player, int slot)
    {
        if (!player.Records.Get(HardModeRecord.Key).MayFight(slot))
            throw new Refusal("This boss cannot be fought now.");
    }

    protected override Combatant Enter(FighterSnapshot fighter) => Muster.Hero(fighter, LiftedLevel);

    protected override IEnumerable<Combatant> Enemies() => Muster.Enemies(HardModeRules.GetEnemies(Player.Tuning, Level, slot));

    protected override void Settle(BattleOutcome outcome)
    {
        Player.Counters[MivvoStats.MivvoBools] |= Selected;
        if (outcome.IsVictorious)
            WonBattles.Remember(Player, Mode, Level, slot);
    }

    [ServerFunction, EarnedReward]
    static Claims BeatHardMode(Player player, BeatHardModeCall request)
    {
        WonBattles.Take(player, BattleMode.HardMode, player.Statistics[StatisticsType.HardModeLevel], request.Slot);
        RequireOpen(player, request.Slot);
        player.Pay(HardModeRules.GetRewards(player.Tuning, isBoss: request.Slot == HardModeRules.BigBoss));
        player.Records.Get(HardModeRecord.Key).SlotsBeat.Add(request.Slot);
        if (player.Counters[MivvoStats.HardModeUnlockDay] == 0 && player.Statistics[StatisticsType.HardModeLevel] > 0)
            HardBoostFunctions.Welcome(player);
        return player.Claims;
    }
}
