namespace Game.Fantasy;

/// <summary>The welcome with the day's tickets, or a new part with the rewards of all that were cleared. Both are paid as it opens, so any way out is safe.</summary>
public sealed class UI_FantasyPrompt : GiftDialog
{
    readonly bool isWelcomeScreen = UserData.MyFantasyData.IsWelcomeReady;

    static UserData.FantasyData Book => UserData.MyFantasyData;

    [Layout("UI/FantasyPrompt")]
    static Node Build(UI_FantasyPrompt s) =>
        Kit.Dialog(
            s,
            s.isWelcomeScreen ? FantasyLooks.Theme : FantasyLooks.Theme with { Keeper = Book.Enemies[0].VendorSpriteName },
            s.isWelcomeScreen ? "welcome_fantasy_title" : "fantasy_stage_unlocked_title",
            s.isWelcomeScreen ? null : FantasyLooks.Postcard(Book.Tier, Kit.DialogWidth),
            Kit.Prose(s.isWelcomeScreen ? "fantasy_welcome_text" : LanguageManager.Get("fantasy_stage_unlocked_msg", Book.Level + 1)),
            Kit.Down(0, s.rewards = Kit.Rewards(124)).On("well_paper", Kit.DialogWidth),
            Kit.Footer(Kit.Button("kit_claim", s.BackClicked, height: Token.ButtonPrompt).Named("claim"))
        );

    protected override void Setup()
    {
        SoundManager.PlaySFX(SFX.SpecialPowerUp);
        if (isWelcomeScreen)
        {
            rewards.Show([Book.Rules.DailyTickets]);
            Book.CollectDailyTickets();
            return;
        }
        // One battle may clear several parts.
        var parts = 0;
        for (; Book.IsTierCollectionReady; parts++)
            Book.CollectTierPrizes();
        rewards.Show([.. Book.Rules.GetStageCompletionRewards().Select(reward => reward with { Amount = reward.Amount * parts })]);
    }
}
