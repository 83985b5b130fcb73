/*
 * Builds and animates the screen at the end of a battle. Build creates the whole tree with empty
 * texts, ShowOutcome fills it from the mode's results, and PlayIntro sets it in motion, so they
 * have to run in this order. The look follows IsFestive: Celebrate makes the fighters hop, opens
 * the chest and runs the experience bar, while Mourn slides in the tips and opens the chest if
 * something is paid. Both work on what ShowOutcome has left in the stage, the tips node and the
 * list of reward icons.
 */
using Game.Stall;

namespace Game.Battle;

// How the end looks. Victory: the team cheers on its podium and a chest gives the rewards. Defeat: rain, tired fighters, and advice.
public sealed partial class UI_ResultsPopup
{
    /// <summary>Where the fighters stand, from the centre of the screen, and how large: the best one on top.</summary>
    static readonly (float X, float Y, float Size)[] podium =
    [
        (0, 104, 3.2f),
        (-192, 22, 2.65f),
        (192, 22, 2.65f),
        (-288, -66, 2.8f),
        (288, -66, 2.8f),
        (0, -94, 2.7f),
    ];

    /// <summary>The highest place for the best fighter's crown: the score stands above.</summary>
    const float CrownCeiling = 408;

    /// <summary>
    /// PanelY is measured from the centre of the screen, ChestY from the centre of the panel.
    /// AsideX is how far the chest moves left to make room for a single reward.
    /// </summary>
    const float PanelY = -300,
        PanelHeight = 372,
        ChestY = 2,
        AsideX = -104;

    static readonly Theme TipsLook = new("MENU_DEFEAT", 0x2A8CC8) { Keeper = "guild_vendor_3", Pattern = "scrolls" };

    Widget contentFader = null!;
    Node stage = null!,
        panelRays = null!,
        backdrops = null!,
        rewardsNode = null!,
        advice = null!,
        tipsNode = null!,
        confetti = null!,
        buttons = null!,
        score = null!,
        loading = null!,
        panel = null!,
        xp = null!;
    Sprite victoryRays = null!,
        night = null!,
        ribbon = null!,
        chest = null!,
        chestGlow = null!;
    Label ribbonText = null!,
        modeText = null!,
        scoreText = null!,
        retryText = null!,
        noteText = null!;
    Bar xpBar = null!;
    Badge levelNow = null!,
        levelNext = null!;
    ButtonHelper home = null!;
    /// <summary>
    /// In the order in which they leave the chest; the place in the list also sets the pitch of the
    /// sound.
    /// </summary>
    readonly List<ItemDrop> rewardIcons = [];

    [Layout("Popups/ResultsPopup")]
    static Node Build(UI_ResultsPopup s)
    {
        s._androidBackCloser = false; // a won fight must not be left by mistake
        s.backdrops = new Node("backdrops");
        s.victoryRays = Kit.Part("rays_gold").Sized(1700, 1700).At(0, 150).Faded(0.5f);
        s.victoryRays.Additive = true;
        s.victoryRays.Node.Add(new Spin(5));
        s.confetti = new Node("confetti", Confetti(0xFFD95A, 0xFF7D5A), Confetti(0x5FE3CF, 0xB8EE62), Confetti(0xF2388F, 0x9446DA)).Off();
        s.ribbonText = Kit.Loud("", 52, 330).At(0, 4);
        s.ribbon = Kit.Plate("ribbon", 400, 84).Named("ribbon").Holding(s.ribbonText);
        s.modeText = Kit.Tag("").Named("mode");
        s.scoreText = Kit.Tag("");
        // The tag's plate is the parent of its label. Keeping the plate lets ShowOutcome widen or
        // hide the whole tag and not just the words.
        s.score = s.scoreText.Node.Parent!;
        var heading = new Node("heading", s.modeText.Node.Parent!.At(0, 78), s.ribbon.Node, s.score.At(0, -74)).At(0, 508);

        s.loading = new Node("loading", Kit.Part("wheel").Fit(72, 72).Spinning()).At(0, 0).Off();
        s.home = Kit.Key("battle_key_home", s.QuitClicked, "results_key_home", size: 88).Named("home");
        var way = Kit.Button("btn_continue", s.ContinueClicked, Style.Primary, 348, Token.ButtonBig).Named("continue");
        // The same button leads on or starts the fight again; only its text is changed later.
        s.retryText = way.Text!;
        s.buttons = new Node(
            "buttons",
            s.home.At(-318, 0),
            Kit.Key("battle_key_stats", s.StatsClicked, "results_key_stats", size: 88).Named("stats").At(-214, 0),
            Kit.Key("battle_key_replay", s.ReplayClicked, "results_key_replay", size: 88).Named("replay").At(-110, 0),
            way.At(176, 0)
        );
        // The buttons and the loading wheel share this place, and ShowLoading shows one or the
        // other.
        s._bottomAnchor = new Node("way on", s.buttons, s.loading);
        return new Node(
            "results",
            s.backdrops,
            new Node("content", s.stage = new Node("stage"), s.confetti.At(0, 700), heading, s.BuildPanel()).With(
                s.contentFader = new Widget()
            ),
            new Node("bottom", s._bottomAnchor).With(new Anchor(Edge.Bottom, 84))
        );
    }

