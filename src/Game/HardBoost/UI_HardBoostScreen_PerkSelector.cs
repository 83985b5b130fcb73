/*
 * Lets the player pick one of three perks for a hero's slot. Build draws a card for each choice
 * and needs Hero and Slot to be set by then. A tap leads to OnPerkSelected, which stores the
 * choice in the team data, saves it and closes the popup.
 */
namespace Game.HardBoost;

/// <summary>The three perks of a slot. Changing costs nothing.</summary>
public sealed class UI_HardBoostScreen_PerkSelector : PopupHelper
{
    const int Choices = 3;

    public HeroData Hero { get; set; } = null!;
    public int Slot { get; set; }

    [Layout("UI/HardBoostPerkSelector")]
    static Node Build(UI_HardBoostScreen_PerkSelector s) =>
        Kit.Dialog(
            s,
            UI_HardBoostScreen.Look,
            "hard_boost_select_perk",
            [.. Enumerable.Range(0, Choices).Select(s.BuildChoice), Kit.Prose("hard_boost_perk_free", size: Token.Caption)]
        );

    /// <summary>
    /// Choices count from zero in the team data and the text keys, so the first perk of slot 2
    /// reads "hardperk_2_0_title". Only the node's name counts from one.
    /// </summary>
    Node BuildChoice(int choice)
    {
        var isChosen = UserData.TeamData.GetHardBoostSelection(Hero.InstanceID!, Slot) == choice;
        var card = Kit.Card(Kit.DialogWidth, 184, isChosen)
            .Holding(
                Kit.Icon(Kit.Atlas, UI_HardBoostScreen_Perk.PictureOf(Slot, choice), 96).At(-222, 2),
                Kit.Heading($"hardperk_{Slot}_{choice}_title", Token.Heading, 370).Left().At(-156, 56),
                Kit.Paragraph($"hardperk_{Slot}_{choice}", 426, 100, Token.Body).Left().At(-156, -16)
            );
        if (isChosen)
            card.Holding(Kit.Icon(Kit.Atlas, "check", 52).At(Kit.DialogWidth / 2 - 40, 54));
        return Kit.Bare(card, card.Width, card.Height, () => OnPerkSelected(choice)).Named($"choice {choice + 1}");
    }

    void OnPerkSelected(int choice)
    {
        UserData.TeamData.SetHardBoostSelection(Hero.InstanceID, Slot, choice);
        // The teams are sent only if HardBoostsChanged is set after the choice is stored; the
        // popup closes either way.
        if (UserData.TeamData.HardBoostsChanged)
            UserData.TeamData.SaveHeroTeamsServerly(null);
        SoundManager.StrongClick();
        QuitPopup();
    }
}
