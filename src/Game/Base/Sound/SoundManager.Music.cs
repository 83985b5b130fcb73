namespace Game;

// One song at a time. The market's songs take turns, those of a campaign fight too; the others loop.
public sealed partial class SoundManager
{
    const string MUSIC_INDEX = "MusicIndex",
        CAMPAIGN_INDEX = "MusicIndexCampaign";

    static readonly Music[] marketSongs =
    [
        Music.MM_RadFlute,
        Music.MM_CallsIsWaiting,
        Music.MM_DigitalMartetplace,
        Music.MM_HolywoodHeights,
        Music.MM_PrimeOperator,
        Music.MM_Downtown,
        Music.MM_MetroCityBreakers,
        Music.MM_Operator,
        Music.MM_Thunderclaps,
        Music.MarketSongVessik,
    ];
    static readonly Music[] campaignSongs = [Music.BattleSong1, Music.BattleSong2];

    /// <summary>The share of its volume that the song has now.</summary>
    float duck = 1;

    /// <summary>Where each mode's song was left, so that the next fight takes it up again.</summary>
    readonly Dictionary<BattleMode, float> battleMarkers = [];

    Routine? musicRoutine;
    Music? marketSongLeft;
    float marketSongTime;
    bool isPaused;

    public bool IsPlayingMusic => musicRoutine is not null;
    static int MusicIndex => (Settings.GetInteger(MUSIC_INDEX) & int.MaxValue) % marketSongs.Length;
    static int CampaignIndex => (Settings.GetInteger(CAMPAIGN_INDEX) & int.MaxValue) % campaignSongs.Length;

    public void PlayMusic(Music music, float seconds) => PlayMusic(music, seconds, 0);

    void PlayMusic(Music music, float seconds, float from)
    {
        musicRoutine?.Stop();
        musicRoutine = StartRoutine(Play(music, Math.Max(seconds, 0.01f), from));
    }

    /// <summary>The song of the market, where it was left.</summary>
    public void PlayMarketSong(float delay)
    {
        if (musicSource.IsPlaying)
            KeepMarketPlace(); // it has played on through a fight without a song of its own
        if (!IsMusicAvailable)
        {
            StopMusic(); // or the song of the screen just left would be heard when the music is switched on again
            return;
        }
        var song = marketSongs[MusicIndex];
        var from = song == marketSongLeft ? marketSongTime : 0;
        (marketSongLeft, marketSongTime) = (null, 0); // used once: the next song begins at its beginning
        PlayMusic(song, delay, from);
    }

    IEnumerator Play(Music music, float fade, float from)
    {
        if (musicSource.IsPlaying)
        {
            var loud = musicSource.Volume;
            for (var t = 0f; t <= 1 && !isPaused; t += Time.RealDelta / fade)
            {
                musicSource.Volume = loud * (1 - t * t * t);
                yield return MivvoHelper.MivvoWaitNull;
            }
            KeepMarketPlace();
            musicSource.Stop();
        }
        musicSource.Clip = SoundClip.Song(music.ToString());
        musicSource.Loops = !marketSongs.Contains(music) && !campaignSongs.Contains(music);
        musicSource.Position = musicSource.Clip?.Length > from ? from : 0;
        musicSource.Volume = 0;
        musicSource.Play();
        for (var t = 0f; t <= 1 && !isPaused; t += Time.RealDelta / fade)
        {
            musicSource.Volume = MusicVolume * duck * t * t * t;
            yield return MivvoHelper.MivvoWaitNull;
        }
        if (!isPaused)
            RefreshMusicVolume();
        while (musicSource.IsPlaying)
            yield return MivvoHelper.MivvoWaitNull;
        if (musicSource.Clip is null)
            yield break; // there is no such song to go on from
        if (marketSongs.Contains(music))
            PlayMusic(NextMarketSong(), 0.75f);
        else if (campaignSongs.Contains(music))
            PlayMusic(NextCampaignSong(), 0.75f);
    }

    void StopMusic()
    {
        musicRoutine?.Stop();
        musicRoutine = null;
        musicSource.Stop();
    }

    void KeepMarketPlace()
    {
        var song = marketSongs[MusicIndex];
        if (musicSource.Clip?.Name == song.ToString())
            (marketSongLeft, marketSongTime) = (song, musicSource.Position);
    }

    public static Music NextMarketSong()
    {
        Settings.SetInteger(MUSIC_INDEX, (MusicIndex + 1) % marketSongs.Length);
        return marketSongs[MusicIndex];
    }

    public static Music NextCampaignSong()
    {
        Settings.SetInteger(CAMPAIGN_INDEX, (CampaignIndex + 1) % campaignSongs.Length);
        return campaignSongs[CampaignIndex];
    }

    /// <summary>Modes without a song of their own leave the present one playing.</summary>
    public void PlayBattleSong(BattleMode battleMode)
    {
        Music? song = battleMode switch
        {
            BattleMode.Campaign => campaignSongs[CampaignIndex],
            BattleMode.Sewer => Music.SewerSong,
            BattleMode.Arena => Music.ArenaSong,
            BattleMode.SoloBoss or BattleMode.GuildBoss => Music.GuildBossSong,
            BattleMode.HardMode => Music.HardMode,
            _ => null,
        };
        if (song is { } found && IsMusicAvailable)
            PlayMusic(found, 0.75f, battleMarkers.GetValueOrDefault(battleMode));
    }

    public void SaveBattleSongProgress(BattleMode battleMode)
    {
        if (battleMode != BattleMode.TechnoArena)
            battleMarkers[battleMode] = musicSource.Position;
    }

    public void PauseMusic(bool on)
    {
        isPaused = on;
        musicSource.Volume = on ? 0 : MusicVolume * duck;
    }

    /// <summary>Ducks the music during a reveal. 1 restores the volume.</summary>
    public void Duck(float share, float seconds)
    {
        Tweens.Kill(musicSource);
        Tweens
            .Value(
                musicSource,
                duck,
                share,
                seconds,
                value =>
                {
                    duck = value;
                    if (!isPaused)
                        RefreshMusicVolume();
                }
            )
            .RealTime();
    }
}
