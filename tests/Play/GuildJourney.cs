/*
 * Drives guild play from end to end in a headless game: joining, the dojo, founding, applications,
 * events that forbid leaving, and removal by others. Script lines do the tapping, while asserts
 * read the game's own state between them, and edits to the backend or the clock stand for what
 * happens without the player. Membership adds the guild to what Restart compares, so a restart in
 * the middle of a test also checks that the guild was stored. Strings passed to Play are built
 * before it runs, so a value that an earlier step brings about needs a Play call of its own.
 */
using Engine;
using Game;
using Game.Guild;
using Game.Social;
using Rules;
using Script;
using static Rules.Enums;

namespace PlayTests;

/// <summary>Two weeks as a member, and two as a leader.</summary>
public sealed class GuildJourney
{
    /// <summary>
    /// Reads the guild anew at each use, so it is right after a restart too. It may be used only
    /// while the player has a guild.
    /// </summary>
    static GuildData Guild => UserData.MyGuildData!;

    /// <summary>
    /// Members are sorted by their text, so a different order after loading is no difference.
    /// Without a guild the list is empty, so a guild that is lost or gained in a restart still
    /// shows.
    /// </summary>
    [Belongings]
    static IEnumerable<string> Membership() =>
        UserData.MyGuildData is { } guild
            ?
            [
                $"Guild: {guild.Name} {guild.Settings}",
                .. guild.Members.Select(member => $"{member.Id}: {guild.RoleOf(member.Id)}").Order(),
            ]
            : [];

    /// <summary>
    /// The steps build on one another: the coins, the dojo's stock and the week left by one part
    /// are what the next part starts from.
    /// </summary>
    [Fact]
    public void A_member_joins_spins_shops_looks_around_is_held_by_the_event_and_leaves_after_it()
    {
        using var game = new Journey();
        game.Play(
            "give XpLevel 18, GuildCoins 2500, GuildShekels 2000",
            "guildweek pause",
            "open GuildSearch",
            "tap search",
            "tap cancel", // without a name of their own, too
            "tap join",
            "tap yes",
            "until dojo",
            "tap yes"
        );
        Assert.Equal(GuildRole.Member, Guild.MyRole);
        game.Play("tap guild_leave", "expect no yes"); // has only just joined

        game.Play("tap dojo", "tap spin", "wait 1", "tap capsule", "wait 0.5", "tap continue", "wait 0.4");
        // The first spin was the free one, so the coins are untouched.
        Assert.Equal(2500, Inventory.GuildCoins);
        game.Play(
            "tap spin",
            "wait 2",
            "tap continue",
            "wait 1",
            "tap continue",
            "wait 1",
            "tap continue",
            "wait 0.6",
            "tap continue",
            "wait 0.4"
        );
        // The second spin takes all 2500 coins, and with the free one the count comes to 26 rolls.
        Assert.Equal((0, 26), (Inventory.GuildCoins, Statistics.GetValue(MivvoStats.Count_GuildRolls)));
        var gems = Inventory.Gems;
        // With no coins left, a spin must show no result. The two claims then bring the dojo's
        // progress to 6, and the gems rise by the amount of one prize.
        game.Play("tap spin", "expect no continue", "tap claim", "tap claim");
        Assert.Equal((gems + DojoRules.CyclePrize(TuningDB.Table, 2).Amount, 6), (Inventory.Gems, Dojo.Progress));

        var fighters = Inventory.HeroCount;
        // The second tap on the same offer must open no confirmation, because the offer is sold
        // out after one purchase.
        game.Play("tap GuildDojoPopup/tab#3", "tap offer/buy", "tap confirm", "wait 0.4", "tap offer/buy", "expect no confirm");
        game.Play("tap GuildDojoPopup/tab#2", "tap offer/buy", "wait 0.4", "tap PurchaseDialog/rewards/item", "wait 0.3");
        game.Play("key Escape", "wait 0.4"); // closes the fighter's tooltip
        game.Play("tap confirm", "wait 2", "key Escape", "wait 0.4", "key Escape", "wait 0.4");
        Assert.Equal(fighters + 1, Inventory.HeroCount);
        game.Restart();
        // Asked after the restart, so the answer comes from what was stored and not from the
        // running game.
        Assert.True(Dojo.IsSold(0));

        game.Play(
            "guildweek boss",
            "day +2",
            "guildweek smash",
            "open Guild",
            "tap leaderboard_title",
            "tap rank",
            "until member",
            "wait 0.3",
            "expect no join",
            "wait 0.3"
        );
        // During Club Smash the prompt is a mere notice with a yes and no choice, so tapping yes
        // leaves the player in the guild.
        game.Play("key Escape", "wait 0.4", "key Escape", "wait 0.4", "tap guild_leave", "until yes", "expect no no", "tap yes");
        Assert.True(UserData.Guild.HasGuild);

        game.Play("guildweek pause", "guildweek pause");
        // In the new week the offer is for sale again and a free spin is waiting.
        Assert.Equal((false, true), (Dojo.IsSold(0), UserData.IsFreeGuildRollAvailable));
        StateManager.GoTo(ScreenState.GuildSearch); // as after a battle during which a guild has accepted the player
        Assert.Equal(ScreenState.Guild, StateManager.ScreenState);
        // The first yes confirms leaving, the second closes the message that follows, and the
        // player ends up in the lobby.
        game.Play("tap guild_leave", "tap yes", "wait 1", "tap yes");
        Assert.Equal((false, ScreenState.MainLobby), (UserData.Guild.HasGuild, StateManager.ScreenState));
        game.Restart();
    }

