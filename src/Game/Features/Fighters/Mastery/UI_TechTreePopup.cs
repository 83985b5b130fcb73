/*
 * Draws the grid of mastery tiles and, on a second tab, the page that raises their common level
 * cap. Build lays out both pages at once and fills the widget list; TabClicked then only switches
 * pages on and off and calls Refresh, which rereads levels, costs and balances from TechTreeData.
 * A tap on a tile opens the tech screen for its track, while a raise goes through OnRaiseClicked
 * to TechTreeData.LevelUpMaxLevel. The tiles keep no level of their own, so a change shows only
 * after the next Refresh.
 */
using Game.Progression;
using static Game.UserData;

namespace Game.Mastery;

/// <summary>The ten masteries, and on a second tab the raise of their common level cap.</summary>
public sealed class UI_TechTreePopup : PopupHelper
{
    /// <summary>
    /// Shared with the tech screen, which copies it and swaps only the colour when the track is a
    /// faction.
    /// </summary>
    internal static readonly Theme Look = new("BATTLE_SPAR", 0x3F9E6E)
    {
        Keeper = "vendor_monka",
        Ribbon = Style.Leaf,
        Pattern = "scrolls",
        Air = Air.Petals,
    };

    readonly List<UI_TechTreePopup_Widget> widgets = [];
    UI_TabHelper tabs = null!;
    Stack tree = null!,
        capPage = null!;
    /// <summary>
    /// One badge per track, in the order of TechTreeRules.Tracks. Refresh pairs the two by
    /// position, so the order must stay the same.
    /// </summary>
    readonly Sprite[] capBadges = [.. TechTreeRules.Tracks.Select(static _ => Kit.Part("white").Sized(58, 58))];
    Label capLabel = null!,
        newCapLabel = null!,
        capNeeds = null!;
    RewardRow capCosts = null!;
    ButtonHelper levelUpButton = null!;
    readonly Pill gold = Kit.Balance(Currency.Gold);

    /// <summary>What a raise of the cap is paid with.</summary>
    readonly Pill[] capBalances =
    [
        Kit.Balance(Currency.MasteryScrollClass),
        Kit.Balance(Currency.MasteryScrollFaction),
        Kit.Balance(Currency.Silver),
    ];

    [Screen(ScreenState.TechTree)]
    static void Launch(object? pass) => Screens.Open<UI_TechTreePopup>();

    [Layout("Popups/TechTreePopup")]
    static Node Build(UI_TechTreePopup s)
    {
        // Tracks mixes values of two enum types, so the type test alone sorts them into the two
        // rows. The spread runs AddWidget at once, which fills the widget list with factions first
        // and classes after them.
        Stack Group<TKind>(string title, Currency scroll) =>
            Kit.Down(
                Token.S8,
                new Node("head", Kit.Loud(title, Token.Heading, 400).Left().At(-350, 0), Kit.Balance(scroll).At(258, 0)).With(
                    new Widget { Size = new(Kit.PageWidth, 64) }
                ),
                Kit.Across(Token.S8, [.. TechTreeRules.Tracks.Where(static track => track is TKind).Select(s.AddWidget)])
            );
        return Kit.ShopScreen(
            s,
            new Page(Look, "techtree_title")
            {
                Says = "techtree_hello",
                Help = static () => Screens.Open<UI_InfoScreen>(),
                Balances = [s.gold, .. s.capBalances],
                Tabs = s.tabs = Kit.Tabs(s.TabClicked, "techtree_title", "maxlevel_title"),
            },
            s.tree = Kit.Down(
                Token.S24,
                Group<ColorType>("techtree_factions", Currency.MasteryScrollFaction),
                Group<HeroClass>("techtree_classes", Currency.MasteryScrollClass)
            ),
            s.capPage = Kit.Down(
                Token.S24,
                Kit.Spotlight(
                    330,
                    Kit.PageWidth,
                    Kit.Loud("techtree_cap", Token.Heading, 640).At(0, 120),
                    Kit.Part("glow_gold").Sized(300, 220).At(130, 36),
                    (s.capLabel = Kit.Loud("", 72, 160)).At(-130, 36),
                    Kit.Icon(Kit.Atlas, "angle_right", 56).At(0, 36),
                    (s.newCapLabel = Kit.Loud("", 88, 180).Golden()).At(130, 36),
                    Kit.Across(Token.S8, [.. s.capBadges.Select(static badge => badge.Node)]).At(0, -60),
                    (s.capNeeds = Kit.Loud("", Token.Body, 660)).At(0, -122)
                ),
                Kit.Well(Kit.PageWidth, 140).WithRewards(Kit.Loud("techtree_cost", Token.Heading, 240), s.capCosts = Kit.Rewards(104, 420)),
                s.levelUpButton = Kit.Button(
                        LanguageManager.Get("techtree_maxlv_btn", TechTreeRules.MAX_LVL_ADDONS),
                        s.OnRaiseClicked,
                        Style.Primary,
                        420,
                        104
                    )
                    .Named("raise")
            )
        );
    }

