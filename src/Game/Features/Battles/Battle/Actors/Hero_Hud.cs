namespace Game.Battle;

/// <summary>The bars and status icons above a figure's head. They follow its mirror.</summary>
sealed class Hero_Hud(Hero hero) : Component
{
    /// <summary>Units of the battle above the tallest hair.</summary>
    public const float HUD_MIN_Y = 6;

    const float BarWidth = 84,
        HpHeight = 13,
        SkillHeight = 10;

    readonly Widget HUDalpha = new();
    Bar HPbar = null!,
        HPbarFX = null!,
        Skillbar = null!,
        ShieldBar = null!;

    public StatusIcons Icons { get; } = new();

    public void SetupHud()
    {
        if (hero.BattleStats.IsEnemy != BattleManager.Fight.IsDefending)
            HPbar.Paint(Style.Vermilion);
        Icons.At(-hero.Dir * (BarWidth / 2 + 12), -5);
        Skillbar.Set(0);
    }

    /// <summary>Practice dummies have neither health nor energy to show.</summary>
    public void HideBars() => HPbar.Tube!.Node.Active = Skillbar.Tube!.Node.Active = false;

    /// <summary>A giant's health bar is at the top of the screen instead.</summary>
    public void HideHealth() => HPbar.Tube!.Node.Active = false;

    public void ToggleHUD(bool on, float duration)
    {
        Tweens.Complete(HUDalpha);
        HUDalpha.AlphaTo(on ? 1 : 0, duration).Ease(Ease.InQuart);
    }

    /// <summary>The bar jumps to its value; a pale one behind it shows for a moment how much was lost.</summary>
    public void AnimateHPBar()
    {
        var value = hero.BattleStats.IsAlive ? hero.BattleStats.GetHpValue() : 0;
        var change = HPbar.Value != value;
        HPbar.Set(value);
        if (!change)
            return;
        Core.GlowMe(HPbar.Fill, 0.5f, 4);
        HPbarFX.Run(value, hero.isBattleRunning ? 0.9f : 0.2f).Ease(Ease.InOutQuart);
        BattleManager.Instance?.ShowTeamHealth();
    }

    public void HideSkillBar() => Skillbar.Run(0, 0.25f).Ease(Ease.OutExpo);

    /// <param name="overwrite">The new energy; below 0 the bar only shows what the mirror has.</param>
    public void UpdateAndAnimateSkillBar(int overwrite)
    {
        if (overwrite >= 0 && overwrite != hero.BattleStats.Battle_Energy)
        {
            if (overwrite > hero.BattleStats.Battle_Energy)
                hero.ShowEnergyBoost();
            hero.BattleStats.OverwriteEnergy(overwrite); // comes back here to show it
            return;
        }
        var energy = hero.BattleStats.IsAlive ? hero.BattleStats.GetEnergyValue() : 0;
        if (energy == Skillbar.Value)
            return;
        Skillbar.Run(energy, 0.5f).Ease(Ease.OutExpo);
        HighlightSkill(energy >= 1);
    }

    /// <summary>A full bar turns amber and pulses: the skill comes next.</summary>
    void HighlightSkill(bool on)
    {
        PaintSkillBar(hero.BattleStats.Statuses.Has(ControlType.Silence));
        Core.ResetMeWhite(Skillbar.Fill);
        if (on)
            Core.BlinkMe(Skillbar.Fill, 0.4f, 1.7f);
    }

    /// <summary>The bar is grey while the fighter is silenced.</summary>
    public void PaintSkillBar(bool isSilenced) =>
        Skillbar.Paint(
            isSilenced ? Style.Steel
            : hero.BattleStats.GetEnergyValue() >= 1 ? Style.Amber
            : Style.Blue
        );

    public void FillShieldBar()
    {
        ShieldBar.Set(1);
        UpdateShieldBar(0);
    }

    public void UpdateShieldBar(long dmg)
    {
        var (points, cap) = (hero.BattleStats.Statuses.ShieldHp, hero.BattleStats.Statuses.ShieldHpCap);
        ShieldBar.Node.Active = points > 0 && cap > 0 && hero.BattleStats.Statuses.Has(ControlType.Shield);
        if (cap <= 0)
            return;
        ShieldBar.Run((float)points / cap, 0.25f).Ease(Ease.InQuint);
        if (dmg > 0)
            Core.GlowMe(ShieldBar.Fill, 0.25f, 4);
    }

    // ---------- layout ----------

    public Node Build()
    {
        var tube = Kit.Plate("bar_tiny_tube", BarWidth, HpHeight);
        HPbarFX = Fill(tube, Style.Cream);
        HPbar = Fill(tube, Style.Leaf);
        Skillbar = Fill(Kit.Plate("bar_tiny_tube", BarWidth, SkillHeight).At(0, -11), Style.Blue);
        ShieldBar = Fill(Kit.Plate("bar_tiny_tube", BarWidth, SkillHeight).At(0, 11), Style.Steel);
        ShieldBar.Node.Named("shield bar").Active = false;
        var node = new Node("hud", Skillbar, tube.Node, ShieldBar, new Node("icons").With(Icons))
            .Scaled(1 / BattleManager.FIGURE_SCALE)
            .With(HUDalpha, this);
        HUDalpha.Alpha = 0;
        foreach (var widget in node.FindAll<Sprite>(inactiveToo: true))
            widget.Depth = BattleManager.HUD_DEPTH;
        return node;
    }

    static Bar Fill(Sprite tube, Style style)
    {
        var fill = Kit.Plate($"bar_tiny_{style.Word()}", tube.Width - 6, tube.Height - 6).Pivoted(0, 0.5f).At(-tube.Width / 2 + 3, 0);
        tube.Holding(fill);
        return tube.Node.Add(
            new Bar
            {
                Tube = tube,
                Fill = fill,
                Kind = "tiny_",
            }
        );
    }
}
