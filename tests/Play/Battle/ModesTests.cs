/*
 * Tests what sets the battle modes apart. ModesTests works on a bare stage, where Play feeds a
 * simulated fight to the battle and runs to its first attack, and looks at bosses, effects,
 * floors, requests and chapters. ModesJourney runs the whole game and follows fights from the team
 * screen to results and lobby, with TicketFight as a mode that records the order in which it is
 * called. Both lean on static state such as the sewer type, the current battle and the development
 * flag, which is why much of it is reset in Dispose.
 */
using System.Text.Json.Nodes;
using Battles;
using Engine;
using Game;
using Game.Arena;
using Game.Battle;
using Game.HardMode;
using Game.Progression;
using Game.Sewers;
using Game.Teams;
using Rules;
using Rules.Battle;
using static Rules.Enums;

namespace PlayTests.Battle;

/// <summary>What the kinds of fights do differently, on the stage and at their end.</summary>
public sealed class ModesTests : IDisposable
{
    readonly HeadlessHost host = new();

    public ModesTests() => BattleStage.Prepare();

    /// <summary>
    /// Sewer type and battle are static and would leak into the next test. The battle goes first,
    /// while its host still lives.
    /// </summary>
    public void Dispose()
    {
        UI_SewerPopup.SewerType = null;
        BattleManager.Clear();
        host.Dispose();
    }

    /// <summary>
    /// The number chooses the simulated fight, so a test meets the same fighters each time. On
    /// return the first attack has begun and both teams can be asked for.
    /// </summary>
    void Play(BattleMode mode, string scene, int number = 3)
    {
        BattleStage.Open(mode, scene);
        BattleStage.Answer(BattleStage.Fight(number, mode: mode));
        Assert.True(host.RunUntil(() => BattleManager.Instance?.CurrentAttack is not null, seconds: 30));
    }

    [Fact]
    public void A_cloaked_boss_is_seen_when_he_stands_alone()
    {
        Play(BattleMode.HardMode, "BATTLE_HARDMODE_0");
        var boss = BattleManager.GetHeroByBattleSlot(Hero.HARD_BOSS_INDEX)!;
        // The gradient on the sprite is the cloak.
        Assert.NotNull(boss.HeroSprite.Gradient);
        // Health is set without an attack, so nobody has noticed the deaths yet. The end of the
        // turn raised below is what makes the boss look round and drop the cloak.
        foreach (var other in BattleManager.GetHeroesInTeam(enemies: true))
            if (other != boss)
                other.BattleStats.OverwriteHp(0);
        Events.Instance!.BATTLE_TURN_ENDED(0);
        Assert.Null(boss.HeroSprite.Gradient);
    }

    [Fact]
    public void A_revived_boss_is_cloaked_again()
    {
        Play(BattleMode.HardMode, "BATTLE_HARDMODE_0");
        var boss = BattleManager.GetHeroByBattleSlot(Hero.HARD_BOSS_INDEX)!;
        // The fight has to know of the revival before the boss falls.
        BattleManager.BattleData!.AllRevives.Add(Hero.HARD_BOSS_INDEX);
        boss.BattleStats.OverwriteHp(0);
        boss.AnimDeath();
        Assert.Null(boss.HeroSprite.Gradient);
        // The entry has the form the log uses: slot, health afterwards and healing. He comes back
        // from 0 by 6000 to 6000.
        boss.Anim_Revive(new TargetData(JsonNode.Parse("""{"b":10,"a":6000,"h":6000,"f":64}""")!));
        // The cloak returns in the course of the animation, not at once.
        host.Run(2);
        Assert.NotNull(boss.HeroSprite.Gradient);
    }

    [Theory]
    [InlineData(ControlType.Stun, "stars")]
    [InlineData(ControlType.DinoOrb, "worn_dino_orb_")]
    public void Nothing_hangs_in_the_air_where_a_fighter_fell(ControlType effect, string look)
    {
        Play(BattleMode.Campaign, "BATTLE_CAMPAIGN_A1");
        var fighter = BattleManager.GetHeroesInTeam(enemies: true).First(hero => hero.BattleStats.IsAlive);
        // Three rounds, so the effect cannot run out by itself before the fighter falls.
        fighter.BattleStats.Statuses.Apply(new StatusTag(StatusTag.Of(effect), 0, 0, 3, TagFlags.None), isAlive: true, isAttacking: false);
        // Without this check the last one could pass for a look that was never shown.
        Assert.True(fighter.Node.Find(look)!.ActiveInTree);
        fighter.AnimDeath();
        host.Run(1);
        Assert.False(fighter.Node.Find(look)!.ActiveInTree);
    }