    static Node Confetti(uint one, uint other) =>
        new Node("bits").With(
            new Particles(Kit.Atlas, "white")
            {
                Size = new Vector2(900, 10),
                Rate = 9,
                Life = (4, 6),
                StartSize = (9, 17),
                StartSpeed = (60, 140),
                Direction = -90,
                Spread = 40,
                Gravity = new Vector2(0, -60),
                Drag = 0.35f,
                Spin = (-340, 340),
                FadeOut = 0.2f,
                StartColour = (Colour.Hex(one), Colour.Hex(other)),
            }
        );

    Node BuildPanel()
    {
        chestGlow = Kit.Part("glow_gold").Sized(520, 420).At(0, ChestY).Faded(0.9f);
        chestGlow.Additive = true;
        chest = Kit.Picture(Kit.Atlas, "results_chest_closed").At(0, ChestY);
        rewardsNode = new Node("rewards", chestGlow, chest);
        levelNow = Kit.Badge(Statistics.XpLevel.ToString(), "teal");
        levelNext = Kit.Badge((Statistics.XpLevel + 1).ToString(), "steel");
        // The bar is given a text from the start because RunXp later writes into that label.
        xpBar = Kit.Bar(540, Style.Teal, text: " ");
        xp = new Node("xp", xpBar, levelNow.At(-304, 0), levelNext.At(304, 0)).At(0, -PanelHeight / 2 + 52);
        noteText = Kit.Loud("", Token.Heading, 620).At(0, -PanelHeight / 2 + 52);
        tipsNode = new Node("tips");
        advice = new Node("advice");
        var rays = Kit.Part("rays_gold").Sized(900, 900).At(0, ChestY).Faded(0.3f);
        rays.Additive = true;
        rays.Node.Add(new Spin(-7));
        // The rays are larger than the panel and turn, so they are clipped to a size just inside
        // its frame.
        panelRays = new Node("rays", rays).With(new Panel { Clips = true, Size = new Vector2(696, PanelHeight - 38) });
        return panel = new Node("panel", night = Kit.Night(734, PanelHeight), panelRays, rewardsNode, advice, xp, noteText.Node)
            .With(new Widget { Size = night.Size })
            .At(0, PanelY);
    }

    // ---------- filling ----------

