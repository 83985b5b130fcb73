/*
 * Builds the picture behind the lobby from a sky node and a street node. Put places still pictures
 * by their foot, Walker adds people with a running animation, and Build scales the two groups
 * separately.
 */
using System.Numerics;

namespace Game;

/// <summary>The street behind the lobby: a still evening with one stall, until the player's own stalls stand here.</summary>
[StandIn("Stall street")]
public static class LobbyStreet
{
    [Layout("Prefabs/Street")]
    static Node Build()
    {
        var street = new Node("pavement");
        // Only the ground is raised, by 6, so that its top edge lies a little above the foot of
        // the houses.
        foreach (var (name, y) in (ReadOnlySpan<(string, float)>)[("mountains_00", 0), ("houses_00", 0), ("bush_00", 0), ("ground_00", 6), ("store_00_00_base", 0)])
            street.Add(Put("Street", name, 0, y));
        street.Add(Put("Street", "store_00_00_roof_02", 0, 269.5f), Walker("worker_00_00_", 34, 74, 6), Put("Street", "shop_side_00_00", -140, -4), Put("Street", "shop_side_00_01", 140, -4));
        street.Add(Walker("peasant_01_idle_", -120, -62, 8), Walker("peasant_03_idle_", -40, -74, 8), Walker("peasant_05_idle_", 66, -66, 8), Walker("peasant_07_idle_", 130, -80, 8));
        street.Position = new(0, -300);
        // Scaling doubles the children's offsets too: y 6 on the street ends up at -300 + 12 =
        // -288 in the parent.
        street.Scale = new Vector2(2);
        var sky = new Node("sky", Kit.Picture("Scenes", "BATTLE_CAMPAIGN_A1_sky"), Kit.Picture("Scenes", "BATTLE_CAMPAIGN_A1_far")) { Position = new(0, -330), Scale = new(1.5f) };
        return new Node("street", sky, street);
    }

    static Node Put(string atlas, string name, float x, float y)
    {
        // Ground pictures are pivoted at the top and hang down from y; everything else stands on
        // it.
        var hangs = name.StartsWith("ground", StringComparison.Ordinal);
        return Kit.Picture(atlas, name).Pivoted(0.5f, hangs ? 1 : 0).At(x, y);
    }

    static Node Walker(string prefix, float x, float y, int speed)
    {
        // The prefix has to end where the frame number begins: "worker_00_00_" shows
        // "worker_00_00_01" first.
        var sprite = Kit.Picture("People", prefix + "01").Pivoted(0.5f, 0).At(x, y);
        sprite.Node.Add(new SpriteAnimation { Prefix = prefix, FramesPerSecond = speed });
        return sprite;
    }
}
