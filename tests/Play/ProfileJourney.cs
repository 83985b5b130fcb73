/*
 * Follows the ways into a profile and out again: from a ranking, the friends or a guild, and on to
 * a friendly fight. Enter prepares a game that stands on the campaign ranking, and Shown reads the
 * profile on the screen. The tests compare what a row, a podium or a battle shows with the
 * FriendProfile behind it. Several also check the way back, as a wrong screen there would show
 * another player or none.
 */
using Engine;
using Game;
using Game.Battle;
using Game.Profiles;
using Game.Progression;
using Rules;
using static Rules.Enums;

namespace PlayTests;

/// <summary>From a ranking or the friends to a profile, from there to a friendly fight, and all the way back.</summary>
public sealed class ProfileJourney
{
    static Journey Enter()
    {
        var game = new Journey();
        game.Play("roster 60", "give Progress_Campaign 30", "open CampaignZone", "tap ranking", "wait 1");
        return game;
    }

    /// <summary>
    /// Throws when no profile screen is open, so call it only after the script has waited for one.
    /// </summary>
    static FriendProfile Shown => Screens.Find<UI_ProfileScreen>()!.profile;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void A_friendly_fight_is_against_the_shown_team_changes_nothing_and_leads_back(int teamButton)
    {
        using var game = new Journey();
        game.Play("roster 60", "give Progress_Campaign 30, XpLevel 30", "friends 3", "open Friends", "wait 1", "tap friend", "until spar");
        UserData.TeamData.CheckForFirstEverTeam();
        game.Play("wait 1");
        // A snapshot of what the player owns, taken before the fight to be compared with the one
        // after it.
        var before = Belongings.Now();
        game.Play($"tap team#{teamButton}");
        var name = Shown.UserName;
        // Kept now, while the profile is on top; once the gate and the battle cover it,
        // Screens.Top would no longer lead to this button.
        var spar = Screens.Top!.Find("spar")!;
        var team = teamButton switch
        {
            1 => Shown.ArenaAttackTeam!,
            2 => Shown.ArenaDefenseTeam!,
            _ => Shown.BestFactionTeams[ColorType.Red],
        };
        // The gate is opened, left and opened again, so the way back from the gate is tried before
        // the fight starts.
        game.Play("tap spar", "wait 0.6", "key Escape", "wait 0.6", "tap spar", "wait 0.6", "tap auto", "tap fight");
        // The profile still lies behind the gate, and must not start a second fight.
        Assert.Equal(ScreenState.InBattle, StateManager.ScreenState);
        Assert.NotNull(Aim.Obstacle(spar));
        game.Play("until skip");
        // Both sides are sorted, so names and levels must agree but places in the team need not.
        Assert.Equal(
            team.Team.Values.Select(static hero => (hero!.Name, hero.Progress.Level)).Order(),
            BattleManager.GetHeroesInTeam(true).Select(static hero => (hero.BattleStats.HeroName, hero.BattleStats.Progress.Level)).Order()
        );
        game.Play("tap skip", "until continue", $"expect opponent/name = {name}", "tap continue", "wait 1");
        game.Play($"expect player name = {name}", "key Escape", "wait 0.5", "expect friend");
        Assert.Equal(ScreenState.Friends, StateManager.ScreenState);
        // The one trace that a friendly fight may leave is a line with Team Red. It is filtered
        // only from the later snapshot, so the earlier one must not contain any.
        Assert.Equal(before, Belongings.Now().Where(static line => !line.Contains("Team Red")));
        game.Restart();
    }

