/*
 * Follows guilds through founding, joining, applying, promoting, leaving and spending in the dojo,
 * in a world whose residents join and apply as the clock moves. xUnit builds a new GuildTests for
 * each test case, so the client is shared by the helpers of one test but not between tests. The
 * constructor unlocks guilds, grants gems and moves to the pause before an event. Declined covers
 * refusals that arrive as a normal answer with an error text, while client.Refused covers calls
 * that are rejected outright.
 */
using System.Text.Json.Nodes;
using Backend;
using Rules;
using static Rules.Enums;

namespace BackendTests;

public sealed class GuildTests : IDisposable
{
    readonly TestClient client = new TestClient().Enter().Reach(Unlock.Guild);

    public GuildTests()
    {
        client.Edit(player => player.Grant(Currency.Gems, 1000));
        SleepUntil(week => GameCalendar.EndOfWeek(week)); // the pause before an event
    }

    public void Dispose() => client.Dispose();

    /// <summary>
    /// Passes the current week to moment and sleeps until one hour after the time it returns, so
    /// the clock stands inside the new period and not on its edge. A moment 2 days and 3 hours
    /// ahead gives a sleep of 2 days and 4 hours.
    /// </summary>
    void SleepUntil(Func<int, DateTime> moment) =>
        Sleep((moment(GameCalendar.Week(client.Clock.UtcNow)).AddHours(1) - client.Clock.UtcNow).TotalDays);

    void Sleep(double days)
    {
        // A ticket lasts a day, so after a longer sleep the client must enter again before its
        // next call.
        client.Clock.Advance(TimeSpan.FromDays(days));
        client.Enter();
    }

    static CreateGuildCall Founding(string name = "VELVET TAPIRS", bool isPrivate = false) => new(name, "", 1, 2, 3, 4, isPrivate, 0);

    /// <summary>
    /// Members and roles are keys of one flat object, a prefix followed by the id: with "_User_",
    /// the key "_User_abc" yields "abc". Sorting makes the result independent of the order in the
    /// answer.
    /// </summary>
    static string[] Ids(JsonNode guild, string start) =>
        [.. guild.AsObject().Select(entry => entry.Key).Where(key => key.StartsWith(start)).Select(key => key[start.Length..]).Order()];

    JsonNode Own() => client.Call(new GuildCheckCall())[GuildKeys.Guild]!;

    /// <summary>
    /// Guilds can be reached only inside Edit, so the match is carried out through a captured
    /// variable. Last throws when no guild fits, so a missing precondition fails the test here.
    /// </summary>
    GuildInfo Pick(Func<GuildInfo, bool> fits)
    {
        GuildInfo found = null!;
        client.Edit(player => found = player.World.Guilds.Last(fits));
        return found;
    }

    /// <summary>
    /// Asks for the exact error text, then checks that gems and guild are unchanged. It is also
    /// used before joining, so Own has to return a node for a player without a guild too.
    /// </summary>
    void Declined(string why, ICall call)
    {
        var (gems, guild) = (client.Balance(Currency.Gems), Own().ToJsonString());
        Assert.Equal(why, (string?)client.Call(call)[GuildKeys.Error]);
        Assert.Equal((gems, guild), (client.Balance(Currency.Gems), Own().ToJsonString()));
    }

    [Fact]
    public void A_deleted_account_leaves_its_guild_and_the_boards()
    {
        var (guild, id) = (Pick(guild => guild is { IsPrivate: false, XpRequirement: 0 }), client.PlayerId);
        client.Edit(player => player.World.MoveToGuild(id, guild.Id));
        client.Call(new DeleteAccountCall());
        // The deleted player can no longer look, so a second account checks the member list and
        // the level board for the id saved above.
        client.Device = "another-device";
        client
            .Enter()
            .Edit(other =>
            {
                Assert.DoesNotContain(other.World.MembersOf(guild.Id), member => member.Id == id);
                Assert.DoesNotContain(other.World.Ranked(StatisticsType.XpLevel).All, who => who.Id == id);
            });
    }

