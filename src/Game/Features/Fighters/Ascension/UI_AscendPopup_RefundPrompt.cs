namespace Game.Ascension;

/// <summary>Shows what the levels of the fodder gave back. It was paid with the promotion.</summary>
public sealed class UI_AscendPopup_RefundPrompt : GiftDialog
{
    public IReadOnlyList<Reward> Refund { get; set; } = [];

    [Layout("UI/AscendRefund")]
    static Node Build(UI_AscendPopup_RefundPrompt s) =>
        Kit.Dialog(
            s,
            AscensionKit.Hall,
            "promote_refund_title",
            Kit.Spotlight(200, s.rewards = Kit.Rewards(132, Kit.DialogWidth - Token.S48)),
            Kit.Prose("promote_refund_text"),
            Kit.Footer(Kit.Button("kit_claim", s.BackClicked).Named("claim refund"))
        );

    protected override void Setup() => rewards.Show(Refund);
}
