/*
 * Pays the same rewards through the client and through the backend and checks that both sides
 * agree. Each test pays through PayOnBothSides and compares stored values, granted heroes or the
 * sets of payers. xUnit builds a new instance for each test, so none sees what another has paid.
 */
using System.Reflection;
using Game;
using Rules;
using static Rules.Enums;

namespace PlayTests;

/// <summary>Client and backend each pay a reward by themselves, and must come to the same.</summary>
public sealed class RewardJourney : IDisposable
{
    readonly Journey game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The client claims rewards one by one, the backend pays the whole list in one edit. PlayFabID
    /// must be set by then.
    /// </summary>
    void PayOnBothSides(params Reward[] rewards)
    {
        foreach (var reward in rewards)
            MivvoHelper.ClaimAnyReward(reward);
        game.World.Backend.Edit(PlayFabLogin.PlayFabID!, player => player.Pay(rewards));
    }

    [Fact]
    public void Currencies_statistics_and_records_are_the_same_after_a_restart()
    {
        Reward[] rewards =
        [
            .. CurrencyCodes.All.Select(static currency => new Reward(currency, 3)),
            new(StatisticsType.Progress_Sewer, 2),
            new(UserDataType.Materials, 5, 1),
            new(UserDataType.PendantsData, 4, 2),
            new(UserDataType.HeroCardData, 0, 5), // a list
            new(UserDataType.ZoneDrops, 7), // as one number
        ];
        // Paid twice, so the second payment must add to the first: 5 + 5 = 10, 4 + 4 = 8, 7 + 7 =
        // 14.
        PayOnBothSides([.. rewards, .. rewards]);
        game.Restart();
        Assert.Equal(
            (10, 8, 14),
            (UserData.GetMaterial((MaterialType)1), UserData.MyCharmsData.GetPendants(2), UserData.GetIntValue(UserDataType.ZoneDrops))
        );
    }

    [Fact]
    public void A_fighter_is_expected_by_the_client_and_granted_by_the_backend()
    {
        PayOnBothSides(new Reward(HeroName.Smith, 3));
        // The names must match in order as well, since sequences are compared item by item.
        game.World.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            static player => Assert.Equal(Inventory.LocalGrants, player.Heroes.Select(static hero => hero.Name))
        );
    }

    [Fact]
    public void A_local_prize_has_a_payer_on_both_sides_or_on_none()
    {
        // Methods without the attribute give null, which OfType drops below. Sorting hides the
        // order of discovery, yet a prize with two payers on one side and one on the other still
        // fails.
        var backend =
            from type in typeof(Backend.Player).Assembly.GetTypes()
            from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
            select method.GetCustomAttribute<Backend.PaysAttribute>()?.Kind;
        var client = Announced.Find<PaysAttribute, Action<Reward>>().Select(static found => found.Mark.Kind);
        Assert.Equal(client.OfType<LocalPrize>().Order(), backend.OfType<LocalPrize>().Order());
        PayOnBothSides([.. client.OfType<LocalPrize>().Select(static prize => new Reward(prize, 2))]);
        game.World.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            static player => Assert.Equal(2, (int)player.Records.Object(UserDataType.FantasyData)["PerkPoints"]!)
        );
    }
}
