/*
 * Shows who stands where in the event and what the places pay, in four screens: the guild's
 * members, the guilds, the rewards of a boss day, and the rewards of the season. Build stores the
 * widgets, Setup picks the opening tabs, and a refresh method then redraws from whichever tabs are
 * selected. Three screens draw straight from the Smash class. The guilds' leaderboard asks the
 * server for a day's board, keeps the answer by day, and redraws when Receive gets it.
 */
using System.Text.Json.Nodes;
using Game.Guild;
using Game.Profiles;

namespace Game.ClubSmash;

/// <summary>The guild's members by points, by damage and by their best attack.</summary>
public sealed class UI_ClubSmashClubRankings : PopupHelper
{
    /// <summary>
    /// Read by the index of the selected tab, so the order has to match the keys given to Kit.Tabs
    /// in Build: points, total damage, single attack.
    /// </summary>
    static readonly StatisticsType[] statistics =
    [
        StatisticsType.ClubSmashPoints,
        StatisticsType.ClubSmashDamageTotal,
        StatisticsType.ClubSmashDamage,
    ];

    /// <summary>
    /// Setup reads it once, so the opener has to set it before then.
    /// </summary>
    public int FirstTab { get; set; }

    UI_TabHelper tabs = null!,
        days = null!;
    Podium[] podiums = [];
    Listing<RankRow>[] lists = [];
    Label sum = null!;

    [Layout("UI/ClubSmashClubRankings")]
    static Node Build(UI_ClubSmashClubRankings s)
    {
        // Index 0 shows points and index 1 damage, in the podiums as in the lists. The two damage
        // tabs share index 1, because their icon is the same.
        s.podiums = [Kit.Podium(SmashLooks.OwnPoints), Kit.Podium(SmashLooks.Damage)];
        s.lists = [Kit.ListOf(Kit.RankRow(SmashLooks.OwnPoints)), Kit.ListOf(Kit.RankRow(SmashLooks.Damage))];
        return Kit.StageScreen(
            s,
            new Page(SmashLooks.City, "smash_members")
            {
                Actions =
                [
                    Kit.Button("smash_guilds", s.OnGuildsClicked, Style.Secondary, 260, Token.ButtonRow).Named("guilds"),
                    Kit.Button("smash_all_players", s.OnGlobalClicked, Style.Secondary, 260, Token.ButtonRow).Named("global"),
                ],
                Tabs = s.tabs =
                    Kit.Tabs(_ => s.RefreshWidgets(), "leaderboard_smash_points", "total_damage", "single_attack").Named("kinds"),
            },
            new Node("podiums", s.podiums[0], s.podiums[1]),
            500,
            s.sum = Kit.Loud("", Token.Heading, 680).Named("sum"),
            s.days = SmashLooks.DayTabs(_ => s.RefreshWidgets(), Smash.LatestBossDay, "smash_all_days"),
            s.lists[0].WhenEmpty("smash_nobody_else"),
            s.lists[1].WhenEmpty("smash_nobody_else")
        );
    }

    protected override void Setup()
    {
        tabs.Show(FirstTab);
        RefreshWidgets();
    }

    void RefreshWidgets()
    {
        // The first day tab stands for all days and becomes null, which shifts the rest by one:
        // tab 3 is day 2.
        var (tab, day) = (tabs.IndexSelected, days.IndexSelected == 0 ? (int?)null : days.IndexSelected - 1);
        var scores = tab switch
        {
            0 => Smash.Boards.ByPoints(),
            1 => Smash.Boards.GetBossDamageByDay(day),
            _ => Smash.Boards.GetHighestAttacksByDay(day),
        };
        var total = scores.Sum(static one => one.Score);
        // The single attack tab shows the best hit instead of a sum. It takes the first score, so
        // that board has to come highest first; an empty board gives 0.
        sum.Text = tab switch
        {
            0 => LanguageManager.Get("guild_points", Kit.Amount(total).In(Token.Gold)),
            1 => LanguageManager.Get("smash_guild_damage", Kit.Amount(total).In(Token.Gold)),
            _ => $"{LanguageManager.Get("single_attack")} {Kit.Amount(scores.FirstOrDefault().Score).In(Token.Gold)}",
        };
        // Adds a member's share of the total, for example 250 of 1000 as 0.25. Single attacks get
        // none, as they are not parts of one sum. Skipping scores of 0 also avoids a division by
        // zero when nobody has scored.
        var standings = SmashLooks
            .Members(scores)
            .ConvertAll(one =>
                tab == 2 || one.Score <= 0
                    ? one
                    : one with
                    {
                        Detail = LanguageManager.Get("smash_share", Core.ShowPercentage(one.Score / (float)total, 1)),
                    }
            );
        // Tabs 1 and 2 both map to the damage podium and list.
        var shown = Math.Min(tab, 1);
        days.Node.Active = tab > 0;
        for (var i = 0; i < lists.Length; i++)
            podiums[i].Node.Active = lists[i].Node.Active = i == shown;
        podiums[shown].Show(standings);
        lists[shown].Rewind();
        lists[shown].Show(Podium.Below(standings));
    }