    [Fact]
    public void A_row_has_the_badge_and_the_power_of_the_profile_that_it_opens()
    {
        using var game = new Journey();
        game.Play("roster 60", "give XpLevel 30, Progress_Campaign 30, ArenaPoints 1100, ChatBadgeIndex 4", "friends 2", "arena 5");
        foreach (var ranking in (string[])["board Progress_Campaign", "open Arena; wait 1; tap rankings"])
            game.Play([.. ranking.Split("; "), "wait 1", "tap tab#2", "wait 1", "expect own rank/chat badge", "leave"]);
        foreach (var who in (FriendProfile[])[new(), .. UserData.Friends.MyFriendsData.Friends, .. UserData.PvP.Matches])
        {
            UI_ProfileScreen.LaunchProfilePopup(who);
            game.Play("until formation");
            // The power in the profile's head must equal the power worked out from the team on
            // view, or a row would promise another strength than its profile shows.
            Assert.Equal(who.Power, Screens.Top!.Find<UI_ProfileScreen_TeamSelection>()!.currentTeam!.CalculatedTeamPower);
            game.Play("key Escape", "wait 0.5");
        }
    }

    /// <summary>Two friends stand on the podium together with the player, and the list below them is empty.</summary>
    [Theory, InlineData(2, "expect no empty"), InlineData(0, "expect empty")]
    public void Only_a_player_without_friends_is_asked_to_find_some(int friends, string expected)
    {
        using var game = new Journey();
        game.Play("give Joe 10, XpLevel 30, Progress_Campaign 30", "friends 2", "arena 5");
        // Skip spares the first friends: 2 leaves two of them, 0 removes them all. The list is
        // built in full before the call, so removing does not disturb the walk over it.
        UserData.Friends.RemoveFriends([
            .. UserData.Friends.MyFriendsData.Friends.Skip(friends).Select(static friend => friend.PlayFabId!),
        ]);
        foreach (var ranking in (string[])["board Progress_Campaign", "open Arena; wait 1; tap rankings"])
            game.Play([.. ranking.Split("; "), "wait 1", "tap tab#2", "wait 1", expected, "leave"]);
    }

    [Fact]
    public void The_way_back_from_a_guild_leads_to_the_profile_that_showed_it()
    {
        using var game = Enter();
        game.Play("tap rank", "until formation", "expect no spar");
        var name = Shown.UserName;
        game.Play("tap guild", "wait 1", "expect GuildSnapScreen", "key Escape", "until formation", $"expect player name = {name}");
        game.Play("key Escape", "wait 0.5", "expect own rank", "expect no ProfileScreen");
    }

    [Fact]
    public void Whoever_has_left_shows_no_fighters_face()
    {
        using var game = new Journey();
        game.Play("profile nobody");
        var face = Screens.Top!.Find<UI_AvatarWidget>()!.avatar.Name;
        Assert.Equal(UserData.AvatarsData.GetAvatarTextureName(-1), face);
        // The season's standings must also cope with an id that has no account, and give it the
        // same avatar number, -1.
        Assert.Equal(-1, Game.Guild.GuildSeason.StandingsOf([new("nobody", 1)]).Single().Avatar);
    }

    [Fact]
    public void A_swipe_turns_the_page_with_its_tab_and_podium()
    {
        using var game = Enter();
        var tabs = Screens.Top!.Find<UI_TabHelper>()!;
        // Dragging from the score to the name moves to the left and brings the next page. Pages
        // count from 0 and tabs in the script from 1, so the swipe ends at index 1 and tab#3 at
        // index 2.
        game.Play("drag view/score view/name", "wait 1");
        Assert.Equal(1, tabs.IndexSelected);
        game.Play($"expect podium/name = {Label.Escape(new FriendProfile().ShownName)}", "tap tab#3", "wait 1");
        Assert.Equal(2, Screens.Top!.Find<Pager>()!.Page!.Index);
    }

    [Fact]
    public void Every_board_opens_with_its_own_scores_and_a_late_answer_fills_no_other_screen()
    {
        using var game = Enter();
        game.Play("key Escape");
        foreach (var board in Leaderboards.All)
            game.Play($"board {board}", "expect no loading", "key Escape");

        UI_ProfileScreen.LaunchProfilePopup(new FriendProfile());
        // So short a run leaves the first profile's request unanswered when its screen closes. The
        // answer then comes while "nobody" is on view and must not fill that screen.
        game.Host.Run(0.03f);
        Screens.Find<UI_ProfileScreen>()!.QuitPopup();
        game.Play("profile nobody", "expect empty", "expect no spar");
        Assert.Equal("nobody", Shown.PlayFabId);
    }
}
