/*
 * Builds the battle controls, fits them to the fight and animates them. Build makes the bars and
 * panels first, which fills the null! fields, and only then attaches the menu; Setup, run from
 * Awake, relies on those fields. After that, events drive the view: OnRoundStart counts the rounds
 * and brings the bars in, ShowTeamHealth refreshes health and portraits, ShowPanels follows each
 * change of IsPaused, and Hide ends it. The flags isSpeedChange and IsPaused together decide which
 * panel opens or closes.
 */
namespace Game.Battle;

// How the controls look: both teams' health and the round at the top, the player's fighters and the keys at the bottom.
public sealed partial class UI_BattleMenu
{
    /// <summary>
    /// fader covers both bars and menuFader only the keys, so a pause can hide the keys while
    /// health stays in view. The other two each fade one panel, and their Node is that panel's
    /// root.
    /// </summary>
    Widget fader = null!,
        menuFader = null!,
        pauseFader = null!,
        speedFader = null!;
    Node turnsNode = null!,
        speedNode = null!,
        speedNews = null!,
        skipNode = null!,
        recNode = null!,
        resumeNode = null!,
        retryNode = null!,
        quitNode = null!,
        pauseMenuSlider = null!,
        speedMenuSlider = null!;
    Label turnLabel = null!,
        speedLabel = null!,
        ownName = null!,
        enemyName = null!;
    Bar ownHealth = null!,
        enemyHealth = null!;
    UI_BattleInfoWidget signs = null!;
    /// <summary>
    /// The position in this array is the index into SPEEDS and LOCKS, and also the value stored as
    /// BattleSpeed.
    /// </summary>
    UI_BattleMenu_SpeedOption[] speedOptions = null!;
    /// <summary>
    /// Stays empty until the first ShowTeamHealth, which takes emptiness as the sign to fill the
    /// tray.
    /// </summary>
    readonly List<TeamPortrait> portraits = [];
    Node tray = null!;
    /// <summary>
    /// Null unless the fight names a giant; ShowTeamHealth chooses between this and enemyHealth by
    /// that.
    /// </summary>
    GiantHealth? giant;

    /// <summary>
    /// The arguments of new Node are evaluated before With runs, so every control exists by the
    /// time the menu becomes part of the node. Attaching it earlier could let Setup meet null
    /// fields.
    /// </summary>
    internal static Node Build(out UI_BattleMenu menu)
    {
        menu = new UI_BattleMenu();
        return new Node("menu", menu.BuildBars(), menu.BuildPanels()).With(new Panel { Layer = Layers.Battle + 2 }, menu);
    }

