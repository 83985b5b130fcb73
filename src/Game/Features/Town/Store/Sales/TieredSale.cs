/*
 * Runs the sales whose tiers unlock one after another, each with a choice of fighter and, for
 * grandmasters, of extra goods. A subclass's Build calls Stage, which creates the stands, tabs and
 * buy button; Setup then selects a tier, and OnTab loads its state. The selected tab decides Tier
 * and Product, and most other properties derive from these. Taps change slot or the selection and
 * then call Refresh, which redraws everything from that state. The buy button asks OnBuyClicked
 * for the choice, and a completed purchase ends in OnPurchaseSuccess, which reveals the fighter.
 */
namespace Game.Store;

/// <summary>A sale whose tiers are bought in order. On each the player picks one of three fighters.</summary>
public abstract class TieredSale(PurchaseType first, int tiers, string title) : PopupHelper
{
    sealed record Stand(LargeFighter Fighter, Label Name, Sprite Light, Sprite Tick);

    /// <summary>
    /// Filled by Stage from left to right; a stand's index is also the slot and the index into
    /// Heroes.
    /// </summary>
    readonly List<Stand> stands = [];
    UI_TabHelper tabs = null!;
    BuyButton buy = null!;
    Label hint = null!,
        worth = null!;
    /// <summary>
    /// The fighter picked or, on a bought tier, the one that was bought; null while none is picked.
    /// </summary>
    int? slot;

    /// <summary>
    /// Read from the tabs, so it and all that depends on it can be used only after Stage has run.
    /// </summary>
    protected int Tier => tabs.IndexSelected;
    /// <summary>
    /// Relies on the tiers being consecutive values of PurchaseType: tier index 2 of the beginner
    /// sale is BeginnerSale1 + 2.
    /// </summary>
    protected PurchaseType Product => first + Tier;
    protected bool IsPurchased => UserData.Purchases.HasPurchase(Product);
    /// <summary>
    /// Checking the tier just before is enough, because that one needed its own predecessor.
    /// </summary>
    bool IsUnlocked => Tier == 0 || UserData.Purchases.HasPurchase(Product - 1);

    /// <summary>
    /// The fighters of the selected tier in slot order. Fewer than the stands is allowed, as
    /// Refresh hides the rest.
    /// </summary>
    protected abstract HeroName[] Heroes { get; }

    /// <summary>The value that the sign promises.</summary>
    protected abstract int ValuePercent { get; }
    /// <summary>
    /// Above one, the name gets a suffix such as x2 and the reveal is told to show the fighter
    /// twice.
    /// </summary>
    protected virtual int Copies => 1;

    /// <summary>Null after telling the player what is missing.</summary>
    protected virtual PurchaseChoice? Choose(int hero) => new(hero);

    protected abstract void ShowGoods();

    /// <summary>Tells the reveal on whose stage the fighter stands.</summary>
    protected abstract void Reveals(int? hero);

