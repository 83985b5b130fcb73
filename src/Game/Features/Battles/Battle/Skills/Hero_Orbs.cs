namespace Game.Battle;

/// <summary>Orbs that wait beside their owner until the round ends, and then fly at somebody.</summary>
sealed class Hero_Orbs(Hero hero)
{
    readonly Worn?[] orbs = new Worn?[2];

    /// <summary>Orbs thrown in this round.</summary>
    public int orb_round_cache { get; set; }

    /// <summary>Shows as many as the fighter has now.</summary>
    public void Refresh()
    {
        var count = Math.Min(hero.BattleStats.Statuses.Count(ControlType.DinoOrb), orbs.Length);
        for (var i = 0; i < orbs.Length; i++)
            if (i < count || orbs[i] is not null)
                At(i).Node.Active = i < count;
        if (count > 0)
            Core.GlowMe(At(count - 1).Picture);
    }

    Worn At(int index)
    {
        if (orbs[index] is not { } orb)
            hero.Looks.Node.Add((orbs[index] = orb = Worn.Build(hero, "worn_dino_orb_", isBehind: false, fades: false)).Node);
        orb.Node.Position = OrbPlace(index);
        return orb;
    }

    public void FitToBody()
    {
        foreach (var (i, orb) in orbs.Index())
            orb?.Node.Position = OrbPlace(i);
    }

    Vector2 OrbPlace(int index) => new(index == 0 ? -24 : 24, hero.BodyHeight * 0.8f);

    /// <summary>Throws the next orb, which comes back like a boomerang.</summary>
    public IEnumerator Execute_DinoOrbHit(Hero target, TargetData targetData)
    {
        while (hero.status is not (Hero.Status.Idle or Hero.Status.Death) && !hero.IsGameOver)
            yield return MivvoHelper.MivvoWaitNull;
        if (hero.IsGameOver)
            yield break;
        var index = Math.Min(orb_round_cache++, orbs.Length - 1);
        var orb = At(index);
        orb.Node.Active = true;
        Tweens.Complete(orb.Node);
        orb.Node.ScaleTo(2.5f, 0.6f).Ease(Ease.OutBack);
        yield return orb.Node.WorldMoveTo(target.CenterMassPosition, 0.6f).Ease(Ease.InBack).Wait();
        if (hero.IsGameOver)
            yield break;

        target.BattleStats.GetHitByEndOfAttackOrRoundDoT(targetData);
        SkillCue.Find(hero, SkillMoment.Orb)?.Play(hero, target);
        orb.Node.ScaleTo(1, 0.15f).Ease(Ease.InBack);
        yield return orb.Node.MoveTo(OrbPlace(index), 0.18f).Ease(Ease.OutQuart).Wait();
        yield return MivvoHelper.MivvoWait(0.2f);
        if (hero.IsShowingDeath)
            orb.Node.Active = false;
    }
}
