/*
 * Checks the queues of random rolls that a login delivers and later answers refill. Each test
 * starts from the same loaded text, takes rolls from the front of a queue, and leaves the static
 * MivvoRolls empty for the next.
 */
using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Game.Tests.State;

public sealed class RollCacheTests : IDisposable
{
    public RollCacheTests() =>
        MivvoRolls.LoadMivvoRolls("""{"RecruitOrbs":[1,"2",3,4,5],"Tavern":[7],"EventMonopoly":[13,0],"Dice":[1],"CasinoSpin":7}""");

    public void Dispose() => MivvoRolls.Clear();

    [Fact]
    public void Rolls_come_in_order_and_never_only_some_of_them()
    {
        Assert.Equal([1, 2, 3], MivvoRolls.GetRolls(MivvoRolls.RecruitOrbs, 3));
        // Two rolls are left of five, so asking for three gives null and takes nothing; the next
        // line still gets both.
        Assert.Null(MivvoRolls.GetRolls(MivvoRolls.RecruitOrbs, 3));
        Assert.Equal([4, 5], MivvoRolls.GetRolls(MivvoRolls.RecruitOrbs, 2));
        // The results fit the remainder by the sides plus one: 13 % 6 + 1 = 2, and 0 % 20 + 1 = 1.
        Assert.Equal(2, MivvoRolls.GetMonopolyRoll(MonopolyBoardConsts.DiceType.D6));
        Assert.Equal(1, MivvoRolls.GetMonopolyRoll(MonopolyBoardConsts.DiceType.D20));
    }

    [Fact]
    public void Answers_fill_the_queues_that_the_login_brought()
    {
        MivvoRolls.ClearRolls(MivvoRolls.RecruitOrbs);
        MivvoRolls.LoadAddonRolls("CACHE_PAYLOAD_RecruitOrbs", new JsonArray(8, 9));
        // The login brought 7 instead of an array for CasinoSpin, so there is no queue to fill.
        // Tavern below keeps its single roll because "none" is no array either.
        MivvoRolls.LoadAddonRolls("CACHE_PAYLOAD_CasinoSpin", new JsonArray(8, 9));
        MivvoRolls.LoadAddonRolls("CACHE_PAYLOAD_Tavern", "none");
        Assert.Equal([8, 9], MivvoRolls.GetRolls(MivvoRolls.RecruitOrbs, 2));
        Assert.False(MivvoRolls.IsReady(MivvoRolls.CasinoSpin, 1));
        Assert.True(MivvoRolls.IsReady(MivvoRolls.Tavern, 1));
        Assert.False(MivvoRolls.IsReady(MivvoRolls.Tavern, 2));
    }
}