    /// <summary>
    /// Must be called from Build, before Setup: it creates the tabs, button and labels that start
    /// as null.
    /// </summary>
    protected Node Stage(Theme look, Func<DateTime> end, Node goods)
    {
        var stage = new Node("stage");
        for (var i = 0; i < SaleRules.Heroes; i++)
        {
            // A copy for the tap handler. The loop variable is shared by all closures, so without
            // it each stand would report the final count.
            var place = i;
            var stand = new Stand(
                Kit.LargeFighter(0.48f).At(0, 104),
                Kit.Loud("", 26, 200).At(0, 44),
                Kit.Part("rays_gold").Sized(420, 420).Spinning(14).At(0, 220),
                Kit.Icon(Kit.Atlas, "check", 56).At(78, 96)
            );
            stands.Add(stand);
            var pedestal = new Node("pedestal", Kit.Part("tint_pedestal").Tinted(look.Colour), Kit.Part("pedestal_rim"))
                .Scaled(0.8f)
                .At(0, 88);
            // The middle stand is at zero, so three stands are at -240, 0 and 240.
            stage.Add(
                new Node(
                    "stand",
                    stand.Light,
                    pedestal,
                    stand.Fighter,
                    stand.Name,
                    stand.Tick,
                    Kit.Touch(230, 360, () => OnHeroClicked(place)).Named("hero").At(0, 200)
                ).At((i - 1) * 240, 0)
            );
        }
        stage.Add(StoreParts.Burst(worth = Kit.Loud("")).Scaled(0.8f).At(290, 510));
        buy = StoreParts.BuyButton(OnPurchaseSuccess, height: Token.ButtonPrompt);
        buy.Choice = OnBuyClicked;
        // The labels count from one, while the index handed to OnTab counts from zero.
        tabs = Kit.Tabs(
            OnTab,
            [.. Enumerable.Range(1, tiers).Select(static tier => LanguageManager.Get("store_tier", Core.ToRoman(tier)))]
        );
        return Kit.StageScreen(
            this,
            new Page(look, title)
            {
                Timer = Kit.Countdown(end, ended: QuitPopup),
                Actions = [buy.Button],
                Tabs = tabs,
            },
            stage,
            690,
            Kit.Scroll(hint = Kit.Prose("", 680, Token.Heading), goods)
        );
    }

    protected override void Setup()
    {
        tabs.Show(Enumerable.Range(0, tiers).FirstOrDefault(tier => !UserData.Purchases.HasPurchase(first + tier), tiers - 1));
        OnTab(Tier);
    }

    void OnTab(int tier)
    {
        // Changing tabs drops an unconfirmed pick, since a slot stands for another fighter on
        // another tier.
        slot = IsPurchased ? UserData.Purchases.GetPurchaseItemIndex(Product) : null;
        Refresh();
        Motion.Follow([.. stands.Select(static stand => stand.Fighter.Node.Parent!)]);
    }

    /// <summary>
    /// Derives the whole view from the tier, the slot and the purchase log, so call it after
    /// changing any of them.
    /// </summary>
    protected void Refresh()
    {
        var heroes = Heroes;
        for (var i = 0; i < stands.Count; i++)
        {
            // Assigns and tests at once: a stand without a fighter is hidden and skipped, which
            // keeps the index below within Heroes.
            if (!(stands[i].Fighter.Node.Parent!.Active = i < heroes.Length))
                continue;
            var (stand, hero) = (stands[i], StoreParts.Display(heroes[i]));
            stand.Fighter.Show(hero);
            // With no pick all fighters are bright; after a pick the others darken.
            stand.Fighter.Figure.Colour = slot is null || slot == i ? Colour.White : Token.Locked;
            stand.Name.Text = hero.DisplayName + (Copies > 1 ? $" x{Copies}".In(Token.Gold) : "");
            stand.Light.Node.Active = stand.Tick.Node.Active = slot == i;
        }
        ShowGoods();
        worth.Text = $"{ValuePercent}%";
        hint.Text = LanguageManager.Get(
            IsPurchased ? "store_tier_bought"
            : IsUnlocked ? Hint
            : "store_tier_locked"
        );
        // The name carries the tier, counted from one, so index 1 is sold as the title followed by
        // II.
        buy.Show(
            Product,
            $"{LanguageManager.Get(title)} {Core.ToRoman(Tier + 1)}",
            IsPurchased ? "already_purchased"
                : IsUnlocked ? ""
                : "locked",
            IsPurchased ? "" : "store_tier_locked"
        );
        // Limited to a tier that can be bought, so that a finished pick doesn't enable the button
        // on a locked or bought one.
        if (IsUnlocked && !IsPurchased)
            buy.Button.Usable(HasChosen);
    }

    /// <summary>Until then the button is grey, and a tap says what is missing.</summary>
    protected virtual bool HasChosen => slot is not null;

    protected abstract string Hint { get; }

    /// <summary>Returns whether nothing can be picked, and says why. Call it first when the player taps a choice.</summary>
    protected bool RefusesPicks()
    {
        // A bought tier refuses without a message; its hint already says that it is bought.
        if (!IsUnlocked)
            Core.Refuse(LanguageManager.Get("store_tier_locked"));
        return !IsUnlocked || IsPurchased;
    }