    [Fact]
    public void Each_faction_has_its_own_place_below_the_street()
    {
        // Opens the stage for a sewer type and tells the name of its floor sprite. The old nodes
        // are destroyed first, or the search could find the floor of the stage before.
        string FloorOf(ColorType? sewer, BattleMode mode, string scene)
        {
            UI_SewerPopup.SewerType = sewer;
            foreach (var node in Stage.Root.ChildrenNow())
                node.Destroy();
            BattleStage.Open(mode, scene);
            return Stage.Root.Find("floor")!.ChildrenNow().Single().Get<Sprite>()!.Name;
        }
        ColorType?[] sewers = [null, ColorType.Red, ColorType.Green, ColorType.Yellow, ColorType.Blue, ColorType.Purple];
        // No type and the five colors must give six different names; a shared floor would lower
        // the count.
        Assert.Equal(sewers.Length, sewers.Select(sewer => FloorOf(sewer, BattleMode.Sewer, "BATTLE_SEWER")).Distinct().Count());
        // A type without a place of its own falls back to the common floor, and outside the sewers
        // the type is ignored.
        Assert.Equal("BATTLE_SEWER_floor", FloorOf(ColorType.None, BattleMode.Sewer, "BATTLE_SEWER"));
        Assert.Equal("BATTLE_ARENA_floor", FloorOf(ColorType.Red, BattleMode.Arena, "BATTLE_ARENA"));
    }

    [Fact]
    public void A_request_names_what_is_fought()
    {
        // Writes the request as it would be sent. Double quotes become single ones only to keep
        // the expected texts readable.
        static string Sent(FightMode fight) =>
            Calls.Write(fight.MakeCall(new BattleCall((int)fight.Mode, "0"))).ToJsonString().Replace('"', '\'');

        Assert.Equal("{'index':1,'teamKey':'0'}", Sent(new CampaignFight()));
        // Without a chosen sewer the value is 6. Green sends 1, so the type has to be set before
        // the call is made.
        Assert.Equal("{'index':2,'teamKey':'0','value':6}", Sent(new SewerFight()));
        UI_SewerPopup.SewerType = ColorType.Green;
        Assert.Equal("{'index':2,'teamKey':'0','value':1}", Sent(new SewerFight()));
        Assert.Equal("{'index':10,'teamKey':'0','slot':8}", Sent(new HardModeFight { SelectedSlot = 8 }));
        Assert.Equal("{'index':3,'teamKey':'0','id':'A1'}", Sent(new ArenaFight { Match = new("A1", 0, null) }));
    }

    /// <summary>The log says after which rounds a chapter is over.</summary>
    [Fact]
    public void A_chapter_ends_with_a_banner_and_the_fight_goes_on()
    {
        var log = JsonNode.Parse(BattleStage.Fight(3, mode: BattleMode.Fantasy).Log.Span)!.AsObject();
        // Replaces the log's own list, so that the chapter ends after round 0 whatever the fight
        // was like.
        log["FantasyRounds"] = new JsonArray(0);
        BattleStage.Open(BattleMode.Fantasy, "BATTLE_FANTASY_0");
        BattleManager.LoadServerResult(new JsonObject { ["BattleResults"] = log });
        Assert.True(host.RunUntil(() => Stage.Root.Find("chapter") is not null, seconds: 120));
        // A fight may be over before round 2, so its end is accepted as well. Either way the
        // banner must have gone and no enemy may be left half vanished.
        Assert.True(host.RunUntil(() => BattleManager.BattleData!.CurrentRound > 1 || !BattleManager.IsGucci, seconds: 120));
        Assert.Null(Stage.Root.Find("chapter"));
        Assert.DoesNotContain(BattleManager.GetHeroesInTeam(enemies: true), hero => hero.BattleStats.isFantasyDying);
    }
}

/// <summary>The same in the whole game.</summary>
public sealed class ModesJourney : IDisposable
{
    readonly Journey game = new();

    /// <summary>
    /// The flag is static and would turn later games into development ones.
    /// </summary>
    public void Dispose()
    {
        Core.IsDevelopment = false;
        game.Dispose();
    }

