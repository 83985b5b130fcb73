/*
 * Builds a fixed row of LanternStars places once. Show can then be called again and again: it
 * hides the surplus places, centres the rest and gives each its picture.
 */
namespace Game.Stall;

/// <summary>The stars of a stall in a row, large. The one that comes next glows.</summary>
public sealed class StallStars : Component
{
    const float Gap = 58;

    readonly List<Sprite> places = [];

    internal static StallStars Build()
    {
        var own = new StallStars();
        var row = new Node("stars");
        for (var i = 0; i < StallRules.LanternStars; i++)
        {
            var place = Kit.Icon(Kit.Atlas, "star_base", 62);
            own.places.Add(place);
            row.Add(place);
        }
        return row.Add(own);
    }

    /// <param name="next">The next one is being looked at.</param>
    internal void Show(int stars, bool next)
    {
        // The star being looked at counts too: with SilverFromStars at 6, five stars and next give
        // a platinum row of six, the sixth blinking.
        var platinum = stars + (next ? 1 : 0) >= StallRules.SilverFromStars;
        var count = platinum ? Math.Max(stars + (next ? 1 : 0), StallRules.SilverFromStars) : 5;
        for (var i = 0; i < places.Count; i++)
        {
            var place = places[i];
            // Ends what an earlier call left running; without the white below, a blink cut off
            // halfway could leave its tint.
            Tweens.Kill(place);
            place.Colour = Colour.White;
            place.Node.Active = i < count;
            // Centres the visible places on 0: five of them run from -116 to 116.
            place.Node.X = (i - (count - 1) / 2f) * Gap;
            place.Show(
                Kit.Atlas,
                i < stars || next && i == stars
                    ? platinum
                        ? "plat_star_big"
                        : "star_trophy"
                    : platinum
                        ? "plat_star_base"
                        : "star_base",
                62
            );
            if (!next || i != stars)
                continue;
            Core.BlinkMe(place, 0.5f, 1.8f);
            Core.PunchMe(place, 0.5f, 0.3f);
        }
    }
}
