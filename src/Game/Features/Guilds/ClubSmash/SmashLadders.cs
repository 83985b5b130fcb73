/*
 * Draws three popups of the Club Smash event: the daily quests, the ladder of guild perks, and the
 * shop with the pass and the ticket bundle. In all three, Build lays out the nodes and stores the
 * changing ones in the popup's fields, so it has to run before Setup, which fills them through
 * Refresh. Refresh reads the event's state from the static Smash class again at every call, and
 * the fields hold widgets rather than copies of that state. A claim therefore goes through Smash
 * first and calls Refresh afterwards, so that the rows show the new state.
 */
using Game.Guild;
using Game.Store;

namespace Game.ClubSmash;

/// <summary>The day's tickets and its three quests.</summary>
public sealed class UI_ClubSmashPopup_QuestSnap : PopupHelper
{
    Listing<TaskRow> list = null!;

    [Layout("UI/ClubSmashQuests")]
    static Node Build(UI_ClubSmashPopup_QuestSnap s) =>
        Kit.ShopScreen(
            s,
            new Page(SmashLooks.Docks, "daily_quests_title")
            {
                Says = Smash.IsLastEventDay ? "smash_no_boss_today" : "smash_quests_hello",
                Timer = Kit.Countdown(RefreshTimer.TimerType.Daily, Smash.IsLastEventDay ? "kit_ends_in" : "kit_resets_in"),
                Balances = [Kit.Balance(Currency.SmashTickets), Kit.Balance(Currency.SmashBossTickets)],
            },
            s.list = Kit.ListOf(Kit.TaskRow())
        );

    /// <summary>
    /// The result is dropped here; the argument matters to the claim callbacks, which pass the
    /// outcome of their claim through Refresh.
    /// </summary>
    protected override void Setup() => Refresh(true);

    /// <summary>
    /// Hands its argument back untouched, so that a claim fits in one expression: the collecting
    /// call runs first as the argument, the rows are then rebuilt from the new state, and the row
    /// that was tapped gets the outcome.
    /// </summary>
    bool Refresh(bool changed)
    {
        // A count and not a set: quests are claimed from the first onward. With 2 claimed, quests
        // 0 and 1 show as claimed and quest 2 stays open.
        var claimed = Smash.MyClubSmashLocal.CollectionDailyQuests;
        list.Show<TaskRow, TaskInfo>([
            new(LanguageManager.Get("smash_daily_tickets"), 1, 1, Smash.DailyTickets)
            {
                // The row's progress is fixed at 1 of 1, so it counts as complete from the start,
                // and this flag alone tells whether today's tickets are still to be had.
                Claimed = !Smash.IsDailySmashTicketReady,
                Claim = () => Refresh(Smash.CollectTickets()),
            },
            .. Smash
                .Rules.Quests(Smash.IsLastEventDay)
                .Select(
                    (quest, i) =>
                        new TaskInfo(
                            LanguageManager.Get("guild_quest_CS_Tickets", quest.Needs),
                            Smash.RaidsToday,
                            quest.Needs,
                            quest.Reward
                        )
                        {
                            Claimed = i < claimed,
                            ClaimsAll = true,
                            Go = BackClicked,
                            Claim = () => Refresh(Smash.CollectDailyQuests()),
                        }
                ),
        ]);
        return changed;
    }
}

/// <summary>The perks that the guild's points turn on, each with its tickets.</summary>
public sealed class UI_ClubSmashPerkScreen : PopupHelper
{
    Listing<PerkRow> list = null!;
    Pill points = null!;
    ButtonHelper claim = null!;

    [Layout("UI/ClubSmashPerkScreen")]
    static Node Build(UI_ClubSmashPerkScreen s) =>
        Kit.TaskScreen(
            s,
            new Page(SmashLooks.City with { Scene = "BATTLE_CLUBSMASH_JUNKYARD", Pattern = "gears", Air = Air.Sparks }, "cs_perks_title")
            {
                Says = "smash_perks_hello",
                Help = () => SmashLooks.Help(s),
                Balances = [s.points = Kit.Pill(Kit.Atlas, SmashLooks.GuildPoints), Kit.Balance(Currency.SmashTickets)],
                Actions = [s.claim = Kit.Button("smash_claim_all", s.CollectPerkTickets, width: 360).Named("claim")],
            },
            s.list = Kit.ListOf(PerkRow.Build())
        );

