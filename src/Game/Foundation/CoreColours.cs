namespace Game;

public static class CoreColours
{
    extension(Core)
    {
        /// <summary>Channels from 0 to 255.</summary>
        public static Colour NewColor(int r, int g, int b, int a) => new(r / 255f, g / 255f, b / 255f, a / 255f);

        /// <summary>A grey, with channels from 0 to 255.</summary>
        public static Colour NewColor(int c, int a) => Colour.Grey(c / 255f, a / 255f);

        /// <summary>A grey, with channels from 0 to 1.</summary>
        public static Colour NewColor(float c, float a) => Colour.Grey(c, a);

        /// <summary>Brighter, past white too, and opaque.</summary>
        public static Colour BrightenColor(Colour color, float amount) => (color * amount).WithAlpha(1);
    }
}
