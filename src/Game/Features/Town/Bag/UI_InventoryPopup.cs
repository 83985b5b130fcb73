/*
 * Runs the bag screen: it fills the three shelves, keeps them in step with the wallet and the
 * player's collections, and routes taps. Setup loads the cards, then selects the first tab and
 * turns MyState to On. Most input counts only in that state; opening a prompt, dragon or catalog
 * leaves it, and ReturnToPopup restores it. Cards stand both on a shelf and in a list of their
 * type, and the lists are what later updates search.
 */
using Game.Gear;
using Game.LiveEvents;

namespace Game.Bag;

/// <summary>
/// What the player owns, on three pages: shards and boxes to open, everything else, and dragons. The panel that opens things and
/// the page with what was inside lie over it.
/// </summary>
public sealed partial class UI_InventoryPopup : PopupHelper
{
    /// <summary>
    /// Says what currently lies over the bag. On means nothing does and the pages take input.
    /// </summary>
    public enum State
    {
        On,
        Results,
        Confirmation,
        Loading,
        ArtiPage,
        Catalog,
        None,
    }

    /// <summary>
    /// The values double as index of tab, page and shelf, so their order must match Build. None is
    /// 3, one past the last shelf.
    /// </summary>
    public enum TabState
    {
        Shards,
        Misc,
        Artifacts,
        None,
    }

    /// <summary>
    /// Every kind here gets a card when the bag opens, hidden while the amount is 0. The kinds in
    /// miscs get theirs only once there is something to show.
    /// </summary>
    static readonly Currency[] shardKinds =
    [
        Currency.HeroCard,
        Currency.ShardsHeroPurple,
        Currency.ShardsHeroBlue,
        Currency.ShardsArtifactBlue,
        Currency.ShardsArtifactPurple,
        Currency.ShardsArtifactUltra,
        Currency.ShardsMaterialBlue,
        Currency.CharmShards,
        Currency.CurrencyBox,
    ];

    static readonly Currency[] miscs =
    [
        Currency.Relics,
        Currency.Gems,
        Currency.Orbs,
        Currency.SummonScrolls,
        Currency.PokerChips,
        Currency.TavernRolls,
        Currency.Ooze,
        Currency.Tickets,
        Currency.CharmSpins,
        Currency.ArtifactDust,
        Currency.ArenaCoins,
        Currency.ArenaTicket,
        Currency.MasteryScrollClass,
        Currency.MasteryScrollFaction,
        Currency.TechnoCoins,
        Currency.TechnoCrystal,
        Currency.GuildCoins,
        Currency.GuildShekels,
        Currency.Silver,
        Currency.Mutagens,
        Currency.SuperMutagens,
        Currency.Candles,
        Currency.FriendBucks,
        Currency.FantasyTickets,
        Currency.FantasyHard,
        Currency.FantasySoft,
    ];

    static Ref<UI_InventoryPopup> instance;
    readonly List<InventoryItem> shardsItems = [],
        miscItems = [];
    readonly List<UI_PendantWidget> pendantItems = [];
    readonly List<UI_ArtifactWidget> artiItems = [];
    Ref<Node> chosen;
    /// <summary>
    /// Backs IsSummoningNow. It lives on the screen, so without an open bag the property reads
    /// false and setting it does nothing.
    /// </summary>
    bool _isn;

    public static UI_InventoryPopup? Instance => instance.Value;
    public State MyState { get; internal set; } = State.None;
    public TabState Tab { get; private set; } = TabState.None;

    /// <summary>The contents of an item are being revealed; prompts wait.</summary>
    public static bool IsSummoningNow
    {
        get => Instance?._isn == true;
        set
        {
            if (Instance is { } screen)
                screen._isn = value;
        }
    }

    public override bool HoldsPrompts => IsSummoningNow;

    [Screen(ScreenState.Inventory)]
    static void Launch(object? pass) => Screens.Open<UI_InventoryPopup>();

    protected override void Awake()
    {
        instance = this;
        base.Awake();
        Listen(Events.On_ArtifactClicked, OnArtifactClicked);
        Listen(Events.On_ArtifactLevelUp, RefreshArti);
    }

    protected override void Setup()
    {
        UI_HolidayGift.HideIn(this, GiftPlaces.Vault);
        LoadShards();
        LoadMiscs();
        LoadPendants();
        LoadArtis();
        foreach (var shelf in shelves)
            shelf.Arrange();
        Listen(Inventory.Changed, OnBalanceChanged);
        pager.Centred = PageTurned;
        // Runs after loading, because it refreshes the shard cards and puts a card on the stage.
        // MyState is still None here, which keeps the page-turn sound silent, and Tab is None, so
        // the switch is not dismissed as a repeat.
        SwitchTabs(TabState.Shards);
        MyState = State.On;
        StartRoutine(TellNews());

        IEnumerator TellNews()
        {
            yield return MivvoHelper.MivvoWait(0.3f);
            // If the player has opened something within the 0.3 seconds, nothing is highlighted
            // and no key is stored, so the news is kept for another visit.
            if (MyState == State.On)
                HandleNotis();
        }
    }

