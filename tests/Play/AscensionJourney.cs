/*
 * Plays promotions and ascensions through the game's screens and checks what they cost, return and
 * leave behind. Most tests give a roster, pick fighters with TapCard, fill the recipe with
 * FillSlots and finish with Confirm, which relies on the summary being open. Others ask
 * EasyPromotions or Promotions directly, for the pairing rules, the badge and what survives a
 * killed game. Inventory, the teams and the open screen are shared static state, so each test
 * starts its own Journey and disposes of it.
 */
using Engine;
using Game;
using Game.Ascension;
using Game.Heroes;
using static Rules.Enums;

namespace PlayTests;

public sealed class AscensionJourney
{
    /// <summary>
    /// Yields a line for each hero whose cap was raised, with its instance and the cap, so a boost
    /// that is lost or moves to another hero changes the text.
    /// </summary>
    [Belongings]
    static IEnumerable<string> RaisedCaps() =>
        Inventory
            .Heroes.Where(static hero => hero.Progress.MaxLevelBoost > 0)
            .Select(static hero => $"Cap of {hero.InstanceID}: {hero.LevelCap}");

    /// <summary>
    /// Repeats an entry for the give command: Many(3, "Joe") becomes "Joe, Joe, Joe". The entry may
    /// carry its own numbers, as in "Nyx 1 5".
    /// </summary>
    static string Many(int count, string hero) => string.Join(", ", Enumerable.Repeat(hero, count));

    /// <summary>
    /// Picks the copy with the highest power, which tells the main fighter from its fodder of the
    /// same name. The roster must hold that name, because an empty search gives null.
    /// </summary>
    static HeroData Best(HeroName name) => Inventory.Heroes.Where(hero => hero.Name == name).MaxBy(static hero => hero.Power)!;

    /// <summary>
    /// Presses the first card on the top screen that matches and has no check mark, so repeated
    /// calls with the same test choose different cards. Nodes named "slot" are skipped to keep the
    /// tap on the list. The game runs for 0.05 between press and release, so that it sees both.
    /// Throws if no card matches.
    /// </summary>
    static void TapCard(Journey game, Func<HeroData, bool> which)
    {
        var cards = Screens.Top!.FindAll<HeroWidget>().Where(static card => card.Node.Name != "slot");
        Pointer.Report(Aim.At(cards.First(card => card.data is { } hero && which(hero) && !card.CheckmarkNode!.Node.Active).Node), true);
        game.Host.Run(0.05f);
        Pointer.Report(Pointer.Position, false);
        game.Play("wait 0.5");
    }

    /// <summary>Fills the slots of the fighter on the pedestal and goes as far as the summary.</summary>
    static void FillSlots(Journey game)
    {
        // The recipe has two parts with their own amounts and rules. The first part leaves out the
        // hero on the pedestal, since a rule that asks for copies could match the hero too. A
        // fighter must already be selected, and the roster must hold enough unchecked fodder, or
        // TapCard throws.
        var hero = UI_AscendPopup.Instance!.selectedHero!;
        var recipe = hero.MyRecipe;
        for (var i = 0; i < recipe.Amount; i++)
            TapCard(game, other => other != hero && recipe.IsFirst(other._raw, other.Progress.RankIndex));
        for (var i = 0; i < recipe.Amount2; i++)
            TapCard(game, other => recipe.IsSecond(other._raw, other.Progress.RankIndex));
        game.Play("tap promote", "wait 0.4");
    }

    /// <summary>
    /// Goes on from the summary: confirms, waits for the result and closes it, which ends on the
    /// screen the promotion was started from.
    /// </summary>
    static void Confirm(Journey game) => game.Play("tap confirm", "until continue", "key escape", "wait 0.5");

