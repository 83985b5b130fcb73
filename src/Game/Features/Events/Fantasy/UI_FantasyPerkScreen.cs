/*
 * Shows the perk ladder of the Fantasy event and lets the player claim steps and choose perks. The
 * screen lists one PerkWidget per step of the ladder; a tap goes back to OnClicked, which claims
 * all ready steps or opens the selector for a claimed perk. The selector stores the choice in
 * UserData.MyFantasyData and closes, and OnReturn redraws the rows from there. Changes are
 * reported by SendChanges when the screen is destroyed.
 */
using Game.Heroes;

namespace Game.Fantasy;

/// <summary>The perk ladder. One tap claims every step that is reached; a claimed perk step offers three perks to choose from.</summary>
public sealed class UI_FantasyPerkScreen : PopupHelper
{
    /// <summary>
    /// One entry per stat, in the order of FantasyRules.StatTypes. Refresh pairs the two lists by
    /// position.
    /// </summary>
    readonly List<Fact> totals = [];
    Listing<UI_FantasyPerkScreen_PerkWidget> list = null!;
    Pill points = null!;
    Label progress = null!;

    static UserData.FantasyData Book => UserData.MyFantasyData;

    [Layout("UI/FantasyPerkScreen")]
    static Node Build(UI_FantasyPerkScreen s)
    {
        s.totals.AddRange(
            FantasyRules.StatTypes.Select(static stat =>
                Kit.Fact($"fantasy_stat_{stat}", UI_FantasyPerkScreen_PerkWidget.NameOf(stat), 230)
            )
        );
        return Kit.TaskScreen(
            s,
            new Page(FantasyLooks.Perks, "fantasy_perks_title")
            {
                Says = "fantasy_perks_hello",
                Help = () => Screens.Open<UI_InfoScreen>(info => info.FastLoad = s),
                Timer = Kit.Countdown(RefreshTimer.TimerType.FantasyEventMonthly),
            },
            Kit.Across(Token.S12, [.. s.totals.Select(static total => total.Node)]),
            Kit.Across(
                Token.S24,
                s.points = Kit.Pill(Kit.Atlas, FantasyLooks.PerkIcon),
                s.progress = Kit.Loud("", Token.Body, 320).Named("progress")
            ),
            s.list = Kit.ListOf(UI_FantasyPerkScreen_PerkWidget.Build())
        );
    }

    protected override void Setup()
    {
        Refresh();
        StartRoutine(AutoScroll());
    }

    IEnumerator AutoScroll()
    {
        // Lets one frame pass before scrolling, so that the rows from Setup are in place.
        yield return null;
        // Leaves two claimed steps in view above the next one: with 5 collected it scrolls past 3
        // rows. With 2 or fewer it stays at the top.
        list.Node.Find<ScrollView>()
            ?.ScrollTo(Math.Max(0, Book.Record.PerksCollected - 2) * (UI_FantasyPerkScreen_PerkWidget.Height + Token.S12));
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (GeneralManager.IsGucci)
            UserData.FantasyData.SendChanges();
    }

    /// <summary>
    /// Brings in the choice just made when the selector on top has closed.
    /// </summary>
    protected override void OnReturn() => Refresh();

    void Refresh()
    {
        var (record, rules) = (Book.Record, Book.Rules);
        foreach (var (total, stat) in totals.Zip(FantasyRules.StatTypes))
            total.Show($"+{record.GetTotalPerkStatBoost(rules, stat)}%");
        points.Amount.Text = Kit.Amount(record.PerkPoints);
        progress.Text = LanguageManager.Get("fantasy_perks_progress", record.PerksCollected, rules.Ladder.Count);
        // Each row gets its own step and a handler that knows both, so a refresh also renews what
        // a tap does.
        list.Show(rules.Ladder, (row, step) => row.Show(step, () => OnClicked(step, row)));
    }

