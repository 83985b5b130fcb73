using Game.Guild;

namespace Game.Techno;

/// <summary>What the week's trophies pay when it is over: a table of the tiers, or the player's own while it waits to be claimed.</summary>
public sealed class UI_TechnoArena_SeasonFinale : TechnoScreen
{
    TierStage stage = null!;
    RewardRow rewards = null!;
    Label standing = null!;
    Bar next = null!;
    ButtonHelper collectButton = null!;
    bool isSeasonFinale;
    int shownTier;

    /// <summary>What a tap does during the ceremony.</summary>
    Action? goOn;

    [Layout("UI/TechnoArenaSeasonFinale")]
    static Node Build(UI_TechnoArena_SeasonFinale s)
    {
        s.isSeasonFinale = Arena.IsSeasonFinaleReady;
        return Kit.StageScreen(
            s,
            new Page(s.isSeasonFinale ? Look with { Air = Air.Confetti } : Look, s.isSeasonFinale ? "techno_finale" : "techno_tiers")
            {
                Help = OnHelp,
                Actions =
                [
                    s.collectButton = Kit.Button("kit_claim", s.OnCollectClicked, width: 380, height: Token.ButtonBig)
                        .Named("claim finale"),
                ],
            },
            new Node("stage", (s.stage = TierStage.Build(s.OnTurned)).Scaled(1.15f)),
            TierStage.Height + 110,
            Kit.Scroll(
                Kit.ThemeCard(Kit.PageWidth, 240)
                    .Holding(Kit.Loud("kit_rewards").At(0, 80), (s.rewards = Kit.Rewards(132, 660)).At(0, -22)),
                Kit.Well(Kit.PageWidth, 150)
                    .Holding(
                        Kit.Icon(Kit.Atlas, "techno_trophy_big", 104).At(-286, 0),
                        s.standing = Kit.Loud("", Token.Body, 540).Left().Named("standing").At(-216, 30),
                        s.next = Kit.Bar(540, Style.Teal).At(54, -24)
                    ),
                Kit.Prose("techno_finale_rule", 660)
            )
        );
    }

    protected override void Setup()
    {
        shownTier = Math.Max(0, Rules.FinaleTier(Arena.TotalEventTrophies));
        Refresh();
        if (isSeasonFinale)
            StartRoutine(PlayFinale());
    }

    /// <summary>The player's badge alone in the light. After a tap it flies to its place above the rewards.</summary>
    IEnumerator PlayFinale()
    {
        const float Size = 420,
            Admired = 2,
            Flight = 0.6f;
        var isTapped = false;
        var badge = Kit.Icon(Kit.Atlas, BadgeOf(shownTier), Size).At(0, 110).Node;
        var hint = Kit.Loud("summon_continue", Token.Heading, 600).Named("go on").At(0, -420).Off();
        var veil = new Widget();
        goOn = () => isTapped = hint.Node.Active;
        var ceremony = new Node(
            "ceremony",
            new Node(
                "veil",
                Kit.Fanfare(Look with { Air = Air.Confetti }, 110, goOn),
                Kit.Loud("event_ended", Token.Title, 680).At(0, 440),
                Kit.Loud(NameOf(shownTier), 64, 680).Golden().At(0, -170),
                Kit.Loud(LanguageManager.Get("techno_tier_range", Kit.Amount(Arena.TotalEventTrophies)), Token.Title, 680)
                    .Tinted(Neon)
                    .At(0, -245),
                hint
            ).With(veil),
            badge
        );
        Node.Add(ceremony);
        stage.Emblem.Active = false;
        SoundManager.PlaySFX(SFX.SeasonFinaleShimmer);
        badge.ScaleTo(0.2f, 0.6f).From().Ease(Ease.OutBack).RealTime();
        FXManager.Instance?.ShowFX(FXtype.n_BigPoof, badge.WorldPosition);
        yield return Wait.RealSeconds(Admired);

        hint.Node.Active = true;
        Core.PunchMeSoft(hint);
        while (!isTapped)
            yield return MivvoHelper.MivvoWaitNull;
        SoundManager.PlaySFX(SFX.PowerUp);
        Tweens.Value(veil, 1, 0, 0.4f, alpha => veil.Alpha = alpha).RealTime();
        badge.ScaleTo(0.52f, Flight).Ease(Ease.InQuart).RealTime();
        badge
            .MoveTo(badge.Position + (stage.Emblem.WorldPosition - badge.WorldPosition) * ScreenX.UnitsPerWorld, Flight)
            .Ease(Ease.InQuart)
            .RealTime();
        yield return Wait.RealSeconds(Flight);

        ceremony.Destroy();
        goOn = null;
        stage.Emblem.Active = true;
        SoundManager.PlaySFX(SFX.BattleFlameHit);
        SoundManager.PlaySFX(SFX.SpecialPlim);
        FXManager.Instance?.ShowFX(FXtype.n_Sparkles, stage.Emblem.WorldPosition);
        Motion.Follow([.. rewards.Tiles.Select(static tile => tile.Node)]);
    }

    /// <summary>The key goes on, as a tap does, and does not end the ceremony.</summary>
    protected internal override void OnBackKey()
    {
        if (goOn is null)
            base.OnBackKey();
        else
            goOn();
    }

    static string BadgeOf(int tier) => $"techno_tier_{tier / 3:00}";

    static string NameOf(int tier) => $"{LanguageManager.Get($"techno_tier_{tier / 3}")} {Core.ToRoman(3 - tier % 3)}";

    protected override void Refresh()
    {
        var (needs, trophies) = (Rules.FinaleRequirements, Arena.TotalEventTrophies);
        var mine = Rules.FinaleTier(trophies);
        var range = Kit.Amount(needs[shownTier]) + (shownTier + 1 < needs.Length ? " - " + Kit.Amount(needs[shownTier + 1] - 1) : "+");
        stage.Show(
            shownTier,
            isSeasonFinale ? 1 : needs.Length,
            BadgeOf(shownTier),
            NameOf(shownTier),
            LanguageManager.Get("techno_tier_range", range)
        );
        rewards.Show(Rules.FinaleRewards(shownTier), claimed: Arena.IsCooldown && !Arena.IsSeasonFinaleReady && shownTier == mine);
        standing.Text =
            mine < 0 ? LanguageManager.Get("techno_no_tier") : LanguageManager.Get("techno_my_tier", NameOf(mine).In(Token.Gold));
        var goal = needs[Math.Min(Arena.IsCooldown ? Math.Max(mine, 0) : mine + 1, needs.Length - 1)];
        next.Set(Math.Min(1, trophies / (float)goal));
        next.Text!.Text = Kit.Amount(trophies) + (trophies < goal ? "/" + Kit.Amount(goal) : "");
        collectButton.Node.Active = Arena.IsSeasonFinaleReady;
    }

    void OnTurned(int tier)
    {
        shownTier = tier;
        Refresh();
    }

    void OnCollectClicked()
    {
        Kit.Claim(Arena.CollectFinale, rewards.Tiles);
        Refresh();
    }
}
