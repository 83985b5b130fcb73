/*
 * Plays the battle log as a chain of coroutines. PlayAttacks walks through the rounds of
 * BattleData.AttackList, lets one attacker at a time act and waits until IsAttacking is cleared.
 * After a round it raises the finish event; OnRoundFinish then deals the end-of-round entries in a
 * second coroutine, which holds the first back through dotCounter and at last raises the start of
 * the next round. OnGameOver and CancelAllAction end the playback from outside.
 */
namespace Game.Battle;

// The rounds: attack after attack, then what happens when a round ends.
public sealed partial class BattleManager
{
    private bool isGameOver;
    private Routine? attacksPlayer;

    /// <summary>End-of-round sequences that still play.</summary>
    private int dotCounter;

    protected override void Awake()
    {
        BattleResultData.IsBattleSkipped = false;
        // A second manager stops here: it neither listens nor builds a scene, so no event is
        // handled twice.
        if (Instance != null)
            return;
        instance = this;
        CurrentAttacker = null;
        Listen(Events.On_Gameplay_Start, RefreshAllHeroesDepths);
        Listen(Events.On_Round_Start, OnRoundStart);
        Listen(Events.On_Round_Finish, OnRoundFinish);
        Listen(Events.On_BattleOver, OnGameOver);
        Listen(Events.UI_On_Results, OnResult);
        SetUpScene();
    }

    protected override void OnDestroy()
    {
        FXManager.Instance?.LeaveBattle();
        // A replay keeps the log, the fight and the callback for the next scene; Clear would drop
        // all three.
        if (IsReplay)
            return;
        // Taken out before Clear, which sets the field to null.
        var whenOver = arenaReplayCallback;
        Clear();
        if (GeneralManager.IsGucci)
            whenOver?.Invoke();
    }

    public void StartGameplay()
    {
        isGameOver = false;
        // Round 0 is announced before the first attack, so that OnRoundStart sets CurrentRound and
        // deals the pre-battle entries.
        Events.Instance?.BATTLE_START_ROUND(0);
        PlayAttacks();
    }

    public void PlayAttacks() => attacksPlayer = StartRoutine(PlayAttacksCoroutine());

    private IEnumerator PlayAttacksCoroutine()
    {
        var turn = 0;
        foreach (var round in BattleData!.AttackList)
        {
            foreach (var attack in round)
            {
                if (IsGameOver)
                    yield break;
                CurrentAttack = attack;
                CurrentAttacker = GetHeroByBattleSlot(attack.Attacker);
                if (CurrentAttacker is { } attacker)
                {
                    yield return CheckForDebugging(attacker);
                    // Set before the animation starts: an attack that ended at once would
                    // otherwise have its false overwritten, and the loop below would go on
                    // waiting.
                    IsAttacking = true;
                    // The view leans towards the targets: an attacker at x -200 and targets around
                    // 300 give -60 + 210 = 150.
                    Camera.LookAt(attacker.Node.StagePosition * 0.3f + Middle(attack) * 0.7f);
                    attacker.PerformAttackAnimation(attack);
                    yield return MivvoHelper.MivvoWaitNull;
                    while (IsAttacking)
                        yield return MivvoHelper.MivvoWaitNull;
                    if (attack.TargetsData.Any(target => target.Hp <= 0))
                        yield return MivvoHelper.MivvoWait(Hero.DEATH_DELAY);
                    CurrentAttacker?.OnMyAttackFinished();
                }
                Events.Instance?.BATTLE_TURN_ENDED(turn++);
            }

            Camera.Rest();
            yield return CheckForDebugging(null);
            // Read before the round is finished: the end-of-round sequence raises the next round,
            // and OnRoundStart then moves CurrentRound on.
            var isNewStage = BattleData.FantasyRounds.Contains(BattleData.CurrentRound);
            if (isNewStage)
                PrepareForNextFantasyLevel();
            Events.Instance?.BATTLE_FINISH_ROUND(); // the end-of-round sequence has begun when this returns
            yield return MivvoHelper.MivvoWait(0.1f);
            var fallen = CountFallen();
            // OnRoundFinishCoroutine holds the counter up while it deals entries. A round without
            // a record leaves it at 0, and playback goes straight on.
            while (dotCounter != 0)
                yield return MivvoHelper.MivvoWaitNull;
            // Any change counts, a revival as well as a death: 2 fallen before and 3 after cost
            // one more delay.
            if (CountFallen() != fallen)
                yield return MivvoHelper.MivvoWait(Hero.DEATH_DELAY);
            if (isNewStage)
                yield return ShowFantasyNewRound();
        }
        Events.Instance?.BATTLE_GAMEOVER();
    }

