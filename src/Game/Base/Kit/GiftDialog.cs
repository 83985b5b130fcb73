namespace Game;

/// <summary>A window that hands over rewards. Every way out of it claims them and lets them fly.</summary>
public abstract class GiftDialog : PopupHelper
{
    /// <summary>Set in the layout.</summary>
    protected RewardRow rewards = null!;

    /// <summary>Grants the rewards and says whether it did. A gift that was paid before the window opened needs no override.</summary>
    protected virtual bool Claim() => true;

    /// <summary>The tiles that fly to their counters.</summary>
    protected virtual IEnumerable<ItemDrop> Flying => rewards.Tiles;

    public override void BackClicked()
    {
        if (quitClicked)
            return;
        Kit.Claim(Claim, Flying);
        QuitPopup();
    }
}
