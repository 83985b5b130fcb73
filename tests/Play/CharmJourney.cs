using Backend.Battle;
using Game;
using Game.HardBoost;
using Game.Heroes;
using Game.Lobby;
using Game.Teams;
using Rules;
using Script;
using static Rules.Enums;

namespace PlayTests;

/// <summary>Charms and hard boosts: what the screens show is what the backend stores and fights with.</summary>
public sealed class CharmJourney
{
    const string ToCharm = "tap what/tabs/tab#5";

    static UserData.CharmsData Charms => UserData.MyCharmsData;
    static HeroData Shown => UI_HeroDetailsPopup._heroData!;
    static string? FightersBadge => LobbyDoor.All.First(static door => door.Spot == LobbySpot.Fighters).BadgePicture;

    [Belongings(UserDataType.CharmsData, UserDataType.CharmsPerks, UserDataType.PendantsData, UserDataType.HardBoosts)]
    static IEnumerable<string> Models() =>
        [
            .. Lines("Pendant", Charms.Pendants),
            .. Lines("Charm", Charms.HeroCharmLevels),
            .. Lines("Class perk", Charms.ClassPerks),
            .. Lines("Charm achievement", Charms.AchievementCollections),
            $"Cauldron: {Charms.MilestonePoints} {Charms.MilestoneCollections} {Charms.SpinCount}",
            $"Cauldron's selection: {string.Join(' ', Charms.GetSelectionAttemptList())}",
            .. UserData.HardBoosts.Upgrades.Select(static hero => $"Boosts of {hero.Key}: {string.Join(' ', hero.Value)}").Order(),
        ];

    static IEnumerable<string> Lines(string what, Dictionary<int, int> counts) =>
        counts.Where(static entry => entry.Value != 0).Select(entry => $"{what} {entry.Key}: {entry.Value}").Order();

    static void Taps(Journey game, params string[] widgets)
    {
        foreach (var widget in widgets)
            game.Play(widget == "<" ? "key escape" : "tap " + widget, "wait 0.8");
    }

    /// <summary>The game ends in the middle of a reveal, and the backend has not heard of it.</summary>
    static void KillAfter(Journey game, string tap)
    {
        game.Play("cut yes", tap, "wait 0.5");
        var shown = Models().ToList();
        game.World.Close();
        game.Play("cut no");
        game.Start();
        Assert.Equal(shown, Models());
        game.Restart();
    }

    static int[] StatsOf(HeroData hero) => Array.ConvertAll(UI_HeroDetailsPopup.MainStats, stat => hero.GetStat(stat));