    Node AddWidget(Enum track)
    {
        // The track is set through the callback because the tech screen's layout already reads it.
        // Refresh goes along so that the tiles can take up levels changed over there.
        widgets.Add(
            new UI_TechTreePopup_Widget(track, () => Screens.Open<UI_TechTreePopup_TechScreen>(page => page.Track = track, Refresh))
        );
        return widgets[^1].Node;
    }

    protected override void Setup()
    {
        Listen(Events.UI_On_TechTree, OnTechTree);
        TabClicked(0);
        Motion.Follow([.. widgets.Select(static widget => widget.Node)]);
        if (XpUnlocksManager.IsReadyToUnlock(XpUnlockRules.XpUnlockType.TechTree))
            XpUnlocksManager.LaunchUnlockPopup(XpUnlockRules.XpUnlockType.TechTree);
    }

    void OnTechTree(bool on)
    {
        if (on)
            return;
        // Tracks that are affordable now are stored as seen, so they no longer count as news next
        // time. The quitClicked test below keeps a quit that is already under way from being
        // started again.
        TechTreeData.SaveIgnoreList();
        if (!quitClicked)
            QuitPopupInstantly();
    }

    void TabClicked(int index)
    {
        tree.Node.Active = gold.Node.Active = index == 0;
        capPage.Node.Active = index == 1;
        foreach (var balance in capBalances)
            balance.Node.Active = index == 1;
        Refresh();
    }

    void Refresh()
    {
        foreach (var widget in widgets)
            widget.RefreshVisuals();
        // The tabs stay hidden, together with their holder, until IsUpgradeUnlocked says that a
        // raise has come into reach.
        tabs.Node.Parent!.Active = TechTreeData.IsUpgradeUnlocked;
        tabs.Note(1, TechTreeData.IsMaxLevelUpReady ? 1 : 0);
        var cap = TechTreeData.CurrentMaxLevel;
        (capLabel.Text, newCapLabel.Text) = ($"{cap}", $"{cap + TechTreeRules.MAX_LVL_ADDONS}");
        foreach (var (track, badge) in TechTreeRules.Tracks.Zip(capBadges))
        {
            badge.Show(Kit.Atlas, UI_TechTreePopup_Widget.BadgeOf(track, TechTreeData.GetLevel(track)), 58);
            // A badge lights up only at the cap, so the dim ones show which masteries still hold
            // back the raise.
            badge.Colour = TechTreeData.GetLevel(track) >= cap ? Colour.White : Token.Locked;
        }
        var atCap = TechTreeRules.Tracks.Count(track => TechTreeData.GetLevel(track) >= cap);
        capNeeds.Text = LanguageManager.Get("techtree_at_cap", atCap, capBadges.Length);
        var costs = TechTreeData.MaxLevelCosts;
        capCosts.Show(costs);
        // Tiles are read after Show and paired with the costs by position. An amount turns to the
        // bad colour when the player owns less than it.
        foreach (var (tile, cost) in capCosts.Tiles.Zip(costs))
            if (Inventory.GetCurrency((Currency)cost.Kind!) < cost.Amount)
                tile.AmountLabel!.Colour = Token.Bad;
        levelUpButton.Usable(TechTreeData.IsMaxLevelUpReady);
    }

    void OnRaiseClicked()
    {
        // Levels are checked before money, so a mastery below the cap is reported before any
        // currency is looked at.
        if (!TechTreeData.IsMaxUpgradeable)
        {
            Core.Refuse(LanguageManager.Get("techtree_maxlevel_levelup_required"));
            return;
        }
        if (TechTreeData.MaxLevelCosts.Any(cost => Store.Shops.Lacks((Currency)cost.Kind!, cost.Amount)))
            return;
        TechTreeData.LevelUpMaxLevel();
        SoundManager.PlaySFX(SFX.PowerUp);
        tabs.Show(0);
        // Switches the page and refreshes, so the tiles carry the new cap before they shine.
        TabClicked(0);
        Motion.Follow([.. widgets.Select(static widget => widget.Node)]);
        this.Say("techtree_raised");
        StartRoutine(Celebrate());
    }

