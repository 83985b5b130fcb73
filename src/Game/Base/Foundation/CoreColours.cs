namespace Game;

public static class CoreColours
{
    extension(Core)
    {
        /// <summary>Brighter, past white too, and opaque.</summary>
        public static Colour BrightenColor(Colour color, float amount) => (color * amount).WithAlpha(1);
    }
}