    // ---------- pages ----------

    void LoadShards()
    {
        foreach (var kind in shardKinds)
        {
            var item = InventoryItem.BuildCard(this);
            shelves[(int)TabState.Shards].Items.Add(item);
            shardsItems.Add(item.Named(kind.ToString()));
            Refresh(item, kind);
            // These kinds cannot light the lobby badge, so their dot is marked as different.
            if (!notifiableCurrencies.Contains(kind))
                item.MakeNotiYellow();
        }
    }

    /// <summary>Whether dragon shards can be opened depends on the room for dragons, too.</summary>
    void RefreshShards()
    {
        foreach (var item in shardsItems)
            Refresh(item, (Currency)item.Data.Type!);
    }

    /// <summary>
    /// A card at 0 is hidden and not removed, so it can return when the amount rises again.
    /// </summary>
    static void Refresh(InventoryItem item, Currency kind)
    {
        var amount = Inventory.GetCurrency(kind);
        item.UpdateWidget(kind, amount);
        item.Node.Active = amount > 0;
    }

    void LoadMiscs()
    {
        foreach (var kind in miscs)
            LoadMisc(kind);
        // Both records map an id to an amount. Each id with a positive amount gets its own card,
        // in ascending order, with the id as key index.
        foreach (var record in (RecordKey<Dictionary<int, int>>[])[ZoneShopRules.Tokens, MaterialRules.Key])
        foreach (var (key, amount) in UserData.Read(record).OrderBy(static entry => entry.Key))
            if (amount > 0)
                AddMisc(record.Kind, amount, key);
    }

    /// <summary>
    /// Also called for any changed currency that has no card yet, so it checks for itself that the
    /// kind belongs on this page and is owned. Fantasy tickets appear only while the fantasy data
    /// is active.
    /// </summary>
    void LoadMisc(Currency kind)
    {
        if (
            miscs.Contains(kind)
            && Inventory.GetCurrency(kind) is var amount and > 0
            && (kind != Currency.FantasyTickets || UserData.MyFantasyData.IsActive)
        )
            AddMisc(kind, amount, -1);
    }

    /// <summary>
    /// Currencies pass -1 as key; materials and zone tokens pass their id.
    /// </summary>
    void AddMisc(object kind, int amount, int key)
    {
        var item = InventoryItem.Build(this);
        shelves[(int)TabState.Misc].Items.Add(item);
        item.UpdateWidget(kind, amount, key);
        miscItems.Add(item);
    }

    void LoadPendants()
    {
        // One card for each raw index, however many are owned, with the highest index first.
        foreach (var (raw, count) in UserData.MyCharmsData.Pendants.OrderByDescending(static entry => entry.Key))
            if (count > 0)
                AddPendant(raw);
    }

    void AddPendant(int raw)
    {
        var item = UI_PendantWidget.Build(TileSize);
        shelves[(int)TabState.Misc].Items.Add(item);
        item.Init(raw, 0);
        pendantItems.Add(item);
    }

    void LoadArtis()
    {
        // The highest rank points come first. Dragons gained while the bag is open are added at
        // the end without sorting again.
        foreach (var artifact in UserData.Artifacts.All.OrderByDescending(static artifact => artifact.TotalRankPoints))
            AddArti(artifact);
        RefreshArtiNotis();
        RefreshArtiCount();
    }

    void AddArti(ArtifactData artifact)
    {
        var item = UI_ArtifactWidget.Build(UI_ArtifactGrid.CardSize);
        shelves[(int)TabState.Artifacts].Items.Add(item);
        item.Init(artifact, false);
        artiItems.Add(item);
    }

    public void RefreshGrid() => Arrange((int)Tab);

    void Arrange(int page)
    {
        // Skips TabState.None, whose index of 3 lies beyond the shelves.
        if (page < shelves.Length)
            shelves[page].Arrange();
    }

    // ---------- the stage ----------

