using Game.Guild;
using Game.GuildBoss;

namespace PlayTests;

public sealed class BossSamples : Samples
{
    const string Solo = "open Guild; tap tab#3; tap BossHunt; wait 0.4; tap GuildBossTab/tab#1; wait 0.4";
    const string List = "open Guild; tap tab#3; tap BossHunt; wait 0.4";

    public override string Given =>
        "give XpLevel 60, Gems 900, GuildSoloKey 90, GuildKey 5, Joe 60, Okami 60, Raja 60; guild member; guildweek boss; day +2; restart; "
        + "hunter 80; leviathan 40; leviathan 0; leviathan 70 escaping";

    [Sample<UI_GuildLocalBoss>]
    const string Oni = Solo;

    [Sample]
    const string Team = Solo + "; tap attack; wait 0.5";

    [Sample<UI_GuildBossTab>]
    const string Bay = List;

    [Sample]
    const string RankTooltip = List + "; tap guild place";

    [Sample<UI_GuildBossScreen>]
    const string Slain = List + "; tap boss card";

    [Sample<UI_BossCollectScreen>]
    const string Collect = List + "; tap boss card; tap collect";

    [Sample]
    const string Alive = List + "; tap boss card#2";

    [Sample]
    const string Attackers = List + "; tap boss card#2; tap GuildBossScreen/tab#2";

    [Sample]
    const string Hits = List + "; tap boss card#2; tap GuildBossScreen/tab#3";

    [Sample<UI_GuildBossLog>]
    const string Log = List + "; tap boss_key_log";

    [Sample<UI_KeyShopScreen>]
    const string Shop = List + "; tap GuildKey";

    [Sample<UI_GuildRank>]
    const string Ranks = List + "; tap boss_key_members";

    [Sample<UI_GuildAchievements>]
    const string Goals = "open Guild; tap boss_key_achievements";

    [Sample<UI_GuildRewards>]
    const string Tiers = "open Guild; tap kit_rewards";

    [Sample]
    const string TopRanks = "open Guild; tap kit_rewards; tap GuildRewards/tab#2";

    [Change]
    const string Bought = Shop + "; tap offer#2/buy; tap confirm; wait 1";

    [Change]
    const string ClaimedPrize = List + "; tap track/prize; wait 1";
}

public sealed class BossAutoSamples : Samples
{
    public override string Given => "give XpLevel 60, GuildSoloKey 5; guild member; guildweek boss; hunter 80";

    [Sample<UI_GuildBossEvent_Auto>(NewGame = true)]
    const string Summary = "open Guild; tap tab#3; tap BossHunt; tap auto battle; tap yes; until levels";
}

public sealed class BossFinaleSamples : Samples
{
    public override string Given => "guild member; guildweek boss; hunter 0; guildweek pause";

    [Sample<UI_GuildSeasonFinale>]
    const string Finale = "open Guild; tap tab#3; tap BossHunt";
}