    Node BuildBars()
    {
        fader = new Widget { Alpha = 0 };
        menuFader = new Widget();
        turnLabel = Kit.Loud("1/15", 34).Golden().At(0, -13);
        turnsNode = Kit.Plate("key_night", 156, 78)
            .At(0, -58)
            .Holding(Kit.Loud(LanguageManager.Get("battle_round"), 22, 130).Soft().At(0, 17), turnLabel);
        ownName = Kit.Loud("", 24, 250).Left().At(-352, -34);
        enemyName = Kit.Loud("", 24, 250).Right().At(352, -34);
        ownHealth = Kit.Bar(256, Style.Leaf, 1, 24).At(-224, -68);
        enemyHealth = Kit.Bar(256, Style.Vermilion, 1, 24).At(224, -68);
        // With the pivot at its right end the fill shrinks towards the outer edge of the screen.
        // Its fixed end sits at 125, just inside half of the bar's width of 256.
        enemyHealth.Fill.Pivot = new Vector2(1, 0.5f);
        enemyHealth.Fill.Node.X = 125;
        recNode = Kit.Tag(LanguageManager.Get("battle_replay")).Node.Parent!.At(0, -130);
        var top = new Node(
            "top",
            Kit.Plate("shadow_top", 760, 190).At(0, -95),
            ownName,
            enemyName,
            ownHealth,
            enemyHealth,
            turnsNode,
            recNode
        ).With(new Anchor(Edge.Top));
        // A giant brings its own health display, so the usual name and bar are switched off and
        // the replay tag moves down from -130 to -240 to clear it.
        if (BattleManager.Fight.GiantName is { } giantName)
        {
            top.Add((giant = GiantHealth.Build(giantName)).Node);
            enemyName.Node.Active = enemyHealth.Node.Active = false;
            recNode.Y = -240;
        }

        speedLabel = Kit.Loud("1x", 34).At(0, 2);
        var speed = Kit.Key("white", OnSpeedClicked, style: Style.Amber, size: 80).At(240, 64).Named("speed");
        // The key shows the current speed as text, so its icon gives way to speedLabel.
        speed.Icon!.Node.Active = false;
        speed.Face.Holding(speedLabel);
        var news = Kit.Text("battle_speed_new", Token.Body);
        // The bubble hangs from its right edge, so a longer translation grows to the left, away
        // from the key. A text 200 wide gets a plate of 248, and its centre at -124 is the middle
        // of that plate.
        speedNews = new Node(
            "speed news",
            Kit.Plate("speech", TextMeasure.Width(news) + 48, 64).Pivoted(1, 0.5f).Holding(news.At(-TextMeasure.Width(news) / 2 - 24, 1)),
            Kit.Part("speech_tip").Turned(90).At(8, 0)
        )
            .At(-64, 0)
            .With(new Bob(4, 4));
        speed.Node.Add(speedNews);
        speedNode = speed;
        skipNode = Kit.Key("battle_key_skip", OnSkipClicked, size: 72).At(328, 64).Named("skip");
        var pause = Kit.Key("battle_key_pause", OnPauseClicked, size: 72).At(-328, 64).Named("pause");
        tray = new Node("tray").At(0, 172);
        var bottom = new Node(
            "bottom",
            Kit.Plate("shadow_bottom", 760, 300).At(0, 150),
            tray,
            new Node("keys", pause, speedNode, skipNode).With(menuFader)
        ).With(new Anchor(Edge.Bottom));
        return new Node("bars", top, bottom).With(fader);
    }

    Node BuildPanels()
    {
        var resume = Kit.Button(LanguageManager.Get("btn_continue"), OnResumeClicked, width: 400, height: Token.ButtonPrompt)
            .At(0, 204)
            .Named("resume");
        var retry = Kit.Button(LanguageManager.Get("battle_retry"), OnRetryClicked, Style.Secondary, 192).At(-104, 92).Named("retry");
        var quit = Kit.Button(LanguageManager.Get("battle_give_up"), OnQuitClicked, Style.Danger, 192).At(104, 92).Named("quit");
        (resumeNode, retryNode, quitNode) = (resume, retry, quit);
        var paper = Kit.Paper(560, 660)
            .Holding(
                Kit.Ribbon(LanguageManager.Get("battle_paused"), 360).Node.Parent!.At(0, 322),
                resume,
                retry,
                quit,
                UI_BattleMenu_FactionLegend.Build().At(0, -84)
            );
        signs = UI_BattleInfoWidget.Build();
        paper.Holding(
            Kit.Button("shop_battle_info_title", signs.PlayIntro, Style.Night, 400, Token.ButtonRow).Named("signs key").At(0, -250)
        );
        // This button has no action: it takes taps on the paper, which would otherwise reach the
        // dimmed ground behind and resume the fight. The speed sheet gets one for the same reason.
        paper.Node.Add<Button>();
        pauseMenuSlider = new Node("pause", Kit.Figure("vendor_settings_turtle", 340, 330).At(-130, 240), paper).At(0, -70);
        pauseFader = new Widget { Alpha = 0 };

        // One row per speed, 88 apart from the top: 150, 62, -26, -114, -202. LOCKS needs an entry
        // for each speed, or this throws.
        speedOptions =
        [
            .. Enumerable.Range(0, SPEEDS.Length).Select(i => UI_BattleMenu_SpeedOption.Build(this, i, LOCKS[i]).At(0, 150 - i * 88)),
        ];
        var sheet = Kit.Night(360, 540).Holding(Kit.Ribbon(LanguageManager.Get("battle_speed"), 280).Node.Parent!.At(0, 262));
        foreach (var option in speedOptions)
            sheet.Holding(option);
        sheet.Node.Add<Button>();
        speedMenuSlider = sheet;
        speedFader = new Widget { Alpha = 0 };
        return new Node(
            "panels",
            Panel("pause_menu", pauseFader, pauseMenuSlider, signs.Node), // not a text
            Panel("speed_menu", speedFader, speedMenuSlider) // not a text
        );

        // A tap beside a panel resumes.
        Node Panel(string name, Widget alpha, params ReadOnlySpan<Node> content) =>
            new Node(name, Kit.Dim(0.5f, OnResumeClicked)).Holding(content).With(alpha).Off();
    }