    [Fact]
    public void A_fighter_rises_from_summoned_fodder_to_Grand_Master_and_the_first_temple_perk()
    {
        using var game = new Journey();
        game.Play("give Nyx 20, Joe, Sarah, Stone, Elena, SummonScrolls 3, Progress_Campaign 3", "next RecruitScrolls Nyx");
        game.Play("tap hub", "wait 0.5", "tap recruit", "wait 1.5", "tap x1", "wait 1");
        while (Game.Summon.UI_RecruitPopup.IsSummoningNow)
            game.Play("key escape", "wait 1.2");
        game.Play("leave", "open Ascend", "tap promote all", "wait 0.4");
        Confirm(game);
        // Assert.Single demands that exactly one Nyx is left, so a second copy must have been
        // spent as fodder.
        Assert.Equal((int)RankType.ElitePlus, Assert.Single(Inventory.Heroes, static hero => hero.Name == HeroName.Nyx).Progress.RankIndex);
        game.Restart();

        game.Play(
            $"give {Many(10, "Nyx 1 5")}, {Many(2, "Necro 1 5")}, {Many(7, "Necro 1 7")}",
            "tap fighters",
            "wait 1",
            "tap promotion",
            "wait 1"
        );
        // The strongest Nyx is held by reference, and each pass of the loop promotes it by one
        // step with the fodder given above. Before each step HasGm must agree with its rank, so
        // the flag may turn neither early nor late.
        var nyx = Best(HeroName.Nyx);
        while (!nyx.IsGrandMasterIV)
        {
            Assert.Equal(nyx.IsGrandMaster, Inventory.HasGm);
            TapCard(game, hero => hero == nyx);
            FillSlots(game);
            Confirm(game);
        }
        game.Play("tap temple", "wait 1", "tap collect gift", "wait 0.5", "tap Purple", "wait 0.5");
        // The gift brings the first candles, but no perk yet. The ascension started from the
        // temple must then spend some of them, raise the White perk to 1 and end in the temple
        // again.
        Assert.Equal((CloudStats.CandleFirstReward, 0), (Inventory.Candles, TempleData.GetPerkLevel(0, ColorType.Purple)));
        game.Play("tap Nyx", "wait 0.5");
        FillSlots(game);
        Confirm(game);
        Assert.Equal((ScreenState.Temple, 1), (StateManager.ScreenState, TempleData.GetPerkLevel(0, ColorType.White)));
        Assert.True(Inventory.Candles < CloudStats.CandleFirstReward);
        game.Restart();
        game.Play("open Temple", "expect no collect gift");
    }

    [Fact]
    public void Elite_fodder_asks_first_and_gives_back_its_levels_its_team_slot_and_its_gear()
    {
        using var game = new Journey();
        game.Play("give Ruby 110 5, Vex 100 5, Ash 60 5", "stalls 1 1 1", "dragons 11 0");
        var (ruby, vex) = (Best(HeroName.Ruby), Best(HeroName.Vex));
        UserData.TeamData.SaveTeam(new BattleTeam([ruby, vex]), "0", autosave: true);
        // Vex gets a team slot, an artifact and a weapon before being used as fodder, so that the
        // asserts at the end can show each of them released.
        UserData.Artifacts.All[0].ChangeOwnerIdLocally(vex.InstanceID, "0");
        UserData.TeamData.ChangeWeapon(WeaponType.Nunchucks, vex, 0);
        var gold = Inventory.Gold;
        game.Play("open Ascend");
        TapCard(game, hero => hero == ruby);
        TapCard(game, hero => hero == vex);
        // Vex alone does not fill the recipe, so no confirm may appear until Ash is added.
        game.Play("tap promote", "expect no confirm");
        TapCard(game, static hero => hero.Name == HeroName.Ash);
        game.Play("tap promote", "wait 0.4", "tap confirm", "wait 0.5");
        // Confirm has only raised a question so far: all three fighters must still be there until
        // OK is tapped.
        Assert.Equal(3, Inventory.HeroCount);
        game.Play("tap \"OK\"", "until continue", "key escape", "wait 0.5", "tap claim refund");

        Assert.True(Inventory.Gold > gold);
        Assert.Equal([ruby], UserData.TeamData.AllTeams["0"].Team.Values);
        Assert.Empty(UserData.Artifacts.All[0].Owners);
        Assert.Empty(UserData.TeamData.GetWeapons("0").Places);
        game.Restart();
    }

    [Fact]
    public void A_team_that_loses_somebody_to_a_promotion_keeps_the_others()
    {
        using var game = new Journey();
        game.Play("roster 12", "give Ruby 110 5, Vex 100 5, Ash 60 5");
        var (ruby, vex) = (Best(HeroName.Ruby), Best(HeroName.Vex));
        // Six different fighters other than Vex. Team 1 is Vex and the first five of them, so the
        // promotion that spends Vex opens a gap in the first place only.
        HeroData[] others = [.. Inventory.Heroes.Where(hero => hero != vex).DistinctBy(static hero => hero.HeroIndex).Take(6)];
        UserData.TeamData.SaveTeam(new BattleTeam([vex, .. others[..5]]), "1", autosave: true);
        Promotions.AscendHeroes([new(ruby, [vex, Best(HeroName.Ash)])]);
        UserData.TeamData.SaveTeam(new BattleTeam(others), "0", autosave: true); // the whole record travels
        game.Restart();
        // Sorting by place checks the order as well as the members. A team that vanished gives
        // null here and fails the comparison.
        Assert.Equal(
            others[..5].Select(static hero => hero.InstanceID),
            UserData.TeamData.GetTeam("1")?.Team.OrderBy(static place => place.Key).Select(static place => place.Value!.InstanceID)
        );
    }

