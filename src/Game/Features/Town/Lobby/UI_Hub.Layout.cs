namespace Game.Lobby;

public sealed partial class UI_Hub
{
    const float PanelHeight = 790,
        RowStep = 228;

    Widget fader = null!;
    Node hubView = null!,
        fightView = null!;

    /// <summary>Stands on the navigation bar: the middle of the panel's lower edge is its place.</summary>
    internal static UI_Hub Build()
    {
        var hub = new UI_Hub();
        var blackout = Kit.Dim(0.42f, hub.OutClicked);

        (HubTypes type, LobbySpot spot)[] houses =
        [
            (HubTypes.Recruit, LobbySpot.Recruit),
            (HubTypes.Casino, LobbySpot.Casino),
            (HubTypes.GemStore, LobbySpot.GemStore),
            (HubTypes.Market, LobbySpot.Market),
            (HubTypes.Charms, LobbySpot.Charms),
            (HubTypes.Mutagens, LobbySpot.Mutagens),
        ];
        hub.hubView = Panel("menu_hub");
        foreach (var (type, spot) in houses)
        {
            var tile = new UI_Hub_Widget
            {
                hub = hub,
                unlockType = type,
                door = LobbyDoor.At(spot),
            };
            Dress(tile, $"door_{type}", tile.BgClicked, hub.hubView, (int)type % 2 * 336 - 168, (int)type / 2);
            hub.hudWidgets.Add(tile);
        }

        (FightModes mode, LobbySpot spot)[] fights =
        [
            (FightModes.Pvp, LobbySpot.Arena),
            (FightModes.Sewer, LobbySpot.Sewer),
            (FightModes.Campaign, LobbySpot.Campaign),
        ];
        hub.fightView = Panel("menu_fight");
        foreach (var (mode, spot) in fights)
        {
            var tile = new UI_FightMode_Widget
            {
                hub = hub,
                unlockType = mode,
                door = LobbyDoor.At(spot),
            };
            Dress(tile, mode == FightModes.Campaign ? "door_campaign_0" : $"door_{spot}", tile.BgClicked, hub.fightView, 0, (int)mode);
            hub.fightModeWidgets.Add(tile);
        }
        return new Node("hub", blackout.At(0, 600), hub.hubView.At(0, PanelHeight / 2 + 16), hub.fightView.At(0, PanelHeight / 2 + 16))
            .With(hub.fader = new Widget())
            .Add(hub);
    }

    static Node Panel(string title)
    {
        var panel = Kit.Night(724, PanelHeight);
        panel.Node.Add(new Button());
        return panel.Node.Add(Kit.Ribbon(title, 320).Node.Parent!.At(0, PanelHeight / 2 - 4));
    }

    static void Dress(UnlockXpHelper tile, string picture, Action tapped, Node panel, float x, int row)
    {
        tile.card = Kit.Door(picture.ToLowerInvariant(), tile.door!.Icon, tile.door.Text, tapped);
        var button = tile.button = tile.card.Button;
        tile.padlock = tile.card.Padlock;
        tile.noti = Kit.Badge().At(button.Face.Width / 2 - 14, button.Face.Height / 2 - 14).Off();
        button.Face.Holding(tile.noti);
        button.Node.Add(tile);
        panel.Add(button.Named(tile.unlockType!.ToString()!.ToLowerInvariant()).At(x, (1 - row) * RowStep - 22));
    }
}
