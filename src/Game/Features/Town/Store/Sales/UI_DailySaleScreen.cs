namespace Game.Store;

/// <summary>The quest bundle: each step of the month's quest points pays a free part, and a premium part to those who have the card.</summary>
public sealed class UI_DailySaleScreen : PopupHelper
{
    static readonly Theme Look = new("MENU_TAVERN", 0xD8348C)
    {
        Keeper = "vendor_panda",
        Ribbon = Style.Purple,
        Pattern = "scrolls",
    };

    Listing<Step> steps = null!;
    ButtonHelper unlock = null!;

    [Layout("UI/DailySaleScreen")]
    static Node Build(UI_DailySaleScreen s) =>
        Kit.TaskScreen(
            s,
            new Page(Look, "quest_bundle")
            {
                Says = "store_quest_says",
                Timer = Kit.Countdown(RefreshTimer.TimerType.Monthly, "kit_resets_in"),
                Actions = [s.unlock = Kit.Button("store_quest_unlock", s.OnUnlockClicked).Named("unlock")],
            },
            new Node(
                "columns",
                Kit.Loud("free", Token.Body, 180).At(-250, 0),
                Kit.Loud("store_premium", Token.Body, 180).Golden().At(-40, 0)
            ).With(new Widget { Size = new(Kit.PageWidth, 32) }),
            s.steps = Kit.ListOf(Step.Build())
        );

    protected override void Setup() => Refresh();

    void Refresh()
    {
        unlock.Node.Active = !DailySaleData.IsPurchased;
        steps.Show([.. DailySaleData.Tasks.OrderBy(Order)], static (step, task) => step.Show(task));

        static int Order(int task) =>
            DailySaleData.IsReady(task, false) ? 0
            : DailySaleData.IsReady(task, true) ? 1
            : DailySaleData.IsClaimed(task, true) ? 3
            : 2;
    }

    /// <summary>Shows the card's gems and the premium rewards that are reached already.</summary>
    void OnUnlockClicked()
    {
        static IReadOnlyList<Reward> Premium(bool isReached) =>
            [
                .. Reward.Sum(
                    DailySaleData
                        .Tasks.Where(task => DailySaleData.IsReached(task) == isReached)
                        .SelectMany(static task => DailySaleRules.Rewards(TuningDB.Table, task, true))
                ),
            ];
        UI_Market_BundleConfirmation.Ask(
            PurchaseType.QuestBonusCard,
            new(PriceTag.Free, [DailySaleRules.CardGoods(TuningDB.Table), .. Premium(true)])
            {
                Title = "store_quest_card",
                Picture = "store_pass",
            },
            Refresh,
            note: "store_quest_note",
            later: Premium(false)
        );
    }

    sealed class Step : Component
    {
        Sprite card = null!,
            padlock = null!,
            tick = null!;
        RewardRow free = null!,
            premium = null!;
        Bar bar = null!;
        ButtonHelper button = null!;
        int task;

        public static Step Build()
        {
            var s = new Step();
            s.card = Kit.Card(Kit.PageWidth, 136)
                .Named("task")
                .Holding(
                    (s.free = Kit.Rewards(88)).At(-250, 2),
                    Kit.Plate("tint_card", 208, 112).Tinted(Token.Of(Style.Purple)).At(-40, 2),
                    (s.premium = Kit.Rewards(88)).At(-40, 3),
                    (s.padlock = Kit.Icon(Kit.Atlas, "padlock_gold", 44)).At(54, 42),
                    (s.bar = Kit.Bar(250, Style.Teal, height: 30, text: " ")).At(212, 2),
                    (s.button = Kit.Button("", s.OnTapped, width: 220, height: Token.ButtonRow)).At(212, 2),
                    (s.tick = Kit.Icon(Kit.Atlas, "check", 64)).At(212, 2)
                );
            return s.card.Node.Add(s);
        }

        bool IsReady => DailySaleData.IsReady(task, false) || DailySaleData.IsReady(task, true);

        public void Show(int shown)
        {
            task = shown;
            var need = DailySaleRules.Required(TuningDB.Table, task);
            free.Show(DailySaleRules.Rewards(TuningDB.Table, task, false), DailySaleData.IsClaimed(task, false));
            premium.Show(DailySaleRules.Rewards(TuningDB.Table, task, true), DailySaleData.IsClaimed(task, true));
            card.Name = IsReady ? "card_gold" : "card";
            padlock.Node.Active = !DailySaleData.IsPurchased;
            tick.Node.Active = DailySaleData.IsClaimed(task, true);
            bar.Node.Active = !DailySaleData.IsReached(task);
            bar.Set(Math.Min(1, Statistics.DailyPoints / (float)need));
            bar.Text!.Text = $"{Kit.Amount(Statistics.DailyPoints)}/{Kit.Amount(need)}";
            button.Node.Active = !bar.Node.Active && !tick.Node.Active;
            button.Named(IsReady ? "claim" : "premium").Say(IsReady ? "kit_claim" : "store_premium");
            button.Style = IsReady ? Style.Primary : Style.Purple;
        }

        void OnTapped()
        {
            var screen = Node.GetAbove<UI_DailySaleScreen>()!;
            if (!IsReady)
                screen.OnUnlockClicked();
            else if (!MivvoHelper.CheckForDailyReset())
            {
                Kit.Claim(
                    () => DailySaleData.Claim(task),
                    [
                        .. free.Tiles.Where(_ => DailySaleData.IsReady(task, false)),
                        .. premium.Tiles.Where(_ => DailySaleData.IsReady(task, true)),
                    ]
                );
                screen.Refresh();
            }
        }
    }
}
