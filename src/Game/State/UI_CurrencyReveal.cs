namespace Game;

/// <summary>Shows one reward large.</summary>
[StandIn("Currency reveal screen")]
public sealed class UI_CurrencyReveal : Component
{
    public void Init(object? dType, int amount) { }
}