    /// <summary>
    /// The pause is the time between two taps, a quick and a slower one, so that the taps meet the
    /// animations at different moments.
    /// </summary>
    [Theory, InlineData(0.25f), InlineData(0.6f)]
    public void Fast_taps_through_the_free_spin_pay_for_no_other(float pause)
    {
        using var game = new Journey();
        game.Play("give XpLevel 20, GuildCoins 9000", "guild leader", "guildweek boss", "open Guild", "tap dojo", "wait 1");
        // The place is taken once, and the taps go to that point whatever lies there by then: the
        // prize, a continue button or the spin button again. Tapping by name would look for the
        // button and miss the accident this test is about.
        var place = Aim.At(Widgets.Find("spin"));
        for (var taps = 0; taps < 40; taps++)
        {
            game.Host.TapAt(place);
            game.Host.Run(taps == 0 ? 2.5f : pause); // first a look at the prize
        }
        Assert.Equal((false, 9000), (UserData.IsFreeGuildRollAvailable, Inventory.GuildCoins));
        // After a second of rest, one deliberate tap does pay: 9000 - 5000 = 4000. This shows that
        // the button was not simply dead.
        game.Play("wait 1", "tap spin");
        Assert.Equal(4000, Inventory.GuildCoins);
    }

    /// <summary>
    /// The third case lies between two events: Boss Hunt is over and Club Smash starts in a day, so
    /// the rule already names Club Smash. It also takes the gems away, because the rule must be
    /// told to those who cannot pay as well.
    /// </summary>
    [Theory]
    [InlineData("guildweek smash", "You can't leave the guild while Club Smash is on.\nEnds in 4d")]
    [InlineData("guildweek boss", "Once you or the guild have scored in Boss Hunt, you can't leave until it's over.\nEnds in 4d")]
    [InlineData("guildweek boss; day +5; give Gems 0", "You can't leave the guild while Club Smash is on.\nStarts in 1d")]
    public void A_founder_hears_before_paying_until_when_they_stay(string day, string rule)
    {
        using var game = new Journey();
        game.Play(["give XpLevel 18, Gems 300", .. day.Split("; "), "open GuildSearch", "tap create", "tap guild name", "type tapirs"]);
        var gems = Inventory.Gems;
        game.Play("tap confirm", "until message");
        // Compares the beginning only, since the message may go on after the rule.
        Assert.StartsWith(rule, Script.Widgets.Find("message").Get<Engine.Label>()!.Text);
        game.Play("tap no", "wait 0.5");
        Assert.Equal((false, gems), (UserData.Guild.HasGuild, Inventory.Gems));
    }

