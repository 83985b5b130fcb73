using static Rules.Enums;

namespace Game;

// What happens when the reward is taken or asked about.
public sealed partial class ItemDrop
{
    /// <summary>The reward flies to where it is kept.</summary>
    /// <param name="addToInventory">Credits it too; only for currencies.</param>
    [StandIn("Effects service")]
    public void ShowCollectionFX_NEW(bool addToInventory)
    {
        SoundManager.Click(true);
        if (addToInventory && data is { Type: Currency currency }) Inventory.AddToCurrency(currency, data.Amount);
    }

    /// <summary>Pendants are drawn by the name of their picture.</summary>
    public void ShowPendant(string picture, int amount)
    {
        UpdateReward(picture, amount);
        ShowPicture("Interface", picture);
    }
}