    void ShowOutcome()
    {
        // This is the look and not the outcome: a mode may celebrate a fight that was not won.
        // Whether a retry is offered is therefore decided by IsVictorious further down.
        var won = mode.IsFestive;
        var scenery = Kit.Scenery(won ? "MENU_VICTORY" : "MENU_DEFEAT");
        backdrops.Add(scenery);
        // The index is counted before the rays join: in a scenery with three children they go to
        // index 2, in front of the last one in the list.
        if (won)
            victoryRays.Node.SetParent(scenery, index: scenery.Children.Count - 1); // the light stands behind the podium
        confetti.Active = panelRays.Active = won;
        ribbonText.Text = won ? mode.VictoryText : mode.DefeatText;
        ribbon.Name = won ? "ribbon" : "ribbon_steel";
        modeText.Text = mode.Level.Length > 0 ? $"{mode.Title}  [FFCB52]{mode.Level}[-]" : mode.Title;
        // The plate is fitted after the text is set, since its width comes from the measured words
        // plus a margin of 56.
        modeText.Node.Parent!.Get<Sprite>()!.Width = TextMeasure.Width(modeText) + 56;
        // Only the player's side counts, also when it was defending. An empty team gives 0 and
        // does not throw.
        var best = BattleManager
            .GetHeroesInTeam(BattleManager.Fight.IsDefending)
            .Select(static hero => hero.BattleStats.StatDamage)
            .DefaultIfEmpty()
            .Max();
        scoreText.Text = mode.Score ?? LanguageManager.Get("results_best", Core.AbbreviateDamage(best));
        score.Get<Sprite>()!.Width = TextMeasure.Width(scoreText) + 56;
        if (mode.HasScoreRisen is { } hasRisen)
        {
            var arrow = Kit.Icon(Kit.Atlas, hasRisen ? "arrow_up" : "arrow_down", 34).Tinted(hasRisen ? Token.Good : Token.Bad);
            score.Add(arrow.Named("trend").At(TextMeasure.Width(scoreText) / 2 + 8, 0).Node);
            // The words move 18 to the left and the plate grows by twice that, so words and arrow
            // together stay in the middle.
            scoreText.Node.X = -18;
            score.Get<Sprite>()!.Width += 36;
        }
        // A score given by the mode is shown after any fight; the best damage that stands in for
        // it only after a festive end, and only above zero.
        score.Active = mode.Score is not null || won && best > 0;
        // The retry text needs three things: the fight was lost, the mode offers a retry, and
        // nothing is waiting in the lobby.
        retryText.Text = LanguageManager.Get(mode.IsVictorious || !mode.HasRetry || mode.MustGoToLobby ? "btn_continue" : "battle_retry");
        home.Node.Active = mode.HasWayHome;
        // Without the home key the other two move left to close the gap: from -214 to -278 and
        // from -110 to -174.
        foreach (var key in (ReadOnlySpan<string>)["stats", "replay"])
            if (!mode.HasWayHome)
                buttons.Find(key)!.X -= 64;
        home.Note(StoreManager.IsAnyReady ? "!" : ""); // a stall has earned something
        ShowFighters(won);
        if (mode.BuildExtra(this) is { } extra)
            contentFader.Node.Add(extra);

        // A lost fight shows no rewards unless the mode pays for it too, even if the mode lists
        // some.
        var rewards = won || mode.PaysAlways ? mode.Rewards : [];
        // Where there is nothing to win and nothing to advise, everybody sees what they have done.
        var block = mode.BuildBlock() ?? (rewards.Count == 0 && (won || !mode.HasTips) ? TeamShares.Build() : null);
        if (block is not null)
            panel.Add(block);
        // A block takes the place of the rewards, so the chest is hidden even when there are some.
        rewardsNode.Active = rewards.Count > 0 && block is null;
        rewardsNode.X = rewards.Count == 1 ? AsideX : 0;
        // The bar appears only if experience is among the visible rewards, and never in a replay,
        // where nothing is gained.
        xp.Active = rewardsNode.Active && !ModeResults.IsReplay && rewards.Any(static reward => reward.Kind is Currency.XP);
        noteText.Text = mode.Note ?? "";
        // Only a defeat in a mode with tips gets here, because in the other cases without rewards
        // the team's shares have already become the block.
        if (rewards.Count == 0 && block is null)
            ShowTips();
        for (var i = 0; i < rewards.Count; i++)
        {
            var icon = Kit.Item(116).Explained();
            icon.UpdateMyVisuals(rewards[i]);
            rewardIcons.Add(icon.At(RewardPlace(i, rewards.Count).X, RewardPlace(i, rewards.Count).Y));
            rewardsNode.Add(icon.Node);
            if (ModeResults.IsReplay)
                icon.ShowAsCollected();
        }
    }