    /// <summary>
    /// Refresh comes before the scroll routine, because AutoScroll needs the rows in the list.
    /// Listening to Guilds.Changed redraws the ladder when the guild's data changes while the popup
    /// is open.
    /// </summary>
    protected override void Setup()
    {
        Listen(Guilds.Changed, Refresh);
        Refresh();
        StartRoutine(AutoScroll());
    }

    /// <summary>To the first tickets that wait.</summary>
    IEnumerator AutoScroll()
    {
        // Lets a frame pass after Refresh has filled the list, so that the scroll meets rows
        // already in place.
        yield return null;
        // The number of claimed perks is also the index of the first unclaimed one. With 3
        // claimed, the list moves by three rows, each 128 high plus the gap of Token.S12, and row
        // 3 comes to the top. The gap here has to match the one the list puts between its rows.
        if (Smash.ReadyPerks.Count > 0)
            list.Get<ScrollView>()!.ScrollTo(Smash.MyClubSmashLocal.CollectionPerkTickets * (PerkRow.Height + Token.S12));
    }

    void Refresh()
    {
        var claimed = Smash.MyClubSmashLocal.CollectionPerkTickets;
        points.Amount.Text = Kit.Amount(Smash.ClubSmashPointsTOTAL);
        // Perks are claimed in order, so an index below the claimed count means collected.
        list.Show([.. Smash.Rules.Perks.Index()], (row, perk) => row.Show(perk.Index, perk.Item, perk.Index < claimed));
        claim.Node.Active = Smash.ReadyPerks.Count > 0;
    }

    /// <summary>
    /// Passes the tickets of the ready rows along with the claim. The query is lazy and picks rows
    /// by IsReady, which Show clears once a perk is claimed, so Refresh has to come after
    /// Kit.Claim.
    /// </summary>
    void CollectPerkTickets()
    {
        Kit.Claim(
            Smash.CollectPerkTickets,
            Core.FindAllComponents<PerkRow>(list.Node, 5).Where(static row => row.IsReady).Select(static row => row.Tickets)
        );
        Refresh();
    }

    sealed class PerkRow : Component
    {
        /// <summary>
        /// Used for the card and for the scroll distance in AutoScroll, so both follow a change
        /// made here.
        /// </summary>
        public const float Height = 128;

        Sprite card = null!,
            icon = null!;
        Label title = null!,
            text = null!;
        Bar bar = null!;

        public ItemDrop Tickets { get; private set; } = null!;
        /// <summary>
        /// True while the perk is reached and its tickets are unclaimed, as of the last Show.
        /// CollectPerkTickets reads it to choose which tickets to pass on.
        /// </summary>
        public bool IsReady { get; private set; }

        public static PerkRow Build()
        {
            // The row is a component on its own card's node, which is how CollectPerkTickets can
            // find it from the list's node. The bar is built with a one-space text because Show
            // later writes to bar.Text, which can be null.
            var row = new PerkRow { card = Kit.Card(Kit.PageWidth, Height).Named("perk") };
            row.card.Holding(
                row.icon = Kit.Part("padlock").At(-294, 2),
                Kit.Down(
                        Token.S4,
                        row.title = Kit.Heading("", Token.Heading, 460).Left(),
                        row.text = Kit.Paragraph("", 460, 58, Token.Caption).Left(),
                        row.bar = Kit.Bar(440, Style.Blue, text: " ")
                    )
                    .Left()
                    .At(-232, 3),
                row.Tickets = Kit.Item(92).Explained().At(294, 2)
            );
            return row.card.Node.Add(row);
        }

        /// <summary>
        /// Draws one of three states from the guild's total: locked, with a padlock and a progress
        /// bar; reached and unclaimed, on a gold card; or reached and claimed, with the tickets
        /// marked as collected. Reaching the exact number of points is enough.
        /// </summary>
        public void Show(int index, SmashStep perk, bool isClaimed)
        {
            var isOn = Smash.ClubSmashPointsTOTAL >= perk.Needs;
            IsReady = isOn && !isClaimed;
            card.Name = IsReady ? "card_gold" : "card";
            // Perk names count from 0 with two digits, so the first is clubsmash_perk_00, while
            // the locked title below shows index + 1 to the player.
            icon.Show(Kit.Atlas, isOn ? $"clubsmash_perk_{index:00}" : "padlock", isOn ? 92 : 60);
            title.Text = isOn
                ? LanguageManager.Get($"guild_perks_CS_{index:00}_title")
                : LanguageManager.Get("smash_perk_locked", index + 1);
            text.Text = isOn ? LanguageManager.Get($"guild_perks_CS_{index:00}") : "";
            (bar.Node.Active, text.Node.Active) = (!isOn, isOn);
            // The cast keeps the fraction: 300 points of 1000 give 0.3, where whole-number
            // division would give 0.
            bar.Set(Smash.ClubSmashPointsTOTAL / (float)perk.Needs);
            bar.Text!.Text = $"{Kit.Amount(Smash.ClubSmashPointsTOTAL)}/{Kit.Amount(perk.Needs)}";
            Tickets.UpdateMyVisuals(perk.Reward);
            Tickets.ShowAsCollectedToggle(isClaimed);
        }
    }
}

