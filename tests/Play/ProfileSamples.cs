/*
 * Scripts for the pictures of rankings and profiles, played by an account that is far enough in
 * the campaign to have a rank.
 */
using Game.Profiles;

namespace PlayTests;

public sealed class ProfileSamples : Samples
{
    public override string Given => "roster 60; give XpLevel 30, Progress_Campaign 380";

    [Sample<UI_GenericLeaderboard>]
    const string Campaign = "board Progress_Campaign";

    [Sample]
    const string Friends = "board Progress_Sewer; tap tab#2";

    [Sample]
    const string BossDamage = "board GuildBossDamageTotal";

    [Sample]
    const string Fantasy = "board FantasyWeekly";

    [Sample<UI_GenericLeaderboard_HeroLevel>]
    const string TopFighters = "board HeroLevel; tap tab#3";

    /// <summary>
    /// Waits for the formation, since the profile's teams arrive after its screen.
    /// </summary>
    [Sample<UI_ProfileScreen>]
    const string Profile = "board Progress_Campaign; tap rank; until formation";

    [Sample]
    const string Unknown = "profile nobody";
}
