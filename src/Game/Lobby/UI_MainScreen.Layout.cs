/*
 * Builds the node tree of the main screen and lists the entries of its two side trays. Build
 * creates the hub and the navigation first, then nests street, town, battle and screens under one
 * root and keeps the nodes and faders that the rest of the class works with. Each tray entry ties
 * a button to its lobby spot and screen state, and a tap runs a handler that ends in Enter, some
 * with the backend call that belongs to the screen.
 */
using Game.Battle;
using Game.Progression;
using Game.Tutorial;
using static Rules.XpUnlockRules;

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
        s.bottomNode = new Node("bottom", UI_HourlyWidget.Build().At(-308, 226), s.hub.At(0, 134), s.naviController);
        // Arguments run from top to bottom: when UI_HUD.Build gets the screen, hub,
        // naviController, bottomNode and restaurantFader are set, but fader, battleNest and
        // popupNest are still null.
        return new Node(
            "lobby",
            new Node("street", Layouts.Build("Prefabs/Street")).With(
                s.restaurantFader = new Panel { Layer = Layers.Street, Size = Display.Size }
            ),
            new Node("town", new Node("edge", s.bottomNode).With(new Anchor(Edge.Bottom)), new Node("top", UI_HUD.Build(s))).With(
                s.fader = new Panel { Layer = Layers.Lobby, Size = Display.Size }
            ),
            s.battleNest = new Node("battle").With(new Panel { Layer = Layers.Battle, Size = Display.Size }),
            s.popupNest = new Node("screens"),
            TutorialManager.Build(),
            Layouts.Build("Prefabs/FXManager")
        ).With(new PopupManager());
    }

    /// <summary>
    /// Each call makes new entries with new buttons. Only the hall of fame names an unlock type;
    /// the others keep None.
    /// </summary>
    internal UI_SideHUD.Entry[] LeftEntries() =>
        [
            Place("quests", "menu_quests", LobbySpot.Quests, ScreenState.Quests, OnQuests),
            Place("bounties", "menu_bounty", LobbySpot.Bounties, ScreenState.Bounties, OnBounties),
            Place("tavern", "menu_tavern", LobbySpot.Tavern, ScreenState.Tavern, OnTavern),
            Place("fame", "menu_fame", LobbySpot.HallOfFame, ScreenState.HallOfFame, OnFame, XpUnlockType.HallOfFame),
        ];

    internal UI_SideHUD.Entry[] RightEntries() =>
        [
            Place("mail", "menu_mail", LobbySpot.Mail, ScreenState.Mail, OnMail),
            Place("friends", "menu_friends", LobbySpot.Friends, ScreenState.Friends, OnFriends),
            Place("bag", "menu_bag", LobbySpot.Inventory, ScreenState.Inventory, OnBag),
            Place("chat", "menu_chat", LobbySpot.Chat, ScreenState.Chat, OnChatClicked),
        ];

    /// <summary>
    /// The button's key is the icon with "tray_" before it: "bag" becomes "tray_bag".
    /// </summary>
    static UI_SideHUD.Entry Place(
        string icon,
        string text,
        LobbySpot spot,
        ScreenState state,
        Action go,
        XpUnlockType locked = XpUnlockType.None
    ) => new(icon, Kit.Key("tray_" + icon, go, text), spot, state, locked);

    void OnQuests() => Enter(ScreenState.Quests);

    void OnBounties() => Enter(ScreenState.Bounties);

    void OnTavern() => Enter(ScreenState.Tavern, PlayFabCalls.TAVERN_ACTION);

    /// <summary>
    /// The lock is checked at the tap, so a locked hall of fame still answers: it shows the level
    /// that opens it, plays the deny sound and stays in the lobby.
    /// </summary>
    void OnFame()
    {
        if (!XpUnlocksManager.IsLocked(XpUnlockType.HallOfFame))
        {
            Enter(ScreenState.HallOfFame);
            return;
        }
        MivvoHelper.ShowUnlocksAtWarning(XpUnlocksManager.GetUnlocksAtLevel(XpUnlockType.HallOfFame));
        SoundManager.Deny();
    }

    void OnMail() => Enter(ScreenState.Mail, PlayFabCalls.MAIL_ACTION);

    void OnFriends() => Enter(ScreenState.Friends);

    void OnBag() => Enter(ScreenState.Inventory);

    public void OnChatClicked() => Enter(ScreenState.Chat, PlayFabCalls.CHAT_FETCH);
}
