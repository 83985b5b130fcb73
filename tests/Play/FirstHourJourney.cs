using Engine;
using Game;
using Game.Battle;
using Game.Heroes;
using Game.Progression;
using Game.Quests;
using Game.Stall;
using Game.Summon;
using Script;
using static Rules.Enums;

namespace PlayTests;

/// <summary>
/// A new player plays as players do: they follow the hand, fight on until they lose, then make their fighters stronger. The output tells
/// what each minute has brought, for whoever changes rewards.
/// </summary>
public sealed class FirstHourJourney
{
    readonly Journey game = new(start: false);
    DateTime begin;

    TimeSpan Played => game.World.Clock.UtcNow - begin;

    void Note(string what) =>
        TestContext.Current.TestOutputHelper?.WriteLine(
            $"{Played:h\\:mm\\:ss} {what}. Fights {Statistics.CampaignLevel}, account {Statistics.XpLevel}, strongest {Inventory.HighestHeroLevel}, fighters {Inventory.HeroCount}, stalls {Stalls.Count}, gold {Inventory.Gold}, gems {Inventory.GetCurrency(Currency.Gems)}, pizzas {Inventory.Tickets}"
        );

    static List<StallData> Stalls => [.. StoreManager.StoresData.Values.Where(static stall => stall.Stars > 0)];

    [Fact]
    public void From_the_first_picture_through_the_first_defeat_to_the_next_morning()
    {
        using var _ = game;
        game.World.IsGuided = true;
        begin = game.World.Clock.UtcNow;
        game.Start();
        for (var tries = 0; !StoreManager.StoresData[WeaponType.Nunchucks].IsOpen; tries++)
        {
            Assert.True(tries < 10, "Nobody leads the player to the first stall.");
            Obey();
            if (BattleManager.Instance is not null)
                Watch();
        }
        Note("The first stall is open");
        Assert.InRange(Played, TimeSpan.Zero, TimeSpan.FromMinutes(4));

        while (Fight())
            Assert.True(Statistics.CampaignLevel < 30, "Whoever never trains wins all the same.");
        Assert.True(Statistics.CampaignLevel >= LevelManager.GetCampaignData(0).BossLevel, "The first defeat comes before the first boss.");
        Obey();
        Assert.True(Inventory.HighestHeroLevel > 1, "Nobody shows the loser how fighters grow.");
        GoHome();
        game.Restart();

        var (lost, fights) = (Statistics.CampaignLevel, 0);
        for (Tend(); Played < TimeSpan.FromHours(1); )
            if (!Fight() || ++fights % 5 == 0)
                Tend();
        Assert.True(Statistics.CampaignLevel > lost + 10, "A trained team gets no further.");
        Assert.False(XpUnlocksManager.IsLocked(Rules.XpUnlockRules.XpUnlockType.Casino), "The first hour opens too little.");
        game.Restart();

        game.World.Close();
        game.World.Clock.Advance(TimeSpan.FromHours(9));
        game.Start();
        var gold = Inventory.Gold;
        Obey();
        Assert.All(Stalls, static stall => Assert.True(stall.IsNight));
        Tend(trains: false);
        Assert.True(Inventory.Gold > gold);
        game.Restart();
    }

    /// <summary>Takes, hears and follows whatever comes by itself, until nothing does.</summary>
    void Obey()
    {
        for (var calm = 0; calm < 4; game.Host.Run(0.5f))
        {
            calm++;
            if (UI_XpLevelUpPopup.Instance is not null)
            {
                game.Tap("collect level");
                Note("A new level");
            }
            else if (UI_UnlockPopup.IsOn)
                game.Play("listen");
            else if (UI_WelcomePopup.Instance is not null)
                TapIfSeen("collect welcome");
            else if (Stage.Root.Find("pointer") is { ActiveInTree: true })
                game.Play("follow");
            else if (UI_RecruitPopup.IsSummoningNow)
                game.Play("key escape", "wait 1");
            else if (Stage.Root.Find("tap to open") is { ActiveInTree: true })
                game.Play("tap stall", "wait 2");
            else
                continue;
            calm = 0;
        }
    }