    void Setup()
    {
        recNode.Active = ModeResults.IsReplay;
        skipNode.Active = CanSkip;
        retryNode.Active = quitNode.Active = !CanSkip;
        // With retry and quit hidden, resume moves down into the space they leave.
        resumeNode.Y = CanSkip ? 144 : 204;
        // Index 0 is open from the start, so the key appears once there is a choice: at level 1
        // FastestOpen is 0, at level 2 it is 1.
        speedNode.Active = FastestOpen > 0;
        // The bubble shows only for a speed faster than both the one in use and the one last seen.
        // At level 20 FastestOpen is 2; with 1 in use and 1 seen it shows, and opening the speed
        // menu stores 2, which silences it.
        speedNews.Active = FastestOpen > Math.Max(GetSpeedIndex, Settings.GetInteger(SPEED_SEEN));
        // Without a skip key the speed key takes the place at the edge.
        if (!CanSkip)
            speedNode.X = 324;
        // Label text can carry markup in brackets, as turnLabel does, so a name typed by a player
        // is escaped.
        ownName.Text = string.IsNullOrEmpty(UserProfile.DisplayName)
            ? LanguageManager.Get("battle_own_team")
            : Label.Escape(UserProfile.DisplayName);
        enemyName.Text = BattleManager.Fight.Title is { Length: > 0 } title ? title : LanguageManager.Get("battle_enemies");
        if (BattleManager.Fight.IsDefending)
        {
            // The attacker always stands at the left.
            (ownName.Text, enemyName.Text) = (enemyName.Text, ownName.Text);
            // Only names and colours change sides. ownHealth goes on showing the heroes whose
            // IsEnemy is false, who in a defence are the opponents.
            ownHealth.Paint(Style.Vermilion);
            enemyHealth.Paint(Style.Leaf);
        }
        RefreshSpeedVisuals();
    }

    /// <summary>
    /// Reads the stored setting, so store BattleSpeed before calling. The label gives the step and
    /// not the factor: index 2 reads "3x" while SPEEDS holds 1.5.
    /// </summary>
    void RefreshSpeedVisuals()
    {
        speedLabel.Text = $"{GetSpeedIndex + 1}x";
        Core.GlowMe(speedLabel);
        Core.PunchMeSoft(speedNode);
    }

    /// <summary>
    /// Rounds count from 0 and the label from 1, held at the limit: with a limit of 15, round 3
    /// reads 4/15 and round 15 still reads 15/15.
    /// </summary>
    void OnRoundStart(int round)
    {
        if (round == 0)
            ShowRoundsUI();
        var limit = BattleRounds.Of(BattleManager.BattleMode);
        turnLabel.Text = $"{Math.Min(round + 1, limit)}[D2FFFD]/{limit}";
        Core.GlowMe(turnLabel);
        Core.PunchMeSoft(turnLabel);
    }

    /// <summary>The controls appear with the first round, except in the first campaign battle.</summary>
    void ShowRoundsUI()
    {
        // Leaving here keeps the bars at the alpha of 0 they were built with.
        if (Statistics.CampaignLevel == 0 && BattleManager.BattleMode == BattleMode.Campaign)
            return;
        fader.AlphaTo(1, 0.2f).Delay(0.2f).Ease(Ease.OutQuart);
        Core.SlideMeX(skipNode, 100, 0.5f);
        Core.SlideMeX(speedNode, 100, 0.5f);
        Core.SlideMe(turnsNode, 100, 0.5f);
        Core.SlideMe(tray, -160, 0.5f);
    }

