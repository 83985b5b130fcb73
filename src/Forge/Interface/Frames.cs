/*
 * Paints the layers around portraits, avatars, rewards and scenery, each as a Picture with a name,
 * a size and a paint callback. Grounds are filled panels, while frames paint through Hollow, which
 * is given the shape of the opening. A ground and its frame line up because both are inset from
 * the same rectangle, card or square. All joins four generators that run the makers over the
 * palette's factions, metals and rarities, and Coloured offers the makers to callers with a ramp
 * of their own.
 */
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Interface;

/// <summary>
/// What portraits and rewards stand in. Grounds lie below the portrait, frames above it: metal tells the rank, the ground the faction
/// or the rarity.
/// </summary>
static class Frames
{
    public static IEnumerable<Picture> All => [.. Fighters(), .. Faces(), .. Rewards(), .. Pictures()];

    const float W = 134, H = 178;

    /// <summary>Forms that exist in every colour.</summary>
    public static readonly Dictionary<string, Func<string, Ramp, Picture>> Coloured = new()
    {
        ["fighter_ground"] = FighterGround, ["fighter_frame"] = FighterFrame, ["avatar_ground"] = AvatarGround, ["avatar_frame"] = AvatarFrame,
        ["reward"] = Reward, ["picture_frame"] = PictureFrame, ["name_plate"] = NamePlate,
    };

    static readonly SKRect card = SKRect.Create(W, H), square = SKRect.Create(96, 96);

    /// <summary>
    /// The coloured ground starts 8 inside the card and FighterFrame opens at 10, so it runs 2
    /// under the frame and leaves no gap.
    /// </summary>
    static Picture FighterGround(string name, Ramp k) => new(name, W, H, g =>
    {
        g.Shadow(Shape.Round(card, 16), 5, 9, 0.5f);
        g.Fill(Shape.Round(card, 16), Palette.Ink);
        var ground = Shape.Round(card.Inset(8), 10);
        g.FillV(ground, k.Light, k.Mid, k.Dark);
        g.Clip(ground, () =>
        {
            // Eight rays, 45 degrees apart and 0.36 radians wide. Their length of 300 is well past
            // the 111 or so from the middle to a corner, so the clip ends them at the ground's
            // rim.
            for (var i = 0; i < 8; i++)
            {
                var a = i * MathF.PI / 4 + 0.2f;
                g.Fill(Shape.Poly(W / 2, H / 2, W / 2 + MathF.Cos(a) * 300, H / 2 + MathF.Sin(a) * 300, W / 2 + MathF.Cos(a + 0.36f) * 300, H / 2 + MathF.Sin(a + 0.36f) * 300), SKColors.White.WithAlpha(30));
            }
            g.Glow(W / 2, H * 0.42f, W * 0.6f, k.Light, 0.6f);
        });
    }) { Edge = 18, Margin = new(10, 6, 10, 16) };

    static Picture FighterFrame(string name, Ramp metal) => new(name, W, H, g => g.Hollow(Shape.Round(card.Inset(10), 9), () =>
    {
        // Each layer leaves only a rim of the last: ink from 0 to 3, metal from 3 to 8, ink from 8
        // to 10, where the opening begins.
        g.Fill(Shape.Round(card, 16), Palette.Ink);
        g.Metal(Shape.Round(card.Inset(3), 13), metal);
        g.Fill(Shape.Round(card.Inset(8), 10), Palette.Ink);
    })) { Edge = 18 };

    static IEnumerable<Picture> Fighters()
    {
        foreach (var (name, k, _) in Palette.Factions) yield return FighterGround("fighter_ground_" + name, k);
        foreach (var (name, m) in Palette.Metals) yield return FighterFrame("fighter_frame_" + name, m);
        // Level and stars are read on it.
        yield return new("fighter_shade", W - 20, 64, g => g.FillV(Shape.Round(0, -20, W - 20, 84, 8), Palette.Ink.WithAlpha(0), Palette.Ink.WithAlpha(40), Palette.Ink.WithAlpha(225))) { Edge = new(12, 0, 12, 0) };
        yield return new("fighter_picked", W, H, g =>
        {
            g.Fill(Shape.Round(card, 16), Palette.Ink.WithAlpha(130));
            g.Line(Shape.Round(card.Inset(2), 14), Palette.Gold, 5);
            g.Icon("check-mark", W / 2, H / 2, 68, Palette.Leaf);
        });
        yield return new("fighter_light", W, H, g => g.Line(Shape.Round(card, 16), Palette.Gold, 8, 12)) { Margin = 22, Edge = 20 };
        foreach (var (name, k) in Palette.Rarities)
        {
            // Seen large, and only while somebody is summoned.
            yield return new("card_back_" + name, W * 2, H * 2 + 4, g => { g.C.Scale(2); CardBack(g, k); }) { Enlarged = 2 };
            yield return new("card_light_" + name, W, H + 2, g =>
            {
                // Negative insets grow the card, by 10 on each side to 154 by 198 and by 3 to 140
                // by 184. The wider glow comes first so that the lighter one stays on top.
                g.Fill(Shape.Round(card.Inset(-10), 26), k.Mid, 46);
                g.Fill(Shape.Round(card.Inset(-3), 20), k.Light, 16);
            }) { Margin = 48, Edge = 24 };
            yield return NamePlate("name_plate_" + name, k);
        }
    }

