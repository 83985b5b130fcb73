/*
 * Gives common interface sounds a name, with clip, pitch and volume chosen here. The calls end in
 * Play, directly or through PlaySfx, and there a clip that already began in this frame is skipped.
 * Plin and EnergyCharge pass through PlayRarely first, which keeps them silent for longer.
 */
namespace Game;

// Shortcuts for common interface sounds. Nothing plays while there is no manager.
public sealed partial class SoundManager
{
    /// <summary>For sounds that many things ask for at once: the number of frames until one can play again.</summary>
    const int Pause = 4;

    [SurvivesRelaunch("Only compared with the current frame")]
    static int plinFrame,
        energyChargeFrame;

    public static void PlaySFX(SFX clip, bool low = false) => Instance?.PlaySfx(clip, low);

    public static void PlaySFX(SFX clip, float volume) => Instance?.PlaySfx(clip, volume);

    public static void ClickPositive() => PlayPitchedSfx(SFX.TileCollection, 1, 1);

    public static void Deny() => PlayPitchedSfx(SFX.Error, -1, 0.85f);

    /// <summary>
    /// Varied, the pitch is drawn between 0.97 and 1.03; otherwise each click sounds the same, and
    /// lower than recorded.
    /// </summary>
    public static void Click(bool vary) => PlayPitchedSfx(SFX.ClickGeneric, vary ? -1 : 0.8f, 1);

    public static void StrongClick() => PlaySFX(SFX.ClickStrong);

    public static void SuperClick() => PlaySFX(SFX.SuperClick);

    public static void ButtonDown() => PlaySFX(SFX.ButtonDown);

    public static void Collect() => PlaySFX(SFX.Collect);

    public static void CollectSuper(bool superSuper) => PlaySFX(superSuper ? SFX.HeroJingle : SFX.HeroShimmer);

    public static void Burst() => PlaySFX(SFX.Burst);

    public static void Flip() => PlaySFX(SFX.SlideWhooshSimple);

    public static void Jump() => PlaySFX(SFX.Jump);

    public static void Tick() => PlayPitchedSfx(SFX.CoinTick, -1, 1);

    public static void TickTiny() => PlayPitchedSfx(SFX.Tick, -1, 0.85f);

    /// <summary>
    /// The pitch lies between 0.95 and 1.2, a wider spread than a negative pitch would give.
    /// </summary>
    public static void Slide() => PlayPitchedSfx(SFX.SlideSoft, 0.95f + 0.25f * GameRandom.Shared.NextSingle(), 0.3f);

    public static void FastShoosh(bool low) => PlayPitchedSfx(SFX.FastShoosh, -1, low ? 0.15f : 0.3f);

    public static void Plin() => PlayRarely(SFX.StarUpdate, ref plinFrame);

    public static void EnergyCharge() => PlayRarely(SFX.EnergyCharge, ref energyChargeFrame);

    static void PlayRarely(SFX clip, ref int lastFrame)
    {
        // After a sound in frame 100, frames 100 to 104 are silent and 105 plays. A frame number
        // below the last one also plays, so a counter that starts again cannot block the sound.
        if (Time.Frame >= lastFrame && Time.Frame <= lastFrame + Pause)
            return;
        lastFrame = Time.Frame;
        PlaySFX(clip);
    }
}
