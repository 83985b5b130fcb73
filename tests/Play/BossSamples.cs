using Game.Guild;

namespace PlayTests;

public sealed class BossSamples : Samples
{
    [Sample<UI_GuildSeasonFinale>]
    const string Finale = "guildfinale";
}
