/*
 * Replays a battle log against one set of combatant stats per slot and collects a line of text for
 * each mismatch. Check creates the audit and runs Play, which gathers the combatants, applies the
 * entries from before the battle, goes through the rounds attack by attack and compares the
 * outcome in Close. Each check compares an entry with the state that earlier entries have left, so
 * the order of the calls is part of the result. A breach is only noted and the replay goes on, so
 * one wrong entry can cause further breaches later. Combatant stands in for the figure and passes
 * on what the stats themselves find wrong.
 */
using System.Text.Json.Nodes;
using Rules.Battle;

namespace Game.Battle;

/// <summary>
/// Plays a battle log through the parser and the mirrors of the stage, without a stage, and lists everything that would look wrong
/// there: health that does not add up, fighters who act while they are stunned, effects that end twice.
/// </summary>
public sealed class BattleAudit
{
    readonly List<string> breaches = [];
    /// <summary>
    /// Keyed by slot, 0 to 11, and sorted, so every loop over the values runs in slot order.
    /// </summary>
    readonly SortedDictionary<int, Combatant> combatants = [];
    readonly BattleResultData log;
    readonly bool tagsFirst;
    /// <summary>
    /// Stands before each breach. It must be set before a step is played, since Report reads it at
    /// that moment.
    /// </summary>
    string where = "the start";
    /// <summary>
    /// Set only while an attack plays. Before the battle and at the end of a round it is null, so
    /// no target counts as the attacker there.
    /// </summary>
    Combatant? attacker;

    /// <param name="data">The log as the backend sends it.</param>
    /// <param name="tagsFirst">Some figures take the status changes of a skill before its blow, others after it. A log must suit both.</param>
    /// <returns>One line for each breach; none for a sound log.</returns>
    public static List<string> Check(JsonNode? data, BattleMode mode, bool tagsFirst = false)
    {
        // One call tries one order of tags and blows. Testing a log for both takes two calls, with
        // tagsFirst false and true.
        var audit = new BattleAudit(new BattleResultData(data), tagsFirst);
        audit.Play(mode);
        return audit.breaches;
    }

    BattleAudit(BattleResultData log, bool tagsFirst) => (this.log, this.tagsFirst) = (log, tagsFirst);

    void Report(string what) => breaches.Add($"{where}: {what}");

    /// <summary>
    /// The message is put together by the caller even when the check holds, so it may only use
    /// values that exist in either case.
    /// </summary>
    void Expect(bool holds, string otherwise)
    {
        if (!holds)
            Report(otherwise);
    }

    void Play(BattleMode mode)
    {
        Expect(log is { IsLoaded: true, IsDataDepricated: false }, "the log cannot be read");
        Gather(mode);
        // These entries count as the end of a round: orbs are allowed, and the check for the
        // bubble mark is left out.
        foreach (var entry in log.PreBattleTags)
            Apply(entry, isEndOfRound: true);
        // One call for each slot that has an entry, however many it has, and only after all the
        // entries are applied.
        foreach (var slot in log.PreBattleTags.Select(entry => entry.BattleIndex).Distinct())
            combatants[slot].Stats.Statuses.BattleStarted();

        // Runs on through all rounds: if round 0 has attacks 0 to 5, the first attack of round 1
        // must be number 6.
        var index = 0;
        for (var round = 0; round < log.AttackList.Count; round++)
        {
            StartRound();
            foreach (var attack in log.AttackList[round])
            {
                where = $"round {round}, attack {attack.AttackIndex} by slot {attack.Attacker}";
                Expect(attack.AttackIndex == index++, "the attacks are not numbered in order");
                Expect(attack.Round == round, $"the attack says that it is in round {attack.Round}");
                if (combatants.TryGetValue(attack.Attacker, out var fighter))
                    Play(attack, fighter);
                else
                    Report("nobody stands there");
            }
            where = $"end of round {round}";
            EndRound(round);
        }
        where = "the end";
        Close();
    }

    void Gather(BattleMode mode)
    {
        var last = -1;
        foreach (var record in log.heroesServerData)
        {
            var combatant = new Combatant(this, record, mode);
            var slot = combatant.Stats.BattleIndex;
            // Slots must rise but may leave gaps: 0, 2, 5 is sound, while 0, 2, 1 is reported at
            // slot 1. A slot that comes twice is reported too, and the later record takes the
            // place of the earlier one.
            Expect(slot > last && slot < 12, $"slot {slot} comes after slot {last}");
            Expect(
                combatant.Stats.IsEnemy || combatant.Stats.Id != null || mode == BattleMode.TechnoArena,
                $"the player's hero in slot {slot} has no id"
            );
            Expect(combatant.Stats.Battle_HP_Cap > 0, $"slot {slot} has no health");
            combatants[last = slot] = combatant;
        }
    }

    // ---- attacks

