using static Rules.Enums;

namespace Game;

// The sounds of the interface, by what they say.
public sealed partial class SoundManager
{
    /// <summary>Any pitch close to the sound's own, so that it does not tire.</summary>
    const float Vary = -1;

    /// <summary>Pitch 1 is the sound's own, a negative one varies it a little.</summary>
    [StandIn("Sound and music")]
    public static void PlayPitchedSfx(SFX clip, float pitch, float vol) { }

    public static void ClickPositive() => PlayPitchedSfx(SFX.TileCollection, Vary, 1);
    public static void StrongClick() => PlayPitchedSfx(SFX.ClickStrong, Vary, 1);
    public static void SuperClick() => PlayPitchedSfx(SFX.SuperClick, Vary, 1);
    public static void ButtonDown() => PlayPitchedSfx(SFX.ButtonDown, Vary, 1);
    public static void Tick() => PlayPitchedSfx(SFX.CoinTick, Vary, 1);
    public static void TickTiny() => PlayPitchedSfx(SFX.Tick, Vary, 0.85f);
    public static void Jump() => PlayPitchedSfx(SFX.Jump, 1, 1);
    public static void Slide() => PlayPitchedSfx(SFX.SlideSoft, 0.95f + Random.Shared.NextSingle() * 0.25f, 0.3f);
    public static void Burst() => PlayPitchedSfx(SFX.Burst, Vary, 1);
    public static void FastShoosh(bool low) => PlayPitchedSfx(SFX.FastShoosh, Vary, low ? 0.15f : 0.3f);
}
