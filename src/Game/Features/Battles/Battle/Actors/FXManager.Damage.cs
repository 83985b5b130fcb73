using Game.Battle;

namespace Game;

// Numbers and words over fighters. Those over the same fighter lie on each other, the newest in front.
public sealed partial class FXManager
{
    const int HIT_TRAVEL_X = 20,
        HIT_TRAVEL_Y = 70,
        WordAbove = 62,
        CritAbove = 40, // its burst would cover a neighbour's number
        AboveBars = -30;
    const int FONT_SIZE_MIN = 48,
        FONT_SIZE_MAX = 72,
        FONT_SIZE_TEXT_DEFAULT = 48,
        FONT_SIZE_NUMBER_DEFAULT = 52;

    /// <summary>Half the screen less the room that a number needs.</summary>
    const int Margin = 335;

    Pool<DamageFXobj> numbers = null!;
    readonly List<DamageFXobj> shown = [];

    public void ClearDmgDepth() => shown.Clear();

    /// <param name="msg">A number, or a text that is shown as it is.</param>
    /// <param name="position">In the world, where it begins to rise.</param>
    /// <param name="target">Over whom it floats; nobody outside a battle.</param>
    public void ShowDamageFX(object msg, Vector2 position, DamageFXType type, BattleStatsProfile? target)
    {
        if (target is not null && !BattleManager.IsGucci)
            return;
        var number = numbers.Take();
        Lay(number, FxNest);
        (number.Slot, number.Rank) = (target?.BattleIndex ?? 0, 0);
        foreach (var other in shown)
            if (other.Slot == number.Slot)
                number.Rank = Math.Max(number.Rank, other.Rank + 1);
        shown.Add(number);

        var amount = msg is int or long ? Convert.ToInt64(msg) : (long?)null;
        var isHeal = type == DamageFXType.Heal;
        var isDot = type is >= DamageFXType.Poison and <= DamageFXType.DinoOrb;
        var isPlain = !isHeal && !isDot;
        var isBig = type is DamageFXType.Crit or DamageFXType.DoubleCrit;
        var (duration, punch) = type switch
        {
            DamageFXType.SmallCrit => (1.4f, 1.25f),
            DamageFXType.Crit => (1.6f, 1.5f),
            DamageFXType.DoubleCrit => (1.8f, 1.75f),
            _ => (1.2f, 1f),
        };
        var side = target is { IsEnemy: false } ? 1 : -1;

        int size,
            lift;
        if (amount is { } damage)
        {
            size = isPlain ? GetDmgFontSizeFromDamage(damage) : FONT_SIZE_NUMBER_DEFAULT;
            lift = isBig ? CritAbove : 0;
            duration = GetDmgDurationFromBuffer(duration, damage);
        }
        else
        {
            (size, lift) = type switch
            {
                DamageFXType.DoubleCrit => (FONT_SIZE_TEXT_DEFAULT - 8, WordAbove + CritAbove),
                DamageFXType.Block => (FONT_SIZE_TEXT_DEFAULT - 12, WordAbove - 16),
                _ => (FONT_SIZE_TEXT_DEFAULT, 0),
            };
            duration *= 0.75f;
        }
        var text = amount is { } value ? (isHeal ? "+" : "") + Core.AbbreviateDamage(value) : msg.ToString() ?? "";
        var isTaken = target is not null && target.IsEnemy == BattleManager.Fight.IsDefending;
        number.Show(text, size, DamageFXobj.StyleOf(type, isTaken), isLoud: isBig && amount is not null, isTaken);
        // No bar and no status icon may cover a digit.
        number.SetDepth(
            BattleManager.HUD_DEPTH
                + number.Rank * 3
                + (
                    amount is null ? 230
                    : isPlain ? 130
                    : 30
                )
        );

        var node = number.Node;
        node.StagePosition = position * ScreenX.UnitsPerWorld + new Vector2(0, lift + AboveBars);
        if (isHeal)
            Rise(node, -40, 70, duration, Ease.InQuint);
        else if (isDot)
            Rise(node, 0, 45, duration, Ease.InExpo);
        else
        {
            // A number at the edge of the screen moves in until it can be read.
            var reach = Math.Abs(node.X) + TextMeasure.Width(number.Face) / 2;
            if (reach > Margin)
                node.X -= Math.Sign(node.X) * (reach - Margin);
            var isWord = amount is null;
            Rise(node, 0, HIT_TRAVEL_Y - (isWord ? 16 : 0), duration * (isWord ? 0.9f : 1), Ease.InExpo);
            // It comes to rest over its own fighter: the one behind may have been struck, too.
            node.MoveXTo(node.X + side * HIT_TRAVEL_X, 0.8f * duration).From().Ease(Ease.OutExpo);
        }
        node.PunchScale(new Vector2(punch * (amount is null ? 0.2f : 0.3f)), 0.25f * duration, 5, 0.5f);
        if (number.Burst.Node.Active)
            number.Burst.Node.ScaleTo(0.4f, 0.18f).From().Ease(Ease.OutBack);
        number.Glow.AlphaTo(0, duration).Ease(Ease.OutQuad);
        number.Burst.AlphaTo(0, 0.15f * duration).Delay(0.7f * duration);
        number
            .Face.AlphaTo(0, 0.15f * duration)
            .Delay(0.85f * duration)
            .OnComplete(() =>
            {
                shown.Remove(number);
                numbers.GiveBack(number);
            });
    }

    static void Rise(Node node, float from, float way, float duration, Curve curve)
    {
        node.Y += from;
        node.MoveYTo(node.Y + way, duration).Ease(curve);
    }

    /// <summary>The hardest blows of a battle have the largest numbers.</summary>
    public static int GetDmgFontSizeFromDamage(long dmg)
    {
        var share = AnimationList.DmgFontSize(BattleManager.BattleData?.GetDmgFontSizeAbouts(dmg) ?? 0);
        return share < 0 ? FONT_SIZE_MIN : (int)(FONT_SIZE_MIN + (FONT_SIZE_MAX - FONT_SIZE_MIN) * Math.Min(share, 1)) / 2 * 2;
    }

    public static float GetDmgDurationFromBuffer(float duration, long dmg) =>
        duration * ((BattleManager.BattleData?.GetDmgFontSizeAbouts(dmg) ?? 0) + 0.75f);
}
