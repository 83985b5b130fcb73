namespace Game;

/// <summary>How many pictures a second the game shows. More look smoother and need more power, so the player decides.</summary>
public static class HighRefreshRateManager
{
    const string PREF_KEY = "UserPref_HighRefresh";
    const int MAX_HIGH_RATE = 144,
        MIN_HIGH_RATE = 80,
        STANDARD_RATE = 60;

    public static int DeviceMaxRate => Math.Min(Display.MostPictures, MAX_HIGH_RATE);
    public static bool IsHardwareSupported => DeviceMaxRate >= MIN_HIGH_RATE;
    public static bool IsHighRefreshOn => IsHardwareSupported && Settings.GetInteger(PREF_KEY) == 1;

    /// <summary>The player may be asked: the monitor can show more, and nobody has switched the option off from afar.</summary>
    public static bool IsSupported => IsHardwareSupported && TuningDB.GetValue(Rules.Enums.TuningStats.MivvoChecks, 7, true) == 1;

    public static int GetRefreshRate(bool isOn) => isOn ? DeviceMaxRate : STANDARD_RATE;

    public static void SetPreference(bool enable)
    {
        if (!IsHardwareSupported)
            return;
        Settings.SetInteger(PREF_KEY, enable ? 1 : 0);
        Apply();
    }

    public static void Apply() => Display.Pictures = GetRefreshRate(IsHighRefreshOn);
}
