/*
 * Builds the hub of the lobby: a dimmed backdrop, one panel with six shop tiles and one with three
 * fight tiles. Build makes each tile's widget first, since the button needs its door and click
 * handler, and Dress then joins the two and hangs them on the panel. Every widget points back to
 * the hub and is also kept in hudWidgets or fightModeWidgets, so the rest of the class can reach
 * it.
 */
namespace Game.Lobby;

public sealed partial class UI_Hub
{
    internal const float FightIcon = 128;

    Widget fader = null!;
    Node hubView = null!,
        fightView = null!;

    /// <summary>Stands on the navigation bar: the middle of the panel's lower edge is its place.</summary>
    internal static UI_Hub Build()
    {
        var hub = new UI_Hub();
        var blackout = Kit.Dim(0.42f, hub.OutClicked);

        (HubTypes type, LobbySpot spot, Style style)[] houses =
        [
            (HubTypes.Recruit, LobbySpot.Recruit, Style.Amber),
            (HubTypes.Casino, LobbySpot.Casino, Style.Blue),
            (HubTypes.GemStore, LobbySpot.GemStore, Style.Purple),
            (HubTypes.Market, LobbySpot.Market, Style.Vermilion),
            (HubTypes.Charms, LobbySpot.Charms, Style.Leaf),
            (HubTypes.Mutagens, LobbySpot.Mutagens, Style.Teal),
        ];
        hub.hubView = Panel("menu_hub", 700, 520);
        foreach (var (type, spot, style) in houses)
        {
            var tile = new UI_Hub_Widget
            {
                hub = hub,
                unlockType = type,
                door = LobbyDoor.At(spot),
            };
            // The number behind the enum value picks the cell, three to a row: 4 gives column 4 %
            // 3 - 1 = 0 and row 4 / 3 = 1, so x = 0 and y = 92 - 216 = -124. Renumbering HubTypes
            // moves the tiles.
            Dress(
                tile,
                Kit.Tile(tile.door.Icon, tile.door.Text, tile.BgClicked, style, 200, 200, 112),
                hub.hubView,
                ((int)type % 3 - 1) * 216,
                92 - (int)type / 3 * 216
            );
            // Only after Dress, which creates the padlock. The label hangs on it and so shows and
            // hides with it.
            tile.padlock.At(0, 30).Holding(tile.opensAt = Kit.Loud("", Token.Caption, 150).Golden().At(0, -46));
            hub.hudWidgets.Add(tile);
        }

        (FightModes mode, LobbySpot spot, Style style)[] fights =
        [
            (FightModes.Pvp, LobbySpot.Arena, Style.Vermilion),
            (FightModes.Sewer, LobbySpot.Sewer, Style.Purple),
            (FightModes.Campaign, LobbySpot.Campaign, Style.Amber),
        ];
        hub.fightView = Panel("menu_fight", 700, 380);
        foreach (var (mode, spot, style) in fights)
        {
            var tile = new UI_FightMode_Widget
            {
                hub = hub,
                unlockType = mode,
                door = LobbyDoor.At(spot),
            };
            var button = Kit.Tile(tile.door.Icon, tile.door.Text, tile.BgClicked, style, 204, 272, FightIcon);
            button.Icon!.At(0, 34);
            button.Text!.At(0, -66);
            button.Face.Holding(tile.subLabel = Kit.Loud("", Token.Caption, 188).Soft().At(0, -102));
            // Values 0, 1 and 2 of the mode stand at x = -218, 0 and 218.
            Dress(tile, button, hub.fightView, ((int)mode - 1) * 218, -14);
            hub.fightModeWidgets.Add(tile);
        }
        // The hub joins its node last, when its views, fader and tile lists are all set.
        return new Node("hub", blackout.At(0, 600), hub.hubView.At(0, 270), hub.fightView.At(0, 200))
            .With(hub.fader = new Widget())
            .Add(hub);
    }

    static Node Panel(string title, float width, float height)
    {
        var panel = Kit.Night(width, height);
        panel.Node.Add(new Button());
        return panel.Node.Add(Kit.Ribbon(title, 320).Node.Parent!.At(0, height / 2 - 4));
    }

    /// <summary>
    /// Expects hub, unlockType and door to be set already. Padlock and badge start switched off.
    /// </summary>
    static void Dress(UnlockXpHelper tile, PushButton button, Node panel, float x, float y)
    {
        tile.button = button;
        tile.lit = button.Style;
        tile.padlock = Kit.Icon(Kit.Atlas, "padlock_gold", 64).Named("lock").At(0, 16).Off();
        tile.noti = Kit.Badge().At(button.Face.Width / 2 - 8, button.Face.Height / 2 - 8).Off();
        button.Face.Holding(tile.padlock, tile.noti);
        button.Node.Add(tile);
        // The node is named after the enum member in lower case, such as "gemstore", so renaming a
        // member renames its node.
        panel.Add(button.Named(tile.unlockType!.ToString()!.ToLowerInvariant()).At(x, y));
    }
}
