/*
 * Draws one slot of the dice board. Build fixes the slot and the ground picture that follows from
 * its type, and Show redraws sign, tint and amount from the board's state each time that changes.
 * Light and Bounce only animate, on separate nodes, so they can overlap without disturbing each
 * other or what Show has set.
 */
using static Rules.MonopolyBoardConsts;

namespace Game.DiceBoard;

/// <summary>A tile of the dice board, with what it pays standing on it.</summary>
public sealed class UI_MonopolyScreen_TileWidget : Component
{
    /// <summary>The tint of a color tile that is not found yet.</summary>
    internal static readonly Colour Unfound = new(0.9f, 0.88f, 0.92f);

    int slot;
    /// <summary>
    /// Picture and text of the last Show. It is empty before the first one, which keeps a fresh
    /// tile from punching.
    /// </summary>
    string shown = "";
    Node lift = null!;
    Sprite ground = null!,
        light = null!,
        sign = null!;
    Label amount = null!;

    /// <summary>
    /// Only color tiles have a color; the check keeps ColorOf from being asked about the other
    /// slots.
    /// </summary>
    public ColorType ColorType => TileTypesOrder[slot] == TileType.Color ? ColorOf(slot) : ColorType.None;

    internal static string PictureOf(ColorType set) => $"monopoly_tile_{set}";

    public static UI_MonopolyScreen_TileWidget Build(int slot)
    {
        var s = new UI_MonopolyScreen_TileWidget
        {
            slot = slot,
            ground = Kit.Part(
                TileTypesOrder[slot] switch
                {
                    TileType.Start => "monopoly_star_tile",
                    TileType.QuestionMark => "monopoly_questionmark_tile",
                    TileType.EggGift => "monopoly_neutral_tile",
                    _ => PictureOf(ColorOf(slot)),
                }
            ),
            light = Kit.Part("dice_tile_light").Tinted(Token.TextLight.WithAlpha(0)),
            sign = Kit.Part("white"),
            amount = Kit.Loud("", Token.Caption),
        };
        s.lift = new Node("lift", s.ground, s.light, s.sign, s.amount);
        return new Node("tile", s.lift).Add(s);
    }

    public void Show(MonopolyBoard board)
    {
        var isFound = board.LandedSlots.Contains(slot);
        // The first matching arm wins, so a collected egg has to come before the general egg arm.
        // Size 0 means that there is no sign.
        var (picture, size, text) = TileTypesOrder[slot] switch
        {
            TileType.Start => (UI_MonopolyScreen.Star, 52, $"+{PassReward(TuningDB.Table).Amount}"),
            TileType.QuestionMark => ("dice_cave", 106, ""),
            TileType.EggGift when board.CollectedEggs.Contains(slot) => ("", 0, ""),
            TileType.EggGift => ("eggIcon", 46, Kit.Amount(EggReward(TuningDB.Table, slot).Amount)),
            _ when isFound => (UI_MonopolyScreen.Star, 46, Kit.Amount(board.GetStarCount(ColorType))),
            _ => ("padlock", 28, ""),
        };
        ground.Colour = ColorType == ColorType.None || isFound ? Colour.White : Unfound;
        if (sign.Node.Active = size > 0)
            sign.Show(Kit.Atlas, picture, size);
        // Larger signs stand higher, but never below 2: size 52 gives 11.72, and an empty sign
        // gives 2.
        sign.Node.Y = Math.Max(2, size * 0.36f - 7);
        amount.At(slot == 0 ? 0 : 15, slot == 0 ? -14 : -6).Text = text;
        if (shown.Length > 0 && shown != picture + text)
            Core.PunchMe(sign, 0.4f, 0.5f);
        shown = picture + text;
    }

    /// <summary>The tiles of a walk are lit until the dinosaur has been there.</summary>
    public void Light(bool on, float delay = 0)
    {
        // Drops a fade that is still running or waiting, so that only the newest wish sets the
        // light.
        Tweens.Kill(light);
        light.AlphaTo(on ? 0.75f : 0, on ? 0.12f : 0.35f).Delay(delay);
    }

    public void Bounce(float delay)
    {
        // Finishes an earlier bounce, so that the new one starts from the resting place.
        Tweens.Complete(lift);
        lift.PunchMove(new(0, -14), 0.3f, 7, 0.6f).Delay(delay);
    }
}
