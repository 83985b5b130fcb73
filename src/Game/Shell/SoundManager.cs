/*
 * Takes requests for sounds; PlaySFX, Click and Deny return nothing and change no state.
 */
using static Rules.Enums;

namespace Game;

/// <summary>Plays every sound of the game.</summary>
[StandIn("Sound and music")]
public sealed partial class SoundManager : Component
{
    public static bool IsSfxOn => true;
    public static void PlaySFX(SFX clip, float volume) { }
    public static void Click(bool vary) { }
    public static void Deny() { }
}