    /// <summary>In the week after the event this is the way to the guilds' final boards.</summary>
    void OnGuildsClicked() => SmashLooks.Open<UI_ClubSmashLeaderboad>(board => board.IsDamage = tabs.IndexSelected > 0);

    void OnGlobalClicked()
    {
        SoundManager.Click(true);
        UI_GenericLeaderboard.Open(statistics[tabs.IndexSelected]);
    }
}

/// <summary>All guilds, or the guild among its rivals: by points, or by the damage of one day.</summary>
public sealed class UI_ClubSmashLeaderboad : PopupHelper
{
    /// <summary>
    /// Real seconds to wait for an answer before the loading sign gives way to the error text.
    /// </summary>
    const float Patience = 15;

    /// <summary>
    /// Build already reads it for the theme, title and icons, so it must be set before the screen
    /// is built. IsLocal is first needed in Setup.
    /// </summary>
    public bool IsDamage { get; set; }
    public bool IsLocal { get; set; }

    /// <summary>The answers by day; the points' under 0.</summary>
    readonly Dictionary<int, JsonObject> boards = [];
    UI_TabHelper ranges = null!,
        days = null!;
    Podium podium = null!;
    Listing<RankRow> rows = null!;
    RankRow own = null!;
    Node loading = null!;
    /// <summary>
    /// The running GiveUp timer, kept so that Fetch can stop it when it asks for another day.
    /// </summary>
    Routine? waiting;

    /// <summary>
    /// Points have a single board, stored under 0; damage has one for each day.
    /// </summary>
    int Day => IsDamage ? days.IndexSelected : 0;

    [Layout("UI/ClubSmashLeaderboad")]
    static Node Build(UI_ClubSmashLeaderboad s)
    {
        var icon = s.IsDamage ? SmashLooks.Damage : SmashLooks.GuildPoints;
        return Kit.StageScreen(
            s,
            new Page(s.IsDamage ? SmashLooks.Boss : SmashLooks.City, s.IsDamage ? "smash_damage_rankings" : "guild_rankings")
            {
                Tabs = s.ranges = Kit.Tabs(_ => s.RefreshWidgets(), "leaderboard_global", "smash_rivals").Named("ranges"),
            },
            s.podium = Kit.Podium(icon),
            500,
            s.days = SmashLooks.DayTabs(_ => s.Fetch(), Smash.LatestBossDay),
            s.rows = Kit.ListOf(Kit.RankRow(icon)).Holding(s.loading = Kit.Loading().At(0, -220)),
            s.own = Kit.RankRow(icon).Named("own")
        );
    }

    protected override void Setup()
    {
        days.Node.Active = IsDamage;
        // No tab stands before the days here, so a tab's index is the day itself, unlike in the
        // members' rankings.
        days.Show(Smash.LatestBossDay);
        ranges.Show(IsLocal ? 1 : 0);
        Fetch();
    }

    /// <summary>
    /// Draws at once, either the stored board or the loading sign, and asks the server just for
    /// days not yet answered. Going back to a day that was loaded costs no new request.
    /// </summary>
    void Fetch()
    {
        RefreshWidgets();
        if (boards.ContainsKey(Day))
            return;
        PlayFabManager.FetchGuildLeaderboard(IsDamage ? SmashDamageBoardCall.Name : SmashBoardCall.Name, Day);
        // An older timer would cut the new wait short. If day 0 is asked for at second 0 and day 1
        // at second 10, the first timer would give up on day 1 at second 15.
        waiting?.Stop();
        waiting = StartRoutine(GiveUp());
    }

    IEnumerator GiveUp()
    {
        yield return Wait.RealSeconds(Patience);
        // Day is read again after the wait, so the check is about the day now on screen.
        if (boards.ContainsKey(Day))
            yield break;
        loading.Active = false;
        // Ends the wait on screen only: an answer that comes later is still stored by Receive, and
        // the redraw replaces the error.
        rows.WhenEmpty("club_server_error").Show(new List<Standing>());
    }