    /// <summary>Where most of it happens, in units of the screen.</summary>
    private static Vector2 Middle(AttackData attack)
    {
        var places = attack
            .TargetsData.Select(target => GetHeroByBattleSlot(target.BattleIndex))
            .OfType<Hero>()
            .Select(hero => hero.Node.StagePosition)
            .ToList();
        // The mean of the positions: (100, 0) and (300, 200) give (200, 100). With no hero found
        // there is nothing to divide by.
        return places.Count == 0 ? Vector2.Zero : places.Aggregate(Vector2.Add) / places.Count;
    }

    /// <summary>A fallen fighter is about to be revived.</summary>
    public static bool IsAnyoneRising =>
        BattleData?.AllHeroes.Exists(static hero => hero is { Destroyed: false, isFakeDying: true }) == true;

    private static int CountFallen() => Actors.Count(hero => hero.BattleStats.IsDeD);

    public void OnRoundStart(int round)
    {
        if (BattleData == null)
            return;
        BattleData.CurrentRound = round;
        if (round != 0 || BattleData.PreBattleTags.Count == 0)
            return;
        StartRoutine(DealEndOfRoundAttacks(BattleData.PreBattleTags, immediate: true));
        foreach (var slot in BattleData.PreBattleTags.Select(entry => entry.BattleIndex).Distinct())
            GetHeroByBattleSlot(slot)?.BattleStats.Statuses.BattleStarted();
    }

    public void OnRoundFinish()
    {
        CurrentAttacker = null;
        StartRoutine(OnRoundFinishCoroutine());
    }

    private IEnumerator OnRoundFinishCoroutine()
    {
        if (BattleData!.EndOfRoundList.Find(record => record.Round == BattleData.CurrentRound) is { } end)
        {
            // Raised before the first yield, so that playback finds it above zero after its short
            // wait.
            dotCounter++;
            foreach (var entries in new[] { end.TargetsData, end.EndOfAttackTargets })
            {
                if (entries.Count == 0)
                    continue;
                yield return null;
                yield return DealEndOfRoundAttacks(entries, immediate: false);
            }
            dotCounter--;
        }
        foreach (var hero in Actors)
            hero.OnRoundEnded();
        if (BattleMode == BattleMode.ClubSmashBoss)
            foreach (var enemy in GetHeroesInTeam(enemies: true))
            {
                enemy.ShowGreenBuff();
                yield return MivvoHelper.MivvoWait(0.05f);
            }
        // OnRoundStart stores this number as CurrentRound, so it has to be the last step:
        // everything above still belongs to the old round.
        Events.Instance?.BATTLE_START_ROUND(BattleData.CurrentRound + 1);
    }

    private IEnumerator DealEndOfRoundAttacks(List<TargetData> targets, bool immediate)
    {
        foreach (var entry in targets)
        {
            if (GetHeroByBattleSlot(entry.BattleIndex) is not { } target)
                continue;
            // GetHitByEndOfAttackOrRoundDoT takes over the entry's energy as well, so only an
            // entry without damage or healing needs the energy branch.
            if (entry.Damage > 0 || entry.HealValue > 0)
            {
                // An entry with a DinoOrb share is thrown by an opposing owner and waited for,
                // even if immediate is set. Without such an owner it lands directly.
                if (entry.DamageSplit?.ContainsKey(ControlType.DinoOrb) == true && FindOrbThrower(target) is { } thrower)
                    yield return thrower.Orbs.Execute_DinoOrbHit(target, entry);
                else
                    target.BattleStats.GetHitByEndOfAttackOrRoundDoT(entry);
            }
            else if (entry.IsEnergyBoost)
                target.UpdateAndAnimateSkillBar(entry.Energy);
            if (entry.Tags.Count > 0)
                target.CheckTagAction(entry);
            if (entry.IsRevival)
                target.Anim_Revive(entry);
            if (!immediate)
                yield return null;
        }
        // Once after the whole list, so that mismatches of opposite sign within it can cancel out.
        CheckForDisparities();
    }

