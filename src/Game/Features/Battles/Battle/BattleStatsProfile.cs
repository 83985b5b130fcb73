/*
 * Keeps the health, energy, statuses and totals of one combatant while a battle is shown. The
 * constructor reads the starting values from the JSON record; after that, blows, heals and
 * revivals overwrite health with the log entry's value instead of subtracting or adding.
 * UpdateGetHit is the common path of direct blows and of end-of-attack or end-of-round effects,
 * and has the old health compared with the entry before it is replaced. Display goes through the
 * figure, which may be null; the numbers are then kept without one.
 */
using System.Text.Json.Nodes;
using Rules.Battle;

namespace Game.Battle;

/// <summary>
/// The mirror of one combatant: it follows the battle log entry by entry and answers what playback asks of a combatant.
/// It reckons nothing itself.
/// </summary>
public sealed partial class BattleStatsProfile
{
    readonly IFigure? figure;

    public HeroName HeroName { get; private set; }

    /// <summary>Rarity, level and rank; never ascended.</summary>
    public HeroProgress Progress { get; }
    /// <summary>
    /// Can fall below zero: OnRoundEnded writes -1 for a straw figure that falls apart.
    /// </summary>
    public long Battle_HP { get; private set; }
    public long Battle_HP_Cap { get; private set; }
    public int Battle_Energy { get; private set; }
    public bool IsBoss { get; private set; }

    /// <summary>0 to 5 the player's side, 6 to 11 the enemy's.</summary>
    public int BattleIndex { get; private set; }

    /// <summary>The owned hero's item, on the player's side.</summary>
    public string? Id { get; private set; }
    public long StatReceivedDamage { get; private set; }
    public long StatFinalHp { get; private set; }
    public long StatDamage { get; private set; }
    public long StatHeal { get; private set; }

    /// <summary>Buffs, nerfs and status effects.</summary>
    public StatusList Statuses { get; }

    /// <summary>True from the end of a chapter until the next enemy appears in this slot.</summary>
    public bool isFantasyDying { get; set; }

    /// <summary>
    /// Slot 8 is on the enemy's side and has team index 2, the same place as slot 2 on the player's
    /// side.
    /// </summary>
    public bool IsEnemy => BattleIndex > 5;
    public int TeamIndex => BattleIndex % 6;
    public bool IsDeD => Battle_HP <= 0;
    public bool IsAlive => Battle_HP > 0;

    /// <summary>A straw figure stands in the place of a fallen fighter.</summary>
    public bool IsDummy => Statuses.Has(ControlType.TalonDummy);
    /// <summary>
    /// Relies on the order of the enum: every name between the two counts.
    /// </summary>
    public bool IsSmashEnemy => HeroName is >= HeroName.SmashFront and <= HeroName.SmashLuckyBoss;

    /// <summary>
    /// The cast comes before the division, or whole numbers would cut the result to 0: 250 of 1000
    /// gives 0.25.
    /// </summary>
    public float GetHpValue() => (float)Battle_HP / Battle_HP_Cap;

    public float GetEnergyValue() => Battle_Energy / 100f;