    [Fact]
    public void Missing_candles_are_bought_on_the_way_and_the_ascension_goes_on()
    {
        using var game = new Journey();
        game.Play("give Ruby 200 14, Ruby 1 5, Ruby 1 5, Ash 1 7, Gems 5000", "open Ascend");
        var ruby = Best(HeroName.Ruby);
        // The fodder is complete but the candles are missing, so Ruby does not count as ready.
        // Buying candles alone must change that.
        Assert.DoesNotContain(ruby, Promotions.FindReady());
        TapCard(game, hero => hero == ruby);
        FillSlots(game);
        // The offer to buy is first dismissed with escape, then accepted. Up to here nothing may
        // be spent: ascension 0 and all four fighters.
        game.Play("tap confirm", "wait 0.5", "key escape", "wait 0.5", "tap confirm", "wait 0.5", "tap yes", "wait 1");
        Assert.Equal((0, 4), (ruby.Progress.Ascension, Inventory.HeroCount));
        game.Play("tap buy#1", "wait 0.6", "tap confirm", "wait 1.5");
        Assert.Contains(ruby, Promotions.FindReady());
        // The remainder is worked out before confirming, as the cost belongs to Ruby's present
        // ascension. Confirm follows without another FillSlots, so the chosen fodder must have
        // outlasted the purchase.
        var left = Inventory.Candles - new Promotion(ruby, []).AscensionCoinCost;
        Confirm(game);
        Assert.Equal((1, left), (ruby.Progress.Ascension, Inventory.Candles));
        game.Restart();
    }

    [Fact]
    public void The_badge_reminds_until_the_player_has_promoted_and_chosen_to_leave_the_rest()
    {
        using var game = new Journey();
        game.Play($"give {Many(3, "Joe")}, {Many(3, "Jade")}, Ruby, Nyx, Vex, Flint, Progress_Campaign 3");
        // Opening the screen and leaving it without a promotion must not quiet the badge.
        game.Play("open Ascend", "key escape", "wait 1", "leave");
        Assert.True(EasyPromotions.IsNotifiable);
        // Tapping a pair switches its choice, so the second one is left out here. It stays
        // possible afterwards, yet the badge must be off.
        game.Play("open Ascend", "tap promote all", "wait 0.4", "tap pair#2");
        Confirm(game);
        game.Play("key escape", "wait 1");
        Assert.Equal((true, false), (EasyPromotions.IsEasyAscendReady, EasyPromotions.IsNotifiable));
    }

    /// <summary>
    /// Both rosters hold eight fighters and have a possible promotion. In the first, the likely
    /// fodder are the three at level 9, stronger in level than the rest. In the second, two spare
    /// Joes can go and six different fighters remain, so the badge lights.
    /// </summary>
    [Theory]
    [InlineData("Smith 9, Hado 9, Joe 9, Ruby, Nyx, Vex, Jade, Eve", false)]
    [InlineData("Joe, Joe, Joe, Ruby, Nyx, Flint, Jade, Vex", true)]
    public void The_badge_never_costs_a_new_player_their_team(string owned, bool isLit)
    {
        using var game = new Journey();
        game.Play($"give {owned}, Progress_Campaign 3");
        Assert.NotEmpty(EasyPromotions.LoadEasyHeroes());
        Assert.Equal(isLit, EasyPromotions.IsNotifiable);
    }

    [Fact]
    public void Promote_all_leaves_out_what_would_cost_a_new_player_their_team()
    {
        using var game = new Journey();
        // Eight fighters of six kinds: spending the two spare Jades keeps all six kinds, while any
        // other two would leave fewer. So one pair starts chosen, and the player can still add the
        // second by hand.
        game.Play("give Jade, Jade, Jade, Joe, Smith, Hado, Ruby, Nyx, Progress_Campaign 3", "open Ascend", "tap promote all", "wait 0.4");
        game.Play("expect confirm = Promote 1", "tap pair#2", "expect confirm = Promote 2", "leave");

        // Though stronger ones have come, these are still in the team.
        game.Play("give Vex, Flint, Ash");
        HeroData[] team = [.. Inventory.Heroes.DistinctBy(static hero => hero.HeroIndex).Take(6)];
        UserData.TeamData.SaveTeam(new BattleTeam(team), "0", autosave: true);
        game.Play("open Ascend", "tap promote all", "wait 0.4", "expect confirm = Promote 1");
    }