    [Fact]
    public void What_is_not_allowed_is_declined_with_a_sentence_and_changes_nothing()
    {
        var open = Pick(guild => guild is { IsPrivate: false, XpRequirement: 0 });
        // Pick returns the last match, so without excluding open both variables would hold the
        // same guild, and filling it would block the join further down.
        var full = Pick(guild => guild is { IsPrivate: false, XpRequirement: 0 } && guild.Id != open.Id);
        client.Edit(player =>
        {
            foreach (var who in player.World.Residents.Where(who => who.Guild is null).Take(15))
                player.World.MoveToGuild(who.Id, full.Id);
        });
        (string, ICall)[] outside =
        [
            ("guild_gone", new JoinGuildCall("nobody")),
            ("club_maxed", new JoinGuildCall(full.Id)),
            ("guild_level_too_low", new JoinGuildCall(Pick(guild => guild.XpRequirement > 15).Id)),
            ("guild_needs_application", new JoinGuildCall(Pick(guild => guild is { IsPrivate: true, XpRequirement: 0 }).Id)),
            ("guild_is_open", new ApplyToGuildCall(open.Id)),
            ("name_taken", Founding($" {open.Name.ToLowerInvariant()} ")),
            ("guild_name_invalid", Founding("      ")),
            ("guild_name_invalid", Founding(new string('A', 26))),
            ("feedback_input_bad_words", Founding("WWW.EXAMPLE.COM")),
            ("feedback_invalid_input", Founding() with { Crest = GuildRules.Crests }),
        ];
        // These run while the player has no guild. The name_taken case puts spaces around an
        // existing name and lowers its case, so names have to be compared trimmed and without
        // regard to case.
        foreach (var (why, call) in outside)
            Declined(why, call);

        // Membership changes which rule answers: founding or joining is now declined as
        // already_member, and leaving at once as just_joined.
        client.Call(new JoinGuildCall(open.Id));
        (string, ICall)[] asMember =
        [
            ("guild_already_member", Founding()),
            ("guild_already_member", new JoinGuildCall(full.Id)),
            ("guild_just_joined", new LeaveGuildCall()),
            ("guild_not_allowed", new EditGuildCall("MINE NOW", "", 0, 0, 0, 0, false, 0)),
            ("guild_not_allowed", new GuildApplicantsCall()),
            ("guild_not_allowed", new AnswerApplicantsCall([], [])),
            ("guild_not_allowed", new GuildMemberCall(ActionType.KickOut, open.LeaderId)),
        ];
        foreach (var (why, call) in asMember)
            Declined(why, call);

        // Roles are written straight into the world. A moderator still may not kick the leader,
        // kick someone from another guild, or promote.
        client.Edit(player => player.World.SaveGuild(open with { ModeratorIds = [player.Id] }));
        var plain = Ids(Own(), "_User_").Except([open.LeaderId, client.PlayerId]).ToArray();
        Declined("guild_not_allowed", new GuildMemberCall(ActionType.KickOut, open.LeaderId));
        Declined("guild_not_allowed", new GuildMemberCall(ActionType.KickOut, full.LeaderId));
        Declined("guild_not_allowed", new GuildMemberCall(ActionType.Promote, plain[0]));

        // Starts again from the guild as it was picked, so these values replace the moderator role
        // saved before. The player now leads with two moderators, which is the limit: promoting a
        // third member is declined.
        client.Edit(player => player.World.SaveGuild(open with { LeaderId = player.Id, ModeratorIds = plain[..2] }));
        Own(); // newcomers find a guild that a player leads
        Declined("guild_mods_full", new GuildMemberCall(ActionType.Promote, plain[2]));

        // A boss week has no such event, so the following week is used then. While the event runs,
        // the player may not leave and the member seen last may not be kicked.
        SleepUntil(week => GuildRules.EventStart(GuildRules.IsBossWeek(week) ? week + 1 : week, 5));
        Declined("feedback_club_leave_nope", new LeaveGuildCall());
        string active = "";
        client.Edit(player => active = player.World.MembersOf(open.Id).OfType<Resident>().MaxBy(who => who.LastSeen)!.Id);
        Declined("guild_remove_held", new GuildMemberCall(ActionType.KickOut, active));
    }

    [Fact]
    public void A_leader_who_leaves_is_followed_by_an_officer_and_the_last_one_ends_the_guild()
    {
        client.Call(Founding("SOLITUDE", isPrivate: true));
        // 0.1 days are 2.4 hours: enough that leaving is no longer declined as just_joined, while
        // the private guild gains no members who could take over.
        Sleep(0.1);
        client.Call(new LeaveGuildCall());
        Assert.Equal("none", (string?)client.Call(new FetchGuildCall(GroupName: "solitude"))[GuildKeys.Fetched]);

        client.Call(Founding());
        Sleep(28);
        var members = Ids(Own(), "_User_");
        Assert.InRange(members.Length, 15, 25);
        // The ids are sorted by text, so this is simply a member other than the player. Leaving
        // must then move the officer from moderator to leader, not list them as both.
        var officer = members.Last(id => id != client.PlayerId);
        client.Call(new GuildMemberCall(ActionType.Promote, officer));
        client.Call(new LeaveGuildCall());
        var left = client.Call(new FetchGuildCall(GroupName: "velvet tapirs"))[GuildKeys.Fetched]!;
        Assert.Equal([officer], Ids(left, "_Admin_"));
        Assert.Empty(Ids(left, "_Mod_"));
    }

