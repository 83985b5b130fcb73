/*
 * Offers four fixed picture sets as jobs, each behind a lambda, so a set is built when its lambda
 * runs.
 */
using Forge.Build;
using Forge.Drawing;

namespace Forge.Icons;

/// <summary>Families that follow a rule instead of a list.</summary>
sealed class EmblemMaker : IMaker
{
    public IEnumerable<Job> Jobs()
    {
        yield return Pictures.Job("icons/flags", () => Flags.All);
        yield return Pictures.Job("icons/guild-badges", () => Emblems.Badges);
        // The dictionary can be empty because Emoji makes its own entries.
        yield return Pictures.Job("icons/emoji", () => Emoji.All(new IconPainter(new Dictionary<string, IconEntry>())));
        yield return Pictures.Job("icons/guild-crests", () => [.. Emblems.Crests, .. Emblems.Tiers]);
    }
}
