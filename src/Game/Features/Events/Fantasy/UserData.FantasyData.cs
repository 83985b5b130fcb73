/*
 * Holds the player's state in the Fantasy event for one login and carries out its claims, battles
 * and purchases. Record is what the player has done, Rules is what the login day allows, and the
 * readiness properties compare the two. An action typically changes Record, pays through
 * MivvoHelper or Inventory, and reports to PlayFabManager without waiting for an answer. Market
 * purchases and perk choices gather in static batches instead, which SendChanges flushes. Prizes
 * of the event's own kinds come back into Record through the methods marked Pays.
 */
using Game.Progression;

namespace Game;

public static partial class UserData
{
    /// <summary>
    /// Filled by the first read after loading. Before that MyFantasyData returns a new object each
    /// time, so a change made to it is lost.
    /// </summary>
    static FantasyData? fantasy;

    /// <summary>Read once for each login, and changed locally from then on.</summary>
    public static FantasyData MyFantasyData => IsLoaded ? fantasy ??= new() : new();

    /// <summary>
    /// Dropping the object makes the next read build Record and Rules anew, with the login day of
    /// that moment.
    /// </summary>
    [Reset]
    static void ClearFantasy() => fantasy = null;

    /// <summary>The Storybook: what is ready, and every action, which pays at once and tells the backend.</summary>
    public sealed class FantasyData
    {
        /// <summary>The backend keeps more rolls ahead than this.</summary>
        const int MostBoxesAtOnce = 96;

        /// <summary>
        /// Holds the indices of bought market offers until they are sent; BuyHero and SendChanges
        /// flush it.
        /// </summary>
        static readonly Batch<int> purchases = new(PlayFabManager.SendFantasyMarketAttempts);

        /// <summary>
        /// The queued indices are not passed on: they only mark that something changed, so several
        /// choices can share one call.
        /// </summary>
        static readonly Batch<int> perkChoices = new(static _ => PlayFabManager.UpdateFantasyPerkSelections());

        public FantasyRecord Record { get; } = Read(FantasyRecord.Key);

        /// <summary>The rules of the day of the login, as in the backend.</summary>
        public FantasyRules Rules { get; } = new(TuningDB.Table, LoginDay, MivvoHelper.IsDEV);
        public FantasyBattleRolls Rolls => field ??= new(Rules);

        public static bool IsLaunched => MyFantasyData.Rules.IsLaunched;
        public static bool IsUnlocked => !XpUnlocksManager.IsLocked(XpUnlocksManager.XpUnlockType.Fantasy) && IsLaunched;

        public bool IsActive => Rules.IsEventOn && IsUnlocked;
        public int Level => Record.Level;
        public int Tier => Rules.TierOf(Level);
        public int MonthlyScore => Record.MonthlyScore(Rules);
        public FantasyFigure[] Enemies => FantasyTeamHelper.LoadFantasyEnemyTeam(Rules, Tier);
        /// <summary>
        /// WeekIndex counts from zero, so index 0 is shown as week 1.
        /// </summary>
        public string WeekText => LanguageManager.Get("week", $"{Rules.WeekIndex + 1}[FFD9D5]/{FantasyRules.MONTHLY_DURATION_WEEKS}[-]");

        // ---------- what is ready ----------

        public bool IsDailyTicketReady => IsActive && Record.TicketCollection < Rules.Day;
        public bool IsTicketPurchaseAvailable => Record.TicketPurchase < Rules.Day;
        /// <summary>
        /// Beyond the first day, this needs a whole day missed. On day 5 a last collection on day 3
        /// passes (3 &lt; 4), while one on day 4 leaves only the daily tickets ready.
        /// </summary>
        public bool IsWelcomeReady => IsDailyTicketReady && (Rules.IsFirstDay || Record.TicketCollection < Rules.Day - 1);
        public bool IsTierCollectionReady => IsActive && Record.IsTierReached(Rules);
        public bool IsMilestoneReady => IsActive && Record.IsMilestoneReached(Rules);
        public bool IsPerkUpgradeReady => IsActive && Record.ReadySteps(Rules).Any();
        public bool IsPerkChoiceReady => IsActive && Record.HasPerkToChoose();
        public bool IsFreeSoftReady => IsStoreOpen && !Record.MarketPurchases.Contains(FantasyRules.SOFT_CURRENCY_INDEX);
        public bool IsResultsReady => IsRankReady(isFinale: false) || IsRankReady(isFinale: true);

