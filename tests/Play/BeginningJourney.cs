using Engine;
using Game;
using Game.Battle;
using Game.Progression;
using Game.Quests;
using Game.Stall;
using Game.Summon;
using Game.Tutorial;
using static Rules.Enums;

namespace PlayTests;

/// <summary>A new player does nothing but what the game asks for.</summary>
public sealed class BeginningJourney
{
    static Journey Begin()
    {
        var game = new Journey(start: false);
        game.World.IsGuided = true;
        game.Start();
        return game;
    }

    static bool IsPointing => Stage.Root.Find("pointer") is { ActiveInTree: true };

    /// <summary>Listens, and presses what the hand points at.</summary>
    static void Obey(Journey game, Func<bool> isDone, string what)
    {
        for (var end = Time.RealNow + 240; !isDone(); game.Host.Run(0.1f))
        {
            Assert.True(Time.RealNow < end, $"{what}: nobody leads the player on. They are in {StateManager.ScreenState}.");
            if (UI_UnlockPopup.IsOn)
                game.Play("listen");
            else if (UI_XpLevelUpPopup.Instance is not null)
                game.Tap("collect level");
            else if (IsPointing)
                game.Play("follow");
            else if (UI_RecruitPopup.IsSummoningNow)
                game.Play("key escape", "wait 1");
        }
        Time.Scale = 1;
    }

    [Fact]
    public void From_the_first_tap_to_the_first_lantern_with_a_restart_after_each_step()
    {
        using var game = Begin();
        Obey(game, static () => StateManager.ScreenState == ScreenState.Recruit, "The way to the summon");
        game.Restart();
        Obey(game, static () => Inventory.HeroCount == 5 && !UI_RecruitPopup.IsSummoningNow, "The first summon");
        game.Restart();
        Obey(game, static () => StateManager.ScreenState == ScreenState.Team, "The way to the first battle");
        game.Restart();
        Obey(game, static () => BattleManager.Instance is not null, "The first battle");
        Obey(
            game,
            static () =>
            {
                Time.Scale = UI_UnlockPopup.IsOn ? 1 : 25;
                return StateManager.ScreenState == ScreenState.Results;
            },
            "The battle"
        );
        game.Play("wait 1", "tap continue", "wait 1");
        Assert.Equal(1, Statistics.CampaignLevel);
        game.Restart();
        var stall = StoreManager.StoresData[WeaponType.Nunchucks];
        for (var tries = 0; tries < 60 && stall.IsLocked; tries++)
        {
            if (UI_UnlockPopup.IsOn)
                game.Play("listen");
            else if (Stage.Root.Find("tap to open") is not null)
                game.Play("tap stall");
            else
                game.Host.Run(0.5f);
        }
        game.Restart(); // it is taken over, and nobody has opened it
        Obey(game, static () => StoreManager.StoresData[WeaponType.Nunchucks].IsOpen, "The first lantern");
        Obey(game, static () => UI_BeginnersQuests.Instance is not null && !UI_UnlockPopup.IsOn, "The list");
        game.Restart();
        Assert.NotNull(UI_BeginnersQuests.Instance);
    }

    /// <summary>One tap further each time, until the last one leads where it should.</summary>
    [Fact]
    public void Whoever_leaves_in_the_middle_of_a_step_is_led_through_it_again()
    {
        using var game = Begin();
        LeaveAfterEachTap(static () => Inventory.HeroCount > 0, 3);
        LeaveAfterEachTap(static () => BattleManager.Instance is not null, 5);

        void LeaveAfterEachTap(Func<bool> isDone, int most)
        {
            for (var taps = 0; taps <= most; taps++)
            {
                for (var done = 0; done < taps && !isDone(); done++)
                {
                    Obey(game, static () => IsPointing, $"Tap {done + 1} of {taps}");
                    game.Play("follow");
                    game.Host.RunUntil(isDone, 1);
                }
                if (taps == most)
                    Assert.True(game.Host.RunUntil(isDone, 20), $"{most} taps lead to {StateManager.ScreenState}.");
                else
                    Assert.False(isDone());
                game.Restart();
            }
        }
    }

