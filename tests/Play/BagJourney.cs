/*
 * Plays the bag from the player's side: shards are opened or ground, a box is emptied, and the
 * rest is counted against the inventory. Most tests enter through Enter, which gives the goods and
 * opens the bag, and Open then walks one kind of shards from tap to collected result. Counts are
 * compared with literal numbers or with the rules' own tables. Where a test ends with a restart,
 * the client's view is also held against the backend's.
 */
using Game;
using Game.Bag;
using Game.Heroes;
using Game.Lobby;
using Rules;
using static Rules.Enums;

namespace PlayTests;

/// <summary>What lies in the bag can be looked at, opened and kept.</summary>
public sealed class BagJourney
{
    /// <summary>
    /// Sorted by key, so that equal belongings give equal lines whatever order the dictionary has;
    /// snapshots are compared line by line.
    /// </summary>
    [Belongings(UserDataType.PendantsData)]
    static IEnumerable<string> OwnedPendants() =>
        UserData
            .MyCharmsData.Pendants.OrderBy(static pendant => pendant.Key)
            .Select(static pendant => $"Pendant {pendant.Key}: {pendant.Value}");

    /// <summary>
    /// The caller owns the returned game and has to dispose it. The short wait lets the bag finish
    /// opening before anything is tapped.
    /// </summary>
    static Journey Enter(string gifts)
    {
        var game = new Journey();
        game.Play($"give {gifts}", "open Inventory", "wait 0.6");
        return game;
    }

    /// <summary>
    /// Needs the bag open and enough shards of this kind. It waits up to 30 seconds for the results
    /// and collects them, so that the bag is ready for the next kind.
    /// </summary>
    static void Open(Journey game, Currency kind)
    {
        game.Tap(kind.ToString(), "open");
        Assert.True(
            game.Host.RunUntil(static () => UI_InventoryPopup.Instance!.MyState == UI_InventoryPopup.State.Results, 30),
            "What was inside never appears."
        );
        game.Play("wait 0.4", "tap collect found", "wait 0.5");
    }

    [Fact]
    public void Shards_become_dragons_materials_and_pendants_that_stay()
    {
        using var game = Enter(
            "ShardsArtifactBlue 170, ShardsArtifactPurple 100, ShardsArtifactUltra 50, ShardsMaterialBlue 155, CharmShards 200, XpLevel 30"
        );
        Open(game, Currency.ShardsArtifactBlue);
        Open(game, Currency.ShardsArtifactPurple);
        Open(game, Currency.ShardsArtifactUltra);
        // Each dragon costs 50 shards: 170 give three and leave 20, 100 give two and leave none,
        // 50 give the last one, six in all.
        Assert.Equal(
            (20, 0, 6),
            (
                Inventory.GetCurrency(Currency.ShardsArtifactBlue),
                Inventory.GetCurrency(Currency.ShardsArtifactPurple),
                UserData.Artifacts.All.Count
            )
        );
        Open(game, Currency.ShardsMaterialBlue);
        // 155 shards make three materials at 50 each, with 5 left over.
        Assert.Equal(3, UserData.Read(MaterialRules.Key).Values.Sum());
        Open(game, Currency.CharmShards);
        Assert.Equal(4, UserData.MyCharmsData.Pendants.Values.Sum());
        // The open calls have to be answered first; after that no dragon may still be marked as
        // fake.
        game.Settle();
        Assert.DoesNotContain(UserData.Artifacts.All, static dragon => dragon.IsFake);
        game.Restart();
        Assert.Equal(6, UserData.Artifacts.All.Count);
    }

