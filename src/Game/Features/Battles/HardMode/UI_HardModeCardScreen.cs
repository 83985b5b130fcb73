/*
 * Sells the two mutagen cards on one page, with a tab for each. Build lays out the page once,
 * Setup chooses the card to open on, and ToggleBundle fills in all that differs between the cards.
 * The choice lives in the static grade, so it outlasts the page and the next opening can start
 * from it. A purchase comes back through OnBought, which starts the card's days and then draws the
 * same card again.
 */
using Game.Store;

namespace Game.HardMode;

/// <summary>The two mutagen cards: what they pay at once and each day, and the days that are left of a running one.</summary>
public sealed class UI_HardModeCardScreen : PopupHelper
{
    static readonly Theme Look = new("BATTLE_TECHNO", 0x2FA87A)
    {
        Pattern = "gears",
        Ribbon = Style.Teal,
        Air = Air.Bubbles,
    };

    readonly Sprite cardSprite = Kit.Part("mutagen_card_1");
    readonly Label valueLabel = Kit.Loud(""),
        daysLabel = Kit.Loud("", Token.Heading, 440);
    RewardRow bonusItems = null!,
        dailyItems = null!;
    BuyButton buyButton = null!;
    UI_TabHelper tabs = null!;

    /// <summary>The card on display, or the last one that was.</summary>
    static int grade;

    /// <summary>It opens on the card that pays super mutagens.</summary>
    public bool ForceAutoPremium { get; set; }

    static MutagenCardRules Card => MutagenCardRules.All[grade];

    /// <summary>
    /// The last day is itself a paid day. A card of 30 days bought on day 100 stores 129, so this
    /// gives 29 on day 100, 0 on day 129 and a negative number afterwards.
    /// </summary>
    static int DaysLeft(MutagenCardRules card) => Statistics.GetValue(card.LastDay) - MivvoHelper.CurrentDayIndex;

    static string NameOf(MutagenCardRules card) => LanguageManager.Get("hardmode_card", card.Grade);

    [Layout("UI/HardModeCardScreen")]
    static Node Build(UI_HardModeCardScreen s) =>
        Kit.StageScreen(
            s,
            new Page(Look, "hardmode_cards")
            {
                Actions = [(s.buyButton = StoreParts.BuyButton(s.OnBought)).Button],
                Tabs = s.tabs = Kit.Tabs(s.ToggleBundle, [.. MutagenCardRules.All.Select(NameOf)]),
            },
            new Node(
                "stage",
                Kit.Part("rays_gold").Sized(760, 760).Faded(0.7f).Spinning(8).At(90, 270),
                Kit.Figure("vendor_rat_2", 360, 400).At(-200, -10),
                new Node("card", s.cardSprite).With(new Sway(2)).At(90, 270),
                StoreParts.Burst(s.valueLabel).At(262, 130)
            ),
            620,
            Payment("mutagen_card_bonus", Kit.Loud("hardmode_card_bonus", Token.Heading, 440), s.bonusItems = Kit.Rewards(108)),
            Payment("mutagen_card_mail", s.daysLabel, s.dailyItems = Kit.Rewards(108)),
            Kit.Space(Token.S8)
        );

    /// <summary>Who brings it stands at the right of the picture.</summary>
    static Node Payment(string picture, Label title, RewardRow rewards) =>
        Kit.PictureCard(picture, title.Left().At(-326, 62), rewards.At(-156, -24)).Node;

    /// <summary>
    /// ForceAutoPremium wins over any running card. The swap 1 - grade turns 0 into 1 and 1 into 0,
    /// so it holds for exactly two cards.
    /// </summary>
    protected override void Setup()
    {
        // A running card gives way to the other; while both run, they take turns.
        var first =
            ForceAutoPremium ? 1
            : DaysLeft(Card) > 0 ? 1 - grade
            : grade;
        tabs.Show(first);
        ToggleBundle(first);
    }

    void ToggleBundle(int index)
    {
        // This must come first, because Card reads grade and the lookups below go through Card.
        grade = index;
        var (tuning, left) = (TuningDB.Table, DaysLeft(Card));
        // Pictures count from 1 and grades from 0, so grade 0 shows mutagen_card_1.
        cardSprite.Show(Kit.Atlas, $"mutagen_card_{grade + 1}", 280);
        Core.PunchMeSoft(cardSprite);
        bonusItems.Show(Card.Bonus(tuning));
        dailyItems.Show(Card.Daily(tuning));
        daysLabel.Text = LanguageManager.Get("hardmode_card_daily", Card.Days(tuning));
        valueLabel.Text = $"{Card.Value}%";
        buyButton.Show(
            Card.Product,
            NameOf(Card),
            left > 0 ? LanguageManager.Get("kit_fact", LanguageManager.Get("days_left"), left)
                : Statistics.Progress.HardMode.IsHardModeUnlocked ? ""
                : "dojo_needs_hard_mode"
        );
    }

    void OnBought()
    {
        // The new last day has to be stored before the redraw, or the button would still show the
        // old count of days.
        UserData.HardModeData.OnCardBought(Card);
        ToggleBundle(grade);
    }

    /// <summary>
    /// Being static, the choice would otherwise survive a reset.
    /// </summary>
    [Reset]
    static void ForgetCard() => grade = 0;
}