    void Play(AttackData attack, Combatant fighter)
    {
        // Plays one attack in a fixed order: blows, bars, counterattacks, other entries, then the
        // ends of the attack and of the turn. A lost turn leaves out only the blows and what
        // prepares them.
        attacker = fighter;
        Expect(fighter.Stats.IsAlive, "the attacker is dead");
        Expect(!fighter.Stats.IsDummy, "a straw figure attacks");
        Expect(attack.Energy is >= 0 and <= 100, $"the energy is {attack.Energy}");
        if (attack.IsAttackSkipped)
            Expect(attack.TargetsData.Count == 0, "a lost turn has blows");
        else
        {
            fighter.Stats.Statuses.ClearStaleParalyzeCcs();
            // Only an ordinary attack by Scythe may have no blows; a skill without blows is a
            // breach for every hero.
            Expect(
                attack.TargetsData.Count > 0 || !attack.IsSkill && fighter.Stats.HeroName == HeroName.Scythe,
                "nothing would be shown: no blow"
            );
            CheckTargets(attack, fighter);
            // The flag matters for skills alone. An ordinary attack takes its tags after the blow
            // in either case.
            foreach (var blow in attack.TargetsData)
                Strike(blow, attack.IsSkill && tagsFirst);
        }
        fighter.Stats.UpdateBars(attack);
        Bury();

        // Counterattacks go first, wherever they stand in the list: a heal followed by a
        // counterattack plays as counterattack, then heal. The dead are buried after each one, so
        // that they have lost their effects before the next.
        foreach (var counter in attack.EndOfAttackTargets.Where(entry => entry.IsCounterAttack))
        {
            // An empty slot gives null, which fails the check just as a dead striker does. The
            // blow is applied all the same, so that the health of its target keeps up with the
            // log.
            var striker = combatants.GetValueOrDefault(counter.CounterAttackIndex);
            Expect(striker is { Stats.IsAlive: true }, $"slot {counter.CounterAttackIndex} strikes back and cannot");
            striker?.Stats.Statuses.ClearStaleParalyzeCcs();
            Strike(counter, false);
            Bury();
        }
        foreach (var entry in attack.EndOfAttackTargets.Where(entry => !entry.IsCounterAttack))
            Apply(entry, isEndOfRound: false);

        // An attacker who fell to a counterattack or a later entry is passed over here, whereas
        // TurnEnded goes to every combatant, dead or alive.
        if (fighter.Stats.IsAlive)
            fighter.Stats.Statuses.OwnAttackEnded(attack.IsSkill, attack.IsAttackSkipped);
        attacker = null;
        foreach (var combatant in combatants.Values)
            combatant.Stats.Statuses.TurnEnded();
    }

    void CheckTargets(AttackData attack, Combatant fighter)
    {
        var hero = fighter.Stats.HeroName;
        // Whole division gives the side: slots 0 to 5 make 0, slots 6 to 11 make 1. Slot 4 may
        // strike slot 7 but not slot 5.
        Expect(attack.TargetsData.All(blow => blow.BattleIndex / 6 != attack.Attacker / 6), "a blow strikes the own side");
        Expect(attack.TargetsData.All(blow => blow.HealValue == 0), "a blow heals");
        if (!attack.IsSkill)
            return;
        // These figures stand before one enemy and strike it again and again, whatever the log says.
        var strikesOne =
            hero is HeroName.Teepo or HeroName.King or HeroName.Spekkio
            || hero == HeroName.Zykan && fighter.Stats.TeamIndex > 2
            || hero == HeroName.Chancer
                && combatants.Values.Count(other => other.Stats.IsAlive && other.Stats.IsEnemy != fighter.Stats.IsEnemy) == 1;
        // Counts different slots, not blows, so five blows on one slot pass. For Chancer the
        // living enemies are counted before the first blow of this attack lands.
        Expect(
            !strikesOne || attack.TargetsData.DistinctBy(blow => blow.BattleIndex).Count() == 1,
            $"{hero} can strike only one enemy at a time"
        );
    }

    void Strike(TargetData blow, bool tagsBefore)
    {
        if (Find(blow) is not { } target)
            return;
        var stats = target.Stats;
        Expect(stats.IsAlive, $"slot {blow.BattleIndex} is struck and dead");
        // Both shield checks need the shield as it was before this blow, so they come ahead of
        // GetHit and CheckTagAction. A negative shield counts as 0.
        Expect(
            blow.ShieldDamage <= Math.Max(0, stats.Statuses.ShieldHp),
            $"the shield of slot {blow.BattleIndex} takes {blow.ShieldDamage} and has {stats.Statuses.ShieldHp}"
        );
        // With a shield of 100, a blow that takes 100 from it must be marked as a break, and one
        // that takes 60 must not.
        Expect(
            blow.ShieldDamage == 0 || blow.IsShieldBreak == (blow.ShieldDamage == stats.Statuses.ShieldHp),
            $"the shield of slot {blow.BattleIndex} breaks too soon or too late"
        );
        Expect(
            blow.ShieldDamage == 0 || blow.Tags.All(tag => tag.StatType is not ControlType.Shield),
            "a shield is struck and renewed at once"
        );
        if (tagsBefore)
            stats.CheckTagAction(blow, target == attacker);
        stats.GetHit(blow);
        if (!tagsBefore)
            stats.CheckTagAction(blow, target == attacker);
    }

