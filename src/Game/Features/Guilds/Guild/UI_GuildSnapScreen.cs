/*
 * Shows a guild from whatever data the caller has and completes it from the backend when the
 * members are missing. Setup subscribes to Guilds.Answered, paints once and fetches if needed;
 * OnAnswered then replaces guildData and paints again through Refresh, or closes the screen.
 * Joining and applying take the same way back, so the buttons change nothing themselves. The
 * figures come from ShownEvent, the medals from each event's best result.
 */
using Game.Profiles;
using Game.Progression;

namespace Game.Guild;

/// <summary>Any guild at a glance: its hall, its figures and its members. A player without a guild can join or apply here.</summary>
public sealed class UI_GuildSnapScreen : PopupHelper
{
    /// <summary>
    /// Replaced as a whole by a fetch or by joining, so handlers read it when they run and do not
    /// keep the first one.
    /// </summary>
    GuildData guildData = null!;
    Label title = null!,
        motto = null!,
        facts = null!;
    GuildHall hall = null!;
    Fact rank = null!,
        points = null!,
        feat = null!;
    (GuildEvent Event, ButtonHelper Button)[] medals = [];
    Listing<RankRow> list = null!;
    Node loading = null!;
    ButtonHelper join = null!;
    Action? left;

    public override bool IsBusy => Guilds.IsChanging;

    /// <summary>Opens with what the caller knows, and fetches the members if they are missing.</summary>
    /// <param name="left">Runs when the player goes back from it.</param>
    public static void Open(GuildData guild, Action? left = null)
    {
        // Profiles and guilds lead to each other, so the older snapshot is closed.
        Screens.Find<UI_GuildSnapScreen>()?.QuitPopup();
        Screens.Open<UI_GuildSnapScreen>(screen => (screen.guildData, screen.left) = (guild, left));
    }

    /// <summary>
    /// The callback belongs to going back alone: where OnAnswered closes the screen, it calls
    /// QuitPopup and not this.
    /// </summary>
    public override void BackClicked()
    {
        base.BackClicked();
        left?.Invoke();
    }

    /// <summary>The event that runs, or else the one that ran last. The backend tells nothing of one that is still locked.</summary>
    static GuildEvent ShownEvent =>
        GuildEvent.All.Where(static one => one.Lock.Length == 0).MaxBy(static one => one.IsItsWeek == UserData.IsGuildEventOn)!;

    [Layout("UI/GuildSnapScreen")]
    static Node Build(UI_GuildSnapScreen s)
    {
        // Each event gets a key, switched off and with the picture of tier 0, until Refresh finds
        // a result to show on it.
        s.medals =
        [
            .. GuildEvent.All.Select(one => (one, Kit.Key(GuildData.TierPicture(0), () => s.Explain(one), size: 88).Named("medal").Off())),
        ];
        s.hall = GuildHall
            .Build()
            .Holding(Kit.Down(Token.S8, [.. s.medals.Select(static medal => medal.Button.Node)]).Pivoted(0.5f, 1).At(316, 470));
        var screen = Kit.StageScreen(
            s,
            new Page(GuildHall.Theme, "guild_title") { Actions = [s.join = Kit.Button("", () => Guilds.Join(s.guildData)).Named("join")] },
            s.hall,
            GuildHall.Height,
            Kit.Down(Token.S4, s.motto = Kit.Prose("", 660), s.facts = Kit.Heading("", Token.Caption, 660).Soft())
                .On("card", Kit.PageWidth),
            Kit.Across(
                Token.S8,
                s.rank = Kit.Fact("lb_ranking_icon", "rank", 200).Explained("rank_tooltip").Named("guild place"),
                s.points = Kit.Fact("star", "points", 220),
                s.feat = Kit.Fact(ShownEvent.Icon, "", 282)
            ),
            s.list = Kit.ListOf(Kit.RankRow("trophy_big").Named("member"), gap: Token.S8).Holding(s.loading = Kit.Loading().At(0, -160))
        );
        // The page makes the title label itself, so it can only be looked up by its node name once
        // the screen is built.
        s.title = screen.Find("title")!.Get<Label>()!;
        return screen;
    }

    protected override void Setup()
    {
        Listen(Guilds.Answered, OnAnswered);
        Refresh();
        // An empty member list means "not loaded yet" here; after a fetch, OnAnswered reads it as
        // a guild that is gone.
        if (guildData.Members.Count == 0)
            PlayFabManager.FetchGuild(guildData.GroupId, isGroupId: true);
    }