    [Fact]
    public void A_guild_gets_no_name_that_cannot_be_drawn()
    {
        using var game = new Journey();
        // A name made up of letters the game cannot draw must not get as far as the confirmation.
        game.Play("give XpLevel 18, Gems 300", "open GuildSearch", "tap create", "tap guild name", "type النمر", "tap confirm");
        game.Play("expect no message", "tap guild name", "type ŁÓDŹ 虎 🐯");
        // The emoji is dropped while the space before it stays, so the field drops single
        // characters and does not refuse the whole text.
        Assert.Equal("ŁÓDŹ 虎 ", Engine.TextField.Focused!.Text);
        game.Play("tap confirm", "until message");
    }

    [Theory]
    [InlineData("guild member; guildweek smash; open Guild", "tap guild_leave")]
    [InlineData("guildweek smash; open GuildSearch", "tap join")]
    public void When_the_event_ends_meanwhile_leaving_and_joining_wait_for_the_new_day(string way, string tap)
    {
        using var game = new Journey();
        game.Play(["give XpLevel 18, Progress_Campaign 30", .. way.Split("; "), "wait 1"]);
        // Moves the clock to seven minutes past the end of the week while the screen stays open,
        // so the screen was drawn under the old event and the tap comes under the new day.
        game.World.Clock.Advance(UserData.WeeklyTime.AddMinutes(7) - CloudStats.MivvoNow);
        game.Play("wait 0.5", tap, "until yes", $"expect \"{LanguageManager.Get("prompt_daily_rewards_refresh_title")}\"");
    }

    /// <summary>
    /// The two cases lead to different screens, the search for a player without a guild and the
    /// hall for a member. Back must return to the quests from both.
    /// </summary>
    [Theory]
    [InlineData("guildweek pause")]
    [InlineData("guild member")]
    public void Back_returns_to_the_quest_that_led_here(string given)
    {
        using var game = new Journey();
        game.Play("give XpLevel 18, Unlocks 65535", given, "open Quests", "wait 0.5");
        Assert.True(Game.Quests.Place.Guild.Enter());
        game.Play("wait 1", "key Escape", "wait 0.5");
        Assert.Equal(ScreenState.Quests, StateManager.ScreenState);
    }