    /// <summary>Fights of features whose doors are still closed, won and lost.</summary>
    [Fact]
    public void Every_kind_of_fight_has_an_end_and_a_way_on()
    {
        // With progress, the lesson before the first fight stays away.
        game.Play("give Progress_Campaign 5");
        // The range follows the order of the enum: a mode added between Arena and DEBUG is fought
        // here without further ado. Two numbers per mode bring both a win and a defeat.
        foreach (
            var (mode, number) in from mode in Enum.GetValues<BattleMode>()
            where mode is >= BattleMode.Arena and < BattleMode.DEBUG && mode != BattleMode.ArenaDefense
            where mode is not (BattleMode.Fantasy or BattleMode.SoloBoss or BattleMode.GuildBoss) // they have their own journeys
            from number in (int[])[3, 4]
            select (mode, number)
        )
        {
            if (mode == BattleMode.HardMode)
                continue; // it has its own journey
            BattleStage.Enter(mode, number);
            Assert.True(game.Host.RunUntil(() => GameManager.GameplayState == GameplayState.Fighting, 30), $"{mode} does not begin.");
            game.Host.Run(3);
            // The end is forced by skipping and raising the game over event, so that dozens of
            // fights need not be watched.
            BattleManager.Instance!.OnSkipped();
            Events.Instance!.BATTLE_GAMEOVER();
            Assert.True(game.Host.RunUntil(() => UI_ResultsPopup.Instance is { IsBottomOn: true }, 10), $"{mode} has no results.");
            game.Play("wait 1", "tap continue", "wait 1");
            // Checked after each fight, since the next one starts from here: no results, no battle
            // and time at its usual pace.
            Assert.Equal(
                (ScreenState.MainLobby, null, null, 1),
                (StateManager.ScreenState, UI_ResultsPopup.Instance, BattleManager.Instance, Time.Scale)
            );
        }
    }

    [Fact]
    public void Every_mode_has_its_class()
    {
        // Create must know each mode below DEBUG except ArenaDefense, and the class it returns
        // must name the same mode. A new mode without a class fails here.
        foreach (var mode in Enum.GetValues<BattleMode>().Where(mode => mode is < BattleMode.DEBUG and not BattleMode.ArenaDefense))
        {
            var fight = FightMode.Create(mode);
            Assert.Equal(mode, fight.Mode);
        }
    }

    /// <summary>Asks for a ticket before each fight, as the arena does. The backend takes it for practice.</summary>
    sealed class TicketFight : FightMode
    {
        /// <summary>
        /// The calls in the order they came. The test compares the whole list, so a call too many
        /// shows as well as a missing one.
        /// </summary>
        public List<string> Steps { get; } = [];
        public bool Agrees { get; set; }
        /// <summary>
        /// A team with this hero is faulty; null lets any team pass.
        /// </summary>
        public HeroData? Banned { get; set; }
        public override BattleMode Mode => BattleMode.Training;
        public override Popups Scene => Popups.BATTLE_ARENA;

        /// <summary>
        /// The team key comes back in the step written by Pay, which proves that the team was set
        /// before paying.
        /// </summary>
        protected override TeamRules MakeRules() => TeamRules.Usual with { IsAutoCompletable = false, TeamKey = "Fantasy" };

        public override string? FindFault(IReadOnlyList<HeroData> team) => team.Contains(Banned) ? "feedback_fantasy_bad_team" : null;

        /// <summary>
        /// Exactly one of the two is called, and at once. The fight goes on only through proceed.
        /// </summary>
        public override void AskBeforeFight(Action proceed, Action stay)
        {
            Steps.Add("ask");
            (Agrees ? proceed : stay)();
        }

        public override void Pay() => Steps.Add("pay " + Team!.TeamKey);

        public override void OnAnswer(JsonObject answer) => Steps.Add("answer");

        public override ModeResults MakeResults() => new();

        public override ScreenState Back() => ScreenState.MainLobby;

        public override ScreenState Return(bool won) => Step("return", ScreenState.MainLobby);

        public override ScreenState Retry() => Step("retry", ToTeam());

        public override void Quit() { }

        /// <summary>
        /// Notes the step and hands the next screen through, so that Return and Retry stay single
        /// expressions.
        /// </summary>
        ScreenState Step(string step, ScreenState next)
        {
            Steps.Add(step);
            return next;
        }
    }

