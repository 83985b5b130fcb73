namespace Game.Fame;

/// <summary>The gift of the first visit. The player gets it however the window is closed.</summary>
public sealed class UI_HallOfFameCollectScreen : GiftDialog
{
    [Layout("UI/HallOfFameCollectScreen")]
    static Node Build(UI_HallOfFameCollectScreen s) =>
        Kit.Dialog(
            s,
            FameLooks.Theme,
            "hof_trophies_title",
            Kit.Spotlight(200, s.rewards = Kit.Rewards(120, Kit.DialogWidth - Token.S48)),
            Kit.Prose("hof_welcome"),
            Kit.Footer(Kit.Button("kit_claim", s.BackClicked).Named("claim gift"))
        );

    protected override void Setup()
    {
        rewards.Show(FameRules.WelcomeGift(TuningDB.Table));
        SoundManager.PlaySFX(SFX.SummonReveal, 0.5f);
    }

    protected override bool Claim() => UserData.HallOfFame.ClaimWelcome();
}
