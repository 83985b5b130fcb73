/*
 * Offers the perk choices of one slot with the current one marked; a tap stores the pick, saves
 * the teams if the change flag is set, and closes.
 */
namespace Game.HardBoost;

/// <summary>The three perks of a slot. Changing costs nothing.</summary>
public sealed class UI_HardBoostScreen_PerkSelector : PopupHelper
{
    const int Choices = 3;

    /// <summary>
    /// Hero and Slot must both be set before Build, since BuildChoice reads them for the pictures,
    /// the texts and the current mark.
    /// </summary>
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
    /// The choice counts from 0 in the text keys and in the stored selection; just the node's name
    /// adds one.
    /// </summary>
    Node BuildChoice(int choice) =>
        Kit.Choice(
                UI_HardBoostScreen_Perk.PictureOf(Slot, choice),
                $"hardperk_{Slot}_{choice}_title",
                $"hardperk_{Slot}_{choice}",
                UserData.TeamData.GetHardBoostSelection(Hero.InstanceID!, Slot) == choice,
                () => OnPerkSelected(choice)
            )
            .Named($"choice {choice + 1}");

    void OnPerkSelected(int choice)
    {
        UserData.TeamData.SetHardBoostSelection(Hero.InstanceID, Slot, choice);
        if (UserData.TeamData.HardBoostsChanged)
            UserData.TeamData.SaveHeroTeamsServerly(null);
        SoundManager.StrongClick();
        QuitPopup();
    }
}
