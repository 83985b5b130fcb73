using Game.Social;

namespace Game.Guild;

public sealed partial class UI_GuildPopup
{
    Label title = null!,
        motto = null!,
        facts = null!;
    GuildHall hall = null!;
    UI_TabHelper tabs = null!;
    Pager pager = null!;
    DoorCard dojo = null!;
    (HallKey Key, ButtonHelper Button)[] keys = [];
    ButtonHelper settings = null!,
        leave = null!,
        bundle = null!;
    UI_GuildPopup_ModManager members = null!;
    UI_GuildEventWidget[] banners = [];

    [Layout("Popups/GuildPopup")]
    static Node Build(UI_GuildPopup s)
    {
        s.keys = [.. Keys.Select(static key => (key, Key(key.Icon, key.Text, key.Open)))];
        s.settings = Key("guild_settings_icon", "guild_settings_key", static () => Screens.Open<UI_GuildSettings>());
        s.leave = Kit.Key("guild_leave_icon", Guilds.AskToLeave, "guild_leave", size: 88).Named("guild_leave");
        s.bundle = Key("store_package_4", "guild_bundle_key", static () => Screens.Open<UI_GuildShopSaleScreen>());
        s.banners =
        [
            .. GuildEvent
                .All.OrderByDescending(static one => one.HasFinale)
                .ThenByDescending(static one => one.IsItsWeek)
                .Select(UI_GuildEventWidget.Build),
        ];
        s.pager = Kit.Pages(
            Kit.Scroll(
                Kit.Down(
                        Token.S4,
                        s.motto = Kit.Prose("", 660).Named("motto"),
                        s.facts = Kit.Heading("", Token.Caption, 660).Soft().Named("facts")
                    )
                    .On("card", Kit.PageWidth),
                UI_ChatMiniWidget.Build(ChatTab.Guild, Kit.PageWidth),
                s.dojo = Kit.Door("door_dojo", "dojo_lantern_3", "dojo_title", Clicking(static () => Screens.Open<UI_GuildDojoPopup>()))
                    .Named("dojo"),
                Kit.Across(56, [UI_ChatButtonWidget.Build(), .. s.keys.Select(static key => key.Button.Node), s.settings, s.leave]),
                Kit.Space(Token.S16)
            ),
            (s.members = UI_GuildPopup_ModManager.Build()).Node,
            Kit.Scroll([.. s.banners.Select(static banner => banner.Node)])
        );
        var page = new Page(GuildHall.Theme, "guild_title")
        {
            Tabs = s.tabs = Kit.Tabs(tab => s.pager.Centre(tab), "guild_hall", "guild_members", "guild_events_tab"),
        };
        s.hall = GuildHall.Build().Holding(s.bundle.At(310, 420));
        var screen = Kit.StageScreen(s, page, s.hall, GuildHall.Height, s.pager);
        s.title = screen.Find("title")!.Get<Label>()!;
        return screen;
    }

    /// <summary>Its name reaches as far as the next key's.</summary>
    static ButtonHelper Key(string icon, string text, Action open) =>
        Kit.Key(icon, Clicking(open), text, size: 88, textWidth: 142).Named(text);

    static Action Clicking(Action action) =>
        () =>
        {
            SoundManager.Click(true);
            action();
        };
}
