using Engine;

namespace Desktop;

/// <summary>What a wide window shows at both sides of the game: the town goes on there, dark, mirrored where a picture ends.</summary>
public static class Surroundings
{
    const string Atlas = "Scenes",
        Scene = "BATTLE_CAMPAIGN_A1";
    const float Brightness = 0.4f;

    /// <summary>Enough for a screen four times as wide as high.</summary>
    const int Mirrors = 3;

    public static Node Build()
    {
        var root = new Node("surroundings");
        string[] layers = ["sky", "far", "middle", "near", "floor"];
        var pictures = layers.Select(layer => Pictures.Find(Atlas, $"{Scene}_{layer}")).OfType<Engine.Art.ArtSprite>().ToList();
        if (pictures.Count == 0)
            return root;
        var scale = ScreenX.MaxHeight / pictures[0].Size.Y;
        var width = pictures.Max(picture => picture.Drawn.X) * scale - 4; // scenes are painted a little wider than the screen
        // Beyond the upper and the lower edge of the scene, which only a very high window shows.
        root.Add(
            new Node("night").With(
                new Sprite("Interface", "white")
                {
                    Size = new(ScreenX.Width, 3 * ScreenX.MaxHeight),
                    Gradient = (Colour.Hex(0x020018), Colour.Hex(0x17101B)),
                }
            )
        );
        foreach (var picture in pictures)
            for (var i = -Mirrors; i < Mirrors; i++)
                root.Add(
                    new Node(picture.Name) { X = (i + 0.5f) * width }.With(
                        new Sprite(Atlas, picture.Name)
                        {
                            Size = picture.Size * scale,
                            Colour = Colour.Grey(Brightness),
                            Flip = i % 2 == 0 ? Flip.None : Flip.Horizontal,
                        }
                    )
                );
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            root.Add(
                new Node("shade") { X = side * ScreenX.Width / 2 }.With(
                    new Sprite("Interface", side < 0 ? "fade_left" : "fade_right")
                    {
                        Size = new(160, ScreenX.MaxHeight + 40),
                        Pivot = new(side < 0 ? 1 : 0, 0.5f),
                        Colour = Colour.Hex(0x1D1033, 0.8f),
                    }
                )
            );
        return root;
    }
}
