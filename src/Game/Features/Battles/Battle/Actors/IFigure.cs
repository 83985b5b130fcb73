using Rules.Battle;

namespace Game.Battle;

/// <summary>
/// What a figure on the stage shows of its combatant. The combatant's mirror works without one: a log can be checked with nobody on
/// the stage.
/// </summary>
public interface IFigure
{
    IStatusLooks Looks { get; }

    /// <summary>The battle was skipped or is over: nothing changes any more.</summary>
    bool IsGameOver { get; }
    bool IsGorillaGuardOn { get; }

    /// <summary>Whether entries are checked as they play: in development only.</summary>
    bool IsChecked { get; }
    void OnDisparity(string message);

    void AnimateHPBar();
    void HideSkillBar();
    void UpdateAndAnimateSkillBar(int energy);
    void AnimGetHealed();
    void AnimDeath();

    /// <param name="height">Layout units above the figure.</param>
    void ShowNumber(long amount, DamageFXType style, int height);
    void ShowMissed();
    void ShowDotFX(ControlType effect);
}
