/*
 * Gives null as its Instance, so callers must test for it.
 */
namespace Game.Guild;

[StandIn("Guild dojo")]
public sealed class UI_GuildDojoPopup : PopupHelper
{
    public static UI_GuildDojoPopup? Instance => null;
}
