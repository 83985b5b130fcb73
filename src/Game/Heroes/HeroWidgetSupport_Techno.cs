namespace Game.Heroes;

/// <summary>
/// What the techno arena adds to a fighter's card: the health that is left after each fight of the run. Health is a fraction.
/// </summary>
public sealed class HeroWidgetSupport_Techno : Component
{
    public required Sprite skullIcon,
        hpBar;
    public required Label hpLabel,
        summaryLabel;
    public Colour offColor = Colour.Grey(0.5f);
    public Sprite[] dedSprites = [];

    /// <summary>From healthy to nearly gone, and the rims of texts in these colours.</summary>
    public Colour[] hpColors = [Token.Good, Token.Gold, Colour.Hex(0xFF9A3D), Token.Bad];
    public Colour[] hpColorsBorder = [Colour.Hex(0x14401F), Colour.Hex(0x5A3208), Colour.Hex(0x5A2408), Colour.Hex(0x4E0C1A)];

    bool? horizontal;
    int barSize;

    public void UpdateHealth(float hp)
    {
        horizontal ??= hpBar.Width > 10;
        if (barSize == 0)
            barSize = (int)(horizontal.Value ? hpBar.Width : hpBar.Height);
        var band =
            hp >= 0.75f ? 0
            : hp >= 0.5f ? 1
            : hp > 0.245f ? 2
            : 3;
        hpLabel.Text = Core.ShowPercentageRoundedUp(Math.Clamp(hp, 0, 1));
        Paint(hpLabel, band);
        hpBar.Colour = hpColors[band];
        var length = (int)(barSize * Math.Clamp(hp, 0, 1));
        if (horizontal.Value)
            hpBar.Width = length;
        else
            hpBar.Height = length;
        ShowAsDED(hp <= 0);
    }

    /// <summary>The fighter is out for the rest of the run.</summary>
    public void ShowAsDED(bool on)
    {
        Core.SetActive(skullIcon, on);
        Core.SetActive(hpBar, !on);
        foreach (var sprite in dedSprites)
            sprite.Colour = on ? offColor : Colour.White;
        if (Get<HeroWidget>() is { } card)
        {
            if (card.isClickable)
                card.Collider?.Enabled = !on;
            card.LevelLabel?.Colour = on ? Colour.Grey(0.5f) : Colour.White;
        }
        summaryLabel.Colour = on ? new Colour(1, 0, 0) : new Colour(1, 0.5f, 0.5f);
    }

    public void ShowHeal(float summary)
    {
        FXManager.Instance?.ShowFX(FXtype.n_SparklesGreen, VectorX.AddY(hpLabel.Node.WorldPosition, 50));
        ShowGain(summary);
    }

    /// <summary>What the last fight has changed.</summary>
    public void ShowSummaryLabel(float summary)
    {
        if (summary > 0)
            ShowGain(summary);
        else
            summaryLabel.Text = summary < 0 ? "-" + Core.ShowPercentageRoundedUp(-summary) : "";
    }

    void ShowGain(float summary)
    {
        summaryLabel.Text = $"(+{Core.ShowPercentageRoundedUp(summary)})";
        Paint(summaryLabel, 0);
    }

    void Paint(Label label, int band) => (label.Colour, label.OutlineColour) = (hpColors[band], hpColorsBorder[band]);
}
