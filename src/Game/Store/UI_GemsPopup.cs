namespace Game.Store;

[StandIn("Gem shop")]
public sealed class UI_GemsPopup
{
    /// <summary>As the pass of its state: the page on which the store opens.</summary>
    public const int OrbsPage = 1;
}