    /// <summary>Puts what was last tapped on the pedestal; if that is gone, the first thing of the page, or the keeper.</summary>
    void RefreshStage()
    {
        var cards = shelves[(int)Tab].Cards.ToList();
        // Only the current page is searched, so a choice made on another page falls back to the
        // first card here.
        var card = cards.Find(card => card == chosen.Value) ?? cards.FirstOrDefault();
        // Dragons have their own display, so they are tried first. An empty page, or a card with
        // neither widget, leaves the keeper on show.
        if (card?.Get<UI_ArtifactWidget>()?.Data is { } dragon)
        {
            stage.Show(dragon);
            return;
        }
        stage.Hide();
        if (card?.Get<InventoryItem>()?.Data is { } item)
            stage.Showcase.Show(Reward.Of(item.Type, item.Amount, item.KeyIndex));
        else
            stage.Showcase.ShowKeeper("menu_bag", "bag_keeper");
    }

    void Choose(Node card)
    {
        chosen = card;
        RefreshStage();
    }

    // ---------- tabs ----------

    void TabClicked(int index)
    {
        if (MyState != State.On)
        {
            // Puts the tab bar back on the current page when the tap is refused.
            tabs.Show((int)Tab);
            return;
        }
        // Switching before centring means that PageTurned finds this page already current and does
        // nothing more.
        SwitchTabs((TabState)index);
        pager.Centre(index);
    }

    /// <summary>
    /// The counterpart of TabClicked for a turned page: the pager has already moved, so only the
    /// tab bar and the page state follow.
    /// </summary>
    void PageTurned(Node page)
    {
        if (MyState != State.On || page.Index == (int)Tab)
            return;
        tabs.Show(page.Index);
        SwitchTabs((TabState)page.Index);
    }

    void SwitchTabs(TabState tab)
    {
        // Stops a repeated request from sounding, re-entering the shelf or resetting the stage.
        if (tab == Tab)
            return;
        Tab = tab;
        if (MyState == State.On)
            SoundManager.FastShoosh(false);
        RefreshShards();
        catalogButton.Node.Active = tab == TabState.Artifacts;
        relicButton.Node.Active =
            tab == TabState.Misc && Inventory.Relics > 0 && !Progression.XpUnlocksManager.IsLocked(XpUnlockRules.XpUnlockType.Market);
        shelves[(int)tab].Enter();
        RefreshStage();
    }

    // ---------- taps ----------

    void OnRelicShop() => LeaveTo(ScreenState.Market, Store.UI_MarketPopup.RelicPage);

    public void ItemClicked(InventoryItem item)
    {
        if (MyState != State.On)
            return;
        Choose(item);
        if (!shardsItems.Contains(item)) // not by the tab: the last page takes taps while it slides out
        {
            SoundManager.Click(vary: true);
            Core.PunchMeSoft(item.Drop.ItemSprite);
            return;
        }
        // A shard card tapped after the tab has changed is put on the stage but does not open the
        // prompt.
        if (Tab != TabState.Shards)
            return;
        // Leaving On before the prompt opens makes further card taps return early until
        // ReturnToPopup.
        MyState = State.Confirmation;
        UI_InventoryPopup_Summon.SelectedSummonType = item.Data.Type;
        ToggleBottomAnchor(false);
        confirmation.LaunchConfirmation(item);
    }

    /// <summary>Called when the prompt or screen above the bag has closed.</summary>
    public void ReturnToPopup()
    {
        // Makes a second call harmless, so the closing paths need not know whether another has
        // already returned.
        if (MyState == State.On)
            return;
        MyState = State.On;
        ToggleBottomAnchor(true);
        // The visit above may have spent shards or changed the room for dragons, so amounts and
        // stage are read afresh.
        RefreshShards();
        RefreshStage();
        Motion.Follow([.. shelves[(int)Tab].Cards.Take(24)]);
    }

    /// <summary>
    /// Back closes the topmost thing: the prompt, then the results, then the bag. In the Loading,
    /// ArtiPage, Catalog and None states it does nothing here.
    /// </summary>
    protected internal override void OnBackKey()
    {
        if (MyState == State.Confirmation)
            confirmation.GoBack();
        else if (MyState == State.Results)
            summonScreen.CollectClicked();
        else if (MyState == State.On && IsBottomOn)
            BackClicked();
    }

    public override void BackClicked()
    {
        if (MyState != State.On)
            return;
        LeaveTo(ScreenState.MainLobby);
    }

    // ---------- changes while it is open ----------

    /// <summary>Dragons, refills and prizes change the wallet too.</summary>
    void OnBalanceChanged(Currency kind)
    {
        CheckForNotiClear(kind);
        // A kind that already has a card reuses it, even when hidden: gems falling from 5 to 0 and
        // rising to 3 show the same card again. LoadMisc adds a card only when none is found.
        if (shardsItems.Concat(miscItems).FirstOrDefault(item => item.Data.Type is Currency shown && shown == kind) is { } item)
            Refresh(item, kind);
        else
            LoadMisc(kind);
        if (kind == Currency.ArtifactDust)
            RefreshArtiNotis(); // dragons grow on it
        RefreshGrid();
    }