    [Fact]
    public void Who_insists_on_another_way_is_let_go()
    {
        using var game = Begin();
        for (game.Host.Run(2); !IsPointing; game.Host.Run(0.3f))
            game.Play("listen");
        game.Play("wait 0.5", "tap fence", "tap fence", "tap fence", "tap fence", "wait 0.3");
        Assert.False(IsPointing);
        game.Play("tap hub", "wait 0.5", "tap recruit", "wait 1");
        Assert.Equal(ScreenState.Recruit, StateManager.ScreenState);
    }

    [Fact]
    public void Who_fights_before_the_first_summon_learns_where_fighters_come_from()
    {
        using var game = new Journey();
        game.Play("open LevelDetails", "wait 0.5", "tap fight", "wait 0.2");
        Assert.Contains(
            Stage.Root.FindAll<UI_FeedbackWidget>().SelectMany(static toast => toast.Node.FindAll<Label>()),
            static label => label.Text == LanguageManager.Get("YOU MUST FIRST RECRUIT FIGHTERS")
        );
    }

    [Fact]
    public void Who_has_an_account_already_gets_to_its_login_at_once()
    {
        using var game = Begin();
        for (game.Host.Run(2); !IsPointing; game.Host.Run(0.3f))
            game.Play("listen");
        game.Host.TapAt(Aim.Centre(Stage.Root.Find("player")!.Find("avatar")!));
        game.Play("wait 1", "tap login", "wait 0.5", "expect email");
    }

    [Fact]
    public void The_list_pays_every_line_once_and_goes_with_its_last_prize()
    {
        using var game = new Journey();
        game.Play("give Joe 30, Ash 4, Smith 4, Stone 4, Sarah 4, Progress_Campaign 30", "stalls 1 1 1", "wait 2");
        Assert.NotNull(UI_BeginnersQuests.Instance);
        var (scrolls, shards) = (Inventory.SummonScrolls, Inventory.GetCurrency(Currency.ShardsHeroBlue));
        game.Play("tap campaign quest", "wait 0.6", "tap yes", "wait 1", "tap training quest", "wait 0.6", "tap yes", "wait 1");
        Assert.Equal((scrolls + 9, shards + 30), (Inventory.SummonScrolls, Inventory.GetCurrency(Currency.ShardsHeroBlue)));
        game.Restart();
        Assert.Equal(303, Statistics.GetValue(MivvoStats.BeginnersQuests));
    }

    [Fact]
    public void Who_has_made_his_way_is_asked_for_a_name()
    {
        using var game = Begin();
        game.Play(
            "give Joe 5, Progress_Campaign 3, XpLevel 12",
            "stalls 1 1 1 5",
            "until NameInputScreen",
            "wait 0.5",
            "type Lampion",
            "key escape",
            "key enter",
            "wait 2"
        );
        Assert.Equal("Lampion", UserProfile.DisplayName);
        game.Restart();
        game.Play("wait 2", "expect no NameInputScreen");
    }

    [Fact]
    public void After_a_defeat_the_player_is_shown_how_fighters_grow()
    {
        using var game = Begin();
        game.Play("give Joe 1, Ash 1, Gold 5000, Progress_Campaign 9, XpLevel 3", "stalls 1 1 1 5", "wait 2");
        game.Play("fight Campaign", "until continue", "expect continue = Continue", "tap continue");
        Obey(game, static () => IsPointing, "The lesson");
        game.Host.TapAt(Aim.Centre(Stage.Root.Find("player")!.Find("avatar")!));
        game.Play("wait 1");
        Assert.Equal(ScreenState.MainLobby, StateManager.ScreenState); // the lesson is given once, so no stray tap ends it
        Obey(game, static () => Inventory.HighestHeroLevel > 1, "The training");
        Assert.False(TutorialManager.HeroLevelUpTutorialOn);
        game.Restart();
    }
}
