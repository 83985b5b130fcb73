using Rules.Battle;
using static Rules.Enums;

namespace Game;

// What the figure's mirror tells it: entries of the log, numbers to show, and what does not fit.
public sealed partial class Hero : IFigure
{
    public bool IsChecked => MivvoHelper.IsDevEnviro;

    public void CheckTagAction(TargetData targetData)
    {
        if (!IsGameOver) BattleStats.CheckTagAction(targetData, BattleManager.CurrentAttacker == this);
    }

    // ---------- numbers ----------

    public void ShowNumber(long amount, DamageFXType style, int height) =>
        FXManager.Instance?.ShowDamageFX(amount, VectorX.AddY(CenterMassPosition, height - 40), style, BattleStats);

    public void ShowMissed() => FXManager.Instance?.ShowDamageFX(LanguageManager.Get("missed"), VectorX.AddY(CenterMassPosition, -40), DamageFXType.Miss, BattleStats);

    // ---------- checks while developing ----------

    public void OnDisparity(string message) => Core.LogError("{0} ATK# {1}", message, BattleManager.Instance?.CurrentAttack?.AttackIndex);

    public void Drifted(in StatusTag tag, int? found, bool wasPurified) => Core.LogWarning("SERVER EXPECTING: {0} / {1} BUT LOCALLY GOT: {2} (AUTO REPAIRING...) -> BATTLE INDEX: {3}",
        tag.IsStat ? tag.Stat : tag.Effect, tag.Rounds, found, BattleStats.BattleIndex);
}
