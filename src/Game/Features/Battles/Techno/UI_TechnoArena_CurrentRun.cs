/*
 * Shows a run as a ladder of lower divisions, fights fought and, for the current run, fights
 * ahead. Run selects it, and IsActive decides whether the live fields of the record or its
 * archived lists are read. Setup listens for changes and, if the current run lacks an opponent,
 * waits for one or asks for one. Refresh turns the record into Steps, each drawn by one widget.
 * The main button leads to the pre-fight screen or, for a new attempt, through UI_TechnoArena to
 * the team picker.
 */
using System.Text.Json.Nodes;
using Game.Profiles;
using Step = Game.Techno.UI_TechnoArena_CurrentRun_Widget.Step;

namespace Game.Techno;

/// <summary>The ladder of one run: the one in progress, or the best attempt at a finished one.</summary>
public sealed class UI_TechnoArena_CurrentRun : TechnoScreen
{
    Listing<UI_TechnoArena_CurrentRun_Widget> ladder = null!;
    Fact trophies = null!,
        defeats = null!;
    Label infoLabel = null!,
        progressLabel = null!;
    ButtonHelper mainButton = null!;

    /// <summary>
    /// Must be set before the layout is built, since Build reads it for the title and the division.
    /// </summary>
    public int Run { get; set; }

    /// <summary>
    /// False when no run is in progress, because a null currentRun equals no number.
    /// </summary>
    bool IsActive => Record.currentRun == Run;
    int Division => IsActive ? Record.division ?? 0 : Record.GetMyDivision(Run);
    /// <summary>
    /// One number for each fight: positive for a victory, negative for a defeat, with the trophies
    /// as its size. A run without an entry gives an empty list.
    /// </summary>
    List<int> Fights => IsActive ? Record.fights : Record.fightsRecord.ElementAtOrDefault(Run) ?? [];
    /// <summary>
    /// Nothing is left to improve: the run is archived, in the top division and aced. Refresh then
    /// hides the main button.
    /// </summary>
    bool IsCompleted => !IsActive && Division == TechnoRules.TopDivision && Record.IsRunAced(Rules, Run);

    /// <summary>
    /// Emblem and division name are fixed here. Refresh changes only the texts, the facts, the
    /// ladder and the main button.
    /// </summary>
    [Layout("UI/TechnoArenaCurrentRun")]
    static Node Build(UI_TechnoArena_CurrentRun s) =>
        Kit.StageScreen(
            s,
            new Page(Look, RunName(s.Run))
            {
                Help = OnHelp,
                Actions =
                [
                    Kit.Button("kit_rewards", s.OnRewardsClicked, Style.Secondary, height: Token.ButtonBig).Named("run rewards"),
                    s.mainButton = Kit.Button("btn_fight", s.OnMainClicked, height: Token.ButtonBig).Named("proceed"),
                ],
            },
            new Node(
                "stage",
                Emblem(s.Division, 170).At(0, 198),
                Kit.Loud(GetDivName(s.Division), Token.Title, 600).Golden().At(0, 80),
                s.progressLabel = Kit.Loud("", Token.Body, 600).Named("progress").At(0, 42),
                (s.trophies = Kit.Fact("techno_trophy_big", "techno_trophies")).Named("trophies").At(-240, 180),
                (s.defeats = Kit.Fact("hm_skull", "techno_defeats")).Named("defeats").At(240, 180)
            ),
            420,
            s.infoLabel = Kit.Loud("", Token.Body, Kit.PageWidth).Named("info"),
            s.ladder = Kit.ListOf(UI_TechnoArena_CurrentRun_Widget.Build(), gap: Token.S8)
        );

    protected override void Setup()
    {
        // An answer that arrives while the screen is open redraws it, which is how a new opponent
        // appears and the fight button becomes usable.
        Listen(UserData.TechnoArena.Changed, Refresh);
        Refresh();
        if (!IsActive)
            return;
        // Lower divisions come first on the ladder, so the next fight has the index Division +
        // Fights.Count. In division 2 after 4 fights that is 6, and scrolling by 3.5 rows leaves
        // some earlier rungs in view.
        ladder.Get<ScrollView>()!.Offset = Math.Max(0, (Division + Fights.Count - 2.5f) * ladder.Rows.CellHeight);
        ladder.Get<ScrollView>()!.Restrict();
        if (Arena.CurrentMatch is null)
            StartRoutine(WaitForServerResult());
    }