        public bool IsAnyNotiOn =>
            IsMilestoneReady
            || IsPerkUpgradeReady
            || IsPerkChoiceReady
            || IsResultsReady
            || IsFreeSoftReady
            || IsDailyTicketReady
            || IsTierCollectionReady;

        /// <summary>The market stays open for a day after the event, and for as long as a rank's reward waits.</summary>
        public bool IsStoreOpen => IsUnlocked && (IsActive || IsResultsReady || CloudStats.MivvoNow < Rules.End.AddDays(1));

        public Reward[] RankRewards(bool isFinale) => Rules.RankRewards(isFinale, Record.Position(Rules, isFinale));

        /// <summary>
        /// The ledger keeps the week id of the last collection, so a value from an earlier week
        /// leaves this one open.
        /// </summary>
        public bool IsRankCollected(bool isFinale) => Statistics.GetValue(FantasyRecord.Ledger(isFinale)) >= Record.WeekId;

        /// <summary>
        /// Needs the event to be inactive, and a position that earns something: an empty reward
        /// list is never ready.
        /// </summary>
        public bool IsRankReady(bool isFinale) => !IsActive && !IsRankCollected(isFinale) && RankRewards(isFinale).Length > 0;

        // ---------- claims ----------

        [Pays(LocalPrize.FantasyPerkPoints)]
        static void PayPerkPoints(Reward reward) => MyFantasyData.Record.PerkPoints += reward.Amount;

        [Pays(LocalPrize.FantasyBox)]
        static void PayBoxes(Reward reward) => MyFantasyData.Record.BoxesCollected += reward.Amount;

        public bool CollectDailyTickets()
        {
            if (!IsDailyTicketReady)
                return false;
            // Stamping the day makes IsDailyTicketReady false, so a second call on the same day
            // pays nothing.
            Record.TicketCollection = Rules.Day;
            MivvoHelper.ClaimRewards(Rules.DailyTickets);
            PlayFabManager.FantasyCollectDailyTickets();
            return true;
        }

        public void CollectTierPrizes()
        {
            // Nothing is checked here, so callers must test IsTierCollectionReady first. Each call
            // counts and pays one tier.
            Record.TiersCollected++;
            MivvoHelper.ClaimRewards(Rules.GetStageCompletionRewards());
            PlayFabManager.FantasyCollectTierRewards();
        }

        /// <summary>Claims every reached milestone, opens the boxes that there are rolls for, and returns what they held.</summary>
        public List<FantasySpinData> CollectMilestonesAndBoxes()
        {
            var milestones = Record.ClaimMilestones(Rules);
            // Paid before the boxes are counted, because a FantasyBox among these rewards raises
            // BoxesCollected through PayBoxes.
            MivvoHelper.ClaimRewards(milestones);
            var count = Math.Min(Record.SpinBoxes(), MostBoxesAtOnce);
            // Steps down to the largest number that has rolls. With 10 boxes and 7 rolls it tries
            // 10, 9 and 8, then opens 7. At 0, OpenBoxes gets an empty list.
            while (count > 0 && !RollCache.IsReady(MivvoRolls.FantasySpins, count))
                count--;
            var boxes = Record.OpenBoxes(Rules, count > 0 ? RollCache.GetRolls(MivvoRolls.FantasySpins, count)! : []);
            MivvoHelper.ClaimRewards(boxes.Select(static box => box.Reward));
            // Skips the call when nothing was claimed or opened. The count sent is that of the
            // boxes really opened, which may be lower than the number held.
            if (milestones.Count + boxes.Count > 0)
                PlayFabManager.SendFantasyMilestoneCollection(boxes.Count);
            return boxes;
        }

        public bool CollectAllPerks()
        {
            if (!IsPerkUpgradeReady)
                return false;
            MivvoHelper.ClaimRewards(Record.ClaimPerks(Rules));
            PlayFabManager.CollectFantasyPerks();
            return true;
        }

