using System.Collections;
using System.Globalization;
using Engine;
using Game;
using Game.Bag;
using Game.Battle;
using Game.Heroes;
using Game.Lobby;
using Rules;
using static Rules.Enums;

namespace Script;

/// <summary>What concerns the game as a whole. Commands that start it end in the lobby, except "begin".</summary>
public static class GameCommands
{
    const double Patience = 60;

    /// <summary>A new player starts the game for the first time.</summary>
    [Command("new")]
    static IEnumerator New(string rest)
    {
        World.Current?.Dispose();
        new World().Start();
        return ToLobby();
    }

    /// <summary>The same, led through the first steps.</summary>
    [Command("novice")]
    static IEnumerator Novice(string rest)
    {
        World.Current?.Dispose();
        new World { IsGuided = true }.Start();
        return ToLobby();
    }

    /// <summary>Starts the game and goes on at once, to see how it starts. "cut" and "answer" may come before it.</summary>
    [Command("begin")]
    static void Begin(string rest)
    {
        World.Current?.Close();
        (World.Current ?? new World()).Start();
    }

    /// <summary>New players speak it from now on: "language Japanese; new".</summary>
    [Command("language NAME")]
    static void Language(string name) => Texts.SystemLanguage = Enum.Parse<LanguageManager.Locations>(name, true);

    /// <summary>Tells what cannot be read on the screen: texts without room, torn words, texts that run into each other.</summary>
    [Command("overflow")]
    static void Overflow(string rest)
    {
        foreach (var fault in Reading.Faults().Distinct())
            Console.WriteLine(fault);
    }

    [Command("cut yes|no")]
    static void Cut(string rest) => (World.Current ?? new World()).Wire.IsCut = rest != "no";

    /// <summary>In place of the backend: "answer LOGIN_AUTH {"data": {"result": "MIVVO_ERRORUSER_BANNED"}}". Without an answer the backend's own counts again.</summary>
    [Command("answer REQUEST JSON")]
    static void Answer(string rest)
    {
        var answers = (World.Current ?? new World()).Wire.Answers;
        if (rest.Split(' ', 2) is [var name, var json])
            answers[name] = json;
        else
            answers.Remove(rest);
    }

    [Command("restart")]
    static IEnumerator Restart(string rest)
    {
        Running.Close();
        Running.Start();
        return ToLobby();
    }

    /// <summary>By the state's name, or by that of a layout in UI.</summary>
    [Command("open NAME")]
    static IEnumerator Open(string name)
    {
        _ = Running;
        if (Enum.TryParse<ScreenState>(name, true, out var state))
        {
            StateManager.GoTo(state);
            if (StateManager.ScreenState != state)
                throw new InvalidOperationException("the game refuses to go there now.");
        }
        else if (GeneralManager.LoadScreen(name) is null)
            throw new InvalidOperationException($"there is no such screen. There are: {string.Join(", ", Screens.All.Order())}.");
        yield return Wait.RealSeconds(0.5f);
    }

    /// <summary>Opens the page of the best fighter of level 1, wherever that one stands in the list.</summary>
    [Command("untrained")]
    static void Untrained(string rest) =>
        StateManager.GoTo(
            ScreenState.HeroDetails,
            Inventory.Heroes.Where(static hero => hero.Progress.Level == 1).MaxBy(static hero => hero.Progress.RankIndex)
        );

    /// <summary>Taps the card of this fighter among those on the screen.</summary>
    [Command("card FIGHTER")]
    static IEnumerator Card(string name) =>
        BasicCommands.Tap(Screens.Top!.FindAll<HeroWidget>().First(card => card.Node.ActiveInTree && $"{card.data?.Name}" == name).Node);

    /// <summary>Closes every screen, whatever it thinks of that.</summary>
    [Command("leave")]
    static IEnumerator Leave(string rest)
    {
        foreach (var screen in PopupHelper.PopupNest!.ChildrenNow())
            screen.Destroy();
        BattleManager.Instance?.Leave(ScreenState.MainLobby);
        UI_Hub.Instance?.LaunchMe(false, isHub: true);
        if (StateManager.ScreenState != ScreenState.MainLobby)
            StateManager.GoTo(ScreenState.MainLobby);
        yield return Wait.RealSeconds(0.1f);
    }

    /// <summary>Shows a reward large, without paying it.</summary>
    [Command("prize CURRENCY AMOUNT")]
    static void Prize(string rest) =>
        Screens
            .Open<UI_CurrencyReveal>()
            ?.Init(Enum.Parse<Currency>(rest.Split(' ')[0], true), int.Parse(rest.Split(' ')[1], CultureInfo.InvariantCulture));

    [Command("day +DAYS")]
    static void Day(string days) => Running.Clock.Advance(TimeSpan.FromDays(double.Parse(days, CultureInfo.InvariantCulture)));

