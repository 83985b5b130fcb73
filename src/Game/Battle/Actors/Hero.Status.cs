using Rules.Battle;

namespace Game.Battle;

// What the figure's mirror tells it: entries of the log, numbers to show, and what does not fit.
public sealed partial class Hero : IFigure
{
    public bool IsChecked => MivvoHelper.IsDevEnviro;

    public void CheckTagAction(TargetData targetData)
    {
        if (!IsGameOver)
            BattleStats.CheckTagAction(targetData, BattleManager.CurrentAttacker == this);
    }

    // ---------- numbers ----------

    /// <summary>Over its bars, so that neither they nor a face are covered.</summary>
    Vector2 OverHead => VectorX.AddY(Node.WorldPosition, (BodyHeight + HUD_MIN_Y) * Node.Scale.Y * BattleManager.FIGURE_SCALE + 34);

    public void ShowNumber(long amount, DamageFXType style, int height) =>
        FXManager.Instance?.ShowDamageFX(amount, VectorX.AddY(OverHead, height), style, BattleStats);

    public void ShowMissed() => FXManager.Instance?.ShowDamageFX(LanguageManager.Get("missed"), OverHead, DamageFXType.Miss, BattleStats);

    // ---------- checks while developing ----------

    public void OnDisparity(string message)
    {
        Core.LogError("{0}", message);
        BattleManager.PrintMeOut();
    }

    public void Drifted(in StatusTag tag, int? found, bool wasPurified) =>
        Core.LogWarning(
            "SERVER EXPECTING: {0} / {1} BUT LOCALLY GOT: {2} (AUTO REPAIRING...) -> BATTLE INDEX: {3}",
            tag.IsStat ? tag.Stat : tag.Effect,
            tag.Rounds,
            found,
            BattleStats.BattleIndex
        );
}