    /// <summary>If no answer on its way brings an opponent, asks once more. Without one there is nothing to do here.</summary>
    IEnumerator WaitForServerResult()
    {
        // Runs at most twice. The first round waits for a call already on its way and then
        // fetches, and the second waits for that fetch. If there is still no opponent, the player
        // is told and the screen closes.
        for (var hasAsked = false; ; hasAsked = true)
        {
            while (UserData.TechnoArena.IsWaiting)
                yield return MivvoHelper.MivvoWaitNull;
            // Also ends when the player has closed the screen, so that no late refusal pops up
            // elsewhere.
            if (Arena.CurrentMatch is not null || quitClicked)
                yield break;
            if (hasAsked)
                break;
            PlayFabManager.TechnoArena_Fetch();
        }
        Core.Refuse(LanguageManager.Get("techno_no_opponent"));
        QuitPopup();
    }

    protected override void Refresh()
    {
        var (fights, division) = (Fights, Division);
        // Opponents are stored as JSON texts in the order of the fights. There may be fewer of
        // them than fights, in which case ElementAtOrDefault leaves a rung without a profile.
        var met = (IsActive ? Record.opponents : Record.opponentsRecord.ElementAtOrDefault(Run) ?? []).ConvertAll(
            static text => new FriendProfile(JsonNode.Parse(text))
        );
        // Joins three groups in order. In division 2 after 3 fights, with a maximum of 7, the
        // current run has 2 + 3 + 4 = 9 rungs. An archived run has no fights ahead, and only the
        // first one ahead carries the current opponent.
        ladder.Show([
            .. Enumerable.Range(0, division).Select(static lower => new Step(0, Rules.GetDivisionTrophiesCap(lower)) { Division = lower }),
            .. fights.Select((outcome, i) => new Step(i + 1, Math.Abs(outcome), met.ElementAtOrDefault(i)) { IsWon = outcome > 0 }),
            .. Enumerable
                .Range(fights.Count, IsActive ? Math.Max(0, Rules.MAX_RUN_FIGHTS - fights.Count) : 0)
                .Select(i => new Step(i + 1, Rules.GetFightTrophies(i, division), i == fights.Count ? Arena.CurrentMatch : null)
                {
                    IsNext = i == fights.Count,
                }),
        ]);
        trophies.Show(Kit.Amount(Rules.GetTrophiesTotal(fights, division)));
        // A defeat is an outcome below 0, so an outcome of exactly 0 would be counted neither here
        // nor as won on the ladder.
        defeats.Show($"{fights.Count(static outcome => outcome < 0)}/{Rules.MAX_DEFEATS}");

        progressLabel.Text = $"{LanguageManager.Get("arena_current_progress")} ({fights.Count}/{Rules.MAX_RUN_FIGHTS})";

        var movesUp = Arena.NextDivUnlock == Run;
        // Only looked up for the current run, where an earlier attempt may exist to compare with.
        var earlier = IsActive ? Record.GetRunRecord(Rules, Run) : null;
        // The first match wins. The best attempt is named only if it beats what the division is
        // worth without a single fight. A comparison with null is false, so earlier.Value is read
        // only when it exists.
        infoLabel.Text =
            earlier > Rules.GetTrophiesTotal([], division) ? LanguageManager.Get("techno_best_attempt", Kit.Amount(earlier.Value))
            : IsCompleted ? LanguageManager.Get("techno_completed")
            : Arena.IsCooldown ? LanguageManager.Get("event_ended")
            : movesUp ? LanguageManager.Get("techno_ring_open", GetDivName(division + 1))
            : LanguageManager.Get(division < TechnoRules.TopDivision ? "techno_run_subtitle" : "techno_run_subtitle_last");
        // Hidden when the run is completed or the event is cooling down, so the labels below
        // matter only while something can still be started.
        mainButton.Node.Active = !IsCompleted && !Arena.IsCooldown;
        mainButton.Say(
            IsActive ? "btn_fight"
            : movesUp ? "techno_next_ring"
            : "techno_retry_run_title"
        );
        // The current run needs an opponent first. Another run depends on MayStart, which is given
        // the last login day.
        mainButton.Usable(IsActive ? Arena.CurrentMatch is not null : Record.MayStart(Rules, Run, UserData.LastLoginDay));
    }

