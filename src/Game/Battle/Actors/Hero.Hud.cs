namespace Game.Battle;

// The bars above its head follow the mirror.
public sealed partial class Hero
{
    /// <summary>Units of the battle above the tallest hair.</summary>
    const float HUD_MIN_Y = 6;

    /// <summary>Units of the battle from the floor to the top of its head.</summary>
    public float BodyHeight { get; private set; } = 60;

    bool isBystander;

    void SetupHud()
    {
        if (BattleStats.IsEnemy)
            HPbar.Paint(Style.Vermilion);
        icons.At(-Dir * (BarWidth / 2 + 12), -5);
        MeasureBody();
        Skillbar.Set(0);
    }

    /// <param name="addOn">Units of the battle: taller forms carry their bars higher.</param>
    public void SetupHUDPosition(int addOn)
    {
        HUDalpha.Node.Position = new Vector2(0, BodyHeight + HUD_MIN_Y + addOn);
        koNode.Node.Position = new Vector2(0, BodyHeight * 0.45f);
    }

    public void ToggleHUD(bool on, float duration)
    {
        Tweens.Complete(HUDalpha);
        HUDalpha.AlphaTo(on ? 1 : 0, duration).Ease(Ease.InQuart);
    }

    /// <summary>Whoever has no part in a skill stands in its dark.</summary>
    public void StandBy(bool on)
    {
        if (isBystander == on)
            return;
        isBystander = on;
        if (IsShowingDeath)
            return;
        Tweens.Kill(HeroSprite);
        HeroSprite.ColourTo(DefaultColor, 0.2f);
    }

    /// <summary>The bar jumps to its value; a pale one behind it shows for a moment how much was lost.</summary>
    public void AnimateHPBar()
    {
        var value = BattleStats.IsAlive ? BattleStats.GetHpValue() : 0;
        var change = HPbar.Value != value;
        HPbar.Set(value);
        if (!change)
            return;
        Core.GlowMe(HPbar.Fill, 0.5f, 4);
        HPbarFX.Run(value, isBattleRunning ? 0.9f : 0.2f).Ease(Ease.InOutQuart);
        BattleManager.Instance?.ShowTeamHealth();
    }

    public void HideSkillBar() => Skillbar.Run(0, 0.25f).Ease(Ease.OutExpo);

    /// <param name="overwrite">The new energy; below 0 the bar only shows what the mirror has.</param>
    public void UpdateAndAnimateSkillBar(int overwrite)
    {
        if (overwrite >= 0 && overwrite != BattleStats.Battle_Energy)
        {
            if (overwrite > BattleStats.Battle_Energy)
                ShowEnergyBoost();
            BattleStats.OverwriteEnergy(overwrite); // comes back here to show it
            return;
        }
        var energy = BattleStats.IsAlive ? BattleStats.GetEnergyValue() : 0;
        if (energy == Skillbar.Value)
            return;
        Skillbar.Run(energy, 0.5f).Ease(Ease.OutExpo);
        HighlightSkill(energy >= 1);
    }

    /// <summary>A full bar turns amber and pulses: the skill comes next.</summary>
    void HighlightSkill(bool on)
    {
        PaintSkillBar(BattleStats.Statuses.Has(ControlType.Silence));
        Core.ResetMeWhite(Skillbar.Fill);
        if (on)
            Core.BlinkMe(Skillbar.Fill, 0.4f, 1.7f);
    }

    /// <summary>Whoever is silenced gathers grey energy: it cannot be used now.</summary>
    void PaintSkillBar(bool isSilenced) =>
        Skillbar.Paint(
            isSilenced ? Style.Steel
            : BattleStats.GetEnergyValue() >= 1 ? Style.Amber
            : Style.Blue
        );

    public void UpdateShieldBar(long dmg)
    {
        var (points, cap) = (BattleStats.Statuses.ShieldHp, BattleStats.Statuses.ShieldHpCap);
        ShieldBar.Node.Active = points > 0 && cap > 0;
        if (cap <= 0)
            return;
        ShieldBar.Run((float)points / cap, 0.25f).Ease(Ease.InQuint);
        if (dmg > 0)
            Core.GlowMe(ShieldBar.Fill, 0.25f, 4);
    }
}
