/*
 * Builds the pieces that stand on a trophy shelf: one per event, and a door to the records that
 * looks alike. Both go through Place, which puts a light, the picture, a plaque with the name and
 * a touch area into a node of fixed size. Build then adds what depends on the player's result: the
 * rank pill, a medal for the first three places and a hidden medal that it hands out as
 * allTimerMedal. Position and tier both count from zero, and null means that there is none.
 */
namespace Game.Fame;

/// <summary>One event's place on a shelf: the trophy of the best rank, that rank, and the event's name on a plaque.</summary>
public sealed class UI_HallOfFamePopup_TrophyWidget : Component
{
    public const float Width = 174,
        Height = 252;

    /// <summary>
    /// Shared by the cup and the records book; the glow and rays sit 10 above it, so they move
    /// along when it changes.
    /// </summary>
    const float CupY = 22;

    /// <summary>
    /// Indexed by trophy tier, so a tier must lie between 0 and 3.
    /// </summary>
    static readonly Colour[] glowColors = [Colour.Hex(0x9FF4FF), Colour.Hex(0xFFD45A), Colour.Hex(0xDDE6FF), Colour.Hex(0xFF9A50)];

    public required HofEvents eventType { get; init; }
    public required Sprite allTimerMedal { get; init; }

    public static UI_HallOfFamePopup_TrophyWidget Build(HofEvents ranked, FameRecord hall)
    {
        var (position, tier) = (hall.GetPosition(ranked), hall.GetTrophyTier(ranked));
        var cup = Kit.Icon(Kit.Atlas, FameLooks.TrophyOf(ranked, tier), 156).Named("cup").Faded(tier is null ? 0.6f : 1).At(0, CupY);
        var place = Place(cup, FameLooks.NameOf(ranked), tier, () => UI_ToolTipWidget.Show(cup, $"hof_{ranked}")).Named($"trophy {ranked}");
        // The rank shown is the position plus one. The pill widens when that rank needs three
        // digits: position 98 gives "#99" at width 72, and 99 gives "#100" at width 100.
        if (position is { } best)
            place.Holding(
                Kit.Plate("pill", best < 99 ? 72 : 100, 36)
                    .At(32, -40)
                    .Holding(Kit.Loud($"#{Kit.Amount(best + 1)}", 22, 88).Named("best rank").At(0, 1))
            );
        // Comparing a null position with 3 gives false, so an event without a rank gets no medal.
        // Positions 0 to 2 choose hof_medal_0 to hof_medal_2.
        if (position < 3)
            place.Holding(Kit.Icon(Kit.Atlas, $"hof_medal_{position}", 56).At(-50, -28));
        var medal = FameLooks.Medal(ranked, 60).At(-56, 90).Off();
        return place.Holding(medal).Add(new UI_HallOfFamePopup_TrophyWidget { eventType = ranked, allTimerMedal = medal });
    }

    /// <summary>
    /// Tier 1 is passed only for its look: it gives the book a glow and rays in the second colour.
    /// </summary>
    public static Node RecordsDoor(Action tapped)
    {
        var book = Kit.Icon(Kit.Atlas, "hof_records", 140).At(0, CupY);
        book.Node.Add(new Bob(4));
        return Place(book, "hof_records_short", tier: 1, tapped, "key_purple").Named("records");
    }

    static Node Place(Sprite thing, string name, int? tier, Action tapped, string plaque = "key_night")
    {
        var title = Kit.Paragraph(name, Width - 26, 48, Token.Caption).Light().At(0, 3);
        title.LineStep = 20;
        var light = new Node("light");
        if (tier is { } metal)
            light.Holding(Kit.Part("glow").Sized(230, 230).Tinted(glowColors[metal].WithAlpha(0.7f)).At(0, CupY + 10));
        // Tiers 0 and 1 get turning rays on top of the glow. A null tier fails this test as well,
        // which is why tier.Value can be read here.
        if (tier < 2)
            light.Holding(Kit.Part("rays").Sized(210, 210).Tinted(glowColors[tier.Value].WithAlpha(0.8f)).Spinning(14).At(0, CupY + 10));
        return new Node(
            "place",
            light,
            thing,
            Kit.Plate(plaque, Width - 10, 56).At(0, 37 - Height / 2).Holding(title),
            Kit.Touch(
                Width,
                Height,
                () =>
                {
                    Core.PunchMeSoft(thing);
                    tapped();
                }
            )
        ).With(new Widget { Size = new(Width, Height) });
    }
}