    /// <summary>What follows an attack, or happens when a round ends.</summary>
    void Apply(TargetData entry, bool isEndOfRound)
    {
        if (Find(entry) is not { } target)
            return;
        var stats = target.Stats;
        Expect(stats.IsAlive || entry.IsRevival, $"slot {entry.BattleIndex} is dead and has an entry");
        // A revival needs a fallen target and some healing, since its health comes with the heal.
        Expect(!entry.IsRevival || stats.IsDeD && entry.HealValue > 0, $"slot {entry.BattleIndex} rises without having fallen");
        Expect(!entry.IsEnergyBoost || entry.Damage + entry.HealValue == 0, "energy is given together with health");
        if (entry.HealValue > 0)
        {
            // Worked out before GetHealed changes the health. At 80 of 100, a heal of 30 must lead
            // to 100, not 110. A revival takes the health from the log, so this check cannot fail
            // for it.
            var expected = entry.IsRevival ? entry.Hp : Math.Min(stats.Battle_HP + entry.HealValue, stats.Battle_HP_Cap);
            Expect(
                expected == entry.Hp,
                $"slot {entry.BattleIndex} heals {entry.HealValue} from {stats.Battle_HP} to {entry.Hp}, not to {expected}"
            );
            stats.GetHealed(entry);
        }
        if (entry.Damage > 0)
        {
            CheckOrb(entry, target, isEndOfRound);
            stats.GetHitByEndOfAttackOrRoundDoT(entry);
        }
        // Comes after healing and damage, and before a revival is completed.
        stats.CheckTagAction(entry, target == attacker);
        if (entry.IsRevival)
            target.Rise(entry);
        if (entry.IsEnergyBoost)
            stats.OverwriteEnergy(entry.Energy);
        if (!isEndOfRound)
            stats.Statuses.CheckForBubbleMark(stats.Battle_HP, struck: true);
        // Health and energy are compared last, when everything in the entry, including a death it
        // caused, has taken effect.
        Bury();
        Expect(stats.Battle_HP == entry.Hp, $"slot {entry.BattleIndex} has {stats.Battle_HP} health, the log says {entry.Hp}");
        Expect(
            stats.Battle_Energy == entry.Energy,
            $"slot {entry.BattleIndex} has {stats.Battle_Energy} energy, the log says {entry.Energy}"
        );
    }

    void CheckOrb(TargetData entry, Combatant target, bool isEndOfRound)
    {
        // An entry without a split of its damage counts as one without an orb.
        if (entry.DamageSplit?.ContainsKey(ControlType.DinoOrb) != true)
            return;
        Expect(isEndOfRound, "an orb is thrown in the middle of a round");
        Expect(!target.Stats.IsDummy, "an orb is thrown at a straw figure");
        // The thrower must be on the other side but need not be alive.
        Expect(
            combatants.Values.Any(other => other.Stats.HeroName == HeroName.Teryx && other.Stats.IsEnemy != target.Stats.IsEnemy),
            "an orb is thrown by nobody"
        );
    }

    Combatant? Find(TargetData entry)
    {
        // A missing slot is reported here once, and the callers then skip the entry.
        if (combatants.TryGetValue(entry.BattleIndex, out var combatant))
            return combatant;
        Report($"slot {entry.BattleIndex} is empty and has an entry");
        return null;
    }

    /// <summary>Who has fallen loses all effects, as on the stage.</summary>
    void Bury()
    {
        foreach (var combatant in combatants.Values)
            combatant.CheckDeath();
    }

    // ---- rounds

    void StartRound()
    {
        foreach (var combatant in combatants.Values)
        {
            var stats = combatant.Stats;
            if (stats.IsDeD)
                continue;
            // The count includes the fighter itself, so 1 means that it is the last of its side.
            if (combatants.Values.Count(other => other.Stats.IsAlive && other.Stats.IsEnemy == stats.IsEnemy) == 1)
                stats.Statuses.CheckUncloak();
            stats.Statuses.CheckForBubbleMark(stats.Battle_HP, struck: false);
        }
    }