    [Fact]
    public void Whoever_has_applied_to_a_guild_is_in_when_it_opens()
    {
        client.Call(Founding(isPrivate: true));
        Sleep(8);
        var waiting = client.Call(new GuildApplicantsCall())[GuildKeys.Applicants]!
            .AsArray()
            .Select(who => (string)who!["PlayFabId"]!)
            .ToList();
        Assert.InRange(waiting.Count, 2, 8);
        var opened = client.Call(new EditGuildCall(IsPrivate: false))[GuildKeys.Guild]!;
        // An empty difference means that all who were waiting are now members; others may have
        // joined besides them.
        Assert.Empty(waiting.Except(Ids(opened, "_User_")));
        Assert.Equal("0", (string?)opened["Applications"]);
    }

    [Fact]
    public void Private_guilds_answer_within_half_an_hour_and_the_first_yes_counts()
    {
        List<string> ids = [];
        client.Edit(player =>
            ids.AddRange(player.World.Guilds.Where(guild => guild is { IsPrivate: true, XpRequirement: 0 }).Select(guild => guild.Id))
        );
        foreach (var id in ids)
            client.Call(new ApplyToGuildCall(id));
        Assert.Equal(ids.Count, client.Call(new GuildCheckCall())[GuildKeys.Applied]!.AsArray().Count);
        // One minute past the half hour, so an answer is due. The next Own call must already show
        // membership in one of the guilds applied to.
        client.Clock.Advance(TimeSpan.FromMinutes(31));
        Assert.Contains((string)Own()["GroupId"]!, ids);
        Sleep(0.1);
        // The first acceptance has to clear the other applications, or one of them could pull the
        // player into a guild again after leaving.
        Assert.Empty(client.Call(new LeaveGuildCall())[GuildKeys.Applied]!.AsArray());
    }

    [Fact]
    public void The_dojo_keeps_its_guarantee_and_refuses_what_is_forged()
    {
        // Without a guild even the free spin is refused, so the same call can only succeed after
        // founding.
        client.Refused(new DojoSpinCall([1]));
        client.Call(Founding());
        client.Edit(player => player.Grant(Currency.GuildShekels, 100_000));
        // The free spin and the first market offer are used up properly here, so that the
        // identical calls in the list below count as repeats.
        client.Call(new DojoSpinCall([1]));
        client.Call(new DojoMarketCall([0]));
        var elite = 0;
        client.Edit(player => elite = player.Content.Heroes.First(hero => hero._rarity == RarityType.Elite)._index);
        ICall[] forged =
        [
            new DojoSpinCall([1]), // the free one is used, and there are no coins
            new DojoSpinCall([-1]),
            new DojoMarketCall([0]),
            new DojoMarketCall([1, 1]),
            new DojoMarketCall([4]),
            new DojoMarketCall([8]),
            new DojoHeroCall(elite),
        ];
        foreach (var call in forged)
            client.Refused(call);

        var tuning = client.Tuning;
        var tiers = client.Rolls(MivvoRolls.DojoSpin).ConvertAll(roll => DojoRules.Prize(tuning, roll).Tier);
        // Slides a window over the rolls, so the guarantee must hold from any starting point and
        // not just in fixed blocks. With EpicEvery at 10 and 100 rolls, first runs from 0 to 90,
        // which checks 91 windows.
        for (var first = 0; first + DojoRules.EpicEvery <= tiers.Count; first++)
            Assert.True(tiers.GetRange(first, DojoRules.EpicEvery).Max() >= DojoRules.EpicTier);
    }

    [Theory]
    [InlineData(RarityType.Base, RankType.Super)]
    [InlineData(RarityType.Super, RankType.Elite)]
    [InlineData(RarityType.RareElite, RankType.Elite)]
    public void The_dojo_sells_trained_fighters(RarityType rarity, RankType rank)
    {
        client.Call(Founding());
        var hero = 0;
        client.Edit(player =>
        {
            player.Grant(Currency.GuildShekels, 100_000);
            hero = player.Content.Heroes.First(one => one._rarity == rarity)._index;
        });
        client.Call(new DojoHeroCall(hero));
        // Last picks the newest copy in case the player already owned this hero at another rank.
        client.Edit(player => Assert.Equal((int)rank, player.Heroes.Last(own => (int)own.Name == hero).Rank));
    }
}
