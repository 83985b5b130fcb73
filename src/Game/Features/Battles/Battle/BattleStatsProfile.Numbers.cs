namespace Game.Battle;

// The numbers that float over a combatant: their style, and where they stand so that none covers another.
public sealed partial class BattleStatsProfile
{
    const int DOT_Y_BASE = 52,
        DOT_Y_OFFSET = 50,
        HealStep = 64,
        AbsorbedBelow = 60; // a blow that breaks a shield has two numbers
    const double DOT_OFFSET_TOLERANCE = 0.3;

    int lastHealFrame,
        healChain;
    (double At, int Height) lastDotOffset;

    /// <summary>Frames within which a heal belongs to the one before.</summary>
    static int HEAL_FRAME_TOLERANCE => (int)(30 / Math.Max(Time.Scale, 3));

    DamageFXType GetDmgFxType(TargetData targetData, bool isEndOfRound)
    {
        if (targetData.HealValue > 0)
            return DamageFXType.Heal;
        if (!isEndOfRound && figure is { IsGorillaGuardOn: true })
            return DamageFXType.Miss;
        var style = targetData.IsCrit ? DamageFXType.Crit : DamageFXType.Normal;
        if (targetData.IsBlocked)
            style--;
        if (targetData.IsBestAgainst)
            style++;
        if (targetData.IsIgnoreArmor)
            style++;
        return style > DamageFXType.DoubleCrit ? DamageFXType.DoubleCrit : style;
    }

    /// <summary>The plain part at the combatant, and a column of numbers above it for what status effects added.</summary>
    public void ShowAllDamageFxs(TargetData targetData, DamageFXType fXType)
    {
        if (figure is not { IsGameOver: false })
            return;
        if (targetData.DamageCrude > 0)
            figure.ShowNumber(targetData.DamageCrude, fXType, 0);
        if (targetData.DamageSplit is not { Count: > 0 } split)
            return;

        // Numbers that follow each other quickly go on upwards.
        if (Time.RealNow - lastDotOffset.At > DOT_OFFSET_TOLERANCE)
            lastDotOffset = (Time.RealNow, 0);
        var height = lastDotOffset.Height + DOT_Y_BASE;
        foreach (var (effect, amount) in split)
        {
            if (amount <= 0)
                continue;
            figure.ShowNumber(amount, StyleOf(effect), height);
            height += DOT_Y_OFFSET;
        }
        lastDotOffset = (Time.RealNow, height - DOT_Y_BASE);
    }

    static DamageFXType StyleOf(ControlType effect) =>
        effect switch
        {
            ControlType.Poison => DamageFXType.Poison,
            ControlType.Burn => DamageFXType.Burn,
            ControlType.Bleed => DamageFXType.Bleed,
            ControlType.Curse => DamageFXType.Curse,
            ControlType.Frostbite => DamageFXType.Frostbite,
            ControlType.VineSnare => DamageFXType.VineSnare,
            ControlType.DinoOrb => DamageFXType.DinoOrb,
            _ => DamageFXType.Normal,
        };

    int GetHealHeight()
    {
        healChain = Time.Frame - lastHealFrame < HEAL_FRAME_TOLERANCE ? healChain + 1 : 0;
        lastHealFrame = Time.Frame;
        return HealStep * healChain;
    }
}
