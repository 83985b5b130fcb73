/*
 * Walks through the game's screens once per language and gathers what Reading.Faults() finds wrong
 * with them. One rich player is set up first, so that the ways have heroes, items and dragons to
 * tap. Then, for each language that has texts, the game is relaunched and the ways are played step
 * by step, with a reading after every step. Faults are collected in one list and asserted at the
 * end, so a single run shows them for the whole tour.
 */
using Game;
using Script;

namespace PlayTests;

/// <summary>
/// A way is a script whose steps are parted by a semicolon and a blank. A step may rely on the one
/// before it, but not on another way.
/// </summary>
public sealed class LanguageJourney
{
    /// <summary>Ways from the lobby through all that can be opened. What each step shows is read.</summary>
    static readonly string[] ways =
    [
        "tap hub",
        "tap mail",
        "tap quests",
        "announce Market",
        "open Heroes; tap cards/card; tap skill mark#3",
        "open Heroes; tap cards/card; tap what/tabs/tab#5; tap gear/dragon 1; tap ArtifactEquipScreen/dragon card",
        "open Heroes; tap more beds",
        "open Heroes; tap cards/card; tap reset",
        "open Heroes; tap cards/card#12; tap all levels",
        "open Inventory; tap CurrencyBox; tap open",
        "open Inventory; tap ShardsArtifactBlue; tap grind",
        "open Inventory; tap ShardsMaterialBlue",
        "open Inventory; tap tab#2",
        "open Inventory; tap tab#3; tap dragon card; tap merge",
        "open Inventory; tap tab#3; tap dragon card#3; tap grow; tap help",
        "open Inventory; tap tab#3; tap dragon book",
        "open CampaignZone; tap milestones",
        "open CampaignZone; tap progress/battle; tap fight; tap choice of the team/team",
        "open Recruit; tap help; tap odds; tap odds 3",
        "open Recruit; tap recruit_orbs_title; tap help",
        "open Recruit; tap recruit_orbs_title; tap factions",
        "open Recruit; tap recruit_cartridges_title; tap help",
        "open Recruit; tap recruit_cartridges_title; tap super shards",
        "open Recruit; tap recruit_cartridges_title; tap hero cards",
        "reveal Joe; wait 4",
        "reveal Ash twice; wait 4",
        "tap stall key; tap info",
        "tap stall key; tap tab#2; tap info",
        "tap stall key; tap globe shop; tap StallMarket/info",
        "open Settings; tap rename",
        "open Settings; tap register",
        "open Settings; tap login",
        "open Settings; tap tab#2; tap advanced",
        "open Settings; tap tab#2; tap language",
        "open Settings; tap tab#3",
        "open AvatarScreen",
        "fight Campaign; wait 3; tap menu; until continue; wait 1",
    ];

    [Fact]
    public void Every_screen_can_be_read_in_every_language()
    {
        using var game = new Journey();
        game.Play(
            "roster 12",
            "give Gems 5000, Progress_Campaign 30, XpLevel 60, CurrencyBox 2, ShardsArtifactBlue 130, ShardsMaterialBlue 155, CharmShards 200",
            "stalls 3 2 5",
            "dragons 11 5, 11 5, 11 0, 6 4, 1 0"
        );
        var faults = new List<string>();
        // Languages without texts are left out rather than reported.
        foreach (var language in Enum.GetValues<LanguageManager.Locations>().Where(Texts.Exists))
        {
            LanguageManager.SetLanguage(language);
            // The language is set before the relaunch, so that the screens are built anew with its
            // texts.
            GeneralManager.RelaunchGame();
            game.ToLobby();
            // Fresh for each language: a fault that many ways meet is listed once, under the first
            // way and step that showed it, yet again for the next language.
            var known = new HashSet<string>();
            foreach (var way in ways)
            {
                // Clears what the way before has opened, since the ways start from the lobby.
                game.Play("leave");
                foreach (var step in way.Split("; "))
                {
                    // The pause lets a screen finish opening before it is read.
                    game.Play(step, "wait 0.8");
                    faults.AddRange(Reading.Faults().Where(known.Add).Select(fault => $"{language}, {way}, {step}: {fault}"));
                }
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