    void OnHeroClicked(int place)
    {
        if (RefusesPicks())
            return;
        slot = place;
        SoundManager.PlaySFX(SFX.SuperClick);
        Refresh();
        // Comes after Refresh, which shows the fighter anew.
        stands[place].Fighter.Attack();
    }

    /// <summary>
    /// Supplies the order's choice. The fighter is checked first, so Choose can rely on a slot;
    /// null means that something is still missing and the player has been told.
    /// </summary>
    PurchaseChoice? OnBuyClicked()
    {
        if (slot is { } hero)
            return Choose(hero);
        Core.Refuse(LanguageManager.Get("must_pick_a_hero"));
        stands.ForEach(static stand => Core.PunchMeSoft(stand.Name));
        return null;
    }

    /// <summary>
    /// The purchase log is already up to date here, so Refresh shows the tier as bought.
    /// </summary>
    void OnPurchaseSuccess()
    {
        Refresh();
        // The slot is announced before the reveal starts and cleared by its callback, so the stage
        // is known for as long as the reveal lasts.
        Reveals(slot);
        StoreParts.Reveal(StoreParts.Display(Heroes[slot!.Value]), () => Reveals(null), twice: Copies > 1);
    }
}

public sealed class UI_BeginnerSalePopup() : TieredSale(PurchaseType.BeginnerSale1, SaleRules.BeginnerTiers, "beginner_sale_title")
{
    static readonly Theme Look = new("BATTLE_CAMPAIGN_A3", 0x3FA55A) { Pattern = "leaves", Air = Air.Petals };

    /// <summary>
    /// Created by Build and filled by ShowGoods on each Refresh.
    /// </summary>
    RewardRow rewards = null!;

    protected override HeroName[] Heroes => SaleRules.BeginnerHeroes(TuningDB.Table, Tier);
    protected override int ValuePercent => SaleRules.BeginnerValue(Tier);
    protected override string Hint => "store_beginner_hint";

    [Layout("UI/BeginnerSalePopup")]
    static Node Build(UI_BeginnerSalePopup s) =>
        s.Stage(
            Look,
            static () => UserData.TimeStamps.BeginnerSaleTime,
            Kit.Down(0, s.rewards = Kit.Rewards(150, 660)).On("well", Kit.PageWidth, Token.S32)
        );

    protected override void ShowGoods() => rewards.Show(SaleRules.BeginnerGoods(PurchaseManager.Buyer, Tier), claimed: IsPurchased);

    protected override void Reveals(int? hero) => BeginnerSaleData.selectedSlot = hero;
}

