/*
 * Leads from the lobby to the campaign, and calls for the player while there is a hero and the
 * early campaign quest is unachieved.
 */
using Game.Lobby;

namespace Game.Progression;

sealed class CampaignDoor() : LobbyDoor(LobbySpot.Campaign, ScreenState.CampaignZone, "nav_campaign_icon0", "menu_fight_campaign")
{
    public override bool WantsPlayer => Inventory.HeroCount > 0 && !UI_FightMode_Widget.IsEarlyCampaignBeginnersQuestAchieved;
}