    [OnAnswerKey(SmashKeys.Global), OnAnswerKey(SmashKeys.Local), OnAnswerKey(SmashKeys.GlobalDamage), OnAnswerKey(SmashKeys.LocalDamage)]
    static void Receive(JsonNode? value, ServerAnswer answer)
    {
        // Points and the first damage day both use key 0, so the answer's kind is compared with
        // the screen's before it is stored; otherwise one could appear as the other. Answers are
        // dropped if no such screen is open. TryAdd keeps the first answer for a day, so a
        // repeated one causes no redraw.
        var isDamage = answer.Result!.ContainsKey(SmashKeys.GlobalDamage);
        if (
            Screens.Find<UI_ClubSmashLeaderboad>() is { } screen
            && screen.IsDamage == isDamage
            && screen.boards.TryAdd(answer.Parameters["index"].IntOrZero(), answer.Result!)
        )
            screen.RefreshWidgets();
    }

    void RefreshWidgets()
    {
        var board = boards.GetValueOrDefault(Day);
        var (top, near) = IsDamage ? (SmashKeys.GlobalDamage, SmashKeys.LocalDamage) : (SmashKeys.Global, SmashKeys.Local);
        // One stored answer holds both the global and the rivals' list, so changing the range
        // needs no request. Without a board this is null and the standings below come out empty.
        var entries = board?[ranges.IndexSelected == 0 ? top : near];
        // Scores are read from the raw JSON by position, so ReadAll has to return the entries in
        // their order without leaving any out.
        var standings = GuildLeaderboardWrap
            .ReadAll(entries)
            .Select((entry, i) => entry.StandingWith(Core.TryParseLong(entries![i]!["score"])))
            .ToList();
        loading.Active = board is null;
        podium.Show(standings);
        rows.Rewind();
        rows.Show(Podium.Below(standings));
        var mine = standings.Find(static standing => standing.IsMine);
        // Assigns and tests in one step: the extra row for the own guild appears on the global
        // range, and only if the guild is in the list.
        if (own.Node.Active = mine is not null && ranges.IndexSelected == 0)
            own.Show(mine!);
    }
}

/// <summary>What a day against the boss pays, by the guild's bracket and the member's place.</summary>
public sealed class UI_ClubSmashDailyRewards : PopupHelper
{
    TierStage stage = null!;
    UI_TabHelper days = null!;
    RewardRow rewards = null!;
    Listing<RankPrizeRow> rows = null!;

    int Day => days.IndexSelected;

    [Layout("UI/ClubSmashDailyRewards")]
    static Node Build(UI_ClubSmashDailyRewards s) =>
        Kit.StageScreen(
            s,
            new Page(SmashLooks.Boss, "smash_daily_rewards") { Tabs = s.days = SmashLooks.DayTabs(_ => s.ShowDay(), Smash.BossDays - 1) },
            s.stage = TierStage.Build(s.RefreshBracket),
            TierStage.Height,
            Kit.Well(Kit.PageWidth, 116)
                .WithRewards(Kit.Loud("smash_every_attacker", Token.Body, 390).Golden(), s.rewards = Kit.Rewards(92, 260)),
            Kit.Section("smash_by_damage"),
            s.rows = Kit.ListOf(Kit.RankPrizeRow())
        );

    protected override void Setup()
    {
        // Before the first day is over the subtraction can give -1, which the clamp lifts to the
        // first tab.
        days.Show(Math.Clamp(Smash.BossDay - 1, 0, Smash.BossDays - 1)); // the last one that is over
        ShowDay();
    }

    /// <summary>
    /// Choosing a day jumps back to the guild's own bracket for it. Without a result it starts at
    /// the bracket of the first place.
    /// </summary>
    void ShowDay() => RefreshBracket(Smash.Rules.GetClubBracketTier(Smash.GetClubDayResult(Day) ?? 0));