        public void SetPerkSelection(int perkIndex, int selectionIndex)
        {
            // Only a selection that the record accepts is queued for the backend.
            if (Record.SetPerkSelection(perkIndex, selectionIndex))
                perkChoices.Add(perkIndex);
        }

        public bool CollectRank(bool isFinale)
        {
            if (!IsRankReady(isFinale))
                return false;
            MivvoHelper.ClaimRewards(RankRewards(isFinale));
            // Writing the present week into the ledger turns IsRankCollected true, which closes
            // this reward for the rest of the week.
            Statistics.SetValueLocally(FantasyRecord.Ledger(isFinale), Record.WeekId);
            PlayFabManager.CollectFantasyFinale(isFinale);
            return true;
        }

        // ---------- battles ----------

        /// <summary>A battle costs a ticket and pays the same however it ends, so this is done when it is asked for.</summary>
        /// <param name="times">-1 takes it back.</param>
        public void PayBattle(int times)
        {
            // With 1, a ticket goes and SoftPerBattle comes in; with -1 both signs turn, so the
            // ticket returns and the soft currency is taken back.
            Inventory.AddToCurrency(Currency.FantasyTickets, -times);
            Inventory.AddToCurrency(Currency.FantasySoft, times * Rules.SoftPerBattle);
        }

        public void SaveBattleResult(int levelsBeat)
        {
            // Perk points and counters are saved for a lost battle too; the leaderboard scores
            // below need at least one level beaten.
            Record.PerkPoints += Rules.PerkPointsPerBattle;
            foreach (var (counter, value) in Record.CountBattle(Rules, levelsBeat, Statistics.GetValue))
                Statistics.SetValueLocally(counter, value);
            if (levelsBeat > 0)
                foreach (var (board, score) in Record.Scores(Rules))
                    Statistics.SetValueLocally(board, score);
        }

        // ---------- purchases; the screens have checked the balance ----------

        public void Buy(FantasyOffer offer)
        {
            Inventory.ChargeCurrency(offer.PriceType, offer.Price);
            MivvoHelper.ClaimRewards(offer.Goods);
            Record.MarketPurchases.Add(offer.Index);
            purchases.Add(offer.Index);
        }

        /// <summary>The fighter comes with the answer.</summary>
        public void BuyHero(int slot, HeroDataRaw hero)
        {
            // Sends the waiting market purchases first, so that the backend gets them before the
            // hero, in the order they were made.
            purchases.Flush();
            Inventory.ChargeCurrency(Currency.FantasyHard, Rules.GetHeroPrice(slot, hero));
            Record.HeroPurchases.Add(slot);
            PlayFabManager.BuyFantasyHero(slot);
        }

        public void BuyTickets(int batches)
        {
            var (gems, tickets) = Rules.TicketOffer(batches);
            Inventory.ChargeCurrency(Currency.Gems, gems);
            MivvoHelper.ClaimRewards(tickets);
            // Only the pack uses up the day's purchase. Single batches leave TicketPurchase alone
            // and can be bought again.
            if (batches == FantasyRules.TicketPack)
                Record.TicketPurchase = Rules.Day;
            PlayFabManager.FantasyPurchaseTickets(batches);
        }

        /// <summary>The store has delivered the currencies.</summary>
        public void OnBundleBought(PurchaseType product)
        {
            // Pays only the goods of a LocalPrize kind; paying the rest here would give them
            // twice.
            MivvoHelper.ClaimRewards(Rules.BundleGoods(product).Where(static goods => goods.Kind is LocalPrize));
            // Any product other than FantasyBundle counts as a boxes purchase, so callers must
            // pass only this event's products.
            if (product == PurchaseType.FantasyBundle)
                Record.BundlePurchases++;
            else
                Record.BoxesPurchases++;
        }

        /// <summary>
        /// Until this runs, queued purchases and perk choices may exist only on the device.
        /// </summary>
        public static void SendChanges()
        {
            purchases.Flush();
            perkChoices.Flush();
        }
    }
}