    /// <summary>Some rosters can promote at their team's cost only, and in some the first promotion is such a one.</summary>
    [Fact]
    public void The_badges_count_the_rows_that_promote_all_begins_with()
    {
        using var game = new Journey();
        game.Play("give Joe, Progress_Campaign 3");
        // The fixed seed gives the same rosters on each run. A roster has 8 to 13 fighters of
        // level 1 to 3, because the upper bound of Next is exclusive.
        var luck = new Random(1);
        HeroName[] kinds =
        [
            HeroName.Joe,
            HeroName.Smith,
            HeroName.Hado,
            HeroName.Roxy,
            HeroName.Jade,
            HeroName.Eve,
            HeroName.Ruby,
            HeroName.Nyx,
        ];
        HashSet<string> seen = [];
        for (var roster = 0; roster < 40; roster++)
        {
            Inventory.Heroes.Clear();
            for (var i = luck.Next(8, 14); i > 0; i--)
                Inventory.Heroes.Add(new($"hero {i}", luck.GetItems(kinds, 1)[0], -1) { Progress = { Level = luck.Next(1, 4) } });
            UserData.TeamData.AllTeams["0"] = new([.. Inventory.Heroes.DistinctBy(static hero => hero.HeroIndex).Take(6)]);
            // Without any pair there is nothing to compare, so the roster is passed over.
            if (EasyPromotions.LoadEasyHeroes().Count == 0)
                continue;
            game.Play("open Ascend", "wait 0.4");
            // A hidden badge is read as "0" and must match "Promote 0": pairs exist, but none is
            // chosen at the start.
            var badge = Screens.Top!.Find("promote all")!.Get<ButtonHelper>()!.Badge is { Node.Active: true } shown ? shown.Text.Text : "0";
            game.Play("tap promote all", "wait 0.4", "expect confirm = Promote " + badge, "leave");
            Assert.Equal(badge != "0", EasyPromotions.IsEasyAscendReady);
            seen.Add(badge);
        }
        // At least three different counts must have come up, or the comparison would have covered
        // too little.
        Assert.True(seen.Count > 2);
    }

    /// <summary>
    /// The rows separate the two conditions: stall 1 names the level alone, stall 2 at level 5
    /// names both, and at level 25 the stage alone is left.
    /// </summary>
    [Theory]
    [InlineData(1, 5, "The lantern requires stall level 25.")]
    [InlineData(2, 5, "Reach stall level 25 and clear Hard Stage 5 first.")]
    [InlineData(2, 25, "Clear Hard Stage 5 first.")]
    public void A_stall_names_only_what_its_lantern_still_needs(int stall, int level, string text)
    {
        using var game = new Journey();
        game.Play("give Ruby 200 14, Progress_Campaign 30", $"stalls 2 6 {level}", "wait 1");
        // SelectStore counts from zero, so stall 1 is store 0.
        Game.Stall.StoreManager.Instance!.SelectStore(stall - 1);
        game.Play("wait 2", "tap stall key", "wait 0.6", "tap tab#2", "wait 0.6", "expect stars/note = " + text);
    }

    /// <param name="level">At its cap of 315, or with levels still to gain.</param>
    [Theory]
    [InlineData(315)]
    [InlineData(310)]
    public void A_locked_perk_stops_an_ascension_and_the_lowest_copy_raises_a_cap(int level)
    {
        using var game = new Journey();
        game.Play($"give Ruby 200 14 1, Nyx {level} 14 7, Nyx 40 5, Nyx 12 5, Ruby 1 5, Ruby 1 5, Ash 1 7, Candles 500", "open Ascend");
        // Ruby has full slots and 500 candles, so only the locked perk can hold back confirm.
        TapCard(game, static hero => hero == Best(HeroName.Ruby));
        FillSlots(game);
        game.Play("expect no confirm", "leave", "open Heroes", "tap cards/card", "wait 1", "tap raise limit", "wait 0.5", "tap confirm");
        // One copy raises the cap from 315 to 316. The level 12 Nyx must be the one spent, leaving
        // the main fighter and the level 40 copy.
        Assert.Equal(316, Best(HeroName.Nyx).LevelCap);
        Assert.Equal(
            [level, 40],
            Inventory.Heroes.Where(static hero => hero.Name == HeroName.Nyx).Select(static hero => hero.Progress.Level)
        );
        game.Restart();
    }