    [Fact]
    public void A_box_pays_two_prizes_and_spare_shards_become_essence()
    {
        using var game = new Journey();
        game.Play("give CurrencyBox 2");
        // The box alone lights the notice at the lobby's inventory, and opening the bag puts it
        // out.
        Assert.True(Notices.IsOn(LobbySpot.Inventory));
        game.Play("give ShardsArtifactBlue 130, XpLevel 50", "open Inventory", "wait 0.6");
        Assert.False(Notices.IsOn(LobbySpot.Inventory));
        // Read before the box is opened, because the prizes are checked as a difference.
        var (scrolls, relics) = (Inventory.SummonScrolls, Inventory.Relics);
        game.Tap("CurrencyBox", "open", "drawer#5", "drawer#7", "drawer#1", "take"); // the third one is refused
        game.Play("wait 0.5");
        // One of the two boxes is used up. Only the two accepted drawers pay, 3 scrolls and 5
        // relics.
        Assert.Equal(
            (1, scrolls + 3, relics + 5),
            (Inventory.GetCurrency(Currency.CurrencyBox), Inventory.SummonScrolls, Inventory.Relics)
        );
        // Grinding takes whole bundles and asks first: 130 shards are two bundles of 50, so 30
        // stay and the dust is paid twice.
        game.Play("tap ShardsArtifactBlue", "tap grind", "wait 0.5", "tap yes", "wait 1");
        Assert.Equal(
            (30, 2 * ArtifactRules.GetDustPerBundle(TuningDB.Table)),
            (Inventory.GetCurrency(Currency.ShardsArtifactBlue), Inventory.ArtifactDust)
        );
        game.World.Clock.Advance(TimeSpan.FromHours(1)); // pizzas come back while the bag is open
        game.Play("wait 2", "tap tab#2", "wait 0.5");
        // The amounts on the page must follow the inventory even when it changes without a tap in
        // the bag.
        Assert.All(
            UI_InventoryPopup.Instance!.Node.FindAll<InventoryItem>(),
            static item => Assert.Equal(Inventory.GetCurrency((Currency)item.Data.Type!), item.Data.Amount)
        );
        game.Restart();
    }

    /// <summary>Nothing is paid when the numbers drawn ahead have run out.</summary>
    [Fact]
    public void A_thing_on_the_page_that_slides_out_is_not_opened_as_shards()
    {
        using var game = Enter("Gems 5");
        game.Play("tap tab#2", "wait 1", "tap tab#1");
        var bag = UI_InventoryPopup.Instance!;
        // No wait follows the last tap on a tab, so the page with the gems is still sliding out
        // and its items can still be found. The click is sent straight to the bag, which must stay
        // in its plain state instead of offering to open gems.
        bag.ItemClicked(bag.Node.FindAll<InventoryItem>().First(static item => item.Data.Type is Currency.Gems));
        Assert.Equal(UI_InventoryPopup.State.On, bag.MyState);
    }

    [Fact]
    public void Without_a_roll_nothing_is_lost()
    {
        using var game = Enter("ShardsMaterialBlue 100");
        // With no material roll left the client cannot tell what the shards would become, so the
        // tap on open must leave all 100 and stay at the confirmation.
        MivvoRolls.ClearRolls(MivvoRolls.Materials);
        game.Play("tap ShardsMaterialBlue", "tap open", "wait 0.5");
        Assert.Equal(
            (100, UI_InventoryPopup.State.Confirmation),
            (Inventory.GetCurrency(Currency.ShardsMaterialBlue), UI_InventoryPopup.Instance!.MyState)
        );
        // The first escape leaves the confirmation, the second the bag.
        game.Play("key escape", "wait 0.5", "key escape", "wait 0.5");
        Assert.Equal(ScreenState.MainLobby, StateManager.ScreenState);
    }

    [Fact]
    public void Everything_that_can_be_paid_has_a_name_and_an_explanation()
    {
        using var game = new Journey();
        // Values of several enums are boxed into one list, since both lookups take any of them. A
        // new currency or prize is thus checked without a change here.
        var things = Enum.GetValues<Currency>()
            .Except([Currency.None, Currency.IAPs])
            .Cast<object>()
            .Concat(
                Enum.GetValues<LocalPrize>()
                    .Except([LocalPrize.None])
                    .Where(static prize => !$"{prize}".StartsWith("MutagenBall"))
                    .Cast<object>()
            )
            .Concat([UserDataType.ZoneDrops, UserDataType.Materials, UserDataType.PendantsData, StatisticsType.EventMonopoly])
            .Concat(UI_HeroDetailsPopup.StatNames.Cast<object>());
        // An underscore or one of the two phrases betrays a text that was never written. The query
        // collects the offenders, so a failure names them all at once.
        Assert.Empty(
            from thing in things
            from text in (string[])[UI_InfoScreen.GetItemDescription(thing), MivvoHelper.GetEnumName(thing)]
            where text.Contains('_') || text.Contains("IMPLEMENTED") || text.Contains("needs loc")
            select $"{thing}: {text}"
        );
    }
}