    /// <summary>
    /// Runs from the setter of IsPaused, after the clock has changed. isSpeedChange must be set
    /// before IsPaused, since it picks the panel to open and later the same one to close. The
    /// tweens use real time because the game clock nearly stands still in a pause.
    /// </summary>
    void ShowPanels()
    {
        var (panel, alpha, slider) = isSpeedChange
            ? (speedFader.Node, speedFader, speedMenuSlider)
            : (pauseFader.Node, pauseFader, pauseMenuSlider);
        // Finishes a fade-out that is still running, callback included. Otherwise its callback
        // would switch the panel off after it had been opened again.
        Tweens.Complete(alpha, callbacks: true);
        turnsNode.Active = !IsPaused;
        menuFader.Alpha = IsPaused ? 0 : 1;
        if (IsPaused)
        {
            panel.Active = true;
            alpha.AlphaTo(1, 0.08f).RealTime();
            // From() starts at -100 and ends where the slider stands now, so an unfinished slide
            // must first reach its resting place, or the panel would settle too low.
            Tweens.Complete(slider);
            slider.MoveYTo(-100, 0.2f).From().Ease(Ease.OutExpo).RealTime();
        }
        else
            alpha.AlphaTo(0, 0.05f).RealTime().OnComplete(() => panel.Active = false);
    }

    void Hide()
    {
        // A fade-in may still be waiting out its delay and would work against this fade-out.
        Tweens.Complete(fader);
        fader.AlphaTo(0, 0.1f).Ease(Ease.OutQuart);
    }

    // ---------- health of the teams ----------

    public void ShowTeamHealth()
    {
        // An empty team leaves the list empty, so the next call tries again.
        if (portraits.Count == 0)
            FillTray();
        ownHealth.Run(ShareOf(false), 0.3f);
        // For a giant the second argument adds up the health of its companions, but only where the
        // fight scores damage to them. Each is floored at 0, so a fallen one cannot lower the sum.
        if (giant is null)
            enemyHealth.Run(ShareOf(true), 0.3f);
        else if (BattleManager.BattleData?.AllHeroes.Find(static hero => hero.IsGiant) is { } boss)
            giant.Show(
                boss.BattleStats,
                BattleManager.Fight.ScoresGangDamage
                    ? BattleManager
                        .BattleData.AllHeroes.Where(static hero => hero.BattleStats.IsEnemy && !hero.IsGiant)
                        .Sum(static hero => Math.Max(0L, hero.BattleStats.Battle_HP))
                    : 0
            );
        foreach (var portrait in portraits)
            portrait.Refresh();
    }

    /// <summary>
    /// Health left as a share of the side's total. Heroes at -50 of 200 and 150 of 300 give 150 /
    /// 500 = 0.3, since health below 0 counts as 0.
    /// </summary>
    static float ShareOf(bool enemies)
    {
        long now = 0,
            most = 0;
        foreach (var hero in BattleManager.BattleData?.AllHeroes ?? [])
        {
            if (hero.BattleStats.IsEnemy != enemies)
                continue;
            now += Math.Max(hero.BattleStats.Battle_HP, 0);
            most += hero.BattleStats.Battle_HP_Cap;
        }
        // With no battle data or no heroes on this side the bar reads empty instead of dividing by
        // zero.
        return most == 0 ? 0 : (float)now / most;
    }

    /// <summary>
    /// Centres the row around 0 at steps of 121: three fighters stand at -121, 0 and 121, two at
    /// -60.5 and 60.5.
    /// </summary>
    void FillTray()
    {
        var team = BattleManager.GetHeroesInTeam(BattleManager.Fight.IsDefending);
        for (var i = 0; i < team.Count; i++)
        {
            var portrait = TeamPortrait.Build(team[i]).At((i - (team.Count - 1) / 2f) * 121, 0);
            portraits.Add(portrait);
            tray.Add(portrait.Node);
        }
    }
}
