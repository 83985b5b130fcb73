/*
 * Lays out and drives the two screens from which a player starts a raid or a boss fight. On each,
 * Build creates the nodes and keeps in fields the ones that change; Setup then fills those fields,
 * so it needs Build to have run. The raid screen gets its content from Smash.NextRaid and redraws
 * it through Land, both at the start and at the end of a spin. While SpinMe runs, isSpinning
 * blocks both buttons and speeds up the bulbs. On either screen the fight button builds a fresh
 * fight from the current roll, refuses if no fighter qualifies, and otherwise hands over to
 * ChooseTeam.
 */
using Game.Guild;
using Game.Store;

namespace Game.ClubSmash;

/// <summary>A screen that shows the next fight. It closes when that fight begins.</summary>
public abstract class SmashFightScreen : PopupHelper;

/// <summary>The spinner: rival, location and both factions of the next raid. A reroll lets the reels run and stop one after the other.</summary>
public sealed class UI_ClubSmashPopup_BattleInfo : SmashFightScreen
{
    /// <summary>
    /// SpinTicks is the number of the last tick, counted from 0, and also the tick on which the
    /// last reel stops. Each earlier reel stops TicksBetweenReels sooner than the one after it.
    /// </summary>
    const int SpinTicks = 20,
        TicksBetweenReels = 4;

    /// <summary>
    /// Paces the spin: it is both the wait between two ticks and the time given to each slide of a
    /// reel.
    /// </summary>
    const float TickSeconds = 0.05f;

    /// <summary>
    /// Land empties and refills the scenery. The three reels are kept so that SpinMe can slide and
    /// punch each one as a whole, with its contents inside.
    /// </summary>
    Node scenery = null!,
        rivalReel = null!,
        locationReel = null!,
        factionReel = null!;
    UI_GuildWidget_Emblem emblem = null!;
    Sprite picture = null!,
        myFaction = null!,
        enemyFaction = null!;
    Label rivalName = null!,
        locationName = null!,
        myName = null!,
        enemyName = null!;
    ButtonHelper reroll = null!;
    /// <summary>
    /// Only SpinMe changes this. The click handlers, IsBusy and the bulbs read it.
    /// </summary>
    bool isSpinning;

    public override bool IsBusy => isSpinning;

    [Layout("UI/ClubSmashPopup_BattleInfo")]
    static Node Build(UI_ClubSmashPopup_BattleInfo s)
    {
        const float width = 620;
        // The streak bonus is read once, while the screen is built. A reroll does not refresh its
        // label.
        var (rules, bonus) = (Smash.Rules, Smash.Rules.DefeatStreakBonus(Smash.MyClubSmashLocal.DefeatStreak));
        s.rivalReel = new Node(
            "rival",
            (s.emblem = UI_GuildWidget_Emblem.Build(140)).At(-214, 0),
            Kit.Loud("smash_target", Token.Caption, 400).Left().At(-124, 32),
            (s.rivalName = Kit.Loud("", Token.Title, 410).Golden().Left().Named("rival name")).At(-124, -12)
        );
        s.locationReel = new Node(
            "location",
            SmashLooks.Postcard(out s.picture, width, 230),
            (s.locationName = Kit.Loud("", Token.Show, width - 60).Named("location name")).At(0, -66)
        );
        s.factionReel = new Node(
            "factions",
            Side("smash_your_team", out s.myFaction, out s.myName).At(-180, 0),
            Kit.Loud("smash_versus", Token.Show, 110).Golden().At(0, 4),
            Side("smash_their_team", out s.enemyFaction, out s.enemyName).At(180, 0)
        );
        var machine = Kit.ClothPanel(SmashLooks.Machine, 734, 730)
            .Holding(
                s.Bulbs(),
                Kit.Spotlight(170, width, s.rivalReel).At(0, 238),
                new Node("window", s.locationReel).At(0, 24),
                Kit.Spotlight(216, width, s.factionReel).At(0, -214)
            );
        // The streak label is created even without a bonus, with an empty text.
        var screen = Kit.Screen(
            s,
            "smash_next_raid",
            s.scenery = new Node("scenery"),
            Kit.Balance(Currency.SmashTickets).At(0, 508),
            machine.At(0, 104),
            Kit.Loud(bonus > 0 ? LanguageManager.Get("smash_streak", bonus).In(Token.Good) : "", Token.Heading, 680)
                .Named("streak")
                .At(0, -288),
            SmashLooks
                .Drops(
                    rules.GetSmashFightRewards(isWin: true, Smash.IsLastEventDay, isDropping: true),
                    rules.DropChance(isLuckyBoss: false),
                    "clubsmash_chance_to_drop",
                    "smash_for_win"
                )
                .On("glass", 700, Token.S12)
                .At(0, -382),
            s.reroll = Kit.PricedButton("smash_reroll", s.OnSpinClicked, Style.Secondary, 280).Named("reroll").At(-206, -540),
            Kit.Button("btn_fight", s.OnFightClicked, width: 400, height: Token.ButtonBig).Named("go").At(148, -540)
        );
        s._bottomAnchor!.Add(Kit.HelpKey(() => SmashLooks.Help(s)).At(327, 0).Node);
        return screen.With(new Themed { Theme = SmashLooks.City });

        // The red picture and the empty name only fill the space until Setup shows the real raid.
        // The out parameters hand both parts back so that Show can change them later.
        static Node Side(string caption, out Sprite sign, out Label name) =>
            new(
                "side",
                Kit.Loud(caption, Token.Caption, 220).At(0, 80),
                (sign = Kit.Icon(Kit.Atlas, SmashLooks.Picture(ColorType.Red), 112)).At(0, 4),
                (name = Kit.Loud("", Token.Heading, 230)).At(0, -70)
            );
    }

