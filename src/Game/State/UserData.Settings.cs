namespace Game;

public static partial class UserData
{
    [StandIn("Player settings record")]
    public static class Settings
    {
        public static LanguageManager.Locations GetLanguage => LanguageManager.Locations.None;
    }
}
