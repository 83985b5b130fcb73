/*
 * Keeps up to two orbs beside a fighter and throws them one after another. ToggleDinoOrb builds
 * them on first need and afterwards only shows or hides them; Execute_DinoOrbHit flies the next
 * one to the target, applies the damage on arrival and brings it back to its OrbPlace. Both work
 * on the orbs array, and orb_round_cache counts the throws.
 */
namespace Game.Battle;

// Orbs that wait beside their owner until the round ends, and then fly at somebody.
public sealed partial class Hero
{
    readonly Worn?[] orbs = new Worn?[2];

    /// <summary>The new orb is not yet in the mirror.</summary>
    void ToggleDinoOrb(bool on)
    {
        // The orb being added counts too: with one in the mirror the count is 2. Switching off
        // makes it 0, which hides both.
        var count = on ? BattleStats.Statuses.Count(ControlType.DinoOrb) + 1 : 0;
        for (var i = 0; i < orbs.Length; i++)
        {
            if (orbs[i] is null)
            {
                if (i >= count)
                    continue;
                orbs[i] = Worn.Build(this, "worn_dino_orb_", isBehind: false, fades: false);
                StatusNode.Add(orbs[i]!.Node);
            }
            var orb = orbs[i]!;
            orb.Node.Position = OrbPlace(i);
            orb.Node.Active = i < count;
            if (i == Math.Min(count, orbs.Length) - 1)
                Core.GlowMe(orb.Picture);
        }
    }

    Vector2 OrbPlace(int index) => new(index == 0 ? -24 : 24, BodyHeight * 0.8f);

    /// <summary>Throws the next orb, which comes back like a boomerang.</summary>
    public IEnumerator Execute_DinoOrbHit(Hero target, TargetData targetData)
    {
        while (status is not (Status.Idle or Status.Death) && !IsGameOver)
            yield return MivvoHelper.MivvoWaitNull;
        if (IsGameOver)
            yield break;
        // A counter of 0, 1, 2 picks the orbs 0, 1, 1, so further throws reuse the last one.
        var index = Math.Min(orb_round_cache++, orbs.Length - 1);
        if (orbs[index] is not { Node.Active: true })
            ToggleDinoOrb(true);
        var orb = orbs[index] ?? orbs[0]!;
        orb.Node.Active = true;
        Tweens.Complete(orb.Node);
        orb.Node.ScaleTo(2.5f, 0.6f).Ease(Ease.OutBack);
        yield return orb.Node.WorldMoveTo(target.CenterMassPosition, 0.6f).Ease(Ease.InBack).Wait();
        if (IsGameOver)
            yield break;

        target.BattleStats.GetHitByEndOfAttackOrRoundDoT(targetData);
        SkillCue.Find(this, SkillMoment.Orb)?.Play(this, target);
        orb.Node.ScaleTo(1, 0.15f).Ease(Ease.InBack);
        yield return orb.Node.MoveTo(OrbPlace(index), 0.18f).Ease(Ease.OutQuart).Wait();
        yield return MivvoHelper.MivvoWait(0.2f);
    }
}