    /// <summary>Looks on to the end, and goes where the results lead.</summary>
    void Watch()
    {
        for (var end = Time.RealNow + 400; StateManager.ScreenState != ScreenState.Results; game.Host.Run(0.1f))
        {
            Assert.True(Time.RealNow < end, $"The battle does not end. The player is in {StateManager.ScreenState}.");
            if (UI_UnlockPopup.IsOn)
                game.Play("listen");
            Time.Scale = 25;
        }
        Time.Scale = 1;
        game.World.Clock.Advance(TimeSpan.FromSeconds(45)); // so long a fight takes whoever looks on
        game.Play("wait 1", "tap continue", "wait 1");
    }

    bool Fight()
    {
        var level = Statistics.CampaignLevel;
        if (StateManager.ScreenState == ScreenState.MainLobby)
            game.Tap("battle", "campaign");
        if (StateManager.ScreenState == ScreenState.CampaignZone)
            game.Tap("progress/battle");
        if (StateManager.ScreenState == ScreenState.LevelDetails)
            game.Tap("fight");
        game.Play("wait 0.3"); // a new screen takes no tap at first
        TapIfSeen("auto");
        game.Tap("fight");
        Watch();
        var hasWon = Statistics.CampaignLevel > level;
        Note(hasWon ? "Won" : "Lost");
        if (hasWon)
            Obey();
        return hasWon;
    }

    bool TapIfSeen(string name, string then = "wait 0.7")
    {
        if (Widgets.TryFind(name) is not { } node || Aim.Obstacle(node) is not null)
            return false;
        game.Play("tap " + name, then);
        return true;
    }

    void GoHome()
    {
        for (var taps = 0; taps < 6 && StateManager.ScreenState != ScreenState.MainLobby; taps++)
        {
            game.Play("tap back", "wait 1");
            Obey();
        }
        Assert.Equal(ScreenState.MainLobby, StateManager.ScreenState);
    }

    /// <summary>Takes what lies on the street, opens the stalls again, summons, and spends the gold on the first fighters.</summary>
    void Tend(bool trains = true)
    {
        GoHome();
        TapIfSeen("collect gift", "wait 1.5");
        for (var place = 1; place <= Stalls.Count; place++)
        {
            game.Play($"tap dot#{place}", "wait 1.5");
            TapIfSeen("collect stall", "wait 1.5");
            Obey();
            TapIfSeen("open stall", "wait 1");
            if (StateManager.ScreenState != ScreenState.Stall)
                continue; // it has sold enough for a new level
            game.Play("tap level up", "wait 0.5");
            GoHome();
            TapIfSeen("open stall", "wait 1");
        }
        foreach (var (line, name) in (ReadOnlySpan<(int, string)>)[(0, "campaign quest"), (1, "recruit quest"), (2, "training quest")])
            if (new BeginnersQuestData(line).IsReady)
            {
                game.Play("tap " + name, "wait 0.8", "tap yes", "wait 1.5");
                Obey();
            }
        if (Inventory.SummonScrolls > 0)
            game.Play("tap hub", "wait 0.5", "tap recruit", "wait 1");
        while (Inventory.SummonScrolls > 0)
        {
            game.Play(Inventory.SummonScrolls >= 5 ? "tap x5" : "tap x1", "wait 1");
            Obey();
        }
        GoHome();
        if (trains)
            Train();
        Note("The market is tended");
    }

    void Train()
    {
        game.Play("tap fighters", "wait 1");
        for (var place = 1; place <= 5; place++)
        {
            game.Play($"tap cards/card#{place}", "wait 0.7");
            var hero = UI_HeroDetailsPopup._heroData!;
            for (var before = 0; before < hero.Progress.Level && hero.LevelUpCostGold * 5 <= Inventory.Gold; )
            {
                before = hero.Progress.Level;
                game.Play("tap level up", "wait 0.3");
            }
            if (Prompt.Instance is not null)
                game.Play("wait 0.4", "key Escape", "wait 0.4"); // the way to the shop is declined
            game.Play("tap back", "wait 0.7");
        }
        GoHome();
    }
}
