using Game.Battle;
using Game.Progression;
using Game.Teams;

namespace Game.HardMode;

/// <summary>A fight against one of a level's mini bosses, with the team of one faction, or against its big boss.</summary>
[StandIn("Hard mode fights: title, opponent, the slot in the request, the ways; the backend's side")]
public sealed class HardModeFight : UnbuiltFight
{
    /// <summary>0 to 7 the mini bosses, 8 the big one.</summary>
    public int Slot { get; init; }

    /// <summary>The factions that may fight a mini boss.</summary>
    public IReadOnlyList<ColorType>? Factions { get; init; }

    public override BattleMode Mode => BattleMode.HardMode;
    public override Popups Scene => Popups.BATTLE_HARDMODE_0 + Math.Clamp(Statistics.Progress.HardMode.HardModeStage, 0, 3);
    public override (Colour Frame, Colour Number, Colour Rim)? SlotColours => (Colour.Grey(0.9f), Colour.Grey(0.9f), Colour.Grey(0.3f));
    public override bool CanSkip => false;
    public override bool HasBoss => true;

    protected override TeamRules MakeRules() =>
        new()
        {
            HasLoadouts = true,
            IsFillable = false,
            LiftsHeroes = true,
            Factions = Factions,
        };

    public override ModeResults MakeResults() => new HardModeResults(Slot);
}

sealed class HardModeResults(int slot) : LadderResults
{
    readonly int reached = Statistics.HardModeLevel;

    public override string Title => LanguageManager.Get("fight_hard_mode");
    public override string Level => $"{LanguageManager.Get("level_fight")} {reached + 1}";

    /// <summary>After a replay of a win, those of whoever was beaten last.</summary>
    public override IReadOnlyList<Reward> Rewards { get; } =
        new LevelData.HardModeData().GetHardModeRewards(
            BattleManager.IsReplay && BattleManager.BattleData?.IsVictorious == true ? UserData.MyHardModeData.IsBigBossBeat : null
        );

    public override string LevelOf(Hero hero) =>
        hero.BattleStats.IsEnemy ? Statistics.Progress.HardMode.FakeLevel.ToString() : base.LevelOf(hero);

    public override void Save()
    {
        if (!IsVictorious)
            return;
        CheckForHardModeCooldownFix();
        PlayFabController.CallFunction(new BeatHardModeCall(slot));
        UserData.MyHardModeData.OnLevelBeat();
    }

    /// <summary>Whoever had won levels before hard mode counted its days gets the first day and its welcome now.</summary>
    static void CheckForHardModeCooldownFix()
    {
        if (Statistics.HardModeUnlockDay != 0 || Statistics.HardModeLevel <= 0)
            return;
        Statistics.SetValueLocally(MivvoStats.HardModeUnlockDay, MivvoHelper.CurrentDayIndex);
        Inventory.AddToCurrency(Currency.Mutagens, HardModeRules.WelcomeMutagens(TuningDB.Table));
    }
}
