using Game.Progression;
using Game.Tutorial;

namespace Game.Lobby;

public sealed partial class UI_MainScreen
{
    internal UI_NaviController naviController = null!;
    internal UI_Hub hub = null!;
    Node popupNest = null!,
        battleNest = null!,
        bottomNode = null!;
    Widget restaurantFader = null!,
        fader = null!;

    [Layout("UI/MainScreen")]
    static Node Build(UI_MainScreen s)
    {
        s.hub = UI_Hub.Build();
        s.naviController = UI_NaviController.Build();
        s.bottomNode = new Node(
            "bottom",
            UI_HourlyWidget.Build().At(-308, 226),
            Social.UI_ChatMiniWidget.ForLobby().At(0, 226),
            s.hub.At(0, 134),
            s.naviController
        );
        return new Node(
            "lobby",
            new Node("street", Layouts.Build("Prefabs/Street")).With(
                s.restaurantFader = new Panel { Layer = Layers.Street, Size = ScreenX.Size }
            ),
            new Node("town", new Node("edge", s.bottomNode).With(new Anchor(Edge.Bottom)), new Node("top", UI_HUD.Build())).With(
                s.fader = new Panel { Layer = Layers.Lobby, Size = ScreenX.Size }
            ),
            s.battleNest = new Node("battle").With(new Panel { Layer = Layers.Battle, Size = ScreenX.Size }),
            s.popupNest = new Node("screens"),
            TutorialManager.Build(),
            Layouts.Build("Prefabs/FXManager")
        ).With(new PopupManager());
    }

    internal static UI_SideHUD.Entry[] LeftEntries() => Tray(LobbySpot.Quests, LobbySpot.Bounties, LobbySpot.Tavern, LobbySpot.HallOfFame);

    internal static UI_SideHUD.Entry[] RightEntries() => Tray(LobbySpot.Mail, LobbySpot.Inventory, LobbySpot.Friends);

    static UI_SideHUD.Entry[] Tray(params LobbySpot[] spots) =>
        [
            .. spots
                .Select(LobbyDoor.At)
                .Select(static door => new UI_SideHUD.Entry(
                    door.Icon["tray_".Length..],
                    Kit.Key(door.Icon, () => Enter(door.Spot), door.Text),
                    door
                )),
        ];
}