    void OnClicked(FantasyStep step, UI_FantasyPerkScreen_PerkWidget row)
    {
        // A tap on any ready row claims all of them. The rewards are gathered from the rows, whose
        // IsReady still holds the state before the claim, so Refresh has to come afterwards.
        if (row.IsReady)
        {
            Kit.Claim(
                Book.CollectAllPerks,
                list.Node.FindAll<UI_FantasyPerkScreen_PerkWidget>().Where(static one => one.IsReady).Select(static one => one.Reward)
            );
            Refresh();
            return;
        }
        SoundManager.Click(true);
        // Only a perk step that is already claimed has something to choose. Stat steps and locked
        // perks just click.
        if (step.Stat is null && Book.Record.HasPerk(step.Row))
            Screens.Open<UI_FantasyPerkScreen_PerkSelector>(s => s.PerkIndex = step.Row);
    }
}

/// <summary>The three options of a perk.</summary>
public sealed class UI_FantasyPerkScreen_PerkSelector : PopupHelper
{
    /// <summary>
    /// Has to be set as the popup is opened, because Build already uses it for the title and the
    /// options. It counts from 0.
    /// </summary>
    public int PerkIndex { get; set; }

    [Layout("UI/FantasyPerkSelector")]
    static Node Build(UI_FantasyPerkScreen_PerkSelector s) =>
        Kit.Dialog(
            s,
            FantasyLooks.Perks,
            $"{LanguageManager.Get("perk")} {Core.ToRoman(s.PerkIndex + 1)}",
            [Kit.Prose("choose_a_perk_desc"), .. Enumerable.Range(0, FantasyRules.PERK_SIZE).Select(s.Option)]
        );

    Node Option(int option)
    {
        var (icon, title, description) = UI_FantasyPerkScreen_PerkWidget.Describe(PerkIndex, option);
        // Compares with the stored choice, so no option is marked while none has been made.
        var isChosen = UserData.MyFantasyData.Record.GetPerkSelection(PerkIndex) == option;
        return Kit.Choice(icon, title, description, isChosen, () => Choose(option)).Named($"option {option}");
    }

    /// <summary>
    /// Stores the choice before closing, so that the ladder underneath redraws with it. An earlier
    /// choice can be replaced in the same way.
    /// </summary>
    void Choose(int option)
    {
        SoundManager.ClickPositive();
        UserData.MyFantasyData.SetPerkSelection(PerkIndex, option);
        QuitPopup();
    }
}

/// <summary>One step of the ladder.</summary>
public sealed class UI_FantasyPerkScreen_PerkWidget : Component
{
    /// <summary>
    /// The screen also uses this to work out its scroll distance, so the row must really be this
    /// high.
    /// </summary>
    public const float Height = 128;

    Sprite card = null!,
        icon = null!,
        halo = null!,
        check = null!;
    Label title = null!,
        description = null!;
    Bar bar = null!;
    ButtonHelper button = null!;
    /// <summary>
    /// The buttons are made once, while the handler changes with each Show. They read this field at
    /// the moment of the tap and do nothing while it is null.
    /// </summary>
    Action? tapped;

    public ItemDrop Reward { get; private set; } = null!;
    /// <summary>
    /// Set by Show and read by the screen to decide what a tap does and which rewards to present.
    /// </summary>
    public bool IsReady { get; private set; }

    public static UI_FantasyPerkScreen_PerkWidget Build()
    {
        var row = new UI_FantasyPerkScreen_PerkWidget();
        row.card = Kit.Card(Kit.PageWidth, Height)
            .Holding(
                row.halo = Kit.Plate("glow_frame", Kit.PageWidth, Height).Tinted(Token.Gold),
                (row.icon = Kit.Icon(Kit.Atlas, "checkmark", 80)).At(-292, 0),
                (row.title = Kit.Heading("", width: 370).Left()).At(-232, 34),
                (row.description = Kit.Paragraph("", 380, 76, Token.Caption).Left()).At(-232, -15),
                (row.bar = Kit.Bar(370, height: 30, text: " ")).At(-47, -20),
                (row.Reward = Kit.Item(92)).At(290, 0),
                (row.check = Kit.Icon(Kit.Atlas, "checkmark", 56)).At(290, 0),
                (row.button = Kit.Button("fantasy_select", () => row.tapped?.Invoke(), Style.Secondary, 170, Token.ButtonRow))
                    .Named("select")
                    .At(254, 0)
            );
        // The whole row handles the tap, so the reward is only there to be seen.
        row.Reward.isDisplayOnly = true;
        return Kit.Bare(row.card, Kit.PageWidth, Height, () => row.tapped?.Invoke()).Named("step").Node.Add(row);
    }

