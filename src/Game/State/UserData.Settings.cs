/*
 * Holds the player's settings for sound, language and battle speed in static properties.
 */
namespace Game;

public static partial class UserData
{
    [StandIn("Player settings record")]
    public static class Settings
    {
        /// <summary>Percent; nothing when the player never changed it.</summary>
        public static int? MusicVolume { get; set; }
        public static int? SfxVolume { get; set; }
        /// <summary>
        /// Null is a third state beside on and off, so readers need a default.
        /// </summary>
        public static bool? Music { get; set; }
        public static bool? Sfx { get; set; }

        public static LanguageManager.Locations GetLanguage() => LanguageManager.Locations.None;
        public static int BattleSpeed { get; set; }
    }
}
