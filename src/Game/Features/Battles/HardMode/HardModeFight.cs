/*
 * Describes a hard-mode fight to the battle system, with the chosen slot deciding enemies, title,
 * call and results. Against picks a slot and a starting faction; the enemy team is built on first
 * use and then kept. MakeResults hands the slot to HardModeResults, which notes the progress at
 * its creation and reports the beaten slot when a victory is saved.
 */
using Game.Battle;
using Game.Progression;
using Game.Teams;

namespace Game.HardMode;

/// <summary>A fight against one of a level's mini bosses, with the team of one faction, or against its big boss.</summary>
public sealed class HardModeFight : FightMode
{
    /// <summary>The last choice, which the next boss keeps if it may.</summary>
    static ColorType lastFaction = ColorType.None;

    /// <summary>Begins with the faction that fought last, or with the one of the boss's factions of which the player has more fighters.</summary>
    public static HardModeFight Against(int slot) =>
        new()
        {
            SelectedSlot = slot,
            Factions = HardModeRules.GetFactions(slot),
            Faction =
                HardModeRules
                    .GetFactions(slot)
                    ?.MaxBy(static faction => (faction == lastFaction, Inventory.Heroes.Count(hero => hero.HasPerk(faction))))
                ?? ColorType.None,
        };

    /// <summary>
    /// The static choice outlives single fights, so it has to be cleared explicitly.
    /// </summary>
    [Reset]
    static void Forget() => lastFaction = ColorType.None;

    public override ColorType Faction
    {
        get;
        // Each assignment also becomes the choice the next fight starts from. The initialiser of
        // None writes the backing field without running this setter, so creating a fight does not
        // wipe lastFaction before Against reads it.
        set => field = lastFaction = value;
    } = ColorType.None;

    /// <summary>0 to 7 the mini bosses, 8 the big one.</summary>
    public int SelectedSlot { get; init; }

    /// <summary>The factions that may fight a mini boss.</summary>
    public IReadOnlyList<ColorType>? Factions { get; init; }

    /// <summary>
    /// Built from the hard-mode level at the first read and then kept, so later reads return the
    /// same team even if the level has risen.
    /// </summary>
    public BattleTeam Enemies => field ??= MakeEnemies();

    BattleTeam MakeEnemies()
    {
        var team = LevelDB.GetTeam(HardModeRules.GetEnemies(TuningDB.Table, Statistics.HardModeLevel, SelectedSlot), withRank: true);
        // The big boss's faction follows from the level; a mini boss brings its own, read from the
        // enemy on BossPlace, which must be filled.
        var faction =
            SelectedSlot == HardModeRules.BigBoss
                ? HardModeRules.GetBigBossFaction(Statistics.HardModeLevel)
                : team.Team[HardModeRules.BossPlace]!.Faction;
        // The boss's faction is forced on the whole team, so companions match it.
        foreach (var enemy in team.Team.Values)
            enemy!.ForcedFaction = faction;
        return team;
    }

    public override string Title =>
        SelectedSlot == HardModeRules.BigBoss ? LanguageManager.Get("final_boss") : $"{LanguageManager.Get("boss")} #{SelectedSlot + 1}";
    public override (BattleTeam Team, int Level, int Power)? Opponent => (Enemies, Statistics.Progress.HardMode.FakeLevel, 0);
    /// <summary>
    /// Reading this builds the enemy team if nothing has done so yet.
    /// </summary>
    public override ColorType? BossFaction => Enemies.Team[HardModeRules.BossPlace]!.Faction;
    public override BattleMode Mode => BattleMode.HardMode;
    /// <summary>
    /// Four scenes follow one another in the enum, so the stage is held to 0 to 3: stage 5 still
    /// shows the last one.
    /// </summary>
    public override Popups Scene => Popups.BATTLE_HARDMODE_0 + Math.Clamp(Statistics.Progress.HardMode.HardModeStage, 0, 3);
    public override Theme Look => UI_HardModeScreen.Look;
    public override (Colour Frame, Colour Number, Colour Rim)? SlotColours => (Colour.Grey(0.9f), Colour.Grey(0.9f), Colour.Grey(0.3f));
    public override bool CanSkip => false;
    public override bool HasBoss => true;

    protected override TeamRules MakeRules() =>
        new()
        {
            HasLoadouts = true,
            IsAutoCompletable = false,
            LiftsHeroes = true,
            Factions = Factions,
        };

    public override ModeResults MakeResults() => new HardModeResults(SelectedSlot);

    /// <summary>
    /// Only records that hard mode was chosen; no currency is taken here.
    /// </summary>
    public override void Pay() => BitwiseMivvo.SaveValue(BitwiseMivvo.BoolType.HardModeSelected, true);

    public override ICall MakeCall(BattleCall usual) => usual with { Slot = SelectedSlot };

    public override ScreenState Back() => ScreenState.HardMode;

    /// <summary>
    /// A victory leads to the hard-mode screen, a defeat back to the choice of team.
    /// </summary>
    public override ScreenState Return(bool won) => won ? Back() : Retry();

    public override ScreenState Retry() => ToTeam();

    public override void Quit() => UI_ZonePopup.Close();
}

sealed class HardModeResults(int slot) : LadderResults
{
    /// <summary>
    /// Taken at creation, so the stage shown stays that of the fight even if Save moves the
    /// progress on. It counts from 0: 0 is shown as stage 1.
    /// </summary>
    readonly int reached = Statistics.HardModeLevel;
    /// <summary>
    /// Also read early, so that Rewards still lists the welcome bonus after the data has changed.
    /// </summary>
    readonly bool bringsWelcome = UserData.HardModeData.IsWelcomeOverdue;

    public override string Title => LanguageManager.Get("fight_hard_mode");
    public override string Level => LanguageManager.Get("hardmode_stage", reached + 1);

    public override IReadOnlyList<Reward> Rewards =>
        [
            .. HardModeRules.GetRewards(TuningDB.Table, slot == HardModeRules.BigBoss),
            .. bringsWelcome ? (Reward[])[new(Currency.Mutagens, HardModeRules.WelcomeMutagens(TuningDB.Table))] : [],
        ];

    /// <summary>
    /// These enemies have a picture per faction, so the boss's faction ends the name: Red gives
    /// "portrait_mini_DruidBossRed". The picture is found by the spelling in the string, not by
    /// that of the enum.
    /// </summary>
    public override string PortraitOf(Hero hero) =>
        hero.BattleStats.HeroName switch
        {
            HeroName.DroidBoss => $"portrait_mini_DruidBoss{BattleManager.Fight.BossFaction}",
            HeroName.DroidFront or HeroName.DroidBack => base.PortraitOf(hero) + BattleManager.Fight.BossFaction,
            _ => base.PortraitOf(hero),
        };

    /// <summary>
    /// Enemies show the same FakeLevel that Opponent announces, not a level of their own.
    /// </summary>
    public override string LevelOf(Hero hero) =>
        hero.BattleStats.IsEnemy ? IntX.GuccifyMe(Statistics.Progress.HardMode.FakeLevel) : base.LevelOf(hero);

    public override void Save()
    {
        // A defeat saves nothing here.
        if (IsVictorious)
            UserData.MyHardModeData.OnLevelBeat(slot);
    }
}
