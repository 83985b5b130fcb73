namespace Game.Battle;

// Skills that fly: the fighter stays in its place and throws, shoots or calls something.
public sealed partial class Hero
{
    const float HIT_PROJ_DURATION = 0.3f,
        HIT_PROJ_END_DELAY = 0.25f;

    readonly List<Hero_Projectile> projectiles = [];

    IEnumerator Execute_ProjectileSkill(AttackData attackData, SkillWay way)
    {
        var blows = attackData.TargetsData;
        BattleStats.UpdateBars(attackData);
        Tweens.Kill(Node);
        ShowMovementTrail(Node.MoveTo(originalPosition + new Vector2(Dir * 10, 0), 0.2f).Ease(Ease.OutQuart));
        yield return MivvoHelper.MivvoWait(OVERLAY_WAIT);
        if (IsGameOver)
            yield break;
        if (SkillCue.Find(this, SkillMoment.Aim) is { } aim)
            foreach (var seen in Targets(blows).Select((target, i) => aim.Play(this, target, i)).ToList())
                yield return seen;
        yield return Strike(way);
        if (IsGameOver)
            yield break;

        var thrown = GetProjectiles(blows.Count);
        for (var i = 0; i < blows.Count; i++)
        {
            if (i > 0 && way.Interval > 0)
                yield return MivvoHelper.MivvoWait(way.Interval);
            if (IsGameOver)
                yield break;
            if (BattleManager.GetHeroByBattleSlot(blows[i].BattleIndex) is not { } target)
                continue;
            SkillCue.Find(this, SkillMoment.Shot)?.Play(this, this);
            StartRoutine(Fly(thrown[i], target, blows[i], i, way));
        }
        yield return FinishStrike();
        if (IsGameOver)
            yield break;
        AnimIdle(0, false);
        while (thrown.Exists(static projectile => projectile.IsOn) && !IsGameOver)
            yield return MivvoHelper.MivvoWaitNull;
        CinematicManager.Instance?.FadeSkillOverlay(false);
        StartRoutine(MoveBackToSlotPosition());
        yield return MivvoHelper.MivvoWait(way.Linger + HIT_PROJ_END_DELAY);
    }

    static IEnumerable<Hero> Targets(List<TargetData> blows) =>
        blows.Select(blow => BattleManager.GetHeroByBattleSlot(blow.BattleIndex)).OfType<Hero>();

    /// <summary>Free projectiles of the fighter; the first skill makes them.</summary>
    List<Hero_Projectile> GetProjectiles(int n)
    {
        var free = projectiles.FindAll(static projectile => !projectile.IsOn && !projectile.Destroyed);
        while (free.Count < n && FXManager.Instance is { } effects)
        {
            var made = Hero_Projectile.Build(effects.BattleFxNest);
            projectiles.Add(made);
            free.Add(made);
        }
        return free.GetRange(0, Math.Min(n, free.Count));
    }

    /// <summary>One projectile on its way. Later ones of a skill take a little longer.</summary>
    IEnumerator Fly(Hero_Projectile projectile, Hero target, TargetData blow, int index, SkillWay way)
    {
        var flight = way.Flight;
        projectile.Node.Active = true;
        if (flight.Mode == FlightMode.Spawn)
        {
            projectile.Reset();
            if (flight.Seconds > 0)
                yield return MivvoHelper.MivvoWait(flight.Seconds);
            HitBy(target, blow, index, way);
            projectile.DisableMe();
            yield break;
        }
        projectile.UpdateProjectileVisuals(this);
        var node = projectile.Node;
        var end = VectorX.AddXandY(target.CenterMassPosition, -Dir * flight.End, flight.Up);
        var start =
            flight.Mode == FlightMode.Drop ? VectorX.AddXandY(end, -Dir * (flight.From ?? 0), 800)
            : flight.From is { } from ? VectorX.AddX(end, -Dir * from)
            : Muzzle;
        var seconds =
            flight.Seconds > 0
                ? flight.Seconds + index / (flight.Mode is FlightMode.Throw or FlightMode.Drop ? 15f : 20f)
                : projectile.anim.Duration;

        node.WorldPosition = end;
        var goal = node.Position;
        node.WorldPosition = start;
        var run = flight.Mode == FlightMode.Throw ? node.JumpTo(goal, 90, seconds) : node.MoveTo(goal, seconds).Ease(Ease.Linear);
        projectile.Follow(run, Dir);
        // What flies past its target meets it on the way, a little before its middle has arrived.
        var contact = flight.End >= 0 ? 1 : 1 - (30 - flight.End) / Math.Max(Vector2.Distance(start, end) * ScreenX.UnitsPerWorld, 1);
        while (run.Playing && run.Progress < contact)
            yield return MivvoHelper.MivvoWaitNull;
        HitBy(target, blow, index, way);
        while (run.Playing)
            yield return MivvoHelper.MivvoWaitNull;
        projectile.DisableMe();
    }

    /// <summary>Where the weapon is in the frame of contact.</summary>
    Vector2 Muzzle
    {
        get
        {
            foreach (var frame in Pictures.StartingWith(HeroSprite.Atlas, GetAttackPrefix(HasCustomSkill)))
                if (frame.Mark("hit") is { } hit)
                    return VectorX.AddXandY(
                        Node.WorldPosition,
                        Dir * (hit.At.X - frame.Size.X / 2) * BattleManager.FIGURE_SCALE,
                        hit.At.Y * BattleManager.FIGURE_SCALE
                    );
            return CenterMassPosition;
        }
    }

    void HitBy(Hero target, TargetData blow, int index, SkillWay way)
    {
        if (IsGameOver)
            return;
        LandSkill(target, blow, index);
        StartRoutine(Reel());

        IEnumerator Reel()
        {
            yield return MivvoHelper.MivvoWait(way.Linger + HIT_PROJ_DURATION);
            if (!IsGameOver)
                CheckForTargetDeath(target, true, blow.IsBlocked);
        }
    }
}
