using Game;
using Game.Summon;

namespace PlayTests;

public sealed class SummonSamples : Samples
{
    public override string Given => "roster 12; give Progress_Campaign 30, XpLevel 60";

    [Sample<UI_RecruitPopup>]
    const string Scrolls = "open Recruit";

    [Sample<UI_InfoScreen>]
    const string ScrollsHelp = "open Recruit; tap help";

    [Sample<UI_OddsScreen>]
    const string Odds = "open Recruit; tap help; tap odds";

    [Sample<UI_OddsScreen>]
    const string CardOdds = "open Recruit; tap help; tap odds; tap odds tabs/tab#4";

    [Sample]
    const string Orbs = "open Recruit; tap recruit_orbs_title";

    [Sample<UI_InfoScreen>]
    const string OrbsHelp = "open Recruit; tap recruit_orbs_title; tap help";

    [Sample]
    const string Factions = "open Recruit; tap recruit_orbs_title; tap factions";

    [Sample]
    const string Shards = "open Recruit; tap recruit_cartridges_title";

    [Sample<UI_InfoScreen>]
    const string ShardsHelp = "open Recruit; tap recruit_cartridges_title; tap help";

    [Sample]
    const string SuperShards = "open Recruit; tap recruit_cartridges_title; tap super shards";

    [Sample]
    const string HeroCards = "open Recruit; tap recruit_cartridges_title; tap hero cards";

    [Sample(NewGame = true)]
    const string CardOffer = "give HeroCard 1; open Recruit; tap recruit_cartridges_title; tap hero cards; tap reveal; wait 3";

    [Sample<UI_HeroReveal>]
    const string Reveal = "reveal Joe; wait 4";

    [Sample<UI_HeroReveal>]
    const string RevealTwice = "reveal Ash twice; wait 4";
}
