/*
 * Works out volume and mute from two sources: the account's settings first, this device's stored
 * ones where the account has none. Read caches a volume once the account is loaded, ChangeVolume
 * writes cache, account and device, and UpdateSoundStatus brings the music source into line. Clear
 * drops the cache so that the next account's values are read.
 */
using Stored = Engine.Settings;

namespace Game;

// Volume and mute. The player's record travels with the account; this device's own settings serve until it is there.
public sealed partial class SoundManager
{
    const string OPTIONS_KEY_MUSIC = "OptionsVolumeMusic",
        OPTIONS_KEY_SFX = "OptionsVolumeSfx",
        STORED_MUSIC = "music",
        STORED_SFX = "sfx";
    const float OPTIONS_VOLUME_DEFAULT = 0.7f;

    /// <summary>
    /// Null means not yet read from a loaded account, which is different from 0, a chosen silence.
    /// </summary>
    static float? musicVolume,
        sfxVolume;

    /// <summary>The last volumes above zero, for the time when the sound is switched on again.</summary>
    static float lastMusicVolume = OPTIONS_VOLUME_DEFAULT,
        lastSfxVolume = OPTIONS_VOLUME_DEFAULT;

    /// <summary>0 to 1.</summary>
    public float MusicVolume => Read(ref musicVolume, ref lastMusicVolume, UserData.Settings.MusicVolume, OPTIONS_KEY_MUSIC);
    public float SfxVolume => Read(ref sfxVolume, ref lastSfxVolume, UserData.Settings.SfxVolume, OPTIONS_KEY_SFX);
    public float MusicVolumeCast => lastMusicVolume;
    public float SfxVolumeCast => lastSfxVolume;

    static float Read(ref float? known, ref float last, int? percent, string key)
    {
        if (known is not { } volume)
        {
            // Returned without caching, or the device's value would hide the account's once that
            // is loaded.
            if (!UserData.IsLoaded)
                return Stored.GetFloat(key, OPTIONS_VOLUME_DEFAULT);
            // The account keeps whole percent, so 35 becomes 0.35.
            known = volume = percent is { } chosen ? chosen / 100f : Stored.GetFloat(key, OPTIONS_VOLUME_DEFAULT);
        }
        // Zero leaves the last volume alone: after 0.6 and then 0, the Cast properties still give
        // 0.6.
        if (volume > 0)
            last = volume;
        return volume;
    }

    /// <summary>
    /// The account's choice wins if there is one; without either, music is on.
    /// </summary>
    public bool IsMusicAvailable => UserData.Settings.Music ?? Core.IntToBool(Stored.GetInteger(STORED_MUSIC, 1));
    public bool IsSfxAvailable => IsSfxOn;
    public static bool IsSfxOn => UserData.Settings.Sfx ?? Core.IntToBool(Stored.GetInteger(STORED_SFX, 1));

    public void SetMusicAvailability(bool state)
    {
        Stored.SetInteger(STORED_MUSIC, Core.BoolToInt(state));
        UpdateSoundStatus();
    }

    public void SetSfxAvailability(bool state)
    {
        Stored.SetInteger(STORED_SFX, Core.BoolToInt(state));
        UpdateSoundStatus();
    }

    public void ChangeVolume(float value, bool isMusic)
    {
        // Zero is not stored on the device, so its last audible volume survives there.
        if (value > 0)
            Stored.SetFloat(isMusic ? OPTIONS_KEY_MUSIC : OPTIONS_KEY_SFX, value);
        if (isMusic)
        {
            musicVolume = musicSource.Volume = value;
            // The account gets a rounded value: 0.456 is saved as 46, while the cache keeps 0.456
            // until it is cleared.
            UserData.Settings.MusicVolume = (int)MathF.Round(value * 100);
        }
        else
        {
            sfxVolume = value;
            UserData.Settings.SfxVolume = (int)MathF.Round(value * 100);
        }
    }

    public void UpdateSoundStatus()
    {
        RefreshMusicVolume();
        musicSource.Muted = !IsMusicAvailable;
    }

    /// <summary>
    /// The duck factor is applied to the source only, so MusicVolume stays the player's own
    /// setting.
    /// </summary>
    public void RefreshMusicVolume() => musicSource.Volume = MusicVolume * duck;

    public string VolumeFormatted(bool isMusic) => $"{MathF.Round((isMusic ? MusicVolume : SfxVolume) * 100)}%";

    [Reset]
    public static void Clear() =>
        (musicVolume, sfxVolume, lastMusicVolume, lastSfxVolume) = (null, null, OPTIONS_VOLUME_DEFAULT, OPTIONS_VOLUME_DEFAULT);
}
