/*
 * Gives null as its Instance, so callers must test for it.
 */
namespace Game.Guild;

[StandIn("Guild screen")]
public sealed class UI_GuildPopup : PopupHelper
{
    public static UI_GuildPopup? Instance => null;

    public void ReturnToGuildPopup() { }
}
