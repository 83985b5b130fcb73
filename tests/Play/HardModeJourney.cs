/*
 * Plays hard mode in a headless game: winning and losing, gifts and milestones, cards, the look of
 * the enemies and the ways out of a battle. Teams supplies fighters whose standing decides whether
 * a battle is won, and SewerJourney's Fight and Watch see the battle through. Progress adds the
 * beaten bosses and the gifts to what Restart compares, so a restart halfway through a level
 * checks that it was stored.
 */
using Game;
using Game.Battle;
using Game.HardMode;
using Game.Lobby;
using Rules;
using static Rules.Enums;

namespace PlayTests;

public sealed class HardModeJourney
{
    [Belongings]
    static IEnumerable<string> Progress() =>
        [$"Hard mode: {string.Join(' ', UserData.MyHardModeData.Record.SlotsBeat)}, gifts {UserData.MyHardModeData.Record.CollectedGifts}"];

    /// <summary>
    /// Writes the last six heroes of the red, yellow and blue factions, up to 18 in all, as entries
    /// for a give line, each with the same standing. "315 14 7" is used where the player must win,
    /// and "1" where a loss is wanted or the result does not matter.
    /// </summary>
    static string Teams(string standing) =>
        string.Join(
            ", ",
            HeroDB
                .GetAllHeroDataRaw()
                .Where(static hero => hero._type is ColorType.Red or ColorType.Yellow or ColorType.Blue)
                .GroupBy(static hero => hero._type)
                .SelectMany(static faction => faction.TakeLast(6))
                .Select(hero => $"{(HeroName)hero._index} {standing}")
        );

    [Fact]
    public void Seven_wins_and_four_gifts_end_a_level_and_the_next_waits_for_midnight()
    {
        using var game = new Journey();
        game.Play("give XpLevel 60, Progress_Campaign 700, HardModeLevel 2, " + Teams("315 14 7"), "open HardMode");
        // Six small bosses and the big one make the seven wins. The widgets skip number 2, and the
        // big boss comes last because it opens after the other six.
        foreach (var boss in (string[])["boss 0", "boss 1", "boss 3", "boss 4", "boss 5", "boss 6", "big boss"])
        {
            game.Tap(boss, "fight", "auto");
            SewerJourney.Fight(game);
            Assert.Equal(ScreenState.HardMode, StateManager.ScreenState);
            // After the third win the first gift is taken and the game restarted, so a level half
            // done must come back with its wins and its gift. The restart ends in the lobby, hence
            // the way back to hard mode.
            if (boss != "boss 3")
                continue;
            game.Tap("track/prize");
            game.Restart();
            game.Play("open HardMode");
        }
        // The level is over and the next stage is on show, but its boss offers no fight until the
        // day changes.
        game.Play("tap track/prize#4", "wait 1", "expect hard stage = Hard Stage 4", "tap boss 0", "expect no fight");
        Assert.Equal(50 + 35, Inventory.GetCurrency(Currency.Mutagens)); // the welcome and the gifts
        game.Restart();
        game.Play("day +1", "restart", "open HardMode");
        foreach (var boss in (string[])["boss 0", "boss 1"])
        {
            game.Tap(boss, "fight", "auto");
            SewerJourney.Fight(game);
        }
        game.Tap("track/prize");
        Assert.Equal(50 + 35 + 5, Inventory.GetCurrency(Currency.Mutagens)); // the next level has gifts of its own
        game.Restart();
    }

    [Fact]
    public void Whoever_fights_in_hard_mode_hears_of_the_campaigns_rewards()
    {
        using var game = new Journey();
        // With the campaign finished hard mode is the one selected, and the rewards still waiting
        // in the campaign must light the notice all the same.
        game.Play($"give XpLevel 60, Progress_Campaign {Statistics.Progress.Campaign.LastCampaignLevel}, HardModeLevel 1");
        Assert.True(UserData.IsHardModeLastSelected && UI_Hub.Instance!.HasAnyFightNotiOn());
        game.Play("open CampaignZone", "wait 1", "tap to campaign", "wait 1", "tap milestones", "wait 0.5", "tap claim");
    }

    /// <summary>The laboratory welcomes its visitors. Only who stays away until the second level gets the gift without it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_win_brings_the_welcome_gift_of_those_who_never_visited_the_laboratory(int level)
    {
        using var game = new Journey();
        game.Play($"give XpLevel 60, Progress_Campaign 700, HardModeLevel {level}, " + Teams("315 14 7"), "open HardMode");
        game.Tap("boss 0", "fight", "auto");
        // The first tap on fight led to the team, and this one begins the battle.
        game.Play("wait 1", "tap fight");
        // Watch stays with the results, which the reward panel below is read from.
        SewerJourney.Watch(game);
        game.Play("until continue");
        var gift = Inventory.GetCurrency(Currency.Mutagens);
        // At level 0 there is neither gift nor unlock day, and at level 1 the win brings both. The
        // player held no mutagens before, so the balance is the gift itself.
        Assert.Equal((level > 0, level > 0), (gift > 0, Statistics.HardModeUnlockDay > 0));
        if (gift > 0)
            game.Play($"expect panel/rewards = {gift}");
        game.Restart();
    }

    [Fact]
    public void The_map_pays_the_milestones_of_hard_mode()
    {
        using var game = new Journey();
        game.Play("give XpLevel 60, Progress_Campaign 700, HardModeLevel 45", "open CampaignZone", "wait 1", "tap to hard mode", "wait 1");
        // Two claims in a row must pay two different milestones, recorded as 0 and 1.
        game.Play("tap milestones", "wait 0.6", "tap claim", "wait 0.4", "tap claim", "wait 0.4");
        Assert.Equal([0, 1], UserData.CollectionData.GetCollections(CollectionType.HardModeAchievement));
        game.Restart();
    }

