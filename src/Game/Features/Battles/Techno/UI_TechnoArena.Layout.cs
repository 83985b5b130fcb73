/*
 * Builds the main screen of the arena and keeps in fields the parts that Refresh fills later.
 * Timer, balances and finale button are chosen once, while the page is built, from the state of
 * the arena at that moment. Texts, notes and visibility are left to Refresh. The ticket balance,
 * the title of its tooltip and its explanation find one another through the RefillTooltip key.
 */
namespace Game.Techno;

public sealed partial class UI_TechnoArena
{
    PrizeTrack topBar = null!;
    Listing<UI_TechnoArena_RunWidget> runs = null!;
    ButtonHelper gift = null!,
        milestones = null!,
        rewards = null!;
    ButtonHelper? finale;
    ItemDrop giftCoins = null!;
    Countdown nextGift = null!;
    Label tickets = null!;

    [Layout("UI/TechnoArena")]
    static Node Build(UI_TechnoArena s)
    {
        // Starts switched off inside the gift key, and serves OnGiftClicked as the item to claim.
        s.giftCoins = Kit.Item().Off();
        s.giftCoins.UpdateMyVisuals(Rules.DailyGift);
        ButtonHelper[] keys =
        [
            s.gift = Key("techno_gift_icon", "techno_gift", s.OnGiftClicked).Named("gift").Holding(s.giftCoins),
            s.milestones = Key("techno_disc_icon_big", "techno_milestones", s.WayTo<UI_TechnoArena_Milestones>()).Named("milestones"),
            Key("techno_icon_crystal", "techno_herodome", s.WayTo<UI_TechnoArena_Herodome>()).Named("herodome"),
            s.rewards = Key("techno_tier_02", "kit_rewards", s.WayTo<UI_TechnoArena_SeasonFinale>()).Named("tiers"),
            Key("techno_trophy_big", "techno_rankings", OnRankingsClicked).Named("rankings"),
            Key("techno_bundle_chest", "techno_bundle", s.WayTo<UI_TechnoArena_Bundle>()).Named("bundles"),
        ];
        var stage = new Node(
            "stage",
            Kit.Part("glow").Sized(520, 520).Tinted(Neon).Faded(0.45f).At(-220, 150),
            Kit.Figure(Look.Keeper, 310, 326).At(-216, -44),
            Kit.Plate("glass", 420, 272).At(150, 154)
        );
        // Lays the six keys out in two rows of three. Key 4 gets x = 16 + 1 * 134 = 150 and y =
        // 232 - 1 * 126 = 106, as i / 3 is a whole-number division.
        foreach (var (i, key) in keys.Index())
            stage.Add(key.At(16 + i % 3 * 134, 232 - i / 3 * 126));
        // Shares the key with its caption. Refresh shows one of the two at a time.
        s.gift.Holding(s.nextGift = DailyClock().Named("next gift").Scaled(0.72f).At(0, -56));
        return Kit.StageScreen(
            s,
            new Page(Look, "technoarena_title")
            {
                Help = OnHelp,
                Timer = Arena.IsCooldown ? null : Kit.Countdown(RefreshTimer.TimerType.Weekly),
                Balances = Arena.IsCooldown ? [Kit.Balance(Currency.TechnoCoins)] : [TicketBalance(), Kit.Balance(Currency.TechnoCoins)],
                Actions = Arena.IsSeasonFinaleReady ? [s.Finale()] : [],
            },
            stage,
            470,
            s.topBar = Kit.PrizeTrack("techno_trophy_big"),
            s.runs = Kit.ListOf(UI_TechnoArena_RunWidget.Build()),
            s.tickets = Kit.Loud("", Token.Caption, Kit.PageWidth).Soft().Named("note")
        );

        static ButtonHelper Key(string icon, string text, Action action) => Kit.Key(icon, action, text, size: 88);
    }

    const string RefillTooltip = "refills_in_daily"; // not a text

    /// <summary>A tap says when the next tickets come.</summary>
    static Pill TicketBalance()
    {
        var pill = Kit.Balance(Currency.TechnoTickets);
        pill.Plate.Explained(RefillTooltip, pill.Sign);
        return pill;
    }

    [TooltipTitle(RefillTooltip)]
    static string NameRefill(string rest) => MivvoHelper.GetEnumName(Currency.TechnoTickets, true);

    [Explains(RefillTooltip)]
    static string ExplainRefill(string rest)
    {
        var wait = Core.TimerFromMinutes(RefreshTimer.GetRemainingTimeInSecs(RefreshTimer.TimerType.Daily) / 60);
        // The waiting time is left out when no further day of the event follows, or when the
        // server's day has already changed.
        return UI_InfoScreen.GetItemDescription(Currency.TechnoTickets)
            + (HasTomorrow && !UserData.IsServerDayChanged ? $"\n\n{LanguageManager.Get("refills_in")} {wait}" : "");
    }

    /// <summary>
    /// Called only if the finale is ready while the page is built. Otherwise the field stays null,
    /// which Refresh has to allow for.
    /// </summary>
    ButtonHelper Finale() =>
        finale = Kit.Button("techno_claim_finale", WayTo<UI_TechnoArena_SeasonFinale>(), width: 440, height: Token.ButtonBig)
            .Named("finale");
}
