/*
 * Makes particle emitters for a battle scene from the pictures it owns. Of finds the pictures by
 * the scene's prefix, and the rest of each name selects a motion in Blow; Of then adds picture and
 * area. Adding a picture of a new kind therefore also needs a new case in Blow.
 */
namespace Game.Battle;

/// <summary>What drifts through a scene. The scenery has a picture of one piece: "BATTLE_GUILD_air_raindrop".</summary>
static class Weather
{
    /// <summary>As much as fits between the edges of the scenery.</summary>
    static readonly Vector2 sky = new(960, 1340);

    /// <summary>
    /// Runs lazily: emitters are made as the caller walks the result, and an unknown piece throws
    /// at that moment, not at the call. A scene without matching pictures yields nothing.
    /// </summary>
    public static IEnumerable<Particles> Of(string scene)
    {
        var prefix = $"{scene}_air_";
        // ToArray fixes the list before the first yield, so changes to the pictures between two
        // steps cannot disturb the walk.
        foreach (var picture in Pictures.StartingWith("Scenes", prefix).ToArray())
        {
            var air = Blow(picture.Name[prefix.Length..]);
            (air.Atlas, air.Name, air.Size) = (picture.Atlas, picture.Name, sky);
            yield return air;
        }
    }

    /// <summary>
    /// Sets motion only; Atlas, Name and Size are left to Of. Speed times life gives the reach: a
    /// raindrop covers at most 1900 x 0.5 = 950, a firefly 30 x 6 = 180.
    /// </summary>
    static Particles Blow(string piece) =>
        piece switch
        {
            "raindrop" => new()
            {
                Rate = 190,
                Life = (0.25f, 0.5f),
                StartSize = (36, 84),
                StartSpeed = (1500, 1900),
                Direction = 257,
                Spread = 0,
                FadeIn = 0.2f,
            },
            "snowflake" => new()
            {
                Rate = 14,
                Life = (5, 9),
                StartSize = (18, 70),
                StartSpeed = (50, 130),
                Direction = 262,
                Spread = 40,
                FadeIn = 0.2f,
                FadeOut = 0.2f,
            },
            "petal" => new()
            {
                Rate = 4,
                Life = (5, 9),
                StartSize = (24, 52),
                StartSpeed = (50, 120),
                Direction = 235,
                Spread = 50,
                Spin = (-90, 90),
                FadeIn = 0.2f,
                FadeOut = 0.2f,
            },
            "ember" => new()
            {
                Rate = 12,
                Life = (2, 5),
                StartSize = (16, 48),
                EndSize = 0.5f,
                StartSpeed = (40, 130),
                Direction = 80,
                Spread = 70,
                Gravity = new(8, 12),
                FadeIn = 0.2f,
            },
            "firefly" => new()
            {
                Rate = 5,
                Life = (3, 6),
                StartSize = (16, 40),
                StartSpeed = (6, 30),
                FadeIn = 0.4f,
            },
            _ => throw new ArgumentException($"Nobody knows how a {piece} moves."),
        };
}
