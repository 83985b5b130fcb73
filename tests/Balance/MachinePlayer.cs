using System.Text.Json.Nodes;
using Backend;
using Rules;
using static Rules.Enums;

namespace Balance;

/// <summary>
/// Plays the real backend as a sensible player would: collects, summons, promotes, levels its six best evenly and fights until it loses.
/// It leaves its gear to auto-equip and knows no mastery, guild or event; a person is a little faster.
/// </summary>
sealed partial class MachinePlayer : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("pace-").FullName;
    readonly GameClock clock = GameClock.Manual(new DateTime(2026, 5, 6, 8, 0, 0));
    readonly EmbeddedBackend backend;
    string? ticket;
    string id = "";
    int campaignMilestones,
        sewerMilestones;

    public MachinePlayer(string content, int luck)
    {
        backend = new(folder, content, clock, Title.Production, BackendMode.Inline);
        Login();
        Call("SETTINGS_SAVE", Calls.Write(new SaveSettingsCall("""{"AdvancedAutoEquip":true}""")));
        Look(player =>
        {
            for (var i = 0; i < luck; i++)
                player.Random.Next();
            player.Rolls.Renew(MivvoRolls.RecruitScrolls);
            player.Records.Get(HeroSlotsRecord.Key).Slots = 100_000; // the machine never tidies its bag
            return 0;
        });
    }

    public int Fights { get; private set; }
    public int Wins { get; private set; }

    public void Login()
    {
        var session = Ask(Requests.LoginDevice, new() { ["deviceId"] = "machine-player", ["create"] = true });
        (ticket, id) = ((string?)session["ticket"], (string)session["playerId"]!);
        Call("LOGIN_AUTH", new() { ["build"] = TitleData.Build });
        Call("LOGIN_CHECK");
        ClaimMail();
    }

    public void SleepUntil(int day, int hour) =>
        clock.Advance(GameCalendar.Zero.AddDays(GameCalendar.Day(clock.UtcNow) + day).AddHours(hour) - clock.UtcNow);

    public void Play(int minutes)
    {
        int campaignLosses = 0,
            sewerLosses = 0;
        for (var minute = 0; minute < minutes; minute++)
        {
            if (minute % 5 == 0)
            {
                CollectGifts();
                TendStalls();
                Summon();
                Promote();
                VisitTemple();
            }
            while (Look(player => player.Wallet[Currency.XP] >= player.Tuning.GetXpRequired(player.XpLevel)) && Call("XP_LEVEL_UP")) { }
            RaiseTeam();
            if (campaignLosses < 3)
                campaignLosses = Fight(BattleMode.Campaign) ? 0 : campaignLosses + 1;
            if (sewerLosses < 2 && Look(player => player.XpLevel >= player.Tuning.GetValue(TuningStats.Xp_Unlocks, 6, true)))
                sewerLosses = Fight(BattleMode.Sewer) ? 0 : sewerLosses + 1;
            clock.Advance(TimeSpan.FromMinutes(1));
        }
        CollectMilestones();
        StudyMasteries();
        BrewCharms();
        RollBoosts();
        VisitFriends();
        HuntBosses();
        VisitDojo();
        VisitArena();
        PlayClubSmash();
        TryLuck();
        RunTechnoArena();
        ReadStorybook();
        VisitHallOfFame();
        ClaimEvents();
        PlayShipsAndCars();
        RollDice();
        PlayBingo();
        ClaimQuests();
        VisitMarket();
    }

    public string Describe() =>
        Look(player =>
        {
            var team = BestSix(player);
            return $"account {player.XpLevel, 3}  campaign {player.Statistics[StatisticsType.Progress_Campaign], 3}  sewer {player.Statistics[StatisticsType.Progress_Sewer], 3}  "
                + $"levels {string.Join('/', team.Select(hero => hero.Level)), -23}  ranks {string.Join('/', team.Select(hero => hero.Rank)), -11}  "
                + $"gold left {player.Wallet.Total(Currency.Gold), 11:N0}  fighters {player.Heroes.Count(), 3}";
        });

    /// <summary>Something the player has from a part of the game that the machine does not play.</summary>
    public void Grant(params (Currency Currency, int Amount)[] gifts) =>
        Look(player =>
        {
            foreach (var (currency, amount) in gifts)
                player.Grant(currency, amount);
            return 0;
        });

    void CollectGifts()
    {
        Call("COLLECT_ACTION", new() { ["name"] = "collectTickets" });
        Call("COLLECT_ACTION", new() { ["name"] = "daily" });
        Call("HOURLY_COLLECT");
    }

    void TendStalls()
    {
        foreach (var (index, stall) in Look(player => player.Records.Get(StallRecord.Key)).OrderByDescending(one => one.Value.Level))
        {
            Call("STALL_UPGRADE", new() { ["index"] = index });
            if (stall.OpenTime is { } opened)
            {
                var end = opened + Look(player => StallRules.Duration(player.Tuning, stall.Level));
                if (end > clock.UtcNow || !Call("STALL_ACTION", new() { ["data"] = $$$"""{"{{{index}}}":{"Collect":1}}""" }))
                    continue;
            }
            Call("STALL_UPGRADE", new() { ["name"] = "LevelUp", ["index"] = index });
            Call("STALL_ACTION", new() { ["data"] = $$$"""{"{{{index}}}":{"Open":1}}""" });
        }
    }

    void Summon()
    {
        while (
            Look(player =>
                player.Wallet[Currency.SummonScrolls] >= 5 || player.Wallet[Currency.Gems] >= SummonRules.GemPrice(player.Tuning, 5)
            ) && Call("SUMMON_SCROLLS", new() { ["attemptList"] = new JsonArray(5) })
        ) { }
        while (Look(player => player.Wallet[Currency.Orbs]) > 0 && Call("SUMMON_ORBS", new() { ["attemptList"] = new JsonArray(1) })) { }
        foreach (var shards in (Currency[])[Currency.ShardsHeroBlue, Currency.ShardsHeroPurple, Currency.ShardsMaterialBlue])
            if (Look(player => player.Wallet[shards] / SummonRules.ShardCost(player.Tuning, shards)) is > 0 and var sets)
                Call("SUMMON_SHARDS", new() { ["type"] = shards.ToString(), ["attempts"] = sets });
    }

    void RaiseTeam()
    {
        while (
            Look(player =>
                BestSix(player).Where(hero => hero.Level < HeroLevels.GetLevelCap(player.Tuning, hero.Standing)).MinBy(hero => hero.Level)
                    is { } hero
                && player.Wallet.Total(Currency.Gold) >= HeroCosts.GetLevelUpGoldCost(player.Tuning, hero.Level)
                && player.Wallet[Currency.Ooze] >= HeroCosts.GetLevelUpOozeCost(player.Tuning, hero.Level)
                && player.Wallet[Currency.Silver] >= HeroCosts.GetLevelUpCostSilver(player.Tuning, hero.Level)
                    ? hero.Id
                    : null
            )
                is { } id
            && Call("HERO_LEVELUP", new() { ["id"] = id, ["attempts"] = 1 })
        ) { }
    }

    bool Fight(BattleMode mode)
    {
        var team = Look(player =>
            BestSix(player)
                .OrderBy(hero =>
                    player.Content.Hero(hero.Name)._class switch
                    {
                        HeroClass.Tank => 0,
                        HeroClass.Brawler => 1,
                        _ => 2,
                    }
                )
                .Select(hero => hero.Id)
                .ToArray()
        );
        var teams = new JsonObject
        {
            ["0"] = new JsonObject(team.Select((hero, slot) => KeyValuePair.Create(slot.ToString(), (JsonNode?)hero))),
        };
        Fights++;
        var isWon =
            Call(
                "BATTLE",
                new()
                {
                    ["index"] = (int)mode,
                    ["teamKey"] = "0",
                    ["teamsData"] = teams.ToJsonString(),
                    ["value"] = (int)ColorType.None,
                }
            ) && Call("COLLECT_ACTION", new() { ["name"] = "levelBeat" + mode });
        Wins += isWon ? 1 : 0;
        return isWon;
    }

    void CollectMilestones()
    {
        while (Call("COLLECT_ACTION", new() { ["name"] = "campaignAchievement", ["index"] = campaignMilestones }))
            campaignMilestones++;
        while (
            Call(
                "COLLECT_ACTION",
                new()
                {
                    ["name"] = "sewerAchievement",
                    ["index"] = sewerMilestones,
                    ["value"] = (int)ColorType.None,
                }
            )
        )
            sewerMilestones++;
        while (Call("COLLECT_ACTION", new() { ["name"] = "xpMilestone", ["attempts"] = 1 })) { }
        for (var line = 0; line < BeginnersQuestRules.Lines; line++)
            Call("QUESTS_ACTION", new() { ["name"] = "beginners", ["index"] = line });
        Call("QUESTS_ACTION", new() { ["name"] = "beginnersFinal" });
    }

    static List<Hero> BestSix(Player player) =>
        [
            .. player
                .Heroes.GroupBy(hero => hero.Name)
                .Select(copies => copies.MaxBy(hero => hero.Rank * 1000 + hero.Level)!)
                .OrderByDescending(hero => player.Content.Hero(hero.Name)._power_raw * Math.Pow(1.1, hero.Rank) + hero.Level * 0.1)
                .Take(6),
        ];

    T Look<T>(Func<Player, T> look)
    {
        var seen = default(T)!;
        backend.Edit(id, player => seen = look(player));
        return seen;
    }

    /// <returns>Whether the backend agreed. The machine simply tries what it might be allowed to do.</returns>
    bool Call(string function, JsonObject? parameters = null) =>
        Ask(Requests.ExecuteFunction, new() { ["function"] = function, ["parameters"] = parameters })["result"] is JsonObject;

    JsonObject Ask(string request, JsonObject data)
    {
        string? answer = null;
        backend.Send(
            new JsonObject
            {
                ["request"] = request,
                ["ticket"] = ticket,
                ["data"] = data,
            }.ToJsonString(),
            text => answer = text
        );
        clock.Advance(backend.Delay);
        backend.Pump();
        return JsonNode.Parse(answer!)!["data"]!.AsObject();
    }

    public void Dispose()
    {
        backend.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