    /// <summary>At both sides of the chest, or in an arc over it. One alone stands beside it.</summary>
    static Vector2 RewardPlace(int i, int count)
    {
        // The place is relative to a node that ShowOutcome has moved by AsideX. The chest thus
        // stands at -104 and the reward at 208 - 104 = 104, evenly around the centre.
        if (count == 1)
            return new(-2 * AsideX, 14);
        // The step shrinks from 150 once more than four rewards would not fit in 620. Three give x
        // of -150, 0 and 150, which are spread to -180, 0 and 180; the outer ones sit at 90 -
        // 29.25 = 60.75, the middle one at 90. Five have a step of 124.
        var x = (i - (count - 1) / 2f) * Math.Min(150, 620f / count);
        return count == 2 ? new(i == 0 ? -216 : 216, 14) : new(x * 1.2f, 90 - x * x * 0.0013f);
    }

    /// <summary>
    /// The order by damage decides the place: index 0 is the best fighter and gets the top of the
    /// podium and the crown. The podium has six places, so no more than six may be taken.
    /// </summary>
    void ShowFighters(bool won)
    {
        var team = BattleManager
            .GetHeroesInTeam(BattleManager.Fight.IsDefending)
            .Where(static hero => HeroData.Exists(hero.heroData))
            .OrderByDescending(static hero => hero.BattleStats.StatDamage)
            .Take(6)
            .ToList();
        foreach (var i in Enumerable.Range(0, team.Count).OrderByDescending(i => podium[i].Y)) // the front ones last
        {
            var (x, y, size) = podium[i];
            var prefix = team[i].heroData!.Prefix;
            var figure = won
                ? Kit.Picture("FiguresCheer", prefix + "_cheer_01").Pivoted(0.5f, 0)
                : Kit.Picture(AtlasManager.Battle, prefix + "_stun").Pivoted(0.5f, 0).Tinted(new Colour(0.72f, 0.7f, 0.95f));
            // Pace and first frame vary with the place, so neighbours do not cheer in step: the
            // pace runs through 9, 10 and 11, the first frame through 0, 2 and 4.
            if (won)
                figure.Node.Add(new UISpriteAnimation(prefix + "_cheer_", 9 + i % 3) { Frame = i * 2 % 6 });
            // After a defeat the podium does not count: they stand in a row 122 apart, every
            // second one 70 lower. Six reach from -305 to 305.
            if (!won)
                (x, y, size) = ((i - (team.Count - 1) / 2f) * 122, i % 2 * -70 - 10, 2.5f);
            var crown = won && i == 0 ? Kit.Part("crown") : null;
            // Solves for the size at which the crown's upper edge just touches the ceiling at the
            // highest frame of the cheer. At y 104, with a crown 60 high and a highest point of
            // 100, it is (408 - 30 - 104) / 100 = 2.74, smaller than the 3.2 of the podium.
            if (crown is not null)
                size = Math.Min(size, (CrownCeiling - crown.Height / 2 - y) / OverHead.Highest(prefix));
            // Figures right of the centre are mirrored, so both sides of the stage face opposite
            // ways.
            var flip = x > 0 ? -1 : 1;
            figure.Node.Scale = new Vector2(flip, 1);
            var shadow = Kit.Plate("shadow_floor", 50, 15);
            shadow.Fill = SpriteFill.Simple;
            var fighter = new Node("fighter", shadow.Node, figure.Node).At(x, y).Scaled(size);
            stage.Add(fighter);
            // The crown hangs on the figure and inherits the fighter's scale. Dividing by the
            // final size cancels it, so the crown keeps its own size however large the fighter is.
            if (crown is not null)
                figure.Node.Add(crown.Scaled(1 / size).Node.With(new OverHead(figure, prefix)));
        }
    }

