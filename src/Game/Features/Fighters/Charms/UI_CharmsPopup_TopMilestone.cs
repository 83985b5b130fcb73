namespace Game.Charms;

/// <summary>The bar of charm points, and the shards that a full one pays.</summary>
public sealed class UI_CharmsPopup_TopMilestone : Component
{
    readonly Sprite icon = Kit.Icon(Kit.Atlas, "charm_vip", 68);
    readonly Bar bar = Kit.Bar(340, Style.Pink, height: 30);
    readonly RewardRow reward = Kit.Rewards(76);
    ButtonHelper claim = null!;

    internal static UI_CharmsPopup_TopMilestone Build()
    {
        var s = new UI_CharmsPopup_TopMilestone();
        s.claim = Kit.Button("kit_claim", s.OnCollectClicked, width: 148, height: Token.ButtonRow).Named("claim points");
        return Kit.Well(Kit.PageWidth, 100)
            .Named("milestone")
            .Holding(
                s.icon.At(-308, 0),
                Kit.Loud("CharmAchPoints", Token.Caption, 330).Left().At(-258, 22),
                s.bar.At(-92, -16),
                s.reward.At(136, 0),
                s.claim.At(270, 0)
            )
            .Node.Add(s);
    }

    protected override void Start() => FXManager.RegisterTarget(LocalPrize.CharmAchPoints, icon);

    public void RefreshBar()
    {
        var points = UserData.MyCharmsData.MilestonePoints;
        var (needed, shards, ready) = UserData.MyCharmsData.TopMilestoneStats;
        bar.Run(points / (float)needed);
        bar.Paint(ready > 0 ? Style.Leaf : Style.Pink);
        bar.Text!.Text = $"{Kit.Amount(points)}/{Kit.Amount(needed)}";
        reward.Show([new(Currency.CharmShards, shards)]);
        claim.Usable(ready > 0);
    }

    public void FlyPoints(Vector2 from, int points) =>
        FXManager.Instance?.ShowFlyingItemFX(from, icon, points, LocalPrize.CharmAchPoints, showFeedback: true);

    void OnCollectClicked()
    {
        if (UserData.MyCharmsData.TopMilestoneStats.Count == 0)
            Core.Refuse(LanguageManager.Get("charms_points_missing"));
        Kit.Claim(Cauldron.ClaimTopMilestones, reward.Tiles);
        RefreshBar();
    }
}