    /// <summary>A row of bulbs down each side of the reels.</summary>
    Node Bulbs()
    {
        // Each row adds its left bulb and then its right one, so children 0 and 1 are row 0, and 2
        // and 3 are row 1. RunningLight relies on this order and on every child having a Sprite.
        // The 13 rows run from y = 306 down to 306 - 12 * 51 = -306.
        var bulbs = new Node("bulbs");
        for (var row = 0; row < 13; row++)
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                bulbs.Add(Kit.Part("white_circle").Sized(18, 18).Tinted(Token.Gold).At(side * 329, 306 - row * 51).Node);
        return bulbs.With(new RunningLight(this));
    }

    /// <summary>Every third bulb is bright. The light runs down, and faster while the reels turn.</summary>
    sealed class RunningLight(UI_ClubSmashPopup_BattleInfo machine) : Component
    {
        protected override void Update()
        {
            // The step comes straight from the clock, so no position has to be stored: it advances
            // 2 rows a second at rest and 8 during a spin. Dividing a child's index by 2 gives its
            // row. At step 4, rows 1, 4, 7 and 10 are bright, since 4 % 3 = 1; at step 5 the light
            // is one row lower.
            var step = (long)(Time.Now * (machine.isSpinning ? 8 : 2));
            for (var i = 0; i < Node.Children.Count; i++)
                Node.Children[i].Get<Sprite>()!.Colour = i / 2 % 3 == step % 3 ? Token.TextLight : Token.Gold.WithAlpha(0.7f);
        }
    }

    /// <summary>
    /// There has to be a next raid when this screen opens, because Value throws on null.
    /// </summary>
    protected override void Setup() => Land(Smash.NextRaid!.Value);

    /// <summary>
    /// Puts the screen in its resting state for one raid: all three reels agree, the backdrop
    /// matches the location and the reroll button shows the current count.
    /// </summary>
    void Land(ClubSmashRollData raid)
    {
        Show(raid, raid, raid);
        // The old backdrop has to go first, or each reroll would leave another one in the scenery
        // node.
        foreach (var old in scenery.ChildrenNow())
            old.Destroy();
        scenery.Add(Kit.Scenery(SmashLooks.Scene(raid.LocationRoll).ToString(), 0.25f));
        ShowRerolls();
    }

