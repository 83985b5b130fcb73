/*
 * Fights the campaign, the sewers and the hard mode bosses, and claims the milestones they lead
 * to. Each fight is a chain of calls: the battle goes first, the calls that report it follow only
 * while the backend agrees, and one refusal makes the fight a loss. Battle picks the teams from
 * the heroes owned at that moment, and Formation gives them their slots. Play runs the campaign
 * and the plain sewer minute by minute; the rest runs as activities after those minutes.
 */
using System.Text.Json.Nodes;
using Backend;
using Rules;
using static Rules.Enums;

namespace Balance;

// The campaign, the sewers and hard mode.
sealed partial class MachinePlayer
{
    static readonly ColorType[] factionSewers = [ColorType.Red, ColorType.Green, ColorType.Yellow, ColorType.Blue, ColorType.Purple];

    /// <summary>
    /// For each ladder the next index to claim, so that a later session goes on where the last one
    /// was refused. The key "beginner" only marks that the final beginner's prize has been taken.
    /// </summary>
    readonly Dictionary<string, int> milestones = [];

    /// <summary>The main team also fights the bosses, and attacks and defends in the arena.</summary>
    void SaveTeam() =>
        Send(
            new SaveTeamsCall(
                Look(player => new JsonObject { ["0"] = Formation(player, BestSix(player)) }.ToJsonString()),
                SaveArenaTeam: true
            )
        );

    bool FightCampaign() =>
        Send(Battle(BattleMode.Campaign, ColorType.None)) && Send(new FoughtCampaignCall()) && Send(new BeatCampaignCall());

    bool FightSewer(ColorType sewer) =>
        Send(Battle(BattleMode.Sewer, sewer) with { Value = (int)sewer }) && Send(new FoughtSewerCall()) && Send(new BeatSewerCall(sewer));

    void ClimbFactionSewers()
    {
        // A win does not reset the losses: win, loss, win, loss ends a sewer after four fights.
        if (IsOpen(Unlock.Sewer) && IsFirstVisitToday())
            foreach (var sewer in factionSewers)
                for (var losses = 0; losses < 2; )
                    losses += FightSewer(sewer) ? 0 : 1;
    }

    /// <summary>Tries each open boss with both factions that may fight it, twice a day.</summary>
    void FightHardMode()
    {
        if (!IsOpen(Unlock.HardMode) || !IsMorningOrEvening)
            return;
        Send(new HardBoostIntroCall());
        // Another round needs both the big boss beaten and the gifts granted. The single & sends
        // the gifts call even when the boss still stands.
        do
        {
            // A slot without factions of its own is fought once by the main team. MayFight is
            // asked again before each faction, since the fight before may have changed the answer.
            for (var slot = 0; slot <= HardModeRules.BigBoss; slot++)
                foreach (var faction in HardModeRules.GetFactions(slot) ?? [ColorType.None])
                    if (Look(player => player.Records.Get(HardModeRecord.Key).MayFight(slot)))
                        _ = Send(Battle(BattleMode.HardMode, faction) with { Slot = slot }) && Send(new BeatHardModeCall(slot));
        } while (Look(player => player.Records.Get(HardModeRecord.Key).IsBigBossBeat()) & Send(new HardModeGiftsCall()));
    }

    void CollectMilestones()
    {
        Collect("campaign", index => new CampaignMilestoneCall(index));
        Collect("hard mode", index => new HardModeMilestoneCall(index));
        foreach (var sewer in factionSewers.Append(ColorType.None))
            Collect($"sewer {sewer}", index => new SewerMilestoneCall(index, sewer));
        // The single | sends all three calls in every round, so the loop ends only after a round
        // in which all three were refused.
        while (Send(new XpMilestonesCall(1)) | Send(new DailyMilestonesCall(1)) | Send(new VipUpgradeCall())) { }
        if (milestones.ContainsKey("beginner"))
            return;
        for (var line = 0; line < BeginnersQuestRules.Lines; line++)
            Send(new BeginnersQuestsCall(line));
        if (Send(new BeginnersFinalCall()))
            milestones["beginner"] = 1;

        void Collect(string ladder, Func<int, ICall> claim)
        {
            // With 3 stored, it claims 3 and 4, is refused at 5 and keeps 5 for the next session.
            while (Send(claim(milestones.GetValueOrDefault(ladder))))
                milestones[ladder] = milestones.GetValueOrDefault(ladder) + 1;
        }
    }

    /// <summary>A battle of the main team, or of the best six of a faction.</summary>
    BattleCall Battle(BattleMode mode, ColorType faction) =>
        Look(player =>
        {
            var teams = new JsonObject { ["0"] = Formation(player, BestSix(player)) };
            if (faction != ColorType.None)
                teams[$"{faction}"] = Formation(player, BestOf(player, faction));
            return new BattleCall((int)mode, faction == ColorType.None ? "0" : $"{faction}", teams.ToJsonString());
        });

    /// <summary>
    /// Tanks take the first slots, then brawlers, then all others. The sort is stable, so heroes of
    /// one class keep the order of the team passed in.
    /// </summary>
    static JsonObject Formation(Player player, IEnumerable<Hero> team) =>
        new(
            team.OrderBy(hero =>
                    player.Content.Hero(hero.Name)._class switch
                    {
                        HeroClass.Tank => 0,
                        HeroClass.Brawler => 1,
                        _ => 2,
                    }
                )
                .Select((hero, slot) => KeyValuePair.Create($"{slot}", (JsonNode?)hero.Id))
        );
}