    /// <summary>"give Gems 500, Joe 50 4, Progress_Campaign 30": a currency, a fighter with level, rank and ascension, a statistic, a building material.</summary>
    [Command("give WHAT AMOUNT, …")]
    internal static IEnumerator Give(string rest)
    {
        var gifts = rest.Split(',', StringSplitOptions.TrimEntries).Select(gift => gift.Split(' ')).ToList();
        Running.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            player =>
            {
                player.Counters[MivvoStats.DailyWelcomeBack] = player.Day; // nobody greets a player who was made a moment ago
                foreach (var words in gifts)
                {
                    int Number(int place, int otherwise) =>
                        words.Length > place ? int.Parse(words[place], CultureInfo.InvariantCulture) : otherwise;
                    if (Enum.TryParse<Currency>(words[0], true, out var currency))
                    {
                        var amount = Number(1, 1);
                        if (amount >= 0)
                            player.Grant(currency, amount);
                        else
                            player.TryCharge(currency, -amount);
                    }
                    else if (Enum.TryParse<HeroName>(words[0], true, out var name))
                    {
                        var hero = player.GrantHero(name, Number(2, player.StartingRank(name)));
                        (hero.Level, hero.Ascension) = (Number(1, 1), Number(3, 0));
                    }
                    else if (Enum.TryParse<StatisticsType>(words[0], true, out var statistic))
                        player.Statistics[statistic] = Number(1, 1);
                    else if (Enum.TryParse<MivvoStats>(words[0], true, out var counter))
                        player.Counters[counter] += Number(1, 1);
                    else if (Enum.TryParse<MaterialType>(words[0], true, out var material))
                        player.Pay(new Reward(UserDataType.Materials, Number(1, 1), (int)material));
                    else
                        throw new InvalidOperationException($"'{words[0]}' is no currency, fighter, statistic or building material.");
                }
            }
        );
        GeneralManager.RelaunchGame(); // the login brings the new numbers
        return ToLobby();
    }

    public static IEnumerable<Currency> Spendable =>
        CurrencyCodes.All.Except([Currency.GoldMillions, Currency.XP, Currency.IAPs, Currency.VIP]);

    /// <summary>The player has this much of every currency, and a thousand times as much gold.</summary>
    [Command("wealth AMOUNT")]
    static IEnumerator Wealth(string rest)
    {
        var amount = int.Parse(rest, CultureInfo.InvariantCulture);
        Running.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            player =>
            {
                foreach (var currency in Spendable)
                {
                    player.Charge(currency, (int)player.Wallet.Total(currency));
                    player.Grant(currency, currency == Currency.Gold ? amount * 1000 : amount);
                }
            }
        );
        return Give("Gems 0");
    }

    /// <summary>So many fighters of all kinds, the first the strongest, with room for them and something to train them with.</summary>
    [Command("roster COUNT")]
    static IEnumerator Roster(string count)
    {
        Running.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            player =>
            {
                var kinds = HeroDB.GetAllHeroDataRaw();
                var all = int.Parse(count, CultureInfo.InvariantCulture);
                player.Records.Get(HeroSlotsRecord.Key).Slots = all + Math.Max(20, player.Heroes.Count + 10);
                player.Counters[MivvoStats.Unlocks] |= (int)XpUnlockRules.XpUnlockType.Weapon; // with such fighters, weapons are no news
                for (var i = 0; i < all; i++)
                {
                    var kind = kinds[i * 37 % kinds.Length];
                    var rank = Math.Clamp(
                        12 - i * 16 / all,
                        player.StartingRank(kind._name),
                        PromotionRules.GetMaxRank(TuningDB.Table, kind)
                    );
                    player.GrantHero(kind._name, rank).Level = Math.Max(
                        1,
                        HeroLevels.GetLevelCap(TuningDB.Table, new(1, rank)) - i * 7 % 40
                    );
                }
                player.Grant(Currency.Gold, 900_000);
                player.Grant(Currency.Ooze, 5_000);
                player.Grant(Currency.Silver, 5_000);
                player.Grant(Currency.Gems, 5_000);
            }
        );
        GeneralManager.RelaunchGame();
        return ToLobby();
    }

    /// <summary>"fight Campaign": the best six go straight into the next battle of a mode.</summary>
    [Command("fight MODE")]
    static IEnumerator Fight(string mode)
    {
        _ = Running;
        if (Inventory.HeroCount == 0)
            throw new InvalidOperationException("there are no fighters. Begin with 'give Joe 10, Ash 10'.");
        UserData.TeamData.AllTeams["0"] = new BattleTeam(BattleTeam.AutoSaveNewTeam()) { TeamKey = "0" };
        UserData.TeamData.FormationChanged = true;
        GameManager.SendBattleRequest(FightMode.Create(Enum.Parse<BattleMode>(mode, true)));
        for (var end = Time.RealNow + Patience; BattleManager.Instance is null || !BattleManager.IsLoaded; )
        {
            if (Time.RealNow > end)
                throw new InvalidOperationException("no record of the battle comes.");
            yield return null;
        }
    }

    static World Running => World.Current ?? throw new InvalidOperationException("the game does not run. Begin with 'new'.");

    internal static IEnumerator ToLobby()
    {
        yield return null;
        for (var end = Time.RealNow + Patience; !World.IsInLobby; )
        {
            if (Time.RealNow > end)
                throw new InvalidOperationException(
                    $"the lobby does not come. The login stands at {PlayFabLogin.State}, the scene is {(Boot.Scenes)Scenes.Current}."
                );
            yield return null;
        }
        yield return Wait.RealSeconds(0.6f); // the title clears the view
    }
}
