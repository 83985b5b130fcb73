namespace Game.Gear;

/// <summary>A kind of pendant on its chain: how many the player has, or has of those they need.</summary>
public sealed class UI_PendantWidget : Component
{
    /// <summary>By tier: the three of a faction, and a hero's own.</summary>
    static readonly string[] grounds = ["fine", "rare", "epic", "epic", "legend"];

    Sprite ground = null!,
        pendant = null!;
    Label amountLabel = null!,
        nameLabel = null!;

    public PendantData Shown { get; private set; } = new(1);

    /// <summary>One hero's own pendant, as opposed to a faction's.</summary>
    public bool IsHeroCharm => Shown.heroType is not null;

    /// <summary>What names it in tooltips.</summary>
    public string Dtype => pendant.Name;

    internal static UI_PendantWidget Build(float size = 128)
    {
        var s = new UI_PendantWidget();
        s.pendant = Kit.Part("pendant_Red0").Fit(size * 0.68f, size * 0.68f).Named("pendant").At(0, 6);
        s.pendant.Node.Add(new Sway(4));
        s.nameLabel = Kit.Loud("", Token.Caption, size - 8).At(0, size / 2 - 16).Named("hero");
        s.amountLabel = Kit.Loud("", Token.Body, size - 12).Right().At(size / 2 - 8, -size / 2 + 16).Named("amount");
        s.ground = Kit.Plate("reward_common", size, size).Named("pendant card").Holding(s.pendant, s.nameLabel, s.amountLabel);
        s.ground.Node.Add(new Button(s.OnPendantTooltip));
        return s.ground.Node.Add(s);
    }

    /// <param name="req">How many are needed; 0 shows only what is there.</param>
    /// <param name="forceAmount">Instead of what the player has.</param>
    public void Init(int rawIndex, int req, int? forceAmount = null)
    {
        Shown = new PendantData(rawIndex);
        var owned = UserData.MyCharmsData.GetPendants(rawIndex);
        SetAmount(forceAmount ?? owned);
        ground.Name = "reward_" + grounds[Math.Clamp(Shown.tier, 0, grounds.Length - 1)];
        var hero = Shown.heroType is { } name ? HeroDB.GetRawData(name) : null;
        pendant.Show(Kit.Atlas, PictureOf(Shown), ground.Width * 0.68f);
        nameLabel.Text = hero is not null ? LanguageManager.Get(hero._itemID) : "";
        if (req > 0)
            amountLabel.Text = $"{(owned < req ? "[FF7D5A]" : "")}{owned}[CAAFD7]/{req}";
    }

    public static string PictureOf(PendantData pendant)
    {
        var picture = pendant.heroType is { } name
            ? "hero_charm_" + HeroDB.GetRawData(name)?._prefix
            : $"pendant_{pendant.factionType}{pendant.tier}";
        return Pictures.Exists(Kit.Atlas, picture) ? picture : "hero_charm_test";
    }

    public void SetAmount(int amount)
    {
        amountLabel.Text = IntX.GuccifyMe(amount);
    }

    public void ShowSpecialReveal()
    {
        FXManager.Instance?.GlowIt(Node.WorldPosition, 600, 1.75f, new Colour(0, 1, 1), "Big_Glow_11");
        FXManager.Instance?.ShowFX(FXtype.n_SparklesPurple, Node.WorldPosition);
    }

    void OnPendantTooltip() => UI_ToolTipWidget.Show(pendant, Dtype);
}
