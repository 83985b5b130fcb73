using System.Collections;
using Battles;
using Engine;
using Game.Battle;
using Rules.Battle;
using Script;
using static Rules.Enums;

namespace Look;

/// <summary>The skills of fighters against six dummies, each as a strip of pictures.</summary>
static class SkillCommands
{
    const int Pictures = 10;
    const float Gap = 0.19f; // the slowest blow is on the strip too

    /// <summary>"skill Okami Pixie" saves Okami.png with a strip for each of them, one below the other. "Okami:4" stands behind, "Okami:7" on the other side, "Chancer:1:1" against one dummy.</summary>
    [Command("skill HERO[:SLOT[:DUMMIES]] ...")]
    static IEnumerator Skill(string rest)
    {
        BattleStage.Prepare();
        var battles = new RandomBattles();
        var pictures = new List<string>();
        foreach (var word in rest.Split(' '))
        {
            var parts = word.Split(':');
            var (hero, slot, dummies) = (
                Enum.Parse<HeroName>(parts[0]),
                parts.Length > 1 ? int.Parse(parts[1]) : 1,
                parts.Length > 2 ? int.Parse(parts[2]) : 6
            );
            yield return Open(battles, hero, slot, dummies);
            for (var i = 0; i < Pictures; i++)
            {
                var (next, speed) = (Time.Now + Gap, Time.Scale);
                Time.Scale = 0;
                pictures.Add($"{hero}{slot}_{i}");
                yield return WindowCommands.Camera.Shoot(pictures[^1]);
                Time.Scale = speed;
                while (Time.Now < next)
                    yield return null;
            }
        }
        Strips.Join(
            [.. pictures.Select(WindowCommands.Camera.FileOf)],
            WindowCommands.Camera.FileOf(rest.Split(' ', ':')[0]),
            0.34f,
            0.8f,
            Pictures,
            0.27f
        );
    }

    /// <summary>Twelve fighters bear one effect each: "status Stun Burn Shield" and then a shot. "Freeze/Burn" are two on one.</summary>
    [Command("status EFFECT[/EFFECT] ...")]
    static IEnumerator Status(string rest)
    {
        BattleStage.Prepare();
        BattleStage.Open();
        BattleStage.Answer(BattleStage.Fight(3));
        while (!BattleManager.IsGucci || BattleManager.BattleData is not { AllHeroes.Count: > 0 })
            yield return null;
        Time.Scale = 3;
        while (BattleManager.Instance!.CurrentAttack is null)
            yield return null;
        BattleManager.Instance.CancelAllAction();
        BattleManager.Instance.CancelAttacks();
        yield return Wait.Seconds(2);
        Time.Scale = 1;
        foreach (var (words, hero) in rest.Split(' ').Zip(BattleManager.BattleData!.AllHeroes))
        {
            hero.BattleStats.Statuses.Clear();
            foreach (var word in words.Split('/'))
                hero.BattleStats.Statuses.Apply(
                    new StatusTag(StatusTag.Of(Enum.Parse<ControlType>(word)), hero.BattleStats.BattleIndex, 1000, 3, TagFlags.None),
                    true,
                    false
                );
        }
        yield return Wait.Seconds(1.5f);
    }

    /// <summary>From now on the game is one for developers: battles have their debugger.</summary>
    [Command("dev")]
    static void Develop(string rest) => Rules.Core.IsDevelopment = true;

    /// <summary>Until the fighter begins.</summary>
    static IEnumerator Open(RandomBattles battles, HeroName hero, int slot, int dummies)
    {
        BattleStage.Open();
        BattleStage.Answer(SkillStage.Fight(battles, hero, slot, enemies: dummies));
        while (!BattleManager.IsGucci || BattleManager.BattleData is not { AllHeroes.Count: > 0 })
            yield return null;
        Time.Scale = 3;
        while (BattleManager.CurrentAttacker?.IsAttacking != true)
            yield return null;
        Time.Scale = 1;
        yield return Wait.Seconds(0.5f); // the wind-up is much the same for all
    }
}