    /// <summary>Follows the head from frame to frame, as high above it as the hat reaches when the fighter stands.</summary>
    sealed class OverHead(Sprite figure, string prefix) : Component
    {
        readonly float above = HatOf(prefix);

        /// <summary>
        /// The figure's pivot is at the middle of its lower edge, so half the frame's width is
        /// taken off X while Y is used as it is. A frame without a head mark leaves the crown where
        /// it was.
        /// </summary>
        protected override void LateUpdate()
        {
            if (Pictures.Find(figure.Atlas, figure.Name) is { } frame && frame.Mark("head") is { } head)
                Node.Position = new Vector2(head.At.X - frame.Size.X / 2, head.At.Y + above);
        }

        /// <summary>
        /// Measured once on the standing picture, from the head mark to the upper edge plus 7: a
        /// picture 90 high with its mark at 60 gives 37. Without picture or mark it is 27.
        /// </summary>
        static float HatOf(string prefix) =>
            Pictures.Find(AtlasManager.Battle, prefix + "_idle_01") is { } standing && standing.Mark("head") is { } head
                ? standing.Size.Y - head.At.Y + 7
                : 27;

        /// <summary>The crown's highest place in all frames of the cheer.</summary>
        public static float Highest(string prefix)
        {
            // Starts at 1 and not at 0 because the caller divides by the result.
            var highest = 1f;
            // Frames are numbered from 01 without gaps; the first one that is not found ends the
            // search.
            for (var i = 1; Pictures.Find("FiguresCheer", $"{prefix}_cheer_{i:00}") is { } frame; i++)
                highest = Math.Max(highest, (frame.Mark("head")?.At.Y ?? 0) + HatOf(prefix));
            return highest;
        }
    }

    /// <summary>After a defeat the guide gives three tips.</summary>
    void ShowTips()
    {
        // The cloth panel with the guide replaces the dark one, so that is switched off first.
        night.Node.Active = false;
        advice.Add(
            Kit.ClothPanel(TipsLook, 734, PanelHeight)
                .Holding(
                    Kit.Part("glow_gold").Sized(230, 320).Faded(0.6f).At(-238, 0),
                    Kit.Figure(TipsLook.Keeper, 210, 290).At(-238, -150),
                    Kit.Plate("sheet_paper", 466, 306).At(102, 0).Holding(tipsNode)
                )
                .Node
        );
        // Three rows fill the sheet, at 96, 0 and -96. With fewer tips the lower rows stay empty.
        var y = 96f;
        foreach (var (atlas, icon, text) in DefeatTips.Choose(BattleManager.Fight))
        {
            var words = Kit.Paragraph(text, 350, 88, 22).At(42, 0);
            words.Align = Align.Left;
            var picture = Kit.Icon(atlas, icon, 68).At(-182, 0);
            // A picture from the cards is a fighter's portrait and gets a frame; symbols do not.
            if (atlas == "Cards")
                picture.Holding(Kit.Icon(Kit.Atlas, "avatar_frame_silver", 70));
            tipsNode.Add(Kit.Group().At(0, y).Holding(picture, words));
            y -= 96;
        }
    }

    void ShowLoading(bool on)
    {
        loading.Active = on;
        buttons.Active = !on;
        if (!on)
            Core.SlideMe(buttons, -200, 0.2f);
    }

    // ---------- coming ----------

    public override void PlayIntro()
    {
        // A fade that is still running is finished first, otherwise it would go on changing the
        // alpha that is set next.
        Tweens.Complete(contentFader);
        contentFader.Alpha = 1;
        Core.SlideMe(panel, -400, 0.5f);
        Motion.Drop(ribbon.Node);
        Core.GlowMe(ribbon, 0.7f, 3);
        // The intro can play more than once, but its sounds and the change of music belong to the
        // first time only.
        if (isFirstsy)
        {
            SoundManager.PlaySFX(mode.IsFestive ? SFX.VictoryShimmer : SFX.Slide, 1);
            if (!mode.IsFestive)
                SoundManager.PlayPitchedSfx(SFX.GameOverShimmer, 1.5f, 0.5f);
            if (!mode.KeepsMusic)
                BattleManager.HandleMusicExit(mode.IsFestive ? 0.9f : 0.5f);
        }
        if (mode.IsFestive)
            StartRoutine(Celebrate());
        else
            StartRoutine(Mourn());
        StartRoutine(DelayedBottomAnchorReveal(0.35f));
        isFirstsy = false;
    }