    /// <summary>One mastery after the other shines.</summary>
    IEnumerator Celebrate()
    {
        // With ten tiles the last one shines about 0.2 + 9 × 0.05 = 0.65 seconds after the raise.
        yield return MivvoHelper.MivvoWait(0.2f);
        SoundManager.PlaySFX(SFX.SpecialPowerUp);
        foreach (var widget in widgets)
        {
            widget.ShowMaxLevelUpFxs();
            yield return MivvoHelper.MivvoWait(0.05f);
        }
    }

    public override void BackClicked() => LeaveTo(ScreenState.Heroes);
}

/// <summary>One mastery: its badge, whose metal rises with the perks, and its level.</summary>
public sealed class UI_TechTreePopup_Widget : Component
{
    readonly Enum track;
    readonly Sprite badge = Kit.Part("white").At(0, 48),
        notiGlow = Kit.Part("glow_gold").Sized(190, 190).At(0, 48);
    readonly Label levelLabel = Kit.Loud("", Token.Body, 120).At(0, -58);
    readonly Bar bar = Kit.Bar(108, height: 20).At(0, -90);

    /// <summary>The calm arrow, since one scroll makes five tracks affordable at once.</summary>
    readonly Sprite noti = Kit.Part("notification_upgrade").At(48, 102);

    internal UI_TechTreePopup_Widget(Enum track, Action tapped)
    {
        this.track = track;
        var card = Kit.ThemeCard(136, 240).Named($"track {track}");
        if (track is ColorType faction)
            card.Holding(Kit.Plate("avatar_ground_" + faction.ToString().ToLowerInvariant(), 120, 120).At(0, 52));
        // A title can hold two names parted by a slash, and the narrow card shows the last:
        // "White/Purple" becomes "Purple". A title without a slash stays whole.
        card.Holding(notiGlow, badge, Kit.Loud(TitleOf(track).Split('/')[^1], Token.Caption, 120).At(0, -24), levelLabel, bar, noti)
            .Node.Add(this);
        // Purple stands for two factions, white and purple. The caption names only the second, so
        // this icon shows the first.
        if (track is ColorType.Purple)
            card.Holding(Kit.Icon(Kit.Atlas, "hero_class_white", 44).At(40, 12));
        PopupHelper.RegisterButton(card, tapped);
    }

    internal static string TitleOf(Enum track) =>
        track is ColorType.Purple
            ? $"{LanguageManager.Get("hero_faction_white")}/{LanguageManager.Get("hero_faction_purple")}"
            : LanguageManager.Get((track is HeroClass ? "hero_class_" : "hero_faction_") + track.ToString().ToLowerInvariant());

    /// <summary>
    /// The picture depends on the tier that the level reaches, so it changes only when a tier is
    /// passed and not with each level.
    /// </summary>
    internal static string BadgeOf(Enum track, int level) => $"mastery_badge_{track}_{TechTreeRules.GetTier(TuningDB.Table, level)}";

    /// <summary>The common cap has risen.</summary>
    public void ShowMaxLevelUpFxs()
    {
        FXManager.Instance?.ShowFX(FXtype.n_SpecialPlin, badge.Node.WorldPosition);
        FXManager.Instance?.ShowFX(FXtype.n_Sparkles, badge.Node.WorldPosition);
        Core.GlowMe(badge, 0.7f, 4);
    }

    public void RefreshVisuals()
    {
        var (level, cap) = (TechTreeData.GetLevel(track), TechTreeData.CurrentMaxLevel);
        badge.Show(Kit.Atlas, BadgeOf(track, level), 108);
        badge.Colour = level > 0 ? Colour.White : Token.Locked;
        levelLabel.Text = level >= cap ? LanguageManager.Get("max").In(Token.Gold) : $"{level}/{cap}";
        // The cast comes before the division; in whole numbers, level 5 of 20 would give 0 and not
        // 0.25.
        bar.Set((float)level / cap);
        // The arrow shows whenever an upgrade is affordable. The glow is for a track at the cap,
        // or for one that is affordable and was not stored as seen when the screen was last left.
        noti.Node.Active = TechTreeData.IsReadyToLevelUp(track);
        notiGlow.Node.Active = level >= cap || TechTreeData.IsNews(track);
    }
}
