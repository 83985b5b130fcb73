using Game.Battle;
using Game.Teams;

namespace Game.Training;

/// <summary>The choice of a practice fight for the team on the deck: one large dummy, or six.</summary>
public sealed class UI_TeamPopup_MiniTraining : PopupHelper
{
    const int UnlockLevel = 50;

    static readonly Theme Look = new(nameof(Popups.BATTLE_TRAINING), 0x3FA66A)
    {
        Keeper = "vendor_dog",
        Ribbon = Style.Teal,
        Pattern = "swords",
    };

    /// <summary>The team screen's key that opens it. Only a team that is stored can be sent to practice.</summary>
    internal static Node? BuildKey(FightPlan plan) =>
        Statistics.XpLevel < UnlockLevel || plan.Mode == BattleMode.ArenaDefense || !plan.Rules.IsSaved
            ? null
            : Kit.Key("portrait_mini_Dummy", OnOpenClicked, "practice_title", atlas: "Cards").Named("practice").Node;

    static void OnOpenClicked()
    {
        SoundManager.Tick();
        Screens.Open<UI_TeamPopup_MiniTraining>();
    }

    [Layout("Popups/MiniTraining")]
    static Node Build(UI_TeamPopup_MiniTraining s) =>
        Kit.Dialog(
            s,
            Look,
            "practice_title",
            Kit.Prose("practice_info"),
            Kit.Across(Token.S16, s.Choice(is6v6: false), s.Choice(is6v6: true))
        );

    Node Choice(bool is6v6)
    {
        var card = Kit.ThemeCard(280, 320).Holding(Kit.Part("glow").Sized(270, 270).Tinted(static theme => theme.Light).At(0, 44));
        if (is6v6)
            for (var i = 0; i < 6; i++)
                card.Holding(Kit.Figure("portrait_full_talonDummy", 86, 104).At((i % 3 - 1) * 76 + (i < 3 ? 9 : -9), i < 3 ? 32 : -48));
        else
            card.Holding(Kit.Figure("portrait_full_talonDummy_big", 240, 200).At(0, -50));
        var button = Kit.Button(is6v6 ? "practice_six" : "practice_one", () => OnTrainingClicked(is6v6), Style.Primary, 244);
        return card.Holding(button.Named(is6v6 ? "six dummies" : "one dummy").At(0, -104)).Node;
    }

    void OnTrainingClicked(bool is6v6)
    {
        if (quitClicked)
            return;
        BattleManager.is6v6 = is6v6;
        SoundManager.Click(true);
        QuitPopup();
        UI_TeamPopup.Instance?.OnTrainingClicked();
    }
}
