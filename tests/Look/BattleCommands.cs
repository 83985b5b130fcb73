using System.Collections;
using Battles;
using Engine;
using Game;
using Game.Battle;
using Game.Sewers;
using Script;
using static Rules.Enums;

namespace Look;

/// <summary>Fights without a backend, and pictures of their best moments.</summary>
static class BattleCommands
{
    /// <summary>"battle 7" always shows the same fight; "battle 7 Arena BATTLE_ARENA" the same in another mode and place.</summary>
    [Command("battle NUMBER [MODE] [SCENE] [SEWER]")]
    static void Battle(string rest)
    {
        var words = rest.Split(' ');
        foreach (var node in Stage.Root.ChildrenNow())
            node.Destroy();
        BattleStage.Prepare();
        Statistics.SetValueLocally(StatisticsType.XpLevel, 60);
        Statistics.SetValueLocally(StatisticsType.Progress_Campaign, 12);
        var mode = words.Length > 1 ? Enum.Parse<BattleMode>(words[1]) : BattleMode.Campaign;
        UI_SewerPopup.SewerType = words.Length > 3 ? Enum.Parse<ColorType>(words[3]) : null;
        BattleStage.Open(mode, words.Length > 2 ? words[2] : "BATTLE_CAMPAIGN_A1");
        BattleStage.Answer(BattleStage.Fight(int.Parse(words[0]), mode: mode));
    }

    /// <summary>"encounter Fantasy 4": the same in the running game, so that its results follow.</summary>
    [Command("encounter MODE NUMBER")]
    static void Encounter(string rest) => BattleStage.Enter(Enum.Parse<BattleMode>(rest.Split(' ')[0]), int.Parse(rest.Split(' ')[1]));

    /// <summary>Goes on until something begins: start, attack, skill, crit, counter, death, revive, over.</summary>
    [Command("await MOMENT")]
    static IEnumerator Await(string moment)
    {
        var last = BattleManager.Instance?.CurrentAttack;
        for (var end = Time.RealNow + 240; Time.RealNow < end; )
        {
            if (HasCome(moment, last))
                yield break;
            yield return null;
        }
        throw new InvalidOperationException("it never came.");
    }

    static bool HasCome(string moment, AttackData? last)
    {
        var attack = BattleManager.Instance?.CurrentAttack;
        var isNew = attack is not null && attack != last;
        return moment switch
        {
            "start" => attack is not null,
            "attack" => isNew && !attack!.IsSkill && attack.TargetsData.Count > 0,
            "skill" => isNew && attack!.IsSkill,
            "crit" => isNew && !attack!.IsSkill && attack.TargetsData.Exists(blow => blow.IsCrit),
            "counter" => isNew && attack!.EndOfAttackTargets.Exists(entry => entry.IsCounterAttack),
            "death" => isNew && attack!.TargetsData.Exists(blow => blow.Hp <= 0),
            "revive" => isNew && attack!.EndOfAttackTargets.Exists(entry => entry.IsRevival),
            "over" => !BattleManager.IsGucci,
            _ => throw new InvalidOperationException($"nobody knows the moment '{moment}'."),
        };
    }
}