    static Picture NamePlate(string name, Ramp k) =>
        new(name, 80, 52, g => g.Mould(SKRect.Create(80, 52), 16, k, 4)) { Edge = new(22, 20, 22, 24), Margin = new(12, 8, 12, 18) };

    /// <summary>A card that still hides its fighter.</summary>
    static void CardBack(Brush g, Ramp k)
    {
        // Puts 0, 0 in the middle of a card of 134 by 180. The caller has already set a scale of
        // 2, so this covers 268 by 360, its W * 2 by H * 2 + 4. The numbers here do not follow W
        // and H; change them together.
        g.C.Translate(67, 90);
        var r = SKRect.Create(-67, -90, 134, 180);
        g.Fill(Shape.Round(r, 16), Palette.Ink);
        g.Metal(Shape.Round(r.Inset(3), 13), k);
        g.Fill(Shape.Round(r.Inset(9), 9), Palette.Ink);
        var sheet = Shape.Round(r.Inset(12), 7);
        g.FillV(sheet, Brush.Hex(0x6A3CA8), Brush.Hex(0x2A1560));
        g.Clip(sheet, () =>
        {
            g.Rays(0, 0, 130, 12, k.Light.WithAlpha(110), 0.13f);
            // Radii of 26 by 34, 52 by 68 and 78 by 102. The last passes the sheet's sides at 55
            // and 78, so the clip leaves only its arcs near the corners.
            for (var i = 1; i < 4; i++) g.Line(Shape.Oval(0, 0, i * 26, i * 34), Palette.Gold.WithAlpha(60), 2);
        });
        g.Line(Shape.Round(r.Inset(18), 5), Palette.Gold, 2);
        g.Lantern(0, 0, 0.86f, 0.6f);
    }

    static IEnumerable<Picture> Faces()
    {
        foreach (var (name, k, _) in Palette.Factions) yield return AvatarGround("avatar_ground_" + name, k);
        foreach (var (name, m) in Palette.Metals) yield return AvatarFrame("avatar_frame_" + name, m);
    }

    /// <summary>
    /// Runs 3 under AvatarFrame, which opens at 11. Both have an Edge of 28, so that they stretch
    /// alike.
    /// </summary>
    static Picture AvatarGround(string name, Ramp k) => new(name, 96, 96, g =>
    {
        g.Shadow(Shape.Round(square, 24), 4, 8, 0.4f);
        g.Fill(Shape.Round(square, 24), Palette.Ink);
        g.FillV(Shape.Round(square.Inset(8), 17), k.Light, k.Mid, k.Dark);
    }) { Edge = 28, Margin = new(10, 6, 10, 14) };

    static Picture AvatarFrame(string name, Ramp metal) => new(name, 96, 96, g => g.Hollow(Shape.Round(square.Inset(11), 15), () =>
    {
        g.Fill(Shape.Round(square, 24), Palette.Ink);
        g.Metal(Shape.Round(square.Inset(3), 21), metal);
        g.Fill(Shape.Round(square.Inset(9), 16), Palette.Ink);
    })) { Edge = 28 };

    static IEnumerable<Picture> Rewards()
    {
        foreach (var (name, k) in Palette.Rarities) yield return Reward("reward_" + name, k);
        yield return Reward("reward_night", Palette.Night);
        // The suffix is not the ramp's name: red takes Vermilion, and star below takes Steel.
        yield return Reward("reward_red", Palette.Vermilion);
        yield return Reward("reward_star", Palette.Steel);
    }

    static Picture Reward(string name, Ramp k) => new(name, 96, 96, g =>
    {
        var p = Shape.Round(square, 19);
        g.Shadow(p, 5, 8, 0.4f);
        g.Fill(p, Palette.Ink);
        g.FillV(Shape.Round(square.Inset(3), 16), k.Light, k.Mid, k.Dark);
        var inner = Shape.Round(square.Inset(9), 11);
        // Dark at the top against the rim's light top, so the field looks sunken.
        g.FillV(inner, Brush.Mix(k.Dark, Palette.Ink, 0.25f), k.Mid);
        g.Clip(inner, () =>
        {
            g.Glow(48, 48, 54, k.Light, 0.75f);
            // Only part of this triangle shows: the inner field starts at 9, which leaves legs of
            // 53 - 2 * 9 = 35.
            g.Fill(Shape.Poly(0, 0, 53, 0, 0, 53), SKColors.White.WithAlpha(34));
        });
    }) { Edge = 22, Margin = new(10, 6, 10, 16) };

    /// <summary>A window into the scenery.</summary>
    static IEnumerable<Picture> Pictures() => Palette.Metals.Select(metal => PictureFrame("picture_frame_" + metal.Name, metal.Ramp));

    /// <summary>
    /// Casts its own shadow and so has a Margin, unlike the other two frames, whose grounds do
    /// that. Painted inside Hollow, the shadow stays out of the opening too.
    /// </summary>
    static Picture PictureFrame(string name, Ramp metal) => new(name, 96, 96, g => g.Hollow(Shape.Round(square.Inset(10), 15), () =>
    {
        g.Shadow(Shape.Round(square, 24), 6, 14, 0.6f);
        g.Fill(Shape.Round(square, 24), Palette.Ink);
        g.Metal(Shape.Round(square.Inset(3), 21), metal);
        g.Fill(Shape.Round(square.Inset(8), 16), Palette.Ink);
    })) { Edge = 28, Margin = new(14, 8, 14, 20) };
}
