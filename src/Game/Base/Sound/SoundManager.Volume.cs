/*
 * Decides how loud music and effects are and whether they are on. Volumes go through Read, which
 * caches them in static fields once the player's record is loaded; the switches are looked up at
 * each call. ChangeVolume updates cache and record, while KeepAudibleVolume writes the device's
 * volume. Clear empties the cache, so the next read asks again.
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

    static float? musicVolume,
        sfxVolume;

    /// <summary>0 to 1.</summary>
    public float MusicVolume => Read(ref musicVolume, UserData.Settings.MusicVolume, OPTIONS_KEY_MUSIC);
    public float SfxVolume => Read(ref sfxVolume, UserData.Settings.SfxVolume, OPTIONS_KEY_SFX);

    static float Read(ref float? known, int? percent, string key)
    {
        if (known is { } volume)
            return volume;
        var stored = Stored.GetFloat(key, OPTIONS_VOLUME_DEFAULT);
        // Cached only from here on, or the device's value would stick after the record arrives. A
        // record of 70 gives 0.7; a null one stays null through the division and leaves the stored
        // value.
        if (UserData.IsLoaded)
            known = stored = percent / 100f ?? stored;
        return stored;
    }

    static string KeyOf(bool isMusic) => isMusic ? OPTIONS_KEY_MUSIC : OPTIONS_KEY_SFX;

    /// <summary>The volume that comes back when the sound is switched on again: loud enough that the player notices.</summary>
    public static float GetAudibleVolume(bool isMusic) => Math.Max(Stored.GetFloat(KeyOf(isMusic), OPTIONS_VOLUME_DEFAULT), 0.1f);

    public static void KeepAudibleVolume(float value, bool isMusic)
    {
        // Zero is not kept, so GetAudibleVolume can still return the last level that was heard.
        if (value > 0)
            Stored.SetFloat(KeyOf(isMusic), value);
    }

    /// <summary>
    /// A switch set in the record wins; if it is null the device's number counts, 1 when none is
    /// stored.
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
        if (isMusic)
        {
            musicVolume = musicSource.Volume = value;
            // The record holds whole percents: 0.333 becomes 33, and reads as 0.33 once the cache
            // is cleared.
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
        // Switching off only mutes the source here; the music routine is not stopped.
        musicSource.Muted = !IsMusicAvailable;
    }

    /// <summary>
    /// Includes the ducking: a volume of 0.7 at a duck of 0.5 gives 0.35.
    /// </summary>
    public void RefreshMusicVolume() => musicSource.Volume = MusicVolume * duck;

    public string VolumeFormatted(bool isMusic) => $"{MathF.Round((isMusic ? MusicVolume : SfxVolume) * 100)}%";

    [Reset]
    public static void Clear() => musicVolume = sfxVolume = null;
}
