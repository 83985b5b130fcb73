namespace Game;

/// <summary>The frame rate setting. A higher rate is smoother and uses more power.</summary>
public static class HighRefreshRateManager
{
    internal const string PREF_KEY = "UserPref_HighRefresh";
    const int MAX_HIGH_RATE = 144,
        MIN_HIGH_RATE = 80,
        STANDARD_RATE = 60;

    public static int DeviceMaxRate => Math.Min(ScreenX.MostPictures, MAX_HIGH_RATE);
    public static bool IsHardwareSupported => DeviceMaxRate >= MIN_HIGH_RATE;
    public static bool IsHighRefreshOn => IsHardwareSupported && Settings.GetInteger(PREF_KEY) == 1;

    /// <summary>The option is offered: the monitor supports a higher rate and the remote switch allows it.</summary>
    public static bool IsHighRefreshRateSupported => IsHardwareSupported && TuningDB.Table.Switches.HighRefreshRate == 1;

    public static int GetRefreshRate(bool isOn) => isOn ? DeviceMaxRate : STANDARD_RATE;

    public static void SetPreference(bool enable)
    {
        if (!IsHardwareSupported)
            return;
        Settings.SetInteger(PREF_KEY, enable ? 1 : 0);
        Apply();
    }

    public static void Apply() => ScreenX.Pictures = GetRefreshRate(IsHighRefreshOn);
}