    /// <param name="serverData">The combatant's record in the log.</param>
    public BattleStatsProfile(IFigure? figure, JsonNode? serverData, BattleMode mode)
    {
        this.figure = figure;
        Statuses = new StatusList(figure?.Looks);
        // Without a usable record the rest stays at its default: health 0, so IsDeD is true, and
        // slot 0 on the player's side.
        if (serverData is not JsonObject keys)
        {
            Core.LogError("serverData NO GOOD" + serverData?.GetValueKind());
            Progress = new HeroProgress(0, 0, -1, 0, 0);
            return;
        }
        // Collected here because Progress is built only once, after all keys are read. A missing
        // rank stays -1.
        int rarity = 0,
            level = 0,
            rank = -1;
        // Keys are taken in the record's order, and the later one wins where two write the same
        // property, as id and heroIndex do with HeroName.
        foreach (var (key, value) in keys)
        {
            if (value == null)
                Core.LogWarning(key + " is nu: " + figure);
            switch (key)
            {
                case "id" when value?.ToString() is { Length: > 0 } id:
                    Id = id;
                    if (Inventory.GetHeroFromInstanceID(id) is { } hero)
                        (HeroName, rarity) = (hero.Name, hero.RarityIndex);
                    break;
                case "heroIndex":
                    HeroName = (HeroName)Core.TryParseInt(value, true);
                    break;
                case "battleIndex" or "bi":
                    BattleIndex = Core.TryParseInt(value, true);
                    break;
                case "hp":
                    Battle_HP_Cap = Core.TryParseLong(value, true);
                    if (mode != BattleMode.TechnoArena)
                        Battle_HP = Battle_HP_Cap;
                    break;
                // In TechnoArena this key alone sets the starting health. In the two boss modes hp
                // writes it too, so this one has to come later: hp 1000, then hpStart 400, starts
                // at 400 of 1000.
                case "hpStart":
                    if (mode is BattleMode.TechnoArena or BattleMode.SoloBoss or BattleMode.GuildBoss)
                        Battle_HP = Core.TryParseLong(value, true);
                    break;
                case "energy" or "e":
                    Battle_Energy = Core.TryParseInt(value, true);
                    break;
                case "level":
                    level = Core.TryParseInt(value, true);
                    break;
                case "rank":
                    rank = Core.TryParseInt(value, true);
                    break;
                case "isBoss":
                    IsBoss = value is JsonValue json && json.TryGetValue<bool>(out var isBoss) && isBoss;
                    break;
                case "statDamage":
                    StatDamage = Core.TryParseLong(value, true);
                    break;
                case "statDmgTaken":
                    StatReceivedDamage = Core.TryParseLong(value, true);
                    break;
                case "statHeal":
                    StatHeal = Core.TryParseLong(value, true);
                    break;
                case "statFinalHp":
                    StatFinalHp = Core.TryParseLong(value, true);
                    break;
            }
        }
        Progress = new HeroProgress(rarity, level, rank, 0, 0);
        // After the loop, because it needs BattleIndex and must win over the name from the record.
        if (DebugBattle.Replaces(BattleIndex, mode))
            HeroName = DebugBattle.TEST_HERO;
    }

    // ---- the log plays

    /// <summary>A blow lands: what it uses up of shields and marks goes, then health and energy follow.</summary>
    public void GetHit(TargetData targetData)
    {
        Statuses.Struck(targetData.IsCrit, targetData.IsMagicBlocked, targetData.IsShieldBreak, targetData.ShieldDamage);
        UpdateGetHit(targetData, false);
        Statuses.CheckForBubbleMark(Battle_HP, struck: true);
    }

    public void UpdateGetHit(TargetData targetData, bool isEndOfRound)
    {
        if (figure is { IsGameOver: true })
            return;
        // Must run while Battle_HP is still the old value: 1000 minus damage 300 is expected to
        // equal the entry's 700.
        AddDisparities(targetData);
        Battle_HP = targetData.Hp;
        Battle_Energy = targetData.Energy;
        if (figure == null)
            return;

        if (targetData.Damage > 0)
        {
            ShowAllDamageFxs(targetData, GetDmgFxType(targetData, isEndOfRound));
            figure.AnimateHPBar();
        }
        else if (targetData.IsMissed)
            figure.ShowMissed();
        else if (targetData.IsMagicBlocked)
            figure.ShowNumber(0, DamageFXType.Nerfed, 0);
        // Damage 200 with 50 absorbed shows the 50 lower, at -60; if the shield took everything,
        // its number stands at 0.
        if (targetData.ShieldDamage > 0)
            figure.ShowNumber(targetData.ShieldDamage, DamageFXType.Nerfed, targetData.Damage > 0 ? -AbsorbedBelow : 0);
        if (IsDeD)
            figure.HideSkillBar();
        else
            figure.UpdateAndAnimateSkillBar(targetData.Energy);
    }