    [Fact]
    public void A_mode_keeps_its_own_rule_asks_first_and_pays_once()
    {
        game.Play("give Joe 60, Ash 60, Okami 60, Pixie 60, King 60, Raja 60, Progress_Campaign 5");
        var fight = new TicketFight { Banned = Inventory.Heroes[0] };
        fight.ChooseTeam();
        game.Play("wait 1", "tap fight", "wait 1");
        // The team's fault is found before the question, so nothing has been asked or paid.
        Assert.Empty(fight.Steps);

        fight.Banned = null;
        game.Play("tap fight", "wait 1");
        // Asked and declined: the first "ask" is noted and the team screen stays.
        Assert.Equal(ScreenState.Team, StateManager.ScreenState);

        // Practice costs nothing and leads back to the team.
        UI_TeamPopup.Instance!.OnTrainingClicked();
        // Leaving the practice fight calls Retry, not Return, and neither asks nor pays.
        game.Play("until skip", "wait 1", "tap skip", "until continue", "wait 1", "tap continue", "wait 1");

        fight.Agrees = true;
        game.Play("tap fight", "until skip", "wait 1", "tap skip", "until continue", "wait 1");
        // The replay adds no step: it shows the same log again without a new request.
        game.Play("tap replay", "until skip", "wait 1", "tap skip", "until continue", "wait 1", "tap continue", "wait 1");
        // In order: the declined question, the way back from practice, the accepted question, the
        // payment, the backend's answer and the way home.
        Assert.Equal(["ask", "retry", "ask", "pay Fantasy", "answer", "return"], fight.Steps);
        game.Restart();
    }

    [Theory, InlineData(false, 1), InlineData(true, 6)]
    public void Practice_changes_nothing(bool is6v6, int dummies)
    {
        game.Play("give Joe 60, Ash 60, Okami 60, Pixie 60, King 60, Raja 60, Progress_Campaign 5");
        // Set before the fight is requested, as it decides whether one dummy or six stand on the
        // other side.
        BattleManager.is6v6 = is6v6;
        game.Play("fight Training", "until skip", "wait 1");
        // Taken once the fight runs, so that the comparison covers its end and the way home.
        var before = Belongings.Now();
        Assert.Equal(dummies, BattleManager.GetHeadCount(isEnemy: true));
        game.Play("tap skip", "until continue", "wait 1", "tap continue", "wait 1");
        Assert.Equal((ScreenState.MainLobby, null), (StateManager.ScreenState, BattleManager.Instance));
        Assert.Equal(before, Belongings.Now());
        game.Restart();
    }

    [Fact]
    public void Developers_can_weigh_a_level()
    {
        game.Play(
            "give Joe 60, Ash 60, Okami 60, Pixie 60, King 60, Raja 60, Progress_Campaign 5",
            "fight Training",
            "until skip",
            "tap skip",
            "until continue",
            "wait 1",
            "tap continue",
            "wait 1"
        );
        DebugBattle.LEVEL_TEST = 1;
        Core.IsDevelopment = true;
        DebugBattle.SendDebugBattleTest(isSewers: false);
        // The answer is stored in a static field when it arrives, so the calls have to be settled
        // before it is read.
        game.Settle();
        Assert.Equal(
            (1, 40),
            (DebugBattle.DEBUG_BATTLE_TEST_RESULT!["level"]!.GetValue<int>(), DebugBattle.DEBUG_BATTLE_TEST_RESULT["wins"]!.GetValue<int>())
        );
        DebugBattle.SendDebugWeaponTest();
        game.Settle();
        // The number of None serves as the expected count of weapons in the answer.
        Assert.Equal((int)WeaponType.None, DebugBattle.DEBUG_WEAPON_TEST_RESULT!.AsObject().Count);
        DebugBattle.SendDebugHeroTest();
        DebugBattle.SendDebugDragonTest();
        DebugBattle.SendHardMinionTest();
        // Three requests are under way at once, and one settling covers them all. Only their
        // arrival is checked, not what they say.
        game.Settle();
        Assert.Equal(
            (true, true, true),
            (
                DebugBattle.DEBUG_HEROES_TEST_RESULT is not null,
                DebugBattle.DEBUG_DRAGON_TEST_RESULT is not null,
                DebugBattle.DEBUG_HARDMINIONS_TEST_RESULT is not null
            )
        );
    }
}