    [Fact]
    public void Both_raise_the_stats_that_page_team_and_battle_agree_on()
    {
        using var game = new Journey();
        game.Play("roster 8", "give XpLevel 60, Progress_Campaign 700, Mutagens 100, SuperMutagens 1", "charmed 8 2");
        game.Play(
            "rolls MutagenRolls 12307 12307 12303 12308 12309 12301 12301 12301 12301 12301 12301 12301",
            "rolls SuperMutagenRolls 321015"
        );
        Assert.True(Notices.IsOn(LobbySpot.Fighters) && FightersBadge is null);
        Taps(game, "fighters", "cards/card");
        var (id, plain) = (Shown.InstanceID!, StatsOf(Shown));

        game.Play(ToCharm, "wait 0.8");
        Taps(game, "gear/charm", "CharmScreen/next", "clear", "CharmScreen/level up", "CharmScreen/level up", "CharmScreen/level up");
        Assert.Equal(10, Shown.CharmLevel); // the third found too few pendants
        Taps(game, "<", "<", "hard boosts/hard boost", "MutagensConfirmation/collect gift");
        Taps(game, "roll", "HardBoostSettings/tab#2", "confirm");
        Assert.Equal((150, 1), (Inventory.Mutagens, Inventory.SuperMutagens));
        Taps(game, "HardBoostSettings/tab", "max", "min", "max", "confirm", "skip", "continue");
        Assert.Equal([9, 7, 3, 1], Shown.HardBoosts);
        Taps(game, "milestones", "claim", "claim", "<");
        Assert.Equal(150 - 120 + 20, Inventory.Mutagens);
        Taps(game, "<", "<", "<");

        game.Play("boosted 7 7 7 7");
        Taps(game, "fighters", "cards/card", "hard boosts/hard boost", "roll", "HardBoostSettings/tab#2", "confirm");
        game.Play("until continue", "tap continue", "wait 0.8");
        Taps(game, "perk 1", "choice 2");
        Assert.Equal([7, 7, 7, 15], Shown.HardBoosts);
        game.Restart();

        game.Play("open Charms", "wait 1");
        Taps(game, "claim gift");
        game.Play("drag spin change", "wait 1"); // a swipe to the next page, which presses neither button
        Taps(game, "class/perk", "upgrade", "<", "tab#3", "task/claim", "claim points", "<");
        Assert.Equal((1, 1, 1), (Charms.ClassPerks.Count, Charms.AchievementCollections.Count, Charms.MilestoneCollections));
        game.Restart();

        Taps(game, "fighters", "cards/card");
        var page = StatsOf(Shown);
        Assert.Equal((id, 1), (Shown.InstanceID, UserData.TeamData.GetHardBoostSelection(id, 0)));
        Assert.All(plain.Zip(page), static stat => Assert.True(stat.Second > stat.First));
        Taps(game, "<", "<");
        game.Play("open CampaignZone", "wait 1");
        Taps(game, "progress/battle", "fight");
        Assert.Equal(page, StatsOf(TeamSnap.Instance!.Heroes.First(hero => hero.InstanceID == id)));
        game.Play("tap fight", "until pause");
        // Of the four stats the log names only health; the others are read from the line-up that was fought with.
        // The class perk adds its 2% as the battle begins, so the page does not count it.
        var logged = Engine.Stage.Root.FindAll<Game.Battle.Hero>().Single(hero => hero.BattleStats?.Id == id);
        Assert.Equal(page[0] + page[0] * 2 / 100, logged.BattleStats.Battle_HP_Cap);
        World.Current!.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            player =>
            {
                var fighter = TeamSnapshot.Of(player, "0").Fighters.First(fighter => fighter.Id == id);
                var stats = player.Content.Muster.Hero(fighter).Stats;
                Assert.Equal(page, UI_HeroDetailsPopup.MainStats.Select(stat => (int)stats[(int)stat]));
                Assert.Contains(fighter.Perks, static perk => perk.Owner.StartsWith("CCP_", StringComparison.Ordinal));
            }
        );
    }

    [Fact]
    public void Spins_pay_what_was_selected_and_a_pendant_comes_once_a_week()
    {
        using var game = new Journey();
        game.Play("roster 8", "give XpLevel 60", "charmed 0 0", "rolls CharmSpins 2 2 8 2 9 100", "open Charms", "wait 1");
        Taps(game, "claim gift", "spin");
        Assert.Equal(0, Charms.SpinCount);
        Taps(game, "change", "fighter 1", "option", "fighter 2", "option", "option#2", "confirm");
        var (scrolls, shards, won) = (
            Inventory.GetCurrency(Currency.SummonScrolls),
            Inventory.GetCurrency(Currency.ShardsHeroPurple),
            Charms.HeroPicks[0]
        );
        game.Play("tap spin", "wait 2.5");
        Taps(game, "shell", "continue", "continue", "bubble 3", "slot 3/next", "confirm"); // past the other slot's prize
        game.Settle();
        KillAfter(game, "tap spin");
        Assert.Equal(
            (scrolls + 2, shards + 3, 1, -1),
            (
                Inventory.GetCurrency(Currency.SummonScrolls),
                Inventory.GetCurrency(Currency.ShardsHeroPurple),
                Charms.GetPendants(PendantData.GetHeroPendantRaw(won)),
                Charms.HeroPicks[0]
            )
        );
        Assert.True(Charms.IsHeroPendantCollected(won));
        game.Play("day +7", "restart");
        game.ToLobby();
        Assert.False(Charms.IsHeroPendantCollected(won));
    }

    [Fact]
    public void Nothing_is_paid_without_rolls_and_a_cycle_that_ends_mails_what_was_reached()
    {
        using var game = new Journey();
        game.Play("roster 8", "give XpLevel 60, Progress_Campaign 700, Mutagens 120, HardModeUnlockDay 1");
        var hero = Inventory.Heroes.First(static hero => hero.IsGrandMaster);
        MivvoRolls.ClearRolls(MivvoRolls.MutagenRolls);
        Assert.Null(MutagenLab.Roll(hero, 1, isSuper: false));
        game.Restart();
        Taps(game, "fighters", "cards/card", "hard boosts/hard boost", "roll", "max");
        KillAfter(game, "tap confirm");
        game.Play("day +31", "restart");
        game.ToLobby();
        Assert.Equal((0, 0, 0), (Inventory.Mutagens, MutagenLab.CycleRolls, MutagenLab.CycleLastDay));
        game.Play("open Mail", "wait 1");
        Taps(game, "claim all");
        Assert.Equal(20, Inventory.Mutagens);
    }

    [Fact]
    public void Escape_while_a_card_is_delivered_does_not_lose_its_days()
    {
        using var game = new Journey();
        game.Play("roster 8", "give XpLevel 60, Progress_Campaign 700, HardModeUnlockDay 1");
        Taps(game, "fighters", "cards/card", "hard boosts/hard boost", "HardBoostScreen/cards", "HardModeCardScreen/buy");
        game.Play("tap pay");
        Assert.NotNull(Engine.Aim.Obstacle(Screens.Find<Game.HardMode.UI_HardModeCardScreen>()!._backButton!));
        game.Play([.. Enumerable.Repeat("key escape", 20), "wait 2"]);
        Assert.NotEqual(0, Statistics.GetValue(MivvoStats.HardModeCardLastDay));
    }

    [Fact]
    public void Missing_pendants_lead_from_the_team_to_the_cauldron_and_new_ones_light_the_badge()
    {
        using var game = new Journey();
        game.Play($"give XpLevel 60, Xeno 1 {(int)RankType.GrandMaster}", "open CampaignZone", "wait 1");
        Taps(game, "progress/battle", "fight");
        TeamSnap.Instance!.Widgets.First(static card => card.data?.IsGrandMaster == true).OpenHeroDetails();
        game.Play("wait 1", ToCharm, "wait 0.8");
        var hero = Shown;
        Taps(game, "gear/charm", "CharmScreen/level up", "yes", "claim gift", "<");
        Assert.True(World.IsInLobby);
        Assert.Null(Screens.Find<PopupHelper>());

        Game.Progression.XpUnlocksManager.CurrentState |= XpUnlockRules.XpUnlockType.TechTree; // its red badge would come first
        Charms.CheckForNotifiableHeroes();
        Charms.AddToPendants(CharmRules.GetPendantRaw(hero._raw, 0), 1);
        Charms.CheckForNotifiableHeroes();
        Assert.True(Notices.IsOn(LobbySpot.Fighters));
        Assert.Equal("notification_purple_arrow", FightersBadge);
    }
}
