namespace Game.Social;

public sealed partial class UI_ChatScreen
{
    const int msgCacheSize = 30;

    internal static readonly Theme Look = new("BATTLE_CAMPAIGN_A3", 0x4A78E8)
    {
        Keeper = "tucan_vendor",
        Ribbon = Style.Blue,
        Pattern = "lanterns",
    };

    UI_TabHelper tabs = null!;
    UI_ChatMessageItem[] msgItems = [];
    Listing<UI_DirectMessageWidget> inbox = null!;
    ScrollView scroll = null!;
    TextField uiInput = null!;
    UI_AvatarWidget dmHeader = null!;
    Label roomLabel = null!;
    Node loading = null!;
    Stack sign = null!,
        inputRow = null!,
        noMsgNode = null!;

    [Layout("Popups/ChatScreen")]
    static Node Build(UI_ChatScreen s)
    {
        s.msgItems = [.. Enumerable.Range(0, msgCacheSize).Select(static _ => UI_ChatMessageItem.Build())];
        s.scroll = Kit.Scroll([.. s.msgItems.Select(static item => item.Node)])
            .Holding((s.noMsgNode = Kit.Empty("chat_welcome")).At(0, -340).Off(), s.loading = Kit.Loading().At(0, -340))
            .Get<ScrollView>()!;
        s.uiInput = Kit.Field("chat_type_here", 470, limit: ChatRules.LongestMessage);
        s.uiInput.Submitted = s.OnSubmitted;
        s.uiInput.Label!.Overflow = Overflow.Cut;
        s.dmHeader = Kit.Avatar(ground: "blue").Scaled(0.6f).Named("partner").Off();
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
            new Page(Look, "menu_chat") { Tabs = s.tabs = Kit.Tabs(s.SwitchTab, "chat_tab_global", "chat_tab_guild", "chat_tab_inbox") },
            stage,
            260,
            s.scroll,
            s.inbox = Kit.ListOf(UI_DirectMessageWidget.Build()).WhenEmpty("chat_no_dms").Off(),
            s.inputRow = Kit.Across(
                Token.S12,
                Kit.Key("emoji_0", s.OnEmojiClicked).Named("emoji"),
                s.uiInput,
                Kit.Button("btn_send", s.ConfirmClicked, width: 150, height: Token.ButtonRow).Named("send")
            )
        );
    }
}
