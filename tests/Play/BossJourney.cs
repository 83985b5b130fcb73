using Game;
using Game.Battle;
using Game.Guild;
using Game.GuildBoss;
using Game.Social;
using Rules;
using static Rules.Enums;

namespace PlayTests;

public sealed class BossJourney
{
    const string Team = "Joe 100 8, Ash 100 8, Okami 100 8, Pixie 100 8, King 100 8, Raja 100 8";
    const string ToBanner = "open Guild; tap tab#3; tap BossHunt; wait 0.5";

    [Belongings]
    static IEnumerable<string> Unclaimed() =>
        Bosses
            .ActiveBosses.Where(static boss => boss.State == BossState.ReadyToCollect)
            .Select(static boss => $"Boss {boss.BossId}: ready to collect");

    static Journey Begin(params string[] more)
    {
        var game = new Journey();
        game.Play($"give XpLevel 30, Progress_Campaign 40, Unlocks 65535, Gems 1000, {Team}", "guild member", "guildweek boss");
        Play(game, string.Join(';', more));
        return game;
    }

    static void Play(Journey game, string script) =>
        game.Play(script.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries));

    internal static void Attack(Journey game)
    {
        Play(game, "tap attack; wait 0.6; tap fight; until skip");
        var giant = BattleManager.GetHeroesInTeam(enemies: true).Single(static hero => hero.IsGiant);
        Assert.Equal(AtlasManager.Battle + ((BossFight)BattleManager.Fight).Boss!.Faction, giant.HeroSprite.Atlas);
        Play(game, "tap skip; until continue; wait 1");
        Play(game, "tap stats; wait 0.6; key Escape; wait 0.6; tap continue; wait 0.8");
        Assert.Equal(ScreenState.Guild, StateManager.ScreenState);
    }

    /// <summary>The banner leads to the guild's page while a boss waits to be claimed.</summary>
    static void Enter(Journey game, bool isSolo)
    {
        Play(game, ToBanner);
        if (isSolo != (Screens.Find<UI_GuildLocalBoss>() is not null))
            Play(game, isSolo ? "tap GuildBossTab/tab#1; wait 0.5" : "tap GuildLocalBoss/tab#2; wait 0.5");
    }

    /// <summary>Opens the card of the player's own boss in this state.</summary>
    internal static GuildBossData OpenMine(Journey game, BossState state)
    {
        var (place, boss) = Bosses.ActiveBosses.Index().First(one => one.Item.Finder == UserProfile.PlayFabID && one.Item.State == state);
        Play(game, $"tap boss card#{place + 1}; wait 0.5");
        return boss;
    }

    [Fact]
    public void An_answer_may_bring_the_kills_or_the_arena_log_by_themselves()
    {
        using var game = new Journey();
        game.Play("guild member");
        game.World.Wire.Answers[nameof(PlayFabCalls.SETTINGS_SAVE)] = """{"data":{"result":{"GuildBossKills":"77","ArenaLog":"[1]"}}}""";
        PlayFabController.CallFunction(new Rules.PingCall());
        game.Settle();
        Assert.Equal((77, "[1]"), (UserData.MyGuildData!.BossKills, UserData.GetStringValue(UserDataType.ArenaLog)));
    }

    [Fact]
    public void A_week_of_oni_leviathans_keys_and_rewards_ends_in_its_finale()
    {
        using var game = Begin(ToBanner, "tap collect; wait 0.5");
        Assert.Equal((5, 2), (Inventory.GuildSoloKeys, Inventory.GuildKeys));

        Assert.Contains(UserData.Achievements.Load(), static ladder => ladder.Type == AchievementType.MechSolo);

        for (var level = 1; level <= 3; level++)
        {
            var finds = Statistics.GetValue(MivvoStats.Guild_SoloSpawn);
            Attack(game);
            Assert.Equal((level, 5 - level), (Bosses.MySoloBossData.SoloLevel, Inventory.GuildSoloKeys));
            if (Statistics.GetValue(MivvoStats.Guild_SoloSpawn) > finds)
                Play(game, "tap no; wait 0.4");
        }
        Assert.Equal((1015, 60), (Inventory.Gems, Inventory.GuildCoins));
        Assert.Contains(UserData.Quests.Load(daily: false), static quest => quest.Type is QuestWeeklyType.GuildSoloBoss && !quest.IsHidden);

        // Two keys are too few for triple damage.
        Play(game, "tap super; tap attack; wait 0.5; tap offer#2/buy; tap confirm; wait 0.4; tap offer#2/buy; expect no confirm");
        Play(game, "tap offer#4/buy; tap confirm; wait 0.4; tap offer#6/buy; tap confirm; wait 0.4; key Escape; wait 0.5");
        Assert.Equal((7, 4, 845), (Inventory.GuildSoloKeys, Inventory.GuildKeys, Inventory.Gems));
        Attack(game);
        Assert.Equal((4, 4), (Bosses.MySoloBossData.SoloLevel, Inventory.GuildSoloKeys));
        game.Restart();

        Play(game, "give GuildSoloKey 10; hunter 9; day +1; restart");
        Enter(game, isSolo: true);
        Play(game, "tap gift; tap auto battle; tap yes; until levels; wait 0.4; tap continue; wait 0.4");
        Assert.Equal(17 - (Bosses.MySoloBossData.SoloLevel - 4), Inventory.GuildSoloKeys);
        Play(game, "tap track/prize; wait 0.5");
        Assert.Equal(Bosses.MySoloBossData.SoloLevel, Bosses.MySoloBossData.MilestoneSolo);
        game.Restart();

        Play(game, "leviathan 1");
        Enter(game, isSolo: false);
        var boss = OpenMine(game, BossState.Open);
        Play(
            game,
            "tap boss_key_help; tap yes; wait 0.6; expect no boss_key_help; key Escape; wait 0.4; key Escape; wait 0.4; key Escape; wait 0.4"
        );
        Assert.Equal(boss.BossId, ChatManager.Messages(ChatTab.Guild).Last(static message => message.IsMine).GetGuildBossData()?.BossId);
        var calls = ChatManager.Messages(ChatTab.Guild).Count(static message => message.IsGuildBossType);
        Play(game, $"chat Guild; wait 1; tap boss card#{calls}; wait 0.6");
        Attack(game);
        Assert.Equal(4, Inventory.GuildKeys);
        var coins = Inventory.GuildCoins;
        Play(game, "tap collect; wait 0.4; tap claim; wait 0.6");
        Assert.Equal(
            (coins + (40 + 40 + 30) * (boss.IsLucky ? 2 : 1), 1, 0),
            (Inventory.GuildCoins, Statistics.GetValue(MivvoStats.Guild_Slayer), Statistics.GetValue(MivvoStats.Guild_MVP))
        );
        Assert.DoesNotContain(ChatManager.Messages(ChatTab.Guild), static message => message.IsMine);
        Play(
            game,
            "tap track/prize; wait 0.4; key Escape; wait 0.5; tap tab#1; tap boss_key_achievements; wait 0.5; tap claim; tap claim; wait 0.4"
        );
        Assert.Equal(2, GuildAchievement.All.Sum(BossPrizes.StageOf));
        game.Restart();

        Play(game, "leviathan 2 escaping");
        Enter(game, isSolo: false);
        boss = OpenMine(game, BossState.Respawnable);
        var gems = Inventory.Gems;
        Play(game, "tap respawn; tap yes; until attack");
        Assert.Equal((gems - 50, 1), (Inventory.Gems, Bosses.GetBoss(boss.BossId)!.Respawns.Count));
        game.Restart();

        Play(game, "guildweek pause");
        var (owed, before) = (
            Bosses.SeasonResults!.GetGuildSeasonRewards(TuningDB.Table, UserProfile.PlayFabID!)[0].Amount,
            Inventory.Gems
        );
        Play(game, ToBanner + "; tap claim; wait 0.6; tap BossHunt; wait 0.5; tap claim; wait 0.3");
        Assert.Equal(before + owed, Inventory.Gems);
        game.Restart();
    }

    [Fact]
    public void An_attack_on_a_boss_that_left_meanwhile_costs_no_key()
    {
        using var game = Begin("give GuildKey 1; hunter 0; leviathan 99");
        Enter(game, isSolo: false);
        OpenMine(game, BossState.Open);
        Attack(game);
        Play(game, "expect no attack; day +0.01; until attack; tap attack; wait 0.6; day +0.34; tap fight; until yes; tap yes; wait 0.6");
        Assert.Equal((1, ScreenState.Guild), (Inventory.GuildKeys, StateManager.ScreenState));
        game.Restart();
    }

    [Fact]
    public void A_call_for_help_leaves_no_other_screen_open()
    {
        using var game = Begin("hunter 0; leviathan 99");
        Enter(game, isSolo: false);
        var boss = OpenMine(game, BossState.Open);
        Play(game, "tap boss_key_help; tap yes; wait 0.6; restart; open Arena; wait 1; chat Guild; wait 1");
        Play(game, $"tap boss card#{ChatManager.Messages(ChatTab.Guild).Count(static message => message.IsGuildBossType)}; wait 0.6");
        Assert.Equal(
            [typeof(UI_GuildPopup), typeof(UI_GuildBossTab), typeof(UI_GuildBossScreen)],
            PopupHelper.PopupNest!.Children.Select(static node => node.Get<PopupHelper>()!.GetType())
        );
        Attack(game);
        Assert.False(Bosses.GetBoss(boss.BossId)?.IsFree ?? false);
    }

    [Fact]
    public void A_player_who_is_away_for_the_end_gets_everything_by_mail()
    {
        using var game = Begin("hunter 0; leviathan 0; day +30; restart");
        Assert.Null(Bosses.SeasonResults);
        game.Restart();
        var titles = UserData.GetStringValue(UserDataType.MailData);
        Assert.All(
            ["boss_mail_unclaimed_msg", "guild_season_unclaimed_msg", "guild_milestones_unclaimed_msg"],
            text => Assert.Equal(2, titles.Split(text).Length)
        );
    }

    [Fact]
    public void A_player_who_leaves_the_guild_before_the_finale_still_gets_the_reward()
    {
        using var game = Begin("hunter 0; guildweek pause; open Guild; tap guild_leave; until yes; tap yes; wait 1; tap yes; wait 0.5");
        Assert.False(UserData.Guild.HasGuild);
        Play(game, "day +7; restart");
        Assert.Contains("guild_season_unclaimed_title", UserData.GetStringValue(UserDataType.MailData));
    }
}