public sealed class UI_GrandmasterSalePopup()
    : TieredSale(PurchaseType.GrandmasterSale1, SaleRules.GrandmasterTiers, "grandmaster_sale_title")
{
    /// <summary>
    /// ShowGoods indexes the tiles by reward, so a tier must not offer more choices than this.
    /// </summary>
    const int Choices = 12;

    static readonly Theme Look = new("MENU_TEMPLE", 0x7A3FD0) { Pattern = "swords", Air = Air.Embers };

    /// <summary>
    /// The index of a tile is the index of its reward in All and the number kept in the selection.
    /// </summary>
    readonly List<(ItemDrop Tile, Node Mark, Node Lock)> tiles = [];
    /// <summary>
    /// Indices into All in the order of tapping, without duplicates and never more than
    /// GrandmasterPicks.
    /// </summary>
    readonly List<int> selection = [];

    protected override HeroName[] Heroes => SaleRules.GrandmasterHeroes(TuningDB.Table, Tier);
    protected override int ValuePercent => SaleRules.GrandmasterValue(Tier);
    protected override int Copies => SaleRules.GrandmasterCopies(Tier);
    protected override string Hint => "grandmaster_sale_info";

    Reward[] All => SaleRules.GrandmasterChoices(PurchaseManager.Buyer, Tier);
    /// <summary>
    /// A bought tier shows the picks recorded with the purchase, any other the current selection.
    /// </summary>
    IReadOnlyList<int> Picked => IsPurchased ? UserData.Purchases.GetPurchaseExtraData(Product) : selection;

    [Layout("UI/GrandmasterSalePopup")]
    static Node Build(UI_GrandmasterSalePopup s)
    {
        // Gives two rows of six. The query is lazy and BuildChoice adds to the tiles, so it must
        // be enumerated just once, as the spread below does.
        var rows = Enumerable.Range(0, Choices).Chunk(6).Select(row => Kit.Across(Token.S8, [.. row.Select(s.BuildChoice)]).Node);
        var end = UserData.WeeklyTime;
        return s.Stage(Look, () => end, Kit.Down(Token.S12, [.. rows]).On("well", Kit.PageWidth));
    }

    /// <summary>
    /// Must be called in ascending order of index, because the tile is appended and later found by
    /// that index.
    /// </summary>
    Node BuildChoice(int index)
    {
        var tile = Kit.Item(104);
        tile.isDisplayOnly = true;
        var mark = new Node("picked", Kit.Plate("glow_frame", 104, 104).Tinted(Token.Good), Kit.Icon(Kit.Atlas, "check", 44).At(34, 34));
        var padlock = Kit.Icon(Kit.Atlas, "padlock_gold", 40).At(34, 34).Node;
        tiles.Add((tile, mark, padlock));
        var touch = Kit.Touch(104, 104, () => OnItemPicked(index)).Named("choice");
        touch.Explains(tile);
        return touch.Holding(tile, mark, padlock);
    }

    /// <summary>
    /// Candles are the one kind that can be locked here; other rewards can be picked at once.
    /// </summary>
    static bool IsLocked(Reward reward) => reward.Kind is Currency.Candles && !Inventory.IsCurrencyUnlocked(reward.Kind);

    protected override void ShowGoods()
    {
        var picked = Picked;
        foreach (var (i, reward) in All.Index())
        {
            tiles[i].Tile.UpdateMyVisuals(reward);
            // While picks are left all tiles are bright; at the full number those not picked fade
            // to 0.4.
            tiles[i].Tile.ChangeAlpha(picked.Count < SaleRules.GrandmasterPicks || picked.Contains(i) ? 1 : 0.4f);
            (tiles[i].Mark.Active, tiles[i].Lock.Active) = (picked.Contains(i), IsLocked(reward));
        }
    }

    void OnItemPicked(int index)
    {
        if (RefusesPicks())
            return;
        // The lock is tested before the limit, so a locked reward names its condition even when
        // the selection is full.
        if (IsLocked(All[index]))
            Core.Refuse(LanguageManager.Get("box_unlocks_with", Inventory.ConditionOf(All[index].Kind)));
        else if (!selection.Contains(index) && selection.Count == SaleRules.GrandmasterPicks)
            Core.Refuse(LanguageManager.Get("gm_sale_pick4_msg"));
        else
        {
            // Remove returns false for an index that is absent, so one tap adds it and the next
            // takes it out. This works at the full number too, as the limit above lets picked
            // tiles through.
            if (!selection.Remove(index))
                selection.Add(index);
            SoundManager.Tick();
            Core.PunchMeSoft(tiles[index].Tile);
            Refresh();
        }
    }

    /// <summary>
    /// The button needs both a fighter and the exact number of goods.
    /// </summary>
    protected override bool HasChosen => base.HasChosen && selection.Count == SaleRules.GrandmasterPicks;

    protected override PurchaseChoice? Choose(int hero)
    {
        // The picks are copied into a new array, so later taps can't change an order under way.
        if (selection.Count == SaleRules.GrandmasterPicks)
            return new(hero, [.. selection]);
        Core.Refuse(LanguageManager.Get("store_pick_four"));
        return null;
    }

    protected override void Reveals(int? hero) => GrandmasterSaleData.SelectedSlot = hero;
}