    [Theory]
    [InlineData("tap kit_rewards")]
    [InlineData("tap tab#2")]
    [InlineData("tap tab#2; tap member#2")]
    public void A_member_who_is_removed_meanwhile_is_told_and_led_to_the_lobby(string way)
    {
        using var game = new Journey();
        game.Play(["guild member", "guildweek boss", "open Guild", .. way.Split("; "), "wait 1"]);
        // The removal happens at the backend alone. The game learns of it through the check that
        // follows.
        game.World.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            static player => Backend.Guilds.Dismiss(player, player.Id, Backend.Guilds.Require(player))
        );
        PlayFabManager.CheckUpOnGuild(false);
        game.Settle();
        if (way.Contains("member"))
            game.Play("key Escape"); // a profile needs no guild, and stays
        game.Play("wait 1");
        Assert.Equal(ScreenState.MainLobby, StateManager.ScreenState);
        Assert.NotNull(Prompt.Instance);
    }

    /// <summary>
    /// Find runs while the script line is being put together, so the search page must already be
    /// open when it is called.
    /// </summary>
    [Fact]
    public void A_private_guild_is_asked_and_answers_after_a_while()
    {
        using var game = new Journey();
        game.Play("give XpLevel 60", "guildweek pause", "open GuildSearch", "wait 1");
        game.Play($"tap join#{Find("guild_apply")}", "tap yes", "wait 1");
        // Called for its exception: it throws when no guild on offer carries the caption.
        Find("guild_applied");
        game.Restart();
        game.Play("open GuildSearch", "wait 1");
        Find("guild_applied");

        game.Play("day +1", "restart");
        // Needs its own call, because the guild's name is not known until the restart above has
        // brought the acceptance.
        game.Play($"expect \"{LanguageManager.Get("guild_accepted", Guild.Name)}\"");
        game.Restart();

        // Returns the place of the first join button with this caption, counted from 1 as the
        // script's # does: index 0 becomes join#1. It asks for new guilds up to 100 times, since
        // the wanted kind may not be among those shown.
        int Find(string caption)
        {
            for (var tries = 0; tries < 100; tries++)
            {
                var buttons = Screens
                    .Find<UI_GuildSearchPopup>()!
                    .Node.FindAll<ButtonHelper>()
                    .FindAll(static one => one.Node.Name == "join");
                var place = buttons.FindIndex(button => button.Text!.Text == LanguageManager.Get(caption));
                if (place >= 0)
                    return place + 1;
                game.Play("tap refresh", "wait 1");
            }
            throw new InvalidOperationException($"No guild says '{caption}'.");
        }
    }

    [Fact]
    public void A_leader_founds_a_guild_sees_it_fill_closes_it_accepts_promotes_removes_and_buys_its_bundle()
    {
        using var game = new Journey();
        game.Play("give XpLevel 18, Gems 300", "guildweek pause", "open GuildSearch", "until guild card");
        // Borrows the name of a guild that exists, first to find it by search in small letters and
        // then to be refused as a founder under it.
        var (gems, taken) = (Inventory.Gems, Script.Widgets.Find("guild card/name").Get<Engine.Label>()!.Text);
        game.Play(
            "tap search",
            "wait 0.4",
            $"type {taken.ToLowerInvariant()}",
            "tap confirm",
            "until member",
            "wait 0.3",
            "key Escape",
            "wait 0.4"
        );
        game.Play(
            "tap create",
            "tap guild name",
            $"type {taken}",
            "tap confirm",
            "tap yes",
            "wait 1",
            "expect message = That name is taken.",
            "tap yes"
        );
        // The refused name has cost nothing.
        Assert.Equal(gems, Inventory.Gems);
        game.Play(
            "wait 0.4",
            "key Escape",
            "wait 0.4",
            "tap create",
            "tap guild name",
            "type velvet tapirs",
            "tap guild_crest/next",
            "tap confirm",
            "tap yes",
            "wait 1",
            "tap yes"
        );
        // The name is stored in capitals, and founding costs 200 gems. The change of settings
        // below costs another 50, which makes 250.
        Assert.Equal(("VELVET TAPIRS", GuildRole.Leader, gems - 200), (Guild.Name, Guild.MyRole, Inventory.Gems));
        game.Restart();

        game.Play("guildweek pause");
        var size = Guild.GuildSize;
        // The founder began alone, and the guild has filled by itself in the meantime.
        Assert.InRange(size, 5, 25);
        game.Play("open Guild", "tap guild_settings_key", "tap guild_privacy/next", "tap confirm", "wait 0.6");
        Assert.Equal((true, gems - 250), (Guild.Settings.IsPrivate, Inventory.Gems));

        game.Play("guildweek pause", "open Guild", "tap tab#2", "tap requests", "until accept");
        (size, var waiting) = (Guild.GuildSize, Guild.Applications);
        game.Play("tap accept", "tap accept", "tap remove", "wait 1");
        Assert.Equal((size + 2, waiting - 3, waiting - 3), (Guild.GuildSize, Guild.Applications, Guilds.Applicants.Count));
        game.Play("tap manage", "tap accept", "tap yes", "wait 0.6", "tap member#3/remove", "tap yes", "wait 0.6");
        // Of the two new members counted above one is taken off again by the removal, hence size +
        // 1. The promotion makes one moderator.
        Assert.Equal((size + 1, 1), (Guild.GuildSize, Guild.Mods.Count));
        Assert.Contains(ChatManager.Messages(ChatTab.Guild), static line => line.Id.Contains("promoted"));
        game.Restart();

        game.Play("guildweek boss", "open Guild", "tap guild_bundle_key", "tap buy", "tap pay", "wait 1", "vip");
        // Once the first bundle is bought, the same button offers the next.
        game.Play("tap guild_bundle_key", "until \"Guild Bundle II\"");
        game.Restart();
    }

    /// <summary>Club Smash opens later than guilds do, and until then nothing is known of it.</summary>
    [Fact]
    public void A_guild_shows_figures_to_players_who_have_not_unlocked_Club_Smash()
    {
        using var game = new Journey();
        game.Play("give XpLevel 39", "guildweek boss", "day +3", "guildweek smash", "open GuildSearch", "tap guild card", "until member");
        // Two dashes stand for an unknown figure, and this player's level is too low to know Club
        // Smash.
        Assert.NotEqual("--", Script.Widgets.Find("guild place").Get<Fact>()!.Value.Text);
    }
}