    public static string NameOf(BattleStatType stat) => LanguageManager.Get($"stat_{stat}".ToLowerInvariant());

    /// <summary>
    /// Picture names pad the numbers to two digits and text keys do not: perk 1, option 2 gives
    /// fantasy_perk_icon_01_02 but fantasy_perk_title_1_2.
    /// </summary>
    public static (string Icon, string Title, string Description) Describe(int perk, int option) =>
        (
            $"fantasy_perk_icon_{perk:00}_{option:00}",
            LanguageManager.Get($"fantasy_perk_title_{perk}_{option}"),
            UI_SkillWidget.GetDescription($"fantasy_perk_desc_{perk}_{option}", FantasyRules.PerkStep + 1)
        );

    public void Show(FantasyStep step, Action clicked)
    {
        var record = UserData.MyFantasyData.Record;
        // Steps are collected in order, so with 3 collected the indexes 0 to 2 are done. Exactly
        // as many points as needed already unlock a step.
        var (isCollected, isLocked) = (step.Index < record.PerksCollected, record.PerkPoints < step.Needs);
        // A negative value means that no option is chosen. Stat steps get -1 because they have
        // none.
        var option = step.Stat is null ? record.GetPerkSelection(step.Row) : -1;
        (tapped, IsReady) = (clicked, !isCollected && !isLocked);
        // Three cases: a stat step shows its boost, a perk with a choice shows that option, and
        // any other perk shows a question mark with a text for its state.
        var (picture, name, text) =
            step.Stat is { } stat
                ? (
                    $"fantasy_stat_{stat}",
                    $"{LanguageManager.Get("boost", NameOf(stat))} {Core.ToRoman(step.Row + 1)}  "
                        + $"+{step.Boost}%".In(Token.Of(Style.Vermilion)),
                    LanguageManager.Get(IsReady ? "fantasy_tap_to_claim" : "fantasy_boost_active")
                )
            : option >= 0 ? Describe(step.Row, option)
            : (
                "question_mark_brown",
                isLocked
                    ? $"{LanguageManager.Get("perk")} {Core.ToRoman(step.Row + 1)}"
                    : LanguageManager.Get(IsReady ? "perk_unlocked" : "choose_a_perk"),
                LanguageManager.Get(IsReady ? "collect_reward" : "fantasy_pick_one")
            );
        card.Name = step.Stat is null ? "card_on" : "card";
        icon.Show(Kit.Atlas, picture, 80);
        icon.Alpha = isLocked ? 0.6f : 1;
        (title.Text, description.Text) = (name, isLocked ? "" : text);
        title.Node.Y = option < 0 ? 34 : 42; // a perk's text may have three lines
        bar.Node.Active = isLocked;
        // The floor of 1 avoids a division by zero for a step that needs no points.
        bar.Set((float)record.PerkPoints / Math.Max(1, step.Needs));
        bar.Text!.Text = $"{Kit.Amount(record.PerkPoints)}/{Kit.Amount(step.Needs)}";
        halo.Node.Active = IsReady;
        Reward.Node.Active = !isCollected;
        // Fills in the reward even when it is hidden, so the property always matches the step
        // shown last.
        Reward.UpdateMyVisuals(step.Reward);
        Reward.ShowNotification(IsReady, checkmarkOff: false);
        // A collected step shows either the check mark or the button to choose, never both: the
        // mark for stats, the button for perks.
        check.Node.Active = isCollected && step.Stat is not null;
        button.Node.Active = isCollected && step.Stat is null;
        // Calls attention to a claimed perk whose choice is still open.
        button.Note(option < 0 ? "!" : "");
    }
}