    internal void AddMaterialsToMisc(IReadOnlyDictionary<int, int> counts)
    {
        // The counts are additions, not totals: a card showing 3 that gets 2 shows 5. The base is
        // the card's own amount, so each grant must be passed exactly once.
        foreach (var (material, count) in counts)
            if (miscItems.Find(item => item.Data.Type is UserDataType.Materials && item.Data.KeyIndex == material) is { } item)
                item.UpdateWidget(UserDataType.Materials, item.Data.Amount + count, material);
            else
                AddMisc(UserDataType.Materials, count, material);
    }

    internal void AddNewPendantsToMiscPage(IEnumerable<PendantData> pendants)
    {
        // Three new pendants of one kind add at most one card, and none if the kind is already
        // shown.
        foreach (var raw in pendants.Select(static pendant => pendant.rawIndex).Distinct())
            if (!pendantItems.Exists(item => item.Shown.rawIndex == raw))
                AddPendant(raw);
        // Every card is set up again, so kinds that were already on the page also pick up the
        // change.
        foreach (var item in pendantItems)
            item.Init(item.Shown.rawIndex, 0);
    }

    // ---------- dragons ----------

    public void AddNewArtisToArtiPage(IEnumerable<ArtifactData> artifacts)
    {
        // The dragons must already be in UserData.Artifacts, as Grant arranges, because the count
        // below is read from there and not from the cards.
        foreach (var artifact in artifacts)
            AddArti(artifact);
        Arrange((int)TabState.Artifacts);
        RefreshArtiNotis();
        RefreshArtiCount();
    }

    public void DeleteArtis(IReadOnlyCollection<string> ids)
    {
        // FindAll returns a separate list, so Remove can take items out of artiItems during the
        // loop.
        foreach (var item in artiItems.FindAll(item => item.Data?.Id is { } id && ids.Contains(id)))
            Remove(item);
    }

    public void RemoveArti(ArtifactData artifact)
    {
        if (artiItems.Find(item => item.Data == artifact) is { } item)
            Remove(item);
    }

    void Remove(UI_ArtifactWidget item)
    {
        // Taken out of the list before its node is destroyed, so that the notification refresh
        // below does not reach a dead card.
        artiItems.Remove(item);
        item.Node.Destroy();
        Arrange((int)TabState.Artifacts);
        RefreshArtiNotis();
        RefreshArtiCount();
    }

    /// <summary>
    /// Runs on each level-up event. The card is refilled where it stands, and a dragon without a
    /// card is ignored.
    /// </summary>
    public void RefreshArti(ArtifactData artifact)
    {
        if (artiItems.Find(item => item.Data == artifact) is not { } item)
            return;
        item.Init(artifact, false);
        item.RefreshUpgradeNoti();
    }

    public void RefreshArtiNotis()
    {
        foreach (var item in artiItems)
            item.RefreshUpgradeNoti();
    }

    public void RefreshArtiCount() => dragonCount.Text = GetArtiCountText(true);

    /// <summary>
    /// With a limit of 100, a count of 100 colours the whole text as full, while 80 colours only
    /// the "/100" part. Without colour both come out plain, as "80/100".
    /// </summary>
    public static string GetArtiCountText(bool showColor)
    {
        var (count, most) = (UserData.Artifacts.All.Count, CloudStats.MaxDragons);
        return showColor
            ? count >= most
                ? $"[FF7D5A]{count}/{most}"
                : $"{count}[B6FFF7]/{most}"
            : $"{count}/{most}";
    }

    void OnArtifactClicked(UI_ArtifactWidget item)
    {
        // Dragons can be opened from the pages and from the results.
        if (item.Data is not { } artifact || MyState is not (State.On or State.Results))
            return;
        // From the results, the state is left alone, so that closing the dragon screen leads back
        // to them and not to the bag.
        if (MyState == State.On)
        {
            Choose(item);
            MyState = State.ArtiPage;
        }
        ToggleBottomAnchor(false);
        Screens.Open<UI_ArtifactScreen>(s => s.SelectedArti = artifact, ReturnFromArtiToolTip);
    }

    void ArtiCatalogClicked()
    {
        if (MyState != State.On)
            return;
        SoundManager.Click(true);
        MyState = State.Catalog;
        ToggleBottomAnchor(false);
        Screens.Open<UI_ArtifactCatalogScreen>(closed: ReturnFromArtiToolTip);
    }

    void ReturnFromArtiToolTip()
    {
        // This callback can arrive after the bag is gone, when there is nothing left to refresh.
        // In Results the player is still looking at what was opened, and OnResultsCollected does
        // the return later.
        if (Destroyed || MyState == State.Results)
            return;
        RefreshArtiNotis();
        ReturnToPopup();
    }
}