    void EndRound(int round)
    {
        // The enemies lose their effects before the entries of this round's end are applied.
        if (log.FantasyRounds.Contains(round))
            foreach (var combatant in combatants.Values.Where(static combatant => combatant.Stats.IsEnemy))
                combatant.Stats.Statuses.Clear();
        // More than one record is a breach, yet all of them are played, so that the health stays
        // in step with the log.
        var records = log.EndOfRoundList.Where(record => record.Round == round).ToList();
        Expect(records.Count <= 1, "the round ends more than once");
        foreach (var record in records)
        {
            Expect(record.TargetsData.All(entry => !entry.IsRevival), "a revival stands among the blows");
            // The blows come first and the later entries second; only the second list may hold a
            // revival.
            foreach (var entry in record.TargetsData.Concat(record.EndOfAttackTargets))
                Apply(entry, isEndOfRound: true);
        }
        foreach (var combatant in combatants.Values)
            combatant.Stats.OnRoundEnded();
        Bury();
    }

    void Close()
    {
        // A straw figure must have a final health below 0 in the log; for all others it must equal
        // the health after the replay.
        foreach (var (slot, combatant) in combatants)
            Expect(
                combatant.Stats.IsDummy ? combatant.Stats.StatFinalHp < 0 : combatant.Stats.Battle_HP == combatant.Stats.StatFinalHp,
                $"slot {slot} has {combatant.Stats.Battle_HP} health, the log says {combatant.Stats.StatFinalHp}"
            );
        Expect(log.RoundCount == log.AttackList.Count, $"{log.AttackList.Count} rounds were played, the log says {log.RoundCount}");
        bool IsStanding(bool enemies) =>
            combatants.Values.Any(combatant => combatant.Stats.IsAlive && !combatant.Stats.IsDummy && combatant.Stats.IsEnemy == enemies);
        // Victory needs one of the player's side standing and no enemy. If both sides still stand,
        // or neither does, the log must say that the battle is lost. Straw figures do not count as
        // standing.
        Expect(
            log.IsVictorious == (IsStanding(false) && !IsStanding(true)),
            log.IsVictorious ? "the battle is won while enemies stand" : "the battle is lost though no enemy stands"
        );
    }

    /// <summary>A combatant without a figure. It ignores display calls and reports every mismatch as a breach.</summary>
    sealed class Combatant : IFigure, IStatusLooks
    {
        readonly BattleAudit audit;
        /// <summary>
        /// Makes Died run once for each fall, although Bury is called many times. Rise clears it,
        /// so that a second death counts again.
        /// </summary>
        bool isBuried;

        public Combatant(BattleAudit audit, JsonNode? record, BattleMode mode)
        {
            this.audit = audit;
            // Stats is still null while this constructor runs, so nothing that it calls on the
            // figure may read Stats.
            Stats = new BattleStatsProfile(this, record, mode);
        }

        public BattleStatsProfile Stats { get; }

        public void CheckDeath()
        {
            if (Stats.IsAlive || isBuried)
                return;
            isBuried = true;
            Stats.Statuses.Died();
        }

        public void Rise(TargetData entry)
        {
            Stats.GetRevived(entry);
            isBuried = false;
        }

        public IStatusLooks Looks => this;
        /// <summary>
        /// The replay is never skipped, so the stats go on changing up to the last entry.
        /// </summary>
        public bool IsGameOver => false;
        public bool IsGorillaGuardOn => Stats.Statuses.Has(ControlType.GorillaGuard);
        public bool IsChecked => true;

        public void OnDisparity(string message) => audit.Report($"slot {Stats.BattleIndex}: {message}");

        /// <summary>
        /// Without a running effect, found is null and the line ends in "never begun"; otherwise it
        /// gives the number found beside the tag's own.
        /// </summary>
        public void Drifted(in StatusTag tag, int? found, bool wasPurified) =>
            audit.Report(
                $"slot {Stats.BattleIndex}: {(tag.IsStat ? tag.Stat : tag.Effect)} ends with {tag.Rounds} rounds left, but has {found?.ToString() ?? "never begun"}"
            );

        public void ToggleCcVisuals(ControlType effect, bool on, bool isRemoval, StatusTag? cause) { }

        public void Added(in StatusTag tag) { }

        public void ShowCcFx(int code) { }

        public void ShowPurifyFx() { }

        public void StatsChanged(bool counted) { }

        public void Transforms(HeroName hero) { }

        /// <summary>
        /// More than display: the checks of blows, targets and orbs go by the hero name in the
        /// stats, so a change has to reach them.
        /// </summary>
        public void Transformed(HeroName hero) => Stats.UpdateHeroName(hero);

        public void AnimateHPBar() { }

        public void HideSkillBar() { }

        public void UpdateAndAnimateSkillBar(int energy) { }

        public void AnimGetHealed() { }

        public void AnimDeath() { }

        public void ShowNumber(long amount, DamageFXType style, int height) { }

        public void ShowMissed() { }

        public void ShowDotFX(ControlType effect) { }
    }
}