    void RefreshBracket(int bracket)
    {
        var (rules, place) = (Smash.Rules, Smash.GetClubDayResult(Day));
        // Own means that the guild has a result for the day and that it falls in the bracket being
        // viewed. Paging to another bracket turns off both the collected tick and the marked row.
        var isOwn = place is not null && rules.GetClubBracketTier(place.Value) == bracket;
        var mine = Smash.Boards.GetSmashBossDmgPosition(Day, Smash.Me);
        stage.Show(
            bracket,
            rules.Brackets.Length,
            SmashLooks.GetRankSpriteName(bracket),
            SmashLooks.BracketName(bracket),
            LanguageManager.Get("smash_guild_rank", SmashLooks.Place(place))
                + (mine >= 0 ? $" · {LanguageManager.Get("my_position")} {SmashLooks.Place(mine)}" : "")
        );
        rewards.Show(rules.GetSmashDailyRewards(bracket), isOwn && Smash.MyClubSmashLocal.DailyResultCollections.Contains(Day));
        // Passing -1 leaves all rows unmarked, since Tiers marks a row just for places from 0 up.
        rows.Show(
            SmashLooks.Tiers(
                tier => [new(StatisticsType.ClubSmashPoints, rules.GetSmashPointsReward(tier, bracket, Day))],
                isOwn ? mine : -1
            )
        );
    }
}

/// <summary>What the event's end pays: by the guild's bracket and the member's place, and by the guild's place among its rivals.</summary>
public sealed class UI_ClubSmashSeasonRewards : PopupHelper
{
    TierStage stage = null!;
    UI_TabHelper tabs = null!;
    Node ofGuild = null!;
    RewardRow rewards = null!;
    Listing<RankPrizeRow> rows = null!;

    /// <summary>
    /// Null while the event's data is missing or the guild has no position; callers treat that as
    /// unranked.
    /// </summary>
    static int? Place => Smash.Data is null ? null : (int?)UserData.MyGuildData?.Number(SmashKeys.Position);

    [Layout("UI/ClubSmashSeasonRewards")]
    static Node Build(UI_ClubSmashSeasonRewards s) =>
        Kit.StageScreen(
            s,
            new Page(SmashLooks.City, "smash_season_rewards")
            {
                Tabs = s.tabs = Kit.Tabs(_ => s.RefreshPage(), "leaderboard_global", "smash_rivals"),
            },
            s.stage = TierStage.Build(s.RefreshBracket),
            TierStage.Height,
            s.ofGuild = Kit.Down(
                Token.S12,
                Kit.Well(Kit.PageWidth, 116)
                    .WithRewards(Kit.Loud("smash_every_member", Token.Body, 310).Golden(), s.rewards = Kit.Rewards(92, 340)),
                Kit.Section("smash_by_points")
            ),
            s.rows = Kit.ListOf(Kit.RankPrizeRow())
        );

    protected override void Setup() => RefreshPage();

    void RefreshPage()
    {
        // Assigns and tests in one step: the first tab shows the guild's bracket part and is
        // filled by RefreshBracket, the second hides it and goes on below.
        if (ofGuild.Active = tabs.IndexSelected == 0)
        {
            RefreshBracket(Smash.Rules.GetClubBracketTier(Place ?? 0));
            return;
        }
        var own = Smash.Data?.SeasonResults.LocalRivalsPosition;
        // Step 0 of 1, since rivals have a single table and no brackets to page through.
        stage.Show(
            0,
            1,
            "position_big_0",
            LanguageManager.Get("cs_info_rival_clubs_title"),
            LanguageManager.Get("smash_guild_rank", SmashLooks.Place(own))
        );
        // Each row covers a single place, so it starts and ends at the same number. With no own
        // place the comparison with null is false and no row is marked.
        rows.Show<RankPrizeRow, RankPrize>([
            .. Enumerable
                .Range(0, SmashRules.RivalPlaces)
                .Select(place => new RankPrize(place + 1, place + 1, Smash.Rules.RivalRewards(place)) { IsMine = place == own }),
        ]);
    }

    void RefreshBracket(int bracket)
    {
        var rules = Smash.Rules;
        // Being in the guild's bracket is not enough: a member without points gets no marked row.
        var isOwn = Place is { } place && rules.GetClubBracketTier(place) == bracket && Smash.MySmashPoints > 0;
        stage.Show(
            bracket,
            rules.Brackets.Length,
            SmashLooks.GetRankSpriteName(bracket),
            SmashLooks.BracketName(bracket),
            Place is null ? LanguageManager.Get("club_smash_events_text") : LanguageManager.Get("smash_guild_rank", SmashLooks.Place(Place))
        );
        rewards.Show(rules.GetClubSeasonRewards(bracket));
        rows.Show(
            SmashLooks.Tiers(tier => rules.GetIndividualReward(bracket, tier), isOwn ? Smash.Boards.GetPlayerPosition(Smash.Me) : -1)
        );
    }
}
