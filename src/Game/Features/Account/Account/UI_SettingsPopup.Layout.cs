using Game.Login;

namespace Game.Account;

public sealed partial class UI_SettingsPopup
{
    const float High = 716,
        Top = High / 2 - 94;

    internal static readonly Theme Look = new("MENU_SKY", 0x1FA0A8)
    {
        Keeper = "vendor_settings_turtle",
        Ribbon = Style.Teal,
        Pattern = "gears",
    };

    UI_AvatarWidget avatar = null!;
    UI_TabHelper tabs = null!;
    Pager pager = null!;
    Label title = null!;
    Widget options = null!;
    Switch fullScreen = null!;
    ButtonHelper languageRow = null!;
    ButtonHelper? rateRow;
    UI_SettingsPopup_LanguageWidget languages = null!;
    UI_SettingsPopup_AdvancedWidget advanced = null!;
    Badge notiButtonNoti = null!;

    [Layout("Popups/SettingsPopup")]
    static Node Build(UI_SettingsPopup s)
    {
        s.pager = new Pager();
        var turtle = Kit.Figure(Look.Keeper, 360, 270).Named("turtle");
        turtle.Node.Add(new Button(s.OnRebootClicked));
        var build = Kit.Prose(
            $"ID: {UserProfile.PlayFabID}\nBUILD: #{BuildVersion.MIVVO_BUILD_VERSION}{Device}".In(Token.TextSoft),
            300,
            Token.Caption
        );
        var stage = new Node(
            "npc",
            turtle.At(-190, -46),
            Kit.Down(0, build).On("well", padding: Token.S12).Right().At(Kit.PageWidth / 2, 66)
        );
        if (UserProfile.IsDevAccount)
            stage.Add(Kit.Key("settings_talk", s.OnDEVClicked, size: 64).Named("servers").At(324, 160));
        s.tabs = Kit.Tabs(
            Kit.PageWidth,
            s.TabClicked,
            new(titles[0], "account_icon"),
            new(titles[1], "settings_advanced"),
            new(titles[2], "settings_mail")
        );
        var screen = Kit.StageScreen(
            s,
            new(Look, titles[0]) { Tabs = s.tabs },
            stage,
            350,
            new Node("pager", new Node("pages", s.Profile(), s.Options().At(ScreenX.Width, 0), s.Contact().At(2 * ScreenX.Width, 0))).With(
                new Panel { Size = new(ScreenX.Width, High + 12), Clips = true },
                s.pager
            ),
            Calendar.UI_XpMilestone.Build()
        );
        s.title = screen.Find("title")!.Get<Label>()!;
        return screen;
    }

    static string Device => UserProfile.IsDeveloper ? $" ({System.Runtime.InteropServices.RuntimeInformation.RuntimeIdentifier})" : "";

    static Sprite Page(string name) => Kit.Paper(702, High).Named(name);

    Node Profile() =>
        Page("profile")
            .Holding(
                UI_SettingsPopup_Avatar.Build(avatar = Kit.Avatar("gold", "purple")).At(0, High / 2 - 144),
                UI_LoginHelper.Build().At(0, High / 2 - 260 - UI_LoginHelper.High / 2)
            );

    Node Options()
    {
        var page = Page("options");
        rateRow = HighRefreshRateManager.IsHighRefreshRateSupported
            ? SettingsRow.Link("highrefreshIcon_on", "60Hz", OnRefreshRateClicked)
            : null;
        page.Holding(
            SettingsRow
                .Column(
                    Top,
                    music = Volume(isMusic: true),
                    sound = Volume(isMusic: false),
                    (fullScreen = SettingsRow.Switch("settings_screen", "settings_full_screen", ScreenX.IsFullScreen, OnFullScreen))
                        .Node
                        .Parent,
                    rateRow?.Node,
                    languageRow = SettingsRow.Link("settings_screen", "", OnLanguageClicked).Named("language"),
                    SettingsRow.Pair(
                        SettingsRow
                            .Half("noti_icon_alerts", "settings_notifications", OnNotiClicked)
                            .Named("notifications")
                            .Node.Holding(notiButtonNoti = Kit.Badge().At(136, 40)),
                        SettingsRow.Half("settings_advanced", "settings_advanced", OnAdvancedClicked).Named("advanced")
                    )
                )
                .With(options = new Widget()),
            languages = UI_SettingsPopup_LanguageWidget.Build(this),
            advanced = UI_SettingsPopup_AdvancedWidget.Build(this)
        );
        return page;
    }

    /// <summary>Only the addresses that exist.</summary>
    Node Contact()
    {
        List<Node> ways = [SettingsRow.Half("settings_mail", "settings_contact", OnSupportClicked).Named("support")];
        if (Statistics.XpLevel >= RedeemCodeCall.FirstLevel)
            ways.Add(SettingsRow.Half("gift_icon", "settings_code", OnCodeClicked).Named("code"));
        foreach (var link in socialLinks.Where(static link => LinksManager.Has(link.Type)))
            ways.Add(SettingsRow.Half(link.Icon, link.Title, () => SocialClicked(link)).Named(link.Title));
        if (LinksManager.Has(LinksManager.LinkType.TermsAndConditions))
            ways.Add(SettingsRow.Half("settings_terms", "settings_terms_and_conditions", OnTermsClicked).Named("terms"));
        var links = ways.Chunk(2).Select(static pair => SettingsRow.Pair(pair)).ToList();
        var room = High - 142 - links.Count * SettingsRow.Pitch;
        return Page("contact")
            .Holding(
                SettingsRow.Column(Top, [.. links]),
                Kit.Heading("settings_credits").Left().At(-SettingsRow.Width / 2 + 4, -High / 2 + room + 62),
                Kit.Plate("well_paper", SettingsRow.Width, room)
                    .At(0, -High / 2 + room / 2 + 36)
                    .Holding(Credits.Build(SettingsRow.Width - 40, room - 16))
            );
    }
}
