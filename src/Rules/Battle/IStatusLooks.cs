using static Rules.Enums;

namespace Rules.Battle;

/// <summary>What a figure on the stage shows of its status effects. The simulator has no stage and passes none.</summary>
public interface IStatusLooks
{
    /// <param name="isRemoval">The effect ends by itself or was taken away: some effects then play a closing animation.</param>
    /// <param name="cause">The tag that brought it, when it is switched on.</param>
    void ToggleCcVisuals(ControlType effect, bool on, bool isRemoval, StatusTag? cause);

    /// <summary>The effect now stands in the list.</summary>
    void Added(in StatusTag tag);

    /// <summary>A mark went off or a purifying stat did its work.</summary>
    void ShowCcFx(int code);

    void ShowPurifyFx();

    /// <param name="counted">A round was counted down.</param>
    void StatsChanged(bool counted);

    /// <summary>The figure becomes another hero: before and after its effects are cleared.</summary>
    void Transforms(HeroName hero);
    void Transformed(HeroName hero);

    /// <summary>The log takes away what the list does not hold, or not with as many rounds: <paramref name="found"/> is the nearest, if any.</summary>
    void Drifted(in StatusTag tag, int? found, bool wasPurified);
}
