using Game.Profiles;

namespace Game.Fame;

public partial class UI_HallOfFamePopup
{
    const int PerShelf = 4;

    UI_TabHelper tabs = null!;
    Pager pager = null!;
    List<UI_HallOfFamePopup_TrophyWidget> trophyWidgets = [];
    Listing<TaskRow> achievements = null!;
    Bar collected = null!;

    [Layout("Popups/HallOfFamePopup")]
    protected static Node Build(UI_HallOfFamePopup s)
    {
        var page = new Page(FameLooks.Theme, "hof_trophies_title");
        var (trophies, stats) = (s.Cabinet(), UI_HallOfFamePopup_StatsPage.Build(s.SelectedProfile, s.Hall));
        if (s.SelectedProfile is { } owner)
        {
            s.tabs = Kit.Tabs(s.TabClicked, "hof_tab_trophies", "hof_stats_title");
            return Kit.StageScreen(s, page with { Tabs = s.tabs }, Owner(owner), 390, s.pager = Kit.Pages(trophies, stats));
        }
        var collection = Kit.Down(
                Token.S12,
                Kit.Across(
                    Token.S12,
                    Kit.Icon(Kit.Atlas, "hof_tab_trophy", 52),
                    s.collected = Kit.Bar(620, text: "0/0").Named("collected")
                ),
                s.achievements = Kit.ListOf(Kit.TaskRow())
            )
            .Pivoted(0.5f, 1);
        return Kit.TaskScreen(
            s,
            page with
            {
                Says = s.Greeting(0),
                Help = static () => Screens.Open<UI_InfoScreen>(),
                Tabs = s.tabs = Kit.Tabs(s.TabClicked, "hof_tab_trophies", "hof_stats_title", "hof_collections_title"),
            },
            s.pager = Kit.Pages(trophies, stats, collection)
        );
    }

    static Node Owner(FriendProfile owner)
    {
        var avatar = Kit.Avatar();
        var honours = Kit.ChatHonours(avatar);
        avatar.RefreshMe(owner.AvatarIndexRaw);
        honours.Show(owner.ChatBadge);
        var name = Kit.Loud("", Token.Title, 420).Named("owner");
        name.Text = Label.Escape(owner.ShownName);
        return new Node(
            "owner's stage",
            Kit.Part("rays_gold").Sized(520, 520).Faded(0.6f).Spinning(8).At(0, 180),
            honours.Scaled(1.3f).At(0, 184),
            Kit.Down(0, name).On("pill", padding: Token.S12).At(0, 58)
        );
    }

    /// <summary>The best trophies first. The last place is the way to the all-time records.</summary>
    Node Cabinet()
    {
        trophyWidgets =
        [
            .. Hall
                .Events.Select(static ranked => ranked.Event)
                .OrderBy(Hall.GetOrderNumber)
                .Select(ranked => UI_HallOfFamePopup_TrophyWidget.Build(ranked, Hall)),
        ];
        var places = trophyWidgets.ConvertAll(static trophy => trophy.Node);
        if (SelectedProfile is null && AllTimeRecordsData.IsLaunched)
            places.Add(UI_HallOfFamePopup_TrophyWidget.RecordsDoor(OnAllTimeRecordsClicked));
        return Kit.Scroll([.. places.Chunk(PerShelf).Select(Shelf)]);
    }

    static Node Shelf(Node[] places)
    {
        const float height = UI_HallOfFamePopup_TrophyWidget.Height;
        var shelf = Kit.Well(Kit.PageWidth, height)
            .Named("shelf")
            .Holding(Kit.Plate("tint_card", Kit.PageWidth, 72).Tinted(Colour.Hex(0xE09448)).At(0, 36 - height / 2));
        foreach (var (index, place) in places.Index())
            shelf.Holding(place.At((index - (places.Length - 1) / 2f) * UI_HallOfFamePopup_TrophyWidget.Width, 0));
        return shelf;
    }
}
