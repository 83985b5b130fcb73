namespace Game.Heroes;

/// <summary>What a mode with carried wounds adds to a fighter's card: the health that is left, as a fraction.</summary>
public sealed class HeroWidgetSupport_Techno : Component
{
    Bar hpBar = null!;
    Label hpLabel = null!,
        summaryLabel = null!;
    Sprite skullIcon = null!;

    /// <summary>The health bar of a card. The card gets one when it is first asked for.</summary>
    public static HeroWidgetSupport_Techno Of(HeroWidget card)
    {
        if (card.Get<HeroWidgetSupport_Techno>() is { } existing)
            return existing;
        var health = new HeroWidgetSupport_Techno
        {
            hpBar = Kit.Bar(124, Style.Leaf, height: 24).Named("health").At(0, -73),
            hpLabel = Kit.Loud("", Token.Caption, 100).Named("percent").At(0, -72),
            skullIcon = Kit.Icon(Kit.Atlas, "hm_skull", 64).Named("fallen").At(0, 32).Off(),
            summaryLabel = Kit.Loud("", Token.Body, 80).Named("change").At(22, 66), // no face is there
        };
        card.PerformanceFader!.Holding(health.hpBar, health.hpLabel, health.skullIcon, health.summaryLabel);
        return card.Node.Add(health);
    }

    public void UpdateHealth(float hp)
    {
        hp = Math.Clamp(hp, 0, 1);
        hpBar.Paint(
            hp >= 0.5f ? Style.Leaf
            : hp >= 0.25f ? Style.Amber
            : Style.Vermilion
        );
        hpBar.Set(hp);
        hpLabel.Text = Core.ShowPercentageRoundedUp(hp);
        summaryLabel.Text = "";
        skullIcon.Node.Active = hp <= 0;
        Get<HeroWidget>()!.GrayMeOut(hp <= 0);
    }

    /// <summary>The bar runs from one value to the other, and a label says by how much.</summary>
    public void ShowChange(float from, float to)
    {
        UpdateHealth(to);
        hpBar.Set(from);
        hpBar.Run(to, 0.9f);
        if (Core.ShowPercentageRoundedUp(to) == Core.ShowPercentageRoundedUp(from))
            return;
        summaryLabel.Text = (to > from ? "+" : "-") + Core.ShowPercentageRoundedUp(Math.Abs(to - from));
        summaryLabel.Tinted(to > from ? Token.Good : Token.Bad);
        Core.PunchMe(summaryLabel, 0.5f, 0.3f);
    }
}
