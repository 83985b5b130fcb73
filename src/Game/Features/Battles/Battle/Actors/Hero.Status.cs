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

    IStatusLooks IFigure.Looks => Looks;

    public void AnimateHPBar() => Hud.AnimateHPBar();

    public void HideSkillBar() => Hud.HideSkillBar();

    public void UpdateAndAnimateSkillBar(int overwrite) => Hud.UpdateAndAnimateSkillBar(overwrite);

    // ---------- numbers ----------

    /// <summary>Over its bars, so that neither they nor a face are covered.</summary>
    Vector2 OverHead =>
        VectorX.AddY(Node.WorldPosition, (BodyHeight + Hero_Hud.HUD_MIN_Y) * Node.Scale.Y * BattleManager.FIGURE_SCALE + 34);

    public void ShowNumber(long amount, DamageFXType style, int height) =>
        FXManager.Instance?.ShowDamageFX(amount, VectorX.AddY(OverHead, height), style, BattleStats);

    public void ShowMissed() =>
        FXManager.Instance?.ShowDamageFX(LanguageManager.Get("missed").ToUpperInvariant(), OverHead, DamageFXType.Miss, BattleStats);

    // ---------- checks while developing ----------

    public void OnDisparity(string message)
    {
        Core.LogError("{0}", message);
        BattleManager.PrintMeOut();
    }
}
