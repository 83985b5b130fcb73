namespace Game.Battle;

/// <summary>Orbs that wait beside their owner until the round ends, and then fly at somebody.</summary>
sealed class Hero_Orbs(Hero hero)
{
    readonly Worn?[] orbs = new Worn?[2];

    /// <summary>Orbs thrown in this round.</summary>
    public int orb_round_cache { get; set; }

    /// <summary>Shows the fighter's orbs. A new one is added here, because the status list does not hold it yet.</summary>
    public void ToggleDinoOrb(bool on)
    {
        var count = on ? hero.BattleStats.Statuses.Count(ControlType.DinoOrb) + 1 : 0;
        for (var i = 0; i < orbs.Length; i++)
        {
            if (orbs[i] is null)
            {
                if (i >= count)
                    continue;
                orbs[i] = Worn.Build(hero, "worn_dino_orb_", isBehind: false, fades: false);
                hero.Looks.Node.Add(orbs[i]!.Node);
            }
            var orb = orbs[i]!;
            orb.Node.Position = OrbPlace(i);
            orb.Node.Active = i < count;
            if (i == Math.Min(count, orbs.Length) - 1)
                Core.GlowMe(orb.Picture);
        }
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
        if (orbs[index] is not { Node.Active: true })
            ToggleDinoOrb(true);
        var orb = orbs[index] ?? orbs[0]!;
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
