using static Rules.Enums;

namespace Rules;

/// <param name="Hero">The hero to promote.</param>
/// <param name="Fodders">Who is used up for it.</param>
public sealed record Ascension(string Hero, string[] Fodders);

[Call(PlayFabCalls.ASCEND_HEROES)]
public sealed record AscendHeroesCall(Ascension[] Ascensions) : ICall
{
    public const int MostAtOnce = 100;
}

[Call(PlayFabCalls.ASCEND_HEROES, "UpgradeLevelMax")]
public sealed record RaiseLevelCapCall(string Id, string Id2) : ICall;

[Call(PlayFabCalls.TECHTREE_ACTION, "CollectFirstCandles", Kind = CallKind.Saved, Needs = Unlock.Temple)]
public sealed record FirstCandlesCall : ICall;

/// <param name="Id">The hero.</param>
/// <param name="Attempts">Levels since the last call.</param>
[Call(PlayFabCalls.HERO_LEVELUP)]
public sealed record LevelUpHeroCall(string Id, int Attempts) : ICall;

[Call(PlayFabCalls.HERO_LEVELUP, "reset")]
public sealed record ResetHeroCall(string Id) : ICall;

[Call(PlayFabCalls.BUY_HERO_SLOTS)]
public sealed record BuyHeroSlotsCall([property: AlwaysSent] int ClientCost = 0) : ICall;
