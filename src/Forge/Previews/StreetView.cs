using Engine.Art;
using SkiaSharp;

namespace Forge.Previews;

/// <summary>Pieces of the market street, put together as the lobby does: scenery, a stall with its stars, its vendor and the people before it.</summary>
static class StreetView
{
    public static void Write()
    {
        using var gallery = new Gallery();
        const int wide = 750, high = 1060, ground = 900;
        Console.WriteLine(Gallery.Save("street", wide * 3, high * 2, canvas =>
        {
            canvas.Scale(.5f);
            for (var i = 0; i < 24; i++)
            {
                int stage = i / 6, place = i % 6;
                canvas.Save();
                canvas.Translate(place * wide, stage * high);
                canvas.ClipRect(SKRect.Create(wide, high));
                using (var sky = new SKPaint { Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, ground), [new(0xFF3A2A8E), new(0xFFB85AA8), new(0xFFFFB088)], SKShaderTileMode.Clamp) })
                    canvas.DrawRect(0, 0, wide, high, sky);
                canvas.Translate(wide / 2f, ground);
                canvas.Scale(2);
                void Put(string atlas, string name, float x = 0, float y = 0, bool flip = false)
                {
                    if (gallery.Art.Find(atlas, name) is not { } sprite) return;
                    canvas.Save();
                    canvas.Translate(x, y);
                    if (flip) canvas.Scale(-1, 1);
                    gallery.Draw(canvas, sprite);
                    canvas.Restore();
                }
                Put("Street", $"mountains_{stage:00}");
                Put("Street", $"houses_{stage:00}");
                Put("Street", $"bush_{stage:00}");
                var land = gallery.Art.Find("Street", $"ground_{stage:00}")!;
                Put("Street", land.Name, 0, land.Size.Y - 6);
                var store = place == 5 ? "store_locked" : $"store_{stage:00}_{place:00}_base";
                Put("Street", store);
                if (place < 5)
                {
                    Put("Street", $"store_{stage:00}_{place:00}_roof_{place:00}", 0, -gallery.Art.Find("Street", store)!.Size.Y);
                    Put("People", $"worker_{stage:00}_{place:00}_00", 34, -74);
                }
                else Put("Street", $"store_{stage:00}_00_locked", 0, -90);
                Put("Street", $"shop_side_{stage:00}_{place % 2:00}", -140, 4);
                Put("Street", $"shop_side_{stage:00}_{(place + 1) % 2:00}", 140, 4);
                Put("Street", $"street_side_{stage:00}_{place % 4:00}", -150, 40);
                for (var q = 0; q < 3; q++) Put("People", $"peasant_{new[] { 1, 21, 40, 50 }[stage] + (place * 3 + q) % 8:00}_walk_{q * 2:00}", -70 + q * 52, 62, q == 1);
                canvas.Restore();
            }
        }));
    }
}
