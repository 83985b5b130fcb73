using Rules.Battle;

namespace Backend.Battle;

// A battle in chapters: when the other side has fallen, the round ends and the next enemies rise in the same slots.
public sealed partial class BattleSimulator
{
    /// <summary>The rounds at whose end a chapter was cleared.</summary>
    readonly List<int> chapters = [];
    Func<int, IEnumerable<Combatant>>? nextEnemies;

    bool IsChapterCleared => nextEnemies is not null && IsStanding(own: true) && !IsStanding(own: false);

    /// <summary>The fallen enemies are gone for good, with all that lay on them.</summary>
    void CloseChapter()
    {
        chapters.Add(round);
        foreach (var fighter in fighters)
            if (!fighter.IsOwn)
            {
                fighter.Statuses.Clear();
                fighter.CannotReturn = true;
            }
    }

    void OpenChapter()
    {
        var first = after.Count;
        foreach (var combatant in nextEnemies!(chapters.Count))
        {
            var fighter = At(combatant.Slot)!;
            var (rising, totals) = (after.Add(fighter), (fighter.Dealt, fighter.Taken, fighter.Healed));
            fighter.Enter(combatant, skills.Of(combatant.Hero, combatant.Level));
            (fighter.Dealt, fighter.Taken, fighter.Healed) = totals;
            Release(fighter);
            rising.Flags = TargetFlags.Revival;
            after.Add(fighter).Flags = TargetFlags.EnergyBoost;
            Happen(Trigger.PreBattle, fighter);
        }
        SettleHappenings();
        // They rise with the health that their passives and perks have given them.
        for (var i = first; i < after.Count; i++)
            if (At(after[i].Slot) is { IsOwn: false } enemy)
            {
                after[i].Hp = enemy.Hp;
                if (after[i].Flags == TargetFlags.Revival)
                    after[i].Healed = enemy.Hp;
            }
    }
}
