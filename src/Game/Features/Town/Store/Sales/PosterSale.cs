/*
 * Builds full-screen posters that sell one bundle each: the flash sale and the one-day sale. A
 * subclass's static Build gathers the sale's texts, end, goods and products and hands them to
 * Poster, which lays out the page and remembers the reward rows. Setup then fills those rows, so
 * it depends on Poster having run. A completed purchase arrives at OnBought, which closes the
 * screen; the countdown closes it too when the time is up.
 */
namespace Game.Store;

/// <summary>One bundle on a screen of its own, with a large vendor and a countdown. It closes when it is bought or over.</summary>
public abstract class PosterSale : PopupHelper
{
    /// <summary>
    /// Also the limit between two layouts: up to four goods stand in one row of large tiles, five
    /// or more in several rows of small ones.
    /// </summary>
    const int GoodsInRow = 4;

    /// <summary>
    /// The product is what the button sells; regular is the product at full price. When the two
    /// differ, the price of regular is shown struck through below the goods.
    /// </summary>
    protected Node Poster(
        Theme look,
        string title,
        string line,
        Func<DateTime> end,
        IReadOnlyList<Reward> goods,
        PurchaseType product,
        PurchaseType regular,
        string? value = null
    )
    {
        var buy = StoreParts.BuyButton(OnBought, height: Token.ButtonPrompt);
        buy.Show(product, title);
        var shelf = Kit.Down(Token.S8);
        foreach (var some in goods.Chunk(GoodsInRow))
        {
            // The tile size follows the total and not the row's own count, so six goods make rows
            // of four and two with equal tiles.
            var row = Kit.Rewards(goods.Count > GoodsInRow ? 116 : 150, 660);
            shelf.Holding(row);
            rows.Add((row, some));
        }
        // The poster gives up height for what stands below it: six goods with a struck price take
        // 110 + 50 = 160 off.
        var height = StoreParts.PosterHeight - (goods.Count > GoodsInRow ? 110 : 0) - (product == regular ? 0 : 50);
        return Kit.StageScreen(
            this,
            new Page(look, title) { Timer = Kit.Countdown(end, ended: QuitPopup), Actions = [buy.Button] },
            StoreParts.Poster(look.Keeper, value ?? PurchaseManager.ValueTag(product, goods), height),
            height,
            Kit.Scroll(
                Kit.Prose(line, 660, Token.Heading),
                shelf.On("well", Kit.PageWidth),
                product == regular
                    ? null
                    : Kit.Across(
                        Token.S16,
                        Kit.Loud("store_first_price").Golden(),
                        StoreParts.Struck(Kit.Loud(PurchaseManager.GetFormattedPrice(regular), Token.Title))
                    ).Node
            )
        );
    }

    readonly List<(RewardRow Row, Reward[] Goods)> rows = [];

    protected override void Setup() => rows.ForEach(static shelf => shelf.Row.Show(shelf.Goods));

    /// <summary>
    /// An override must still call the base, or the screen stays open after the purchase.
    /// </summary>
    protected virtual void OnBought() => QuitPopup();
}

public sealed class UI_FlashSalePopup : PosterSale
{
    static readonly Theme Look = new("BATTLE_ARENA", 0xE23F32)
    {
        Keeper = "vendor_corgi",
        Ribbon = Style.Purple,
        Pattern = "flames",
        Air = Air.Confetti,
    };

    [Layout("UI/FlashSalePopup")]
    static Node Build(UI_FlashSalePopup s)
    {
        // The end is read once, so the countdown keeps its target even if the record changes while
        // the popup is open.
        var (sale, end) = (FlashSaleData.GetFlashData(), FlashSaleData.End);
        // A level is shown as stored, but chapters count from zero: ProgressIndex 4 reads as level
        // 4 or as chapter 5.
        var line =
            sale.Type == FlashSaleRecord.SaleType.XpLevel
                ? LanguageManager.Get("store_flash_level", sale.ProgressIndex)
                : LanguageManager.Get("store_flash_chapter", sale.ProgressIndex + 1);
        return s.Poster(
            Look,
            "flash_sale_title",
            line,
            () => end,
            sale.Goods(PurchaseManager.Buyer),
            sale.Product(UserProfile.IsDiscounted),
            sale.Product(false),
            $"{sale.ValuePercent(TuningDB.Table)}%"
        );
    }

    /// <summary>
    /// Marking the sale as seen here turns off IsUnseen, which stops both the opening by itself and
    /// the call of the lobby sign.
    /// </summary>
    protected override void Setup()
    {
        base.Setup();
        FlashSaleData.MarkAsSeen();
    }
}

public sealed class UI_OneDaySaleScreen : PosterSale
{
    /// <summary>
    /// Build reads this without a null check, so it starts with a value; OpenOneDaySale puts in
    /// today's sale.
    /// </summary>
    public OneDaySaleData Sale { get; set; } = OneDaySaleRules.Of(0, int.MaxValue)!;

    [Layout("UI/OneDaySaleScreen")]
    static Node Build(UI_OneDaySaleScreen s)
    {
        var end = GameCalendar.StartOfDay(UserData.CurrentDayIndex + 1);
        return s.Poster(
            new(s.Sale.Scene, s.Sale.Rgb)
            {
                Keeper = s.Sale.Vendor,
                Pattern = "stars",
                Air = Air.Confetti,
            },
            s.Sale.Title,
            "store_day_line",
            () => end,
            s.Sale.Rewards,
            OneDaySaleRules.Product(UserProfile.IsDiscounted),
            PurchaseType.OneDaySale
        );
    }

    /// <summary>
    /// The day is recorded before the screen closes, so OneDaySale.Ready is already null when the
    /// lobby is back.
    /// </summary>
    protected override void OnBought()
    {
        OneDaySale.MarkAsBought();
        base.OnBought();
    }
}