/// <summary>The pass with its daily rewards, and the bundle that sends tickets to every guildmate.</summary>
public sealed class UI_ClubSmashShop : PopupHelper
{
    UI_TabHelper tabs = null!;
    Node pass = null!,
        bundle = null!;
    RewardRow bonus = null!,
        daily = null!,
        goods = null!;
    Label days = null!;
    Listing<TaskRow> gifts = null!;
    BuyButton buy = null!;
    ButtonHelper claim = null!;
    Countdown clock = null!;

    /// <summary>
    /// One key for both the icon that shows the tooltip and the method that writes its text; the
    /// two have to stay equal for the tooltip to find its text.
    /// </summary>
    const string GiftsTooltip = "smash_bundle_mail_summary";

    /// <summary>
    /// Depends on the pass being the first key given to Kit.Tabs in Build.
    /// </summary>
    bool IsPass => tabs.IndexSelected == 0;

    /// <summary>The owner of the pass waits for its next day.</summary>
    bool IsWaiting => IsPass && Smash.IsPassPurchased && Smash.PassCollectionsReady == 0 && !Smash.IsLastEventDay;

    /// <summary>
    /// Handed to the countdown as a method, so its target can move between the daily refresh and
    /// the weekly end. Refresh picks the clock's caption by the same IsWaiting, which keeps words
    /// and time in step.
    /// </summary>
    DateTime NextTurn() => IsWaiting ? UserData.TimeStamps.RefreshTime : UserData.WeeklyTime;

    /// <summary>Who has sent how many tickets, the most generous first.</summary>
    [Explains(GiftsTooltip)]
    static string GetBundleMailSummaryText(string rest)
    {
        // Buyers who are no longer found among the members are left out. Names are escaped because
        // players choose them and they end up inside label markup.
        List<string> senders =
        [
            .. from bought in Smash.Payload.BundlePurchases
            let sender = UserData.MyGuildData?.GetMember(bought.Key)
            where sender is not null
            orderby bought.Value descending
            select $"{Label.Escape(sender.Profile.ShownName)} ({Smash.Rules.Gifts(bought.Value).Amount})",
        ];
        return senders.Count == 0
            ? LanguageManager.Get("smash_no_gifts")
            : $"{LanguageManager.Get("smash_bundle_mail_summary_text")}\n\n{string.Join(LanguageManager.Comma, senders)}";
    }

    [Layout("UI/ClubSmashShop")]
    static Node Build(UI_ClubSmashShop s) =>
        Kit.ShopScreen(
            s,
            new Page(
                SmashLooks.Docks with
                {
                    Scene = "BATTLE_CLUBSMASH_FACTORY",
                    Rgb = 0xD8552C,
                    Pattern = "coins",
                    Ribbon = Style.Blue,
                },
                "smash_shop_title"
            )
            {
                Says = "smash_shop_hello",
                Timer = s.clock = Kit.Countdown(s.NextTurn),
                Balances = [Kit.Balance(Currency.SmashTickets)],
                Actions =
                [
                    (s.buy = StoreParts.BuyButton(s.Refresh)).Button,
                    s.claim = Kit.Button("kit_claim", s.OnCollectClicked).Named("claim"),
                ],
                Tabs = s.tabs = Kit.Tabs(_ => s.Refresh(), "smash_pass", "smash_bundle"),
                Swipes = true,
            },
            s.pass = Kit.Down(
                Token.S16,
                Kit.Spotlight(250, Kit.PageWidth, Kit.Down(Token.S16, Kit.Section("smash_pass_now"), s.bonus = Kit.Rewards(130))),
                Kit.Spotlight(
                    300,
                    Kit.PageWidth,
                    Kit.Down(
                        Token.S16,
                        Kit.Section("smash_pass_daily"),
                        s.daily = Kit.Rewards(130),
                        s.days = Kit.Loud("", Token.Body, 660).Golden()
                    )
                ),
                Kit.Space(Token.S16)
            ),
            s.bundle = Kit.Down(
                    Token.S16,
                    s.goods = Kit.Rewards(130, 660),
                    Kit.Across(
                        Token.S12,
                        Kit.Icon(Kit.Atlas, "friends_big", 64).Explained(GiftsTooltip).Named("senders"),
                        Kit.Loud(LanguageManager.Get("smash_bundle_info", Smash.Rules.Gifts(1).Amount), Token.Body, 580).Golden()
                    )
                )
                .On("well", Kit.PageWidth, Token.S24),
            s.gifts = Kit.ListOf(Kit.TaskRow()).WhenEmpty("smash_no_gifts")
        );

