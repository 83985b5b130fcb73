/*
 * Draws one run as a row that can be clicked. Build puts the parts together once, and Show may
 * then be called with any run index to set them all anew. Show also stores the index and a refusal
 * text, and OnBgClicked goes by these two alone when it decides whether to open the run or explain
 * why not.
 */
namespace Game.Techno;

/// <summary>One run of the week: its factions, and whether it is locked, ready or finished.</summary>
public sealed class UI_TechnoArena_RunWidget : Component, IShows<int>
{
    const float Width = Kit.PageWidth,
        Height = 124,
        Right = Width / 2 - 112;

    /// <summary>
    /// The index is the numeric value of ColorType, which Build uses for the icon's name and Show
    /// for finding the faction.
    /// </summary>
    readonly Sprite[] factionSprites = new Sprite[6];
    Sprite card = null!,
        glow = null!,
        divSprite = null!,
        lockSprite = null!,
        trophyNode = null!;
    Label title = null!,
        trophyLabel = null!,
        lockLabel = null!;
    ButtonHelper fightButton = null!;
    Countdown clock = null!;
    int runIndex;
    /// <summary>
    /// Empty means that the run may be opened.
    /// </summary>
    string refusal = "";

    public static UI_TechnoArena_RunWidget Build()
    {
        var row = new UI_TechnoArena_RunWidget
        {
            card = Kit.ThemeCard(Width, Height),
            glow = Kit.Plate("glow_frame", Width - 8, Height - 8).Tinted(TechnoScreen.Neon),
            divSprite = Kit.Part("techno_phase_0").At(-Width / 2 + 66, 3),
            title = Kit.Loud("", Token.Heading, 360).Left().Named("name").At(-Width / 2 + 126, 28),
            lockSprite = Kit.Icon(Kit.Atlas, "padlock", 40).At(Right, 22),
            lockLabel = Kit.Loud("", Token.Caption, 200).Named("opens").At(Right, -22),
            clock = TechnoScreen.DailyClock().At(Right, -24),
            trophyLabel = Kit.Loud("", 26, 124).Named("trophies").At(14, 1),
        };
        row.trophyNode = Kit.Plate("pill", 176, 44)
            .At(Right, 2)
            .Holding(Kit.Icon(Kit.Atlas, TechnoScreen.Trophy, 52).At(-74, 0), row.trophyLabel);
        // The button and the row around it share one handler, so a click on either does the same.
        row.fightButton = Kit.Button("", row.OnBgClicked, Style.Primary, 188, Token.ButtonRow).Named("start").At(Right, 2);
        row.card.Holding(row.glow, row.divSprite, row.title, row.lockSprite, row.lockLabel, row.clock, row.trophyNode, row.fightButton);
        for (var i = 0; i < row.factionSprites.Length; i++)
            row.card.Holding(row.factionSprites[i] = Kit.Icon(Kit.Atlas, $"faction_{(ColorType)i}".ToLowerInvariant(), 46));
        return Kit.Bare(row.card, Width, Height, row.OnBgClicked).Named("run").Node.Add(row);
    }

    public void Show(int run)
    {
        var arena = UserData.MyTechnoArena;
        var (record, rules) = (arena.Record, arena.Rules);
        // Null during the cooldown, and also when the rules name no day still to wait for.
        var opens = arena.IsCooldown ? null : rules.GetUnlockDay(run, UserData.LastLoginDay);
        var isReady = !arena.IsCooldown && opens is null && run == UI_TechnoArena.RunInFocus;
        var trophies = record.GetRunRecord(rules, run);
        // A run that isn't in focus but has a result is finished rather than locked.
        var isLocked = !isReady && trophies is null;
        // The current run takes the division being played; the others ask the record.
        var division = record.currentRun == run ? record.division ?? 0 : record.GetMyDivision(run);
        // Days left within the week: on login day 16, 16 % 7 is 2, so a run that opens on day 4 is
        // 2 days away. A null carries through.
        var days = opens - UserData.LastLoginDay % 7;
        runIndex = run;
        // The cooldown comes first and so refuses finished runs as well. In the message about the
        // run before, the index needs no correction: index 2 is the third run, and 2 is the number
        // of the one before it.
        refusal =
            arena.IsCooldown ? LanguageManager.Get("event_ended")
            : !isLocked ? ""
            : days is null ? LanguageManager.Get("techno_after_run", run)
            : days == 1 ? LanguageManager.Get("techno_opens_tomorrow")
            : LanguageManager.Get("techno_opens_in", days);

        Node.Name = $"run {run + 1}";
        title.Text = TechnoScreen.RunName(run) + (isLocked ? "" : "  " + TechnoScreen.GetDivName(division).In(TechnoScreen.Neon));
        var isCompleted = division == TechnoRules.TopDivision && record.IsRunAced(rules, run);
        divSprite.Show(Kit.Atlas, isCompleted ? "check" : $"techno_phase_{division}_big", 88);
        card.Colour = isLocked ? TechnoScreen.Look.Body : TechnoScreen.Look.Colour;
        divSprite.Alpha = isLocked ? 0.4f : 1;
        var factions = arena.GetFactions(run);
        foreach (var (i, sign) in factionSprites.Index())
        {
            // The signs stand in the order of the run's factions, 52 apart. A colour that isn't
            // among them gets -1 and is hidden.
            var place = Array.IndexOf(factions, (ColorType)i);
            sign.At(-Width / 2 + 148 + place * 52, -22).Faded(isLocked ? 0.55f : 1).Node.Active = place >= 0;
        }
        glow.Node.Active = fightButton.Node.Active = isReady;
        fightButton.Say(arena.IsRegistered || trophies is not null ? "btn_continue" : "techno_start");
        // The right side shows one of three: the button when ready, the padlock when locked,
        // otherwise the trophies.
        trophyNode.Node.Active = !isReady && !isLocked;
        trophyLabel.Text = Kit.Amount(trophies ?? 0);
        lockSprite.Node.Active = isLocked;
        // On the day before opening, the countdown takes the place of the text under the padlock.
        clock.Node.Active = days == 1;
        lockLabel.Text = isLocked && days != 1 ? refusal : "";
    }

    /// <summary>
    /// The refusal was written when the row was last shown and may be out of date after a change of
    /// day, so the daily reset is checked before it is displayed.
    /// </summary>
    void OnBgClicked()
    {
        if (refusal.Length == 0)
            UI_TechnoArena.Instance?.OnRunClicked(runIndex);
        else if (!MivvoHelper.CheckForDailyReset())
            Core.Refuse(refusal);
    }
}
