/*
 * Holds short scripts that lead to the guild screens, one class for a player without a guild and
 * one for a leader. Given prepares the player, and a constant's commands, parted by semicolons,
 * then open the screen. Where the attribute names a type, that is the screen the script arrives
 * at.
 */
using Game.Guild;

namespace PlayTests;

public sealed class GuildSearchSamples : Samples
{
    public override string Given => "give XpLevel 18, Gems 500";

    [Sample<UI_GuildSearchPopup>]
    const string Search = "open GuildSearch; until guild card";

    [Sample<UI_GuildSnapScreen>]
    const string Snapshot = "open GuildSearch; tap guild card; until member";

    [Sample<UI_GuildSettings>]
    const string Founding = "open GuildSearch; tap create";
}

public sealed class GuildSamples : Samples
{
    public override string Given => "give XpLevel 20, GuildCoins 400000, GuildShekels 400; guild leader; guildweek boss";

    [Sample<UI_GuildPopup>]
    const string Hall = "open Guild; wait 1.6";

    [Sample]
    const string Members = "open Guild; tap tab#2";

    [Sample]
    const string Managing = "open Guild; tap tab#2; tap manage";

    [Sample]
    const string Requests = "open Guild; tap tab#2; tap requests";

    [Sample]
    const string Events = "open Guild; tap tab#3";

    [Sample]
    const string Settings = "open Guild; tap guild_settings_key";

    [Sample<UI_GuildLeaderboard>]
    const string Rankings = "open Guild; tap leaderboard_title; until rank";

    [Sample<UI_GuildShopSaleScreen>]
    const string Bundle = "open Guild; tap guild_bundle_key";

    [Sample<UI_GuildDojoPopup>]
    const string Dojo = "open Guild; tap dojo";

    /// <summary>
    /// The tab needs the popup's name before it, because the guild page beneath has tabs of its
    /// own, which plain tab#2 means above.
    /// </summary>
    [Sample]
    const string DojoFighters = "open Guild; tap dojo; tap GuildDojoPopup/tab#2";

    [Sample]
    const string DojoMarket = "open Guild; tap dojo; tap GuildDojoPopup/tab#3";

    /// <summary>
    /// The waits here and below give the spin time to show its capsules.
    /// </summary>
    [Sample<Game.Casino.UI_CapsuleResults>]
    const string Lanterns = "open Guild; tap dojo; tap spin; wait 1.6";

    [Sample]
    const string Opened = "open Guild; tap dojo; tap spin; wait 1.8; tap capsule; wait 1";

    /// <summary>
    /// Continues from the market's script, so a new way to the market has to be changed in one
    /// place.
    /// </summary>
    [Change]
    const string Bought = DojoMarket + "; tap offer/buy; tap confirm; wait 1";
}
