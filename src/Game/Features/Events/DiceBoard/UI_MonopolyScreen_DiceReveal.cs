/*
 * Throws the die of the dice board and lets it come to rest on its number. Build makes the node
 * tree, Show stores the die type and draws its resting face, and RevealRoll is a coroutine that
 * tumbles the die and ends in Rest with the rolled number. The stored type picks both the tumble
 * frames and the final look, so Show comes before a roll.
 */
using static Rules.MonopolyBoardConsts;

namespace Game.DiceBoard;

/// <summary>The die that lies beside the island. Thrown, it tumbles over the board and comes to rest on its number.</summary>
public sealed class UI_MonopolyScreen_DiceReveal : Component
{
    const int Frames = 16;
    const float Seconds = 0.8f;

    DiceType type;
    Node flight = null!;
    Sprite solid = null!,
        glow = null!;
    Label number = null!;

    public static string IconOf(DiceType die) => $"die_d{FacesOf(die)}_icon";

    public static UI_MonopolyScreen_DiceReveal Build(Action tapped)
    {
        var s = new UI_MonopolyScreen_DiceReveal
        {
            solid = Kit.Part(IconOf(DiceType.D6)),
            glow = Kit.Part("glow_gold").Sized(280, 280).Faded(0),
            number = Kit.Loud("", 40).Named("number"),
        };
        s.flight = new Node("flight", s.glow, s.solid, s.number).Scaled(1.1f);
        return new Node("die", Kit.Part("shadow_floor").Sized(170, 50).At(0, -62), s.flight, Kit.Touch(150, 150, tapped)).Add(s);
    }

    public void Show(DiceType die)
    {
        type = die;
        Rest(FacesOf(die));
        Core.PunchMeSoft(solid);
    }

    void Rest(int pips)
    {
        // A D6 has one picture per face. The other dice keep a single picture and write the number
        // in the label instead.
        solid.Name = type == DiceType.D6 ? $"die_d6_face_{pips}" : IconOf(type);
        number.Text = type == DiceType.D6 ? "" : Kit.Amount(pips);
        number.Node.Position = type == DiceType.D4 ? new(13, -2) : new(7, -6);
        number.FontSize = type == DiceType.D20 ? 32 : 40;
    }

    public IEnumerator RevealRoll(int pips)
    {
        SoundManager.PlaySFX(SFX.DiceShow);
        number.Text = "";
        string[] frames = [.. Enumerable.Range(0, Frames).Select(frame => $"die_d{FacesOf(type)}_tumble_{frame:00}")];
        Tweens.Complete(flight);
        // The value runs from 0 to 32, so the 16 frames play twice; the modulo turns the end value
        // 32 into frame 0.
        Tweens.Value(solid, 0, 2 * Frames, Seconds, turn => solid.Name = frames[(int)turn % Frames]).Ease(Ease.OutSine);
        // The shares add up to 1, so the three ever lower hops last 0.448, 0.224 and 0.128
        // seconds, and the last lands on x 0.
        foreach (var (x, height, share) in ((float, float, float)[])[(-130, 300, 0.56f), (-36, 80, 0.28f), (0, 22, 0.16f)])
        {
            yield return flight.JumpTo(new(x, 0), height, Seconds * share).Wait();
            SoundManager.PlayPitchedSfx(SFX.Tick, 1.5f - share, 1);
        }
        // Stops the tumble first, or its next step would overwrite the face that Rest sets.
        Tweens.Kill(solid);
        Rest(pips);
        SoundManager.PlaySFX(SFX.DiceReveal);
        flight.PunchScale(new(0.4f), 0.45f, 4, 0.3f);
        glow.Faded(1).AlphaTo(0, 0.9f).Ease(Ease.InQuad);
    }
}