    void OnRewardsClicked()
    {
        SoundManager.Click(vary: true);
        Screens.Open<UI_TechnoArena_RunRewards>(s => (s.Division, s.Fights) = (Division, Fights));
    }

    /// <summary>
    /// The cases go from the most specific to the general one: fight on in the current run, move up
    /// a division without being asked, refuse while another run has to be finished, and otherwise
    /// confirm a retry. The refusal names runs from 1, so a currentRun of 1 is shown as 2.
    /// </summary>
    void OnMainClicked()
    {
        if (IsActive)
            OnFightClicked();
        else if (Arena.NextDivUnlock == Run)
            RedoRun();
        else if (!Record.MayStart(Rules, Run, UserData.LastLoginDay))
            Core.Refuse(LanguageManager.Get("techno_finish_first", (Record.currentRun ?? Arena.NextDivUnlock ?? 0) + 1));
        else
            GeneralManager.ShowPromptMessage(
                new()
                {
                    PromptType = Prompt.PromptType.Confirmation,
                    Title = LanguageManager.Get("techno_retry_run_title"),
                    Message =
                        Inventory.TechnoTickets > 0
                            ? LanguageManager.Get("techno_retry_msg")
                            : LanguageManager.Get("techno_retry_for_gems", Rules.TICKET_PRICE),
                    VendorName = Look.Keeper,
                    TopCurrency = Currency.TechnoTickets,
                    YesCallBack = RedoRun,
                    NoCallBack = static () => { },
                }
            );
    }

    void OnFightClicked()
    {
        // The opponent may still be on its way, so the tap is answered with a notice. The match is
        // captured here and passed on, whatever Arena.CurrentMatch becomes later.
        if (Arena.CurrentMatch is not { } match)
        {
            Core.Refuse(LanguageManager.Get("techno_searching"));
            return;
        }
        SoundManager.Click(vary: true);
        Cover<UI_TechnoArena_PreFight>(s => s.Match = match);
    }

    /// <summary>
    /// This ladder closes first, so the picker covers the arena's main screen. When the picker
    /// closes, the arena opens the ladder of the current run again.
    /// </summary>
    void RedoRun()
    {
        SoundManager.Click(vary: true);
        QuitPopup();
        UI_TechnoArena.Instance?.LaunchTeamPicker(Run);
    }
}

/// <summary>A rung of the ladder: a fight, or a lower division as a whole. A tap opens the opponent's profile.</summary>
public sealed class UI_TechnoArena_CurrentRun_Widget : Component, IShows<Step>
{
    /// <param name="Number">Of the fight, from 1.</param>
    public sealed record Step(int Number, int Trophies, FriendProfile? Who = null)
    {
        /// <summary>
        /// Set only for a rung that stands for a whole lower division. Such a rung has the number
        /// 0, which is not shown.
        /// </summary>
        public int? Division { get; init; }
        /// <summary>
        /// Null for a fight that has not been fought, and for a division.
        /// </summary>
        public bool? IsWon { get; init; }
        public bool IsNext { get; init; }
    }

    const float Width = Kit.PageWidth,
        Height = 104,
        Left = -Width / 2;

    Sprite card = null!,
        glow = null!,
        sign = null!,
        powerIcon = null!;
    UI_AvatarWidget avatar = null!;
    Badge level = null!;
    /// <summary>
    /// The profile that a tap opens, replaced by each Show. Null on rungs without a known opponent,
    /// where a tap does nothing.
    /// </summary>
    FriendProfile? who;
    Label posLabel = null!,
        nameLabel = null!,
        stateLabel = null!,
        powerLabel = null!,
        trophyLabel = null!;