    void OnAnswered(ServerAnswer answer, bool isDone)
    {
        // Answers about other guilds arrive here as well. The id comes from the parameters of the
        // call, and a call without one is passed over too.
        if (answer.Parameters["GroupId"]?.ToString() != guildData.GroupId)
            return;
        if (answer.Call == PlayFabCalls.GUILD_FETCH)
        {
            guildData = new GuildData(answer.Result?[GuildKeys.Fetched]);
            if (guildData.Members.Count == 0)
            {
                Core.Refuse(LanguageManager.Get("guild_gone"));
                QuitPopup();
                return;
            }
        }
        else if (guildData.IsMine && Screens.Find<UI_GuildSearchPopup>() is not null)
        {
            QuitPopup(); // the search leads on into the hall
            return;
        }
        else if (guildData.IsMine)
        {
            // The player now belongs to this guild, so the snapshot goes over to the data kept in
            // UserData before Refresh runs.
            guildData = UserData.MyGuildData!;
            SoundManager.ClickPositive();
            // title.Text still holds the name that Refresh has escaped, so it can go into the
            // message as it is.
            Guilds.Tell("guild_join_confirmed_title", LanguageManager.Get("guild_join_confirmed_msg", title.Text));
        }
        else if (isDone)
            Core.ShowFeedback(LanguageManager.Get("guild_prompt_created_msg", title.Text));
        Refresh();
    }

    /// <summary>
    /// Repaints from guildData alone and may run any number of times; without members it leaves the
    /// list as it is and shows the loading sign.
    /// </summary>
    void Refresh()
    {
        title.Text = Label.Escape(guildData.Name);
        hall.Show(guildData);
        (motto.Text, facts.Text) = (Label.Escape(guildData.Description), UI_GuildWidget.FactsOf(guildData));
        var figures = ShownEvent.FiguresOf(guildData);
        // Positions count from 0, so 0 is shown as 1. A missing position becomes "--".
        rank.Show(figures.Position is { } position ? Kit.Amount(position + 1) : "--");
        points.Show(figures.Points is { } amount ? Kit.Amount(amount) : "--");
        feat.Caption.Text = LanguageManager.Get(figures.Feat.Caption);
        feat.Show(Kit.Amount(figures.Feat.Value));
        foreach (var (guildEvent, button) in medals)
        {
            var medal = guildEvent.BestResultOf(guildData);
            // An assignment, not a comparison: it switches the key on or off and guards the use of
            // medal below.
            if (button.Node.Active = medal is not null)
                button.Icon!.Show(Kit.Atlas, medal!.Picture, 68);
        }
        // Also assigns and tests at once. Members are ranked by arena points, and equal ones keep
        // their order in the guild.
        if (!(loading.Active = guildData.Members.Count == 0))
            list.Show([.. guildData.Members.OrderByDescending(static member => member.Profile.ArenaPoints).Select(StandingOf)]);
        // Hidden from a player who has a guild or has not unlocked guilds; ShowJoin then settles
        // the text and whether it can be pressed.
        join.Node.Active = !UserData.Guild.HasGuild && !XpUnlocksManager.IsLocked(XpUnlockRules.XpUnlockType.Guild);
        UI_GuildWidget.ShowJoin(join, guildData, Style.Primary);
    }

    /// <summary>
    /// Starts from the leaderboard's standing and overrides two parts of it. The place counts from
    /// 0 and becomes rank 1 and up; a role above Member puts the role and power in the detail,
    /// while a plain member keeps the leaderboard's text.
    /// </summary>
    Standing StandingOf(GuildMember member, int place)
    {
        var standing = UI_LeaderboardWidget.StandingOf(member.Profile, StatisticsType.ArenaPoints);
        var role = guildData.RoleOf(member.Id);
        return standing with
        {
            Rank = place + 1,
            Detail =
                role > GuildRole.Member
                    ? $"{LanguageManager.Get(role == GuildRole.Leader ? "guild_leader" : "guild_officer")} · {LanguageManager.Get("leaderboard_power", Kit.Amount(member.Profile.Power))}"
                    : standing.Detail,
        };
    }

    /// <summary>
    /// Reached through the medal keys, which Refresh leaves on only for events with a best result,
    /// so that result is taken as present. Nothing is shown if Launch gives no widget.
    /// </summary>
    void Explain(GuildEvent guildEvent) =>
        UI_ToolTipWidget
            .Launch()
            ?.Init(
                medals.First(medal => medal.Event == guildEvent).Button.Icon,
                LanguageManager.Get("best_results"),
                $"{LanguageManager.Get(guildEvent.Title).In(Token.Gold)}\n{guildEvent.BestResultOf(guildData)!.Text}"
            );
}