    [Theory]
    [InlineData("Ash 1 3, Ash 1 3, Rash 1 3", "")] // the copy must stay behind, and then one is missing
    [InlineData("Ash 1 3, Ash 1 3, Rash 1 3, Natsu 1 3", "Ash: Rash Natsu")]
    [InlineData("Ash 1 3, Ash 1 3, Rash 1 3, Ash 1 4", "Ash: Ash Rash")]
    [InlineData("Joe 1, Smith 9, Hado 1, Hado 1, Sarah 1", "Smith: Hado Joe")] // the second Hado is in no team
    public void Promote_all_pairs_the_best_first_and_keeps_a_spare_copy(string owned, string pairs)
    {
        using var game = new Journey();
        game.Play("give " + owned);
        UserData.Settings.AdvancedAutoPromote = true;
        // The pairs are written as text, hero first and then its fodder, so a single comparison
        // covers who is promoted, who is spent and in which order.
        Assert.Equal(
            pairs,
            string.Join(
                "; ",
                EasyPromotions
                    .LoadEasyHeroes()
                    .Select(static pair => $"{pair.Hero.Name}: {string.Join(' ', pair.Fodder.Select(static hero => hero.Name))}")
            )
        );
        UserData.Settings.AdvancedAutoPromote = false;
        // With the setting off, no hero of SuperPlus rank may be offered, though the same roster
        // is still there.
        Assert.DoesNotContain(EasyPromotions.LoadEasyHeroes(), static pair => pair.Hero.Progress.RankIndex == (int)RankType.SuperPlus);
    }

    /// <summary>
    /// The wire is cut off after the given number of ASCEND_HEROES messages has been sent, with the
    /// last one possibly not yet taken in.
    /// </summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    public void No_fighter_is_lost_without_its_promotion_when_the_game_is_killed(int batchesSent)
    {
        using var game = new Journey();
        game.Play("give " + Many(750, "Joe"));
        Assert.Equal(EasyPromotions.AUTO_MAX, EasyPromotions.LoadEasyHeroes().Count);
        Promotions.AscendHeroes([.. Inventory.Heroes.Chunk(3).Select(static three => new Promotion(three[0], three[1..]))]);
        Assert.True(game.Host.RunUntil(() => game.World.Wire.Sent.Count(static sent => sent == "ASCEND_HEROES") == batchesSent));
        game.World.Kill();
        game.Start();
        var promoted = Inventory.Heroes.Count(static hero => hero.Progress.RankIndex == 1);
        // Batches before the last one must have counted, at 100 promotions each: at least 100 with
        // two sent and 200 with three, and never more than the 250 asked for.
        Assert.InRange(promoted, 100 * (batchesSent - 1), 250);
        // Each promotion spends two fighters, so 100 promotions leave 550 of 750. Any other total
        // would mean fodder lost without its promotion, or a promotion without its cost.
        Assert.Equal(750 - 2 * promoted, Inventory.HeroCount);
    }

    [Fact]
    public void The_catalog_shows_every_fighter_and_pages_only_through_one_faction()
    {
        using var game = new Journey();
        game.Play("give Joe", "open Heroes", "tap catalog", "wait 0.5", "tap White", "wait 0.5");
        TapCard(game, static _ => true);
        List<HeroName> seen = [];
        // Pages from the opened first card until there is no next hero. The list keeps repeats, so
        // a fighter shown twice fails the comparison just like a missing one.
        for (var hero = UI_HeroDetailsPopup._heroData; hero is not null; hero = UI_HeroDetailsPopup.GetNextHero(true, hero))
            seen.Add(hero.Name);
        Assert.Equal(
            HeroDB.GetAllHeroDataRaw().Where(static raw => raw._type == ColorType.White).Select(static raw => raw._name).Order(),
            seen.Order()
        );
        // A catalog entry offers no level up. Two steps back lead to the owned fighters, where the
        // card must offer it again.
        game.Play(
            "wait 0.5",
            "expect no level up",
            "key escape",
            "wait 0.6",
            "key escape",
            "wait 0.6",
            "tap cards/card",
            "wait 1",
            "expect level up"
        );
    }
}