    public static UI_TechnoArena_CurrentRun_Widget Build()
    {
        var row = new UI_TechnoArena_CurrentRun_Widget
        {
            card = Kit.Plate("tint_card", Width, Height),
            glow = Kit.Plate("glow_frame", Width - 8, Height - 8).Tinted(TechnoScreen.Neon),
            posLabel = Kit.Loud("", Token.Title, 64).At(Left + 48, 3),
            sign = Kit.Part("techno_phase_0").At(Left + 134, 3),
            avatar = Kit.Avatar(takesTap: false).Scaled(0.8f).At(Left + 134, 3),
            level = Kit.Badge("1", "teal").At(Left + 104, -26),
            nameLabel = Kit.Loud("", Token.Heading, 320).Left().Named("name").At(Left + 190, 20),
            stateLabel = Kit.Loud("", Token.Caption, 200).Left().Named("state").At(Left + 190, -18),
            powerIcon = Kit.Icon(Kit.Atlas, "battle_power_icon", 30).At(Left + 410, -18),
            powerLabel = Kit.Loud("", Token.Caption, 84).Left().Named("power").At(Left + 428, -18),
            trophyLabel = Kit.Loud("", 26, 104).At(14, 1),
        };
        // Left is negative, so -Left is the right edge. The pill is 150 wide and centred 96 inside
        // that edge, which leaves a margin of 21.
        var stake = Kit.Plate("pill", 150, 44)
            .At(-Left - 96, 2)
            .Holding(Kit.Icon(Kit.Atlas, TechnoScreen.Trophy, 52).At(-62, 0), row.trophyLabel);
        row.card.Holding(
            row.glow,
            row.posLabel,
            row.sign,
            row.avatar,
            row.level,
            row.nameLabel,
            row.stateLabel,
            row.powerIcon,
            row.powerLabel,
            stake
        );
        return Kit.Bare(row.card, Width, Height, row.ProfileClicked).Named("step").Node.Add(row);
    }

    void ProfileClicked()
    {
        if (who is null)
            return;
        SoundManager.Click(vary: true);
        UI_ProfileScreen.LaunchProfilePopup(who);
    }

    /// <summary>
    /// Sets each changing part whether it is needed or not, so nothing is left over when a row
    /// shows another step.
    /// </summary>
    public void Show(Step step)
    {
        // The order matters only for the division, which is tested first. IsWon: false does not
        // match null, so fights ahead fall through to the last two cases.
        var (colour, state) = step switch
        {
            { Division: not null } => (Colour.Hex(0x3A78D8), "techno_cleared"),
            { IsWon: true } => (Colour.Hex(0x22A898), "techno_victory"),
            { IsWon: false } => (Colour.Hex(0xB83A58), "techno_defeat"),
            { IsNext: true } => (TechnoScreen.Look.Colour, step.Who is null ? "techno_searching" : "techno_next_opponent"),
            _ => (TechnoScreen.Look.Body, "techno_ahead"),
        };
        card.Colour = colour;
        glow.Node.Active = step.IsNext;
        posLabel.Text = step.Division is null ? step.Number.ToString() : "";
        who = step.Who;
        // Assigns and tests at once: the avatar is shown only with an opponent, and refreshed only
        // then. Without one the sign takes its place.
        if (avatar.Node.Active = who is not null)
            avatar.RefreshMe(who!.AvatarIndexRaw);
        level.Show(who?.XpLevel.ToString() ?? "");
        sign.Node.Active = step.Who is null;
        sign.Show(Kit.Atlas, step.Division is { } shown ? $"techno_phase_{shown}_big" : "nav_techno_icon", 72);
        sign.Alpha = step.Division is null ? 0.3f : 1;
        // Names of players are escaped so that the label does not read them as markup.
        nameLabel.Text = step.Division is { } lower ? TechnoScreen.GetDivName(lower) : Label.Escape(step.Who?.ShownName ?? "? ? ?");
        stateLabel.Text = LanguageManager.Get(state);
        // Of the team that is or was fought, which beaten opponents no longer carry.
        powerIcon.Node.Active = who?.GetTeamPowerStatistic > 0;
        // A power of 0 or an unknown opponent leaves the label empty, in step with the icon.
        powerLabel.Text = who?.GetTeamPowerStatistic > 0 ? Kit.Amount(who.GetTeamPowerStatistic) : "";
        var isEarned = step.IsWon == true || step.Division is not null;
        // For a stake of 30, a defeat reads 0, a victory +30 and a fight ahead 30. A cleared
        // division shows its cap with a plus, as earned.
        trophyLabel.Text = step.IsWon == false ? "0" : (isEarned ? "+" : "") + Kit.Amount(step.Trophies);
        trophyLabel.Colour = isEarned ? Token.Gold : Token.TextLight;
    }
}
