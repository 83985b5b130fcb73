namespace Game.Charms;

/// <summary>The first spins and shards. Every way out of the window claims them.</summary>
public sealed class UI_CharmsWelcomeScreen : GiftDialog
{
    [Layout("UI/CharmsWelcomeScreen")]
    static Node Build(UI_CharmsWelcomeScreen s) =>
        Kit.Dialog(
            s,
            UI_CharmsPopup.Look,
            "charms_welcome_title",
            Kit.Spotlight(200, s.rewards = Kit.Rewards(132)),
            Kit.Prose("charms_welcome_text"),
            Kit.Footer(Kit.Button("kit_claim", s.BackClicked, height: Token.ButtonPrompt).Named("claim gift"))
        );

    protected override void Setup()
    {
        SoundManager.PlaySFX(SFX.HeroLevelButton);
        rewards.Show(CharmRules.GetWelcomeGift(TuningDB.Table));
    }

    protected override bool Claim() => Cauldron.ClaimWelcome();
}