    /// <summary>
    /// The price on the button is the number of rerolls left, not a cost, and the last argument
    /// tells whether there is at least one. Call this after anything that changes that number.
    /// </summary>
    void ShowRerolls() =>
        reroll.Cost(Kit.Atlas, "clubSmash_retry", $"{Smash.MyClubSmashLocal.Refreshies}", Smash.MyClubSmashLocal.Refreshies > 0);

    /// <summary>Each reel shows its part of one raid.</summary>
    void Show(ClubSmashRollData rival, ClubSmashRollData location, ClubSmashRollData factions)
    {
        // The three parameters may be different raids, which lets a stopped reel show the final
        // raid while the others still show passing ones.
        emblem.RefreshVisuals(Smash.RivalOf(rival).Settings());
        // The rival's name is escaped so that characters in it are not read as label markup. The
        // other names come from SmashLooks and are used as they are.
        rivalName.Text = Label.Escape(Smash.RivalOf(rival).Name);
        (picture.Name, locationName.Text) = (SmashLooks.Picture(location.LocationRoll), SmashLooks.Name(location.LocationRoll));
        (myFaction.Name, myName.Text) = (SmashLooks.Picture(factions.MyFactionRoll), SmashLooks.Name(factions.MyFactionRoll));
        (enemyFaction.Name, enemyName.Text) = (SmashLooks.Picture(factions.EnemyFactionRoll), SmashLooks.Name(factions.EnemyFactionRoll));
    }

    /// <summary>
    /// A tap ends in one of three ways: feedback about lag if the rolls are not ready, a
    /// confirmation if rerolls are left, or else an offer to buy more. Nothing is spent before the
    /// player says yes.
    /// </summary>
    void OnSpinClicked()
    {
        if (isSpinning || MivvoHelper.CheckForDailyReset())
            return;
        var (rules, left) = (Smash.Rules, Smash.MyClubSmashLocal.Refreshies);
        if (!MivvoRolls.IsReady(MivvoRolls.ClubSmashRolls, 2))
            BufferManager.ShowQueueLagFeedback();
        else if (left > 0)
            GeneralManager.ShowPromptMessage(
                new()
                {
                    Title = LanguageManager.Get("confirm_refreshy_spin_title", left),
                    Message = LanguageManager.Get("confirm_refreshy_spin_msg"),
                    VendorName = SmashLooks.Docks.Keeper,
                    PromptType = Prompt.PromptType.Confirmation,
                    YesCallBack = () =>
                    {
                        // Reroll has to succeed before NextRaid is read, so that the reels get the
                        // new raid. The outcome is therefore settled before the first tick, and
                        // the spin only reveals it.
                        if (Smash.Reroll())
                            StartRoutine(SpinMe(Smash.NextRaid!.Value));
                    },
                    NoCallBack = static () => { },
                }
            );
        else
            GeneralManager.ShowPromptMessage(
                new()
                {
                    Title = Kit.NameOf(new Reward(LocalPrize.CS_ClubSmashRefreshies, rules.ReSpinsRefillAmount)),
                    Message = LanguageManager.Get(
                        Smash.IsLastEventDay ? "smash_rerolls_last" : "smash_rerolls_more",
                        rules.ReSpinsRefillAmount
                    ),
                    VendorName = SmashLooks.Docks.Keeper,
                    RefreshTimerType = Smash.IsLastEventDay ? null : RefreshTimer.TimerType.Daily,
                    Exchange = new()
                    {
                        PriceCurrency = Currency.Gems,
                        Price = rules.ReSpinsPrice,
                        Reward = LocalPrize.CS_ClubSmashRefreshies,
                        RewardAmount = rules.ReSpinsRefillAmount,
                    },
                    YesCallBack = () =>
                    {
                        // The sound is for a successful purchase only, but the count is redrawn
                        // either way.
                        if (Smash.BuyRerolls())
                            SoundManager.ClickPositive();
                        ShowRerolls();
                    },
                    NoCallBack = static () => { },
                }
            );
    }