    [Fact]
    public void A_loss_leads_back_to_the_team_and_a_card_can_be_bought_once()
    {
        using var game = new Journey();
        game.Play("give XpLevel 60, Progress_Campaign 700, " + Teams("1"), "open HardMode", "tap boss 0", "tap fight", "tap auto");
        SewerJourney.Fight(game);
        // A win returns to the bosses, but a loss returns to the team, so that it can be changed.
        Assert.Equal(ScreenState.Team, StateManager.ScreenState);
        // The second tap on buy must not lead to a payment, as the card is already running.
        game.Play("key Escape", "wait 1", "tap mutagen card", "tap buy", "tap pay", "wait 1", "vip", "tap buy", "expect no pay");
        Assert.Equal(100, Inventory.GetCurrency(Currency.Mutagens));
        Assert.Contains(UserData.Mail.Inbox, static mail => mail.Title == LanguageManager.Get("hardmode_card_mail_title")); // without a new login
        game.Restart();
    }

    [Fact]
    public void A_running_card_gives_way_to_the_other_and_two_take_turns()
    {
        using var game = new Journey();
        game.Play("give XpLevel 60, Progress_Campaign 700", "open HardMode");
        Assert.Equal(0, Opened());
        game.Play("tap buy", "tap pay", "wait 1", "vip");
        Assert.Equal(1, Opened());
        Assert.Equal(1, Opened());
        game.Play("tap buy", "tap pay", "wait 1", "vip");
        // The array is filled from left to right, and each call reopens the screen, so the three
        // results show the order of turns. With one card running the screen kept to the other, 1
        // and 1, and with both it goes 0, 1, 0.
        Assert.Equal([0, 1, 0], new[] { Opened(), Opened(), Opened() });

        int Opened()
        {
            // The tab is chosen when the screen opens, so an open one has to be closed first.
            if (Screens.Find<UI_HardModeCardScreen>() is not null)
                game.Play("key Escape", "wait 1");
            game.Play("tap mutagen card", "wait 0.5");
            return Screens.Find<UI_HardModeCardScreen>()!.Node.Find<UI_TabHelper>()!.IndexSelected;
        }
    }

    [Theory]
    [InlineData(0, "boss 1")]
    [InlineData(0, "big boss")]
    [InlineData(1, "big boss")]
    public void The_escort_wears_its_bosses_colours_in_the_preview_and_the_battle(int level, string boss)
    {
        using var game = new Journey();
        game.Play($"give XpLevel 60, Progress_Campaign 700, HardModeLevel {level}, " + Teams("1"));
        if (boss == "big boss")
        {
            // Enters the six small bosses as beaten, which opens the big boss without six battles.
            // The game reads the record at login, hence the restart.
            game.World.Backend.Edit(
                PlayFabLogin.PlayFabID!,
                static player => player.Records.Get(HardModeRecord.Key).SlotsBeat.AddRange([0, 1, 2, 3, 4, 5])
            );
            game.Play("restart");
        }
        // Works out the colour to expect. Index 1 belongs to "boss 1", so a case with another
        // small boss would need its own index here.
        var faction =
            boss != "big boss" ? HeroDB.GetRawData(HardModeRules.GetMiniBosses(TuningDB.Table, level)[1])!._type
            : level == 0 ? ColorType.Purple
            : ColorType.White;
        game.Play("open HardMode", "tap " + boss, "wait 0.5");
        var shown = Screens.Find<UI_HardModeScreen_LevelInfo>()!.Node.Find<EnemyLineup>()!.Enemies;
        // The preview is checked by the names of its sprites, and the battle further down by the
        // fighters' data and their atlas.
        Assert.All(shown, enemy => Assert.EndsWith(faction.ToString(), enemy.HeroTypeSprite.Name, StringComparison.OrdinalIgnoreCase));
        Assert.Equal(AtlasManager.Battle + faction, shown[0].EnemySprite.Atlas);

        game.Play("tap fight", "tap auto", "wait 1", "tap fight", "until pause");
        Assert.All(BattleManager.GetHeroesInTeam(true), enemy => Assert.Equal(faction, enemy.heroData!.Faction));
        Assert.Equal(AtlasManager.Battle + faction, BattleManager.GetHeroesInTeam(true).First().HeroSprite.Atlas);
        SewerJourney.Watch(game);
        game.Play("tap stats", "wait 0.5"); // every enemy has a portrait
    }

    [Theory]
    [InlineData("open HardMode", "tap boss 0")]
    [InlineData("open Sewer", "tap enter")]
    public void The_pause_menu_leads_back_to_the_team_or_out_to_the_street(string open, string choose)
    {
        using var game = new Journey();
        game.Play("give XpLevel 60, Progress_Campaign 700, " + Teams("1"), open, choose, "tap fight", "tap auto");
        game.Play("wait 1", "tap fight", "until pause", "tap pause", "wait 0.5", "tap retry", "wait 1");
        Assert.Equal(ScreenState.Team, StateManager.ScreenState);
        // The team chosen before the retry is still in place, so fight can be tapped without auto.
        game.Play("tap fight", "until pause", "tap pause", "wait 0.5", "tap quit", "wait 1");
        Assert.Equal(ScreenState.MainLobby, StateManager.ScreenState);
        game.Restart();
    }
}