    /// <summary>The opposing owner of an orb who has thrown the fewest in this round.</summary>
    private static Hero? FindOrbThrower(Hero target)
    {
        var owners = Actors
            .Where(hero => hero.BattleStats.HeroName == HeroName.Teryx && hero.BattleStats.IsEnemy != target.BattleStats.IsEnemy)
            .ToList();
        // An owner with no orb left to throw is passed over: with 0 thrown of 0 orbs and 1 thrown
        // of 2, the first sorts ahead but fails 0 < 0, and the second is taken. If all are used
        // up, the first owner throws anyway; without owners the result is null.
        return owners
                .OrderBy(hero => hero.Orbs.orb_round_cache)
                .FirstOrDefault(hero => hero.Orbs.orb_round_cache < hero.BattleStats.Statuses.Count(ControlType.DinoOrb))
            ?? owners.FirstOrDefault();
    }

    /// <summary>What follows an attack: heals, effects, revivals. Counterattacks are played by the attacker.</summary>
    public void PerformEndOfAttackAction(AttackData attackData)
    {
        foreach (var entry in attackData.EndOfAttackTargets)
        {
            if (entry.IsCounterAttack || GetHeroByBattleSlot(entry.BattleIndex) is not { } target)
                continue;
            if (entry.HealValue > 0)
                target.BattleStats.GetHealed(entry);
            if (entry.Damage > 0)
                target.BattleStats.GetHitByEndOfAttackOrRoundDoT(entry);
            if (entry.Tags.Count > 0)
                target.CheckTagAction(entry);
            if (entry.IsRevival)
                target.Anim_Revive(entry);
            if (entry.IsEnergyBoost)
                target.UpdateAndAnimateSkillBar(entry.Energy);
            // Comes last, when Battle_HP already holds what the entry has left.
            target.BattleStats.Statuses.CheckForBubbleMark(target.BattleStats.Battle_HP, struck: true);
        }
        CheckForDisparities();
    }

    private static void CheckForDisparities()
    {
        foreach (var hero in Actors)
            hero.BattleStats.CheckDisparities();
    }

    public void OnGameOver()
    {
        if (isGameOver)
            return;
        isGameOver = true;
        // Frees the playback loop, which may still be waiting for the attacker.
        IsAttacking = false;
        StartRoutine(ShowResults());
    }

    private IEnumerator ShowResults()
    {
        // A short pause before the results.
        yield return MivvoHelper.MivvoWait(0.1f);
        // The screen may have changed during the pause; then the results must not open over
        // another one.
        if (StateManager.ScreenState == ScreenState.InBattle)
            StateManager.GoTo(ScreenState.Results);
    }

    /// <summary>Skips the rest of the battle. The caller raises the game-over event.</summary>
    public void OnSkipped()
    {
        // Set first, so that IsGameOver is already true while the rest is cancelled. Awake clears
        // it for the next battle.
        BattleResultData.IsBattleSkipped = true;
        CancelAllAction();
    }

    /// <summary>Nothing of the fight goes on.</summary>
    public void CancelAllAction()
    {
        // Before the tweens: playback must not go on to another attack when they complete.
        CancelAttacks();
        Tweens.CompleteAll();
        FXManager.Instance?.DisableAll();
    }

    public void CancelAttacks() => attacksPlayer?.Stop();

    // ---------- chapters ----------

    private int fantasyLevelsBeat;

    public void PrepareForNextFantasyLevel()
    {
        foreach (var enemy in GetHeroesInTeam(enemies: true))
            enemy.OnFantasyNewRound();
    }

    /// <summary>The page turns, and the next chapter's enemies come in.</summary>
    private IEnumerator ShowFantasyNewRound()
    {
        // Counts up first, so the first page turned shows 1. Without a CinematicManager the
        // argument isn't evaluated and the count stays.
        yield return CinematicManager.Instance?.ShowFantasyRound(++fantasyLevelsBeat);
        foreach (var enemy in GetHeroesInTeam(enemies: true))
        {
            enemy.IntroduceFantasyHero();
            yield return MivvoHelper.MivvoWait(0.05f);
        }
        yield return MivvoHelper.MivvoWait(0.15f);
    }
}
