namespace Game.Social;

public sealed partial class UI_ChatScreen
{
    internal static readonly Theme Look = new("BATTLE_CAMPAIGN_A3", 0x4A78E8)
    {
        Keeper = "tucan_vendor",
        Ribbon = Style.Blue,
        Pattern = "lanterns",
    };

    UI_TabHelper tabs = null!;
    Pager pager = null!;

    /// <summary>By <see cref="ChatTab"/>; that of the inbox shows the open conversation.</summary>
    UI_ChatRoom[] rooms = [];
    Listing<UI_DirectMessageWidget> inbox = null!;
    TextField uiInput = null!;
    UI_AvatarWidget dmHeader = null!;
    Badge level = null!;
    Label roomLabel = null!;
    Stack sign = null!,
        inputRow = null!;

    [Layout("Popups/ChatScreen")]
    static Node Build(UI_ChatScreen s)
    {
        s.rooms = [UI_ChatRoom.Build(), UI_ChatRoom.Build(), UI_ChatRoom.Build()];
        s.inbox = Kit.ListOf(UI_DirectMessageWidget.Build()).WhenEmpty("chat_no_dms");
        s.pager = Kit.Pages(s.rooms[0], s.rooms[1], s.inbox, s.rooms[2]);
        s.rooms[2].Node.Position = s.inbox.Node.Position;
        s.uiInput = Kit.Field("chat_type_here", 470, limit: ChatRules.LongestMessage);
        s.uiInput.Submitted = s.OnSubmitted;
        s.uiInput.Label!.Overflow = Overflow.Cut;
        s.dmHeader = Kit.Avatar(ground: "blue").Scaled(0.6f).Named("partner").Holding(s.level = Kit.Badge("1", "teal").At(-34, -38)).Off();
        s.dmHeader.Callback = s.OnHeaderClicked;
        var stage = new Node(
            "stage",
            Kit.Part("glow").Sized(420, 340).Tinted(Token.Gold).Faded(0.7f).At(-240, 50),
            Kit.Figure(Look.Keeper, 220, 230).At(-240, -50),
            (
                s.sign = Kit.Across(Token.S12, s.dmHeader, s.roomLabel = Kit.Heading("", Token.Heading).Named("player name"))
                    .On("speech", 300)
                    .Pivoted(0, 0.5f)
            ).At(-60, 74),
            Kit.Part("speech_tip").Turned(-90).At(-69, 74),
            Kit.Key("settings_advanced", s.OnSettingsClicked).Named("chat settings").At(327, 198)
        );
        return Kit.StageScreen(
            s,
            new Page(Look, "menu_chat") { Tabs = s.tabs = Kit.Tabs(s.TabClicked, "chat_tab_global", "chat_tab_guild", "chat_tab_inbox") },
            stage,
            260,
            s.pager,
            s.inputRow = Kit.Across(
                Token.S12,
                Kit.Key("emoji_0", s.OnEmojiClicked).Named("emoji"),
                s.uiInput,
                Kit.Button("btn_send", s.ConfirmClicked, width: 150, height: Token.ButtonRow).Named("send")
            )
        );
    }
}
