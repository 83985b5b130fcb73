using static Rules.Enums;

namespace Rules.Battle;

/// <summary>What a figure on the stage shows of its status effects. The simulator has no stage and passes none.</summary>
public interface IStatusLooks
{
    /// <param name="isRemoval">The effect ends by itself or was taken away: some effects then play a closing animation.</param>
    /// <param name="cause">The tag that applied the effect; null when it is switched off.</param>
    void ToggleCcVisuals(ControlType effect, bool on, bool isRemoval, StatusTag? cause);

    /// <summary>An effect was added to the list.</summary>
    void Added(in StatusTag tag);

    /// <summary>A mark was triggered, or a purifying stat was applied.</summary>
    void ShowCcFx(int code);

    void ShowPurifyFx();

    /// <param name="counted">A round was counted down.</param>
    void StatsChanged(bool counted);

    /// <summary>The combatant is about to become another hero, and its effects will be cleared.</summary>
    void Transforms(HeroName hero);
    void Transformed(HeroName hero);

    /// <summary>The battle log removes an entry that the list lacks or holds with other rounds. <paramref name="found"/>: the rounds of the nearest entry, if any.</summary>
    void Drifted(in StatusTag tag, int? found, bool wasPurified);
}
