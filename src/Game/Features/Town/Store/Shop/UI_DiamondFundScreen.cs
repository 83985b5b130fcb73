using Game.Progression;

namespace Game.Store;

/// <summary>Sells an island's fund, and pays its chapters.</summary>
public sealed class UI_DiamondFundScreen : PopupHelper
{
    static readonly Theme Look = new("BATTLE_CAMPAIGN_B1", 0x2E82E4)
    {
        Keeper = "tucan_vendor",
        Ribbon = Style.Blue,
        Pattern = "coins",
    };

    readonly int zone = DiamondFund.ActivePurchasedZone ?? DiamondFund.OfferedZone;
    Listing<TaskRow> rows = null!;
    BuyButton buy = null!;
    Countdown clock = null!;
    Node value = null!;

    [Layout("UI/DiamondFundScreen")]
    static Node Build(UI_DiamondFundScreen s)
    {
        var goods = DiamondFundRules.Total(TuningDB.Table);
        s.buy = StoreParts.BuyButton(s.Refresh, height: Token.ButtonPrompt);
        s.value = StoreParts.Burst(Kit.Loud(PurchaseManager.ValueTag(PurchaseType.DiamondFund, goods))).Scaled(0.8f).At(280, 6);
        s.buy.Button.Face.Holding(s.value);
        return Kit.TaskScreen(
            s,
            new Page(Look, LanguageManager.Get("gem_fund", Core.ToRoman(s.zone + 1)))
            {
                Says = LanguageManager.Get("store_fund_says", Kit.Amount(goods[0].Amount), Kit.Amount(goods[1].Amount)),
                Timer = s.clock = Kit.Countdown(RefreshTimer.TimerType.DiamondFund, ended: s.Refresh),
                Actions = [s.buy.Button],
            },
            s.rows = Kit.ListOf(Kit.TaskRow())
        );
    }

    protected override void Setup()
    {
        if (!DiamondFund.IsBought(zone))
            DiamondFund.RecentlyUnlocked = false; // a new offer waits behind a fund that still has rewards
        Refresh();
    }

    void Refresh()
    {
        var isBought = DiamondFund.IsBought(zone);
        clock.Node.Active = value.Active = !isBought;
        if (isBought)
            this.Say("store_tier_bought");
        buy.Show(
            PurchaseType.DiamondFund,
            LanguageManager.Get("gem_fund", Core.ToRoman(zone + 1)),
            isBought ? "already_purchased"
                : DiamondFund.IsOnSale ? ""
                : "kit_ended"
        );
        rows.Show([.. DiamondFundRules.ChaptersOf(zone).Select(chapter => Task(chapter, isBought)).OrderBy(static task => task.Claimed)]);
    }

    TaskInfo Task(int chapter, bool isBought)
    {
        var need = DiamondFund.Requirement(chapter);
        return new(
            LanguageManager.Get("store_fund_task", LevelManager.StageNumber(need)),
            Statistics.CampaignLevel,
            need,
            DiamondFundRules.Rewards(TuningDB.Table)
        )
        {
            Claimed = DiamondFund.IsClaimed(chapter),
            Locked = !isBought && Statistics.CampaignLevel >= need ? "store_fund_locked" : "",
            Claim = () =>
            {
                var isClaimed = DiamondFund.Claim(chapter);
                Refresh();
                return isClaimed;
            },
        };
    }
}