    IEnumerator Celebrate()
    {
        // The bar starts from the share before the fight, so that RunXp can show the gain as
        // movement.
        xpBar.Set(xpBefore);
        Hop();
        yield return OpenChest();
        if (xp.Active)
            RunXp();
    }

    /// <summary>The rewards jump out of it, one after the other.</summary>
    IEnumerator OpenChest()
    {
        // PlayIntro clears the field after it has started the routines, so the value has to be
        // kept before the first wait.
        var isFirst = isFirstsy;
        // Shrunk to nothing before the wait, so the rewards are not seen before the chest opens.
        foreach (var icon in rewardIcons)
            icon.Node.Scale = Vector2.Zero;
        yield return MivvoHelper.MivvoWait(0.45f);
        // Ends here when there are no rewards or a block covers them, which lets both Celebrate
        // and Mourn call it without asking.
        if (!rewardsNode.Active)
            yield break;
        chest.Name = "results_chest_open";
        Core.PunchMe(chest, 0.4f, 0.25f);
        Core.GlowMe(chestGlow, 0.7f, 3);
        FXManager.Instance?.ShowFX(FXtype.n_Sparkles, chest.Node.WorldPosition);
        foreach (var icon in rewardIcons)
        {
            // The final place is read before the icon is put on the chest, since it is the target
            // of the flight.
            var place = icon.Node.Position;
            icon.Node.Position = chest.Node.Position;
            icon.Node.MoveTo(place, 0.35f).Ease(Ease.OutBack);
            icon.Node.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
            // Each reward sounds a little higher than the one before: 1, 1.12, 1.24 and so on.
            if (isFirst)
                SoundManager.PlayPitchedSfx(SFX.StarUpdate, 1 + 0.12f * rewardIcons.IndexOf(icon), 0.6f);
            yield return MivvoHelper.MivvoWait(0.09f);
        }
    }

    void Hop()
    {
        for (var i = 0; i < stage.Children.Count; i++)
        {
            var fighter = stage.Children[i];
            // Finishing an earlier hop puts the fighter back on its place. Otherwise the next line
            // would take a height in mid-air as the place to land.
            Tweens.Complete(fighter);
            // From turns the movement round: the fighter starts 60 higher and falls to where it
            // stands, each one 0.05 seconds after the one before.
            fighter.MoveYTo(fighter.Y + 60, 0.4f).From().Delay(0.05f * i).Ease(Ease.OutBounce);
        }
    }

    void RunXp()
    {
        // The gain is taken from the icon, so the text names the same amount as the reward above
        // it.
        var gain = rewardIcons.Find(static icon => icon.DType is Currency.XP)?.Amount ?? 0;
        xpBar.Text!.Text = LanguageManager.Get("results_xp", IntX.GuccifyMe(gain));
        xpBar
            .Run(XpShare, 0.8f)
            .Ease(Ease.OutCubic)
            .OnComplete(() =>
            {
                // The share is read again when the run ends, and a full bar blinks.
                if (XpShare >= 1)
                    Core.BlinkMe(xpBar.Fill, 0.5f, 1.8f);
            });
    }

    IEnumerator Mourn()
    {
        for (var i = 0; i < tipsNode.Children.Count; i++)
            Core.SlideMeX(tipsNode.Children[i], 24, 0.35f + 0.08f * i);
        // With nothing to pay this ends after its short wait, and only the tips are seen.
        yield return OpenChest(); // some fights are paid however they end
    }
}