    /// <summary>
    /// Runs ticks 0 to 20, about 21 * 0.05 = 1.05 seconds of waiting, and then lands on the given
    /// raid.
    /// </summary>
    IEnumerator SpinMe(ClubSmashRollData raid)
    {
        isSpinning = true;
        // The reroll has already been taken by now, so the button shows the lower count from the
        // start of the spin.
        ShowRerolls();
        Node[] reels = [rivalReel, locationReel, factionReel];
        // The upper bound is inclusive because the last reel stops exactly on SpinTicks. Without
        // that tick it would get neither its punch nor its stop sound.
        for (var tick = 0; tick <= SpinTicks; tick++)
        {
            // A made-up raid for the reels that still turn. The remainders keep the location and
            // the factions in range at any tick. The enemy faction advances two steps per tick and
            // starts one ahead, so the two signs do not simply run in parallel.
            var passing = new ClubSmashRollData(
                tick,
                (ClubSmashLocation)(tick % SmashRules.Locations),
                (ColorType)(tick % SmashRules.Factions),
                (ColorType)((tick * 2 + 1) % SmashRules.Factions)
            );
            // At tick 13, for example, the rival reel already shows the final raid while the
            // location and the factions still show the passing one.
            Show(Of(0), Of(1), Of(2));
            foreach (var (i, reel) in reels.Index())
                if (tick < Stop(i))
                    Core.SlideMe(reel, 18, TickSeconds);
                else if (tick == Stop(i))
                {
                    // The equality makes this happen once per reel; later ticks leave a stopped
                    // reel alone. The pitch rises with each stop: 0.9, 1.0, 1.1.
                    Core.PunchMe(reel, 0.35f, 0.12f);
                    SoundManager.PlayPitchedSfx(SFX.SlotsRollStop, 0.9f + 0.1f * i, 0.8f);
                }
            SoundManager.TickTiny();
            yield return MivvoHelper.MivvoWait(TickSeconds);

            ClubSmashRollData Of(int reel) => tick < Stop(reel) ? passing : raid;
        }
        // The reels already show this raid. What changes here is the backdrop, which keeps the old
        // location until the last reel has stopped.
        Land(raid);
        SoundManager.Collect();
        isSpinning = false;

        // Counts back from the last reel: with three reels the stops are 20 - 2 * 4 = 12, 20 - 4 =
        // 16 and 20.
        int Stop(int reel) => SpinTicks - (reels.Length - 1 - reel) * TicksBetweenReels;
    }

    void OnFightClicked()
    {
        if (isSpinning || MivvoHelper.CheckForDailyReset())
            return;
        // The raid is read at the tap, so after a reroll this is the new one. An empty pool means
        // that no fighter can be sent, and the refusal names the faction that is asked for.
        var fight = new SmashFight { Roll = Smash.NextRaid!.Value.Number };
        if (fight.Pool.Count == 0)
        {
            Core.Refuse(LanguageManager.Get("smash_no_faction", SmashLooks.Name(fight.Faction)));
            return;
        }
        SoundManager.Click(true);
        fight.ChooseTeam();
    }
}

/// <summary>The boss of the next attack, the guild's bonus against it and the fighters that may face it.</summary>
public sealed class UI_ClubSmashPopup_BattleInfo_Boss : SmashFightScreen
{
    /// <summary>The colours of the guild's bonus, each up to a percentage.</summary>
    static readonly (ColorType Colour, float Most)[] tierColors =
    [
        (ColorType.Green, 25),
        (ColorType.Blue, 50),
        (ColorType.Purple, 100),
        (ColorType.Red, float.MaxValue),
    ];

    /// <summary>
    /// One key with two uses: it is the text of the bonus line, and it links the icon to
    /// ExplainBonus.
    /// </summary>
    const string BonusTooltip = "smashboss_atk_bonus_tooltip";

    BossFigure boss = null!;

    /// <summary>
    /// The argument is not used, which is why Build can pass an empty text for the paragraph below
    /// the bonus. Percent adds signs that this sentence does not want, so they are trimmed from the
    /// ends: "+5%" would become "5".
    /// </summary>
    [Explains(BonusTooltip)]
    static string ExplainBonus(string rest) =>
        LanguageManager.Get("smashboss_atk_bonus_info", SmashLooks.Percent(Smash.Rules.BossAttackBoost(1)).Trim('+', '%'));

