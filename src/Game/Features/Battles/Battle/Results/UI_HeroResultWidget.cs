/*
 * Draws one card of the battle statistics. Build makes the plate and, if somebody stood in that
 * place, lets Fill add face, level, number and bar. AnimateEntrance then writes the values of the
 * page that the popup shows at that moment, so it has to run again after the page has changed.
 * ValueOf defines which statistic belongs to which page, and the array of highest values must
 * follow the same order.
 */
namespace Game.Battle;

/// <summary>One who fought: face, level, a bar against the best value of all, and whether it fell. An empty place stays empty.</summary>
public sealed class UI_HeroResultWidget : Component
{
    const float BarWidth = 204,
        BesideStar = 140;

    UI_ResultsPopup_Stats statsPopup = null!;
    /// <summary>
    /// Null marks an empty place. The label and the bar are then never created, so nothing may
    /// touch them before this is checked.
    /// </summary>
    BattleStatsProfile? stats;
    long[] most = [];
    bool isMvp;
    Bar bar = null!;
    Label damageLabel = null!;

    public static long ValueOf(BattleStatsProfile stats, int page) =>
        page switch
        {
            0 => stats.StatDamage,
            1 => stats.StatHeal,
            _ => stats.StatReceivedDamage,
        };

    /// <param name="most">The highest value of each page.</param>
    /// <param name="isRight">The face stands at the outer edge.</param>
    internal static UI_HeroResultWidget Build(UI_ResultsPopup_Stats popup, Hero? hero, BattleStatsProfile? mvp, long[] most, bool isRight)
    {
        // The check for a hero comes first because an empty place and a missing best fighter are
        // both null and would otherwise count as equal.
        var card = new UI_HeroResultWidget
        {
            statsPopup = popup,
            stats = hero?.BattleStats,
            most = most,
            isMvp = hero is not null && hero.BattleStats == mvp,
        };
        var plate = Kit.Plate(
            card.isMvp ? "reward_legend"
                : hero is null ? "well"
                : "tint_card",
            328,
            100
        );
        if (hero is not null && !card.isMvp)
            plate.Colour = Colour.Hex(isRight ? 0xA8344Au : 0x2E6AC0u); // enemies red, the player's team blue
        if (hero is not null)
            card.Fill(hero, plate, isRight ? -1 : 1);
        return plate.Node.Add(card);
    }

    /// <summary>
    /// Side is 1 for a card with its face on the left and -1 for one with its face on the right.
    /// Each X is multiplied by it, so one layout serves both: the face lands at -116 or at 116.
    /// </summary>
    void Fill(Hero hero, Sprite plate, int side)
    {
        var isDead = hero.BattleStats.StatFinalHp <= 0;
        var face = Kit.Icon("Cards", UI_ResultsPopup.Shown.PortraitOf(hero), 84);
        var avatar = Kit.Icon(Kit.Atlas, "avatar_ground_" + hero.Faction.ToString().ToLowerInvariant(), 84)
            .At(-side * 116, 0)
            .Holding(face, Kit.Icon(Kit.Atlas, isMvp ? "avatar_frame_gold" : "avatar_frame_silver", 86));
        if (UI_ResultsPopup.Shown.LevelOf(hero) is { Length: > 0 } level)
        {
            var badge = Kit.Badge(style: "teal").Scaled(0.8f);
            badge.Show(level);
            avatar.Holding(badge.At(-side * (42 - badge.Plate.Width * 0.4f), -32)); // it grows towards the middle
        }
        if (isDead)
        {
            face.Colour = new Colour(0.5f, 0.45f, 0.62f);
            avatar.Holding(Kit.Icon(Kit.Atlas, "status_MarkOfDeath", 36).At(side * 28, 28));
        }
        // The best fighter's number gets the narrower width, which leaves room for the star at the
        // inner end.
        damageLabel = Kit.Loud("0", 30, isMvp ? BesideStar : BarWidth).At(side * 46, 20);
        if (isMvp)
            damageLabel.Golden();
        bar = Kit.Bar(BarWidth, Style.Teal, 0, 22).At(side * 46, -22);
        plate.Holding(avatar, damageLabel, bar);
        if (isMvp)
            plate.Holding(Kit.Part("star").Fit(40, 40).At(side * 143, 34));
    }

    public void AnimateEntrance()
    {
        // The sign of the parent's X tells the column, so cards left of the centre get -100 and
        // the others 100.
        Core.SlideMeX(this, Node.Parent!.X < 0 ? -100 : 100, 0.3f);
        if (stats is null)
            return;
        var (value, top) = (ValueOf(stats, statsPopup.Index), most[statsPopup.Index]);
        damageLabel.Text = IntX.GuccifyMe(Math.Max(value, 0));
        damageLabel.Alpha = value > 0 ? 1 : 0.5f;
        // The colour is chosen anew at each entrance because it depends on the page; only the best
        // fighter keeps amber on all of them.
        bar.Paint(
            isMvp
                ? Style.Amber
                : statsPopup.Index switch
                {
                    0 => Style.Teal,
                    1 => Style.Leaf,
                    _ => Style.Vermilion,
                }
        );
        bar.Set(0);
        // A positive value also means that the highest value is positive, so the division is
        // sound; 150 against 600 fills a quarter. At zero the bar stays empty.
        if (value > 0)
            bar.Run((float)value / top, 0.5f).Ease(Ease.OutCubic);
    }
}
