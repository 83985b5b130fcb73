using System.Globalization;

namespace Game.Battle;

/// <summary>How a fighter goes about its skill.</summary>
public enum SkillFamily
{
    /// <summary>Runs to one enemy after the other and strikes.</summary>
    Strike,

    /// <summary>Runs to one enemy and strikes it again and again.</summary>
    Flurry,

    /// <summary>Dashes through one enemy after the other.</summary>
    Charge,

    /// <summary>Appears behind them.</summary>
    Teleport,

    /// <summary>Stays in its place, and something flies.</summary>
    Projectile,
}

public enum FlightMode
{
    None,

    /// <summary>Nothing is seen on its way: it happens at the target.</summary>
    Spawn,

    /// <summary>In an arc.</summary>
    Throw,

    /// <summary>Straight from the weapon to the target.</summary>
    Shoot,

    /// <summary>From above.</summary>
    Drop,

    /// <summary>Along the ground line of the target, and perhaps past it.</summary>
    Flat,
}

/// <summary>The way of one fighter's skill: a line of assets/tables/skill_ways.csv, where the columns are explained.</summary>
/// <param name="Delay">Seconds from the end of the wind-up to the blow.</param>
/// <param name="Interval">Seconds between two blows or projectiles.</param>
/// <param name="Linger">Seconds for which the targets stay struck longer than usual.</param>
/// <param name="Dark">The colour of the dark overlay behind the skill; null for the usual one.</param>
public sealed record SkillWay(SkillFamily Family, float Fps, float Delay, float Interval, float Linger, Colour? Dark, Flight Flight)
{
    static readonly Lazy<FighterTable<SkillWay>> table = new(static () => new FighterTable<SkillWay>("skill_ways.csv", Read));

    public static FighterTable<SkillWay> Table => table.Value;

    static SkillWay Read(TableFile.Line line) =>
        new(
            line.Name<SkillFamily>("family"),
            Number(line, "fps"),
            Number(line, "delay"),
            Number(line, "interval"),
            Number(line, "linger"),
            line["dark"].Length > 0 ? Cue.ReadColour(line, line["dark"])(null) : null,
            new Flight(
                line.Name<FlightMode>("flight"),
                Number(line, "seconds"),
                Number(line, "end"),
                line["from"].Length > 0 ? Number(line, "from") : null,
                Number(line, "up")
            )
        );

    static float Number(TableFile.Line line, string column) =>
        line[column].Length == 0 ? 0
        : float.TryParse(line[column], CultureInfo.InvariantCulture, out var number) ? number
        : throw line.Wrong($"has the {column} '{line[column]}', which is no number");
}

/// <summary>How something flies. Lengths are layout units.</summary>
/// <param name="Seconds">0: as long as its pictures last.</param>
/// <param name="End">The distance before the target at which it stops; negative to fly past it.</param>
/// <param name="From">The distance from its end at which it starts; null to start at the weapon.</param>
/// <param name="Up">Above the middle of the target.</param>
public readonly record struct Flight(FlightMode Mode, float Seconds, float End, float? From, float Up);