    protected override void Setup()
    {
        // Opens the bundle tab when no pass day is ready and either the pass is already bought or
        // gifts wait. A player with neither pass nor gifts lands on the pass.
        tabs.Show(Smash.PassCollectionsReady == 0 && (Smash.IsPassPurchased || Smash.GiftsReady.Count > 0) ? 1 : 0);
        Listen(Guilds.Changed, Refresh);
        Refresh();
    }

    void Refresh()
    {
        var (rules, isBought, ready, waiting) = (Smash.Rules, Smash.IsPassPurchased, Smash.PassCollectionsReady, Smash.GiftsReady);
        (pass.Active, bundle.Active, gifts.Node.Active) = (IsPass, !IsPass, !IsPass);
        bonus.Show(rules.PassBonus, isBought);
        // With 3 days ready the row shows the rewards of three days. With none ready it still
        // shows one day, ticked as collected if the pass is owned, so the row does not go blank.
        daily.Show(rules.PassDays(Math.Max(1, ready)), isBought && ready == 0);
        days.Text = LanguageManager.Get(
            isBought ? "smash_pass_claimed" : "smash_pass_days",
            isBought ? Smash.MyClubSmashLocal.CollectionSmashPassDays : UserData.EventsDuration,
            UserData.EventsDuration
        );
        clock.Says = IsWaiting ? "events_gift_tomorrow" : "kit_ends_in";
        goods.Show(rules.Bundle);
        // The claim button takes the place of the buy button while pass days are ready, so one of
        // the two is visible at a time.
        claim.Node.Active = IsPass && ready > 0;
        buy.Node.Active = !claim.Node.Active;
        if (IsPass)
            buy.Show(PurchaseType.ClubSmashPass, "smash_pass", isBought ? "already_purchased" : "");
        else
            buy.Show(PurchaseType.ClubSmashBundle, "smash_bundle");
        // Both tabs get their counts whichever is open, so a waiting gift is noticed from the pass
        // tab too.
        tabs.Note(0, ready);
        tabs.Note(1, waiting.Count);
        // Lists a row per guildmate who bought bundles. If 1 of a sender's 3 bundles is
        // uncollected, the row shows the tickets for 1 and can be claimed; once nothing of it
        // waits, it shows the tickets for all 3 as claimed.
        gifts.Show<TaskRow, TaskInfo>([
            .. from bought in Smash.Payload.BundlePurchases
            let sender = UserData.MyGuildData?.GetMember(bought.Key)
            where sender is not null
            let task = new TaskInfo(
                LanguageManager.Get("smash_gift_from", Label.Escape(sender.Profile.ShownName)),
                1,
                1,
                rules.Gifts(waiting.GetValueOrDefault(bought.Key, bought.Value))
            )
            {
                Claimed = !waiting.ContainsKey(bought.Key),
                Claim = () => Done(Smash.CollectGifts(bought.Key)),
            }
            orderby task.Order
            select task,
        ]);
    }

    /// <summary>
    /// Does for gifts what the quest popup's Refresh does: the claim has already run as the
    /// argument, the screen is redrawn, and the outcome goes back to the row.
    /// </summary>
    bool Done(bool changed)
    {
        Refresh();
        return changed;
    }

    void OnCollectClicked()
    {
        // The tiles on show are the rewards of the days being claimed, so they are passed on
        // before Refresh redraws the row.
        Kit.Claim(Smash.CollectPassDays, daily.Tiles);
        Refresh();
    }
}