    /// <summary>
    /// Makes a new fight from the current roll at each call, with roll 0 if there is no next boss.
    /// </summary>
    static SmashBossFight NextFight() => new() { Roll = Smash.NextBoss ?? 0 };

    [Layout("UI/ClubSmashPopup_BattleInfo_Boss")]
    static Node Build(UI_ClubSmashPopup_BattleInfo_Boss s)
    {
        var (fight, rules, boost) = (NextFight(), Smash.Rules, Smash.BossAttackBoost);
        // Takes the first tier whose limit is not exceeded, so tierColors has to stay in rising
        // order: a boost of 25 is green, 26 is blue and 101 is red. The float.MaxValue at the end
        // means that First finds a tier for large boosts too.
        var bonus = Kit.Icon(Kit.Atlas, $"boss_icon_attack_bonus_{tierColors.First(tier => boost <= tier.Most).Colour}", 72)
            .Explained(BonusTooltip)
            .Named("bonus");
        // The rays and the golden line belong to a lucky boss; otherwise null takes their place
        // among the children. The fight must have a boss faction, since Value throws without one.
        return Kit.StageScreen(
            s,
            new Page(SmashLooks.Boss, fight.Title)
            {
                Help = () => SmashLooks.Help(s),
                Timer = Kit.Countdown(RefreshTimer.TimerType.Daily),
                Balances = [Kit.Balance(Currency.SmashBossTickets)],
                Actions = [Kit.Button("btn_fight", s.OnFightClicked, width: 420, height: Token.ButtonPrompt).Named("go")],
            },
            new Node(
                "stage",
                fight.IsLucky ? Kit.Part("rays_gold").Sized(900, 900).Faded(0.7f).Spinning(10).At(0, 280).Node : null,
                s.boss = Kit.BossFigure(400).At(0, 70),
                Kit.Across(
                        Token.S8,
                        Kit.Icon(Kit.Atlas, SmashLooks.Picture(fight.BossFaction!.Value), 48),
                        Kit.Loud(SmashLooks.Name(fight.BossFaction.Value), Token.Heading).Named("faction")
                    )
                    .On("tag", padding: Token.S8)
                    .At(0, 506),
                fight.IsLucky ? Kit.Loud("smash_lucky_info", Token.Heading, 680).Golden().At(0, 50).Node : null
            ),
            720,
            Kit.Across(
                    Token.S16,
                    bonus,
                    Kit.Down(
                            0,
                            Kit.Loud($"{LanguageManager.Get(BonusTooltip)} {SmashLooks.Percent(boost).In(Token.Good)}", Token.Heading, 560)
                                .Left(),
                            Kit.Paragraph(ExplainBonus(""), 560, 58, Token.Caption).Left().Light()
                        )
                        .Left()
                )
                .On("well", Kit.PageWidth),
            UI_TeamPopup_SmashHelper.OfBoss(),
            SmashLooks
                .Drops(
                    rules.GetBossFightRewards(fight.IsLucky, isDropping: true),
                    rules.DropChance(fight.IsLucky),
                    "clubsmash_chance_to_drop_boss"
                )
                .On("well", Kit.PageWidth, Token.S12)
        );
    }

    protected override void Setup()
    {
        // A lucky boss has a figure of its own. The figure is chosen before the roar, as Build
        // leaves it without one.
        var fight = NextFight();
        boss.Show(fight.IsLucky ? nameof(HeroName.SmashLuckyBoss) : nameof(HeroName.SmashBoss), fight.BossFaction!.Value);
        boss.Roar();
    }

    void OnFightClicked()
    {
        if (MivvoHelper.CheckForDailyReset())
            return;
        var fight = NextFight();
        // The ticket is checked before the pool, so a player who lacks both is told about the
        // ticket. This only checks the number of tickets and takes none.
        if (Inventory.SmashBossTickets < 1)
            Core.Refuse(LanguageManager.Get("smash_no_boss_tickets"));
        else if (fight.Pool.Count == 0)
            Core.Refuse(LanguageManager.Get("smash_no_wanted"));
        else
        {
            SoundManager.Click(true);
            fight.ChooseTeam();
        }
    }
}
