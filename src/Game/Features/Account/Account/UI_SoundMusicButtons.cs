namespace Game.Account;

/// <summary>The screen with the two volumes. Each has a key that silences it and a slider; the slider at its end silences it too.</summary>
public abstract class UI_SoundMusicButtons : PopupHelper
{
    protected VolumeControl music = null!,
        sound = null!;

    /// <summary>A row of the settings: key, words and slider of the music or of the effects.</summary>
    protected static VolumeControl Volume(bool isMusic)
    {
        var own = new VolumeControl { IsMusic = isMusic };
        own.Key = Kit.Key(own.Icon, own.Toggle, size: Token.Touch).Named("switch");
        own.Words = Kit.Heading("", width: 194).Left().Named("words");
        own.Way = Kit.Slider(252, 0, own.OnSlider);
        return Kit.Row(
                SettingsRow.Width,
                SettingsRow.Height,
                own.Key.At(-SettingsRow.Edge, 2),
                own.Words.At(-SettingsRow.Edge + 60, 0),
                own.Way.At(154, 0)
            )
            .Named(isMusic ? "music" : "sound")
            .Node.Add(own);
    }

    protected void SetupSoundMusicButtons()
    {
        music.Show();
        sound.Show();
    }
}

public sealed class VolumeControl : Component
{
    public bool IsMusic;
    public ButtonHelper Key = null!;
    public Label Words = null!;
    public Slider Way = null!;
    bool settling;

    internal string Icon => (IsMusic ? "music_icon" : "sfx_icon") + (IsOn ? "" : "_off");

    bool IsOn
    {
        get => IsMusic ? SoundManager.Instance?.IsMusicAvailable != false : SoundManager.IsSfxOn;
        set
        {
            // The record goes with the player, the switch on this device serves until the record is there.
            if (IsMusic)
                UserData.Settings.Music = value;
            else
                UserData.Settings.Sfx = value;
            if (IsMusic)
                SoundManager.Instance?.SetMusicAvailability(value);
            else
                SoundManager.Instance?.SetSfxAvailability(value);
        }
    }

    internal void Show()
    {
        settling = true;
        Way.Value =
            !IsOn || SoundManager.Instance is not { } manager ? 0
            : IsMusic ? manager.MusicVolume
            : manager.SfxVolume;
        settling = false;
        Write();
    }

    void Write()
    {
        Key.Icon!.Name = Icon;
        Words.Text = !IsOn
            ? LanguageManager.Get(IsMusic ? "settings_music_off" : "settings_sfx_off")
            : $"{LanguageManager.Get(IsMusic ? "options_pop_music" : "options_pop_sound")} {SoundManager.Instance?.VolumeFormatted(IsMusic)}";
    }

    /// <summary>Pulled to silence, the slider passes all quieter volumes: only where it rests counts.</summary>
    protected override void Update()
    {
        if (!PressUtil.GetPress())
            SoundManager.KeepAudibleVolume(Way.Value, IsMusic);
    }

    /// <summary>Mutes, or restores the last volume.</summary>
    internal void Toggle()
    {
        Switch();
        Way.Value = IsOn ? SoundManager.GetAudibleVolume(IsMusic) : 0;
    }

    void Switch()
    {
        IsOn = !IsOn;
        SoundManager.PlaySFX(SFX.ClickStrong, 0.9f);
        if (IsMusic && IsOn && SoundManager.Instance is { IsPlayingMusic: false } manager)
            manager.PlayMarketSong(0.1f);
        Write();
        Core.PunchMe(Key.Icon, 0.2f, 0.5f);
        Core.GlowMe(Key.Icon, 0.2f, 3);
    }

    internal void OnSlider()
    {
        if (settling || SoundManager.Instance is not { } manager)
            return;
        manager.ChangeVolume(Way.Value, IsMusic);
        SoundManager.Tick();
        if (IsOn != Way.Value > 0)
            Switch();
        else
            Write();
    }
}