    public void GetHealed(TargetData targetData)
    {
        if (targetData.HealValue <= 0)
            return;
        Battle_HP = targetData.Hp;
        // Health has been taken over already; only the display is left out while a chapter ends.
        if (isFantasyDying || figure == null)
            return;
        // Heals in quick succession climb by 64 each: 0, 64, 128.
        figure.ShowNumber(targetData.HealValue, DamageFXType.Heal, GetHealHeight());
        figure.AnimGetHealed();
        figure.AnimateHPBar();
    }

    public void GetHitByEndOfAttackOrRoundDoT(TargetData targetData)
    {
        UpdateGetHit(targetData, true);
        // UpdateGetHit has set the health unless the game is over; this adds the heal's own number
        // and animation.
        if (targetData.HealValue > 0)
            GetHealed(targetData);
        if (figure == null)
            return;
        if (targetData.Damage > 0)
        {
            if (targetData.DamageSplit is not { Count: > 0 } split)
                figure.ShowDotFX(ControlType.None);
            else
                foreach (var effect in split.Keys)
                    figure.ShowDotFX(effect);
        }
        if (IsDeD)
            figure.AnimDeath();
    }

    public void GetRevived(TargetData targetData)
    {
        // Who fell to exactly 0 must rise, too.
        if (IsDeD)
            Battle_HP = targetData.Hp;
        // Keeps the bar from passing 1: with a cap of 1000 and 1200 health after the revival, the
        // cap becomes 1200.
        if (Battle_HP_Cap < Battle_HP)
            Battle_HP_Cap = Battle_HP;
    }

    /// <summary>The attacker's energy after its own attack.</summary>
    public void UpdateBars(AttackData attackData)
    {
        Battle_Energy = attackData.Energy;
        figure?.UpdateAndAnimateSkillBar(attackData.Energy);
    }

    /// <summary>Applies the status changes of one entry. A new limit of health comes the same way.</summary>
    /// <param name="isAttacking">The combatant is in the middle of its own attack.</param>
    public void CheckTagAction(TargetData targetData, bool isAttacking)
    {
        foreach (var tag in targetData.Tags)
        {
            if (tag.StatType is BattleStatType.HpMax)
            {
                // Amount is the new limit itself, not a change to it. The tag still goes on to
                // Statuses.Apply like the others.
                OverwriteHpCap(tag.Amount);
                figure?.AnimateHPBar();
            }
            Statuses.Apply(tag.ToStatus(), IsAlive, isAttacking);
        }
        if (targetData.Tags.Count > 0)
            figure?.Looks.StatsChanged(false);
    }

    /// <summary>A round is over. A straw figure whose time has come falls apart.</summary>
    public void OnRoundEnded()
    {
        // The fallen keep their statuses as they are; no round passes for them.
        if (IsDeD)
            return;
        var wasDummy = IsDummy;
        Statuses.RoundEnded();
        // Below 0 counts as fallen, and AddDisparities can then report a later entry that is no
        // revival.
        if (wasDummy && !IsDummy)
            OverwriteHp(-1);
    }

    public void OverwriteHp(long value) => Battle_HP = value;

    /// <summary>
    /// Changes the number alone; the caller has to move the bar, as CheckTagAction does.
    /// </summary>
    public void OverwriteHpCap(long hpCap) => Battle_HP_Cap = hpCap;

    public void OverwriteEnergy(int energy)
    {
        Battle_Energy = energy;
        figure?.UpdateAndAnimateSkillBar(-1);
    }

    public void UpdateHeroName(HeroName hero) => HeroName = hero;

    /// <summary>
    /// Changes only the name; IsBoss stays as the record set it.
    /// </summary>
    public void DoBossPrep(bool isSolo) => HeroName = isSolo ? HeroName.BossSolo : HeroName.BossGuild;
}
