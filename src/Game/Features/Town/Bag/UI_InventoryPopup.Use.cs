/*
 * Opens shards once the player has confirmed. ShardUseConfirmed fetches the rolled kinds, charges
 * through BagItems, readies the results page, and lets Grant store the items, add them to the
 * bag's pages and launch the matching result. The attempting flag and the Loading state hold off a
 * second use until OnResultsCollected clears the flag and returns to the bag.
 */
using Game.Stall;

namespace Game.Bag;

// Opening shards. The results are pre-rolled, so they are granted before the backend answers.
public sealed partial class UI_InventoryPopup
{
    /// <summary>
    /// True from payment until the results are collected.
    /// </summary>
    bool attempting;

    /// <summary>
    /// Kinds without rolls, such as hero shards and the currency box, give None, which
    /// ShardUseConfirmed refuses.
    /// </summary>
    static MivvoRolls RollsOf(object? shards) =>
        shards switch
        {
            Currency.ShardsArtifactBlue => MivvoRolls.ArtifactsBlue,
            Currency.ShardsArtifactPurple => MivvoRolls.ArtifactsPurple,
            Currency.ShardsArtifactUltra => MivvoRolls.ArtifactsUltra,
            Currency.ShardsMaterialBlue => MivvoRolls.Materials,
            Currency.CharmShards => MivvoRolls.CharmShardsRolls,
            _ => MivvoRolls.None,
        };

    /// <summary>False when it cannot be done now; nothing has been paid then.</summary>
    public bool ShardUseConfirmed(ItemDrop.Data data, int attempts)
    {
        if (attempting || data.Type is not { } type)
            return false;
        var rolls = RollsOf(type);
        // Everything that can fail is checked here, before the charge, and the kinds are already
        // in hand when payment is made.
        if (rolls == MivvoRolls.None || !MivvoRolls.IsReady(rolls, attempts) || MivvoRolls.GetRolls(rolls, attempts) is not { } kinds)
        {
            BufferManager.RefuseForLag();
            return false;
        }
        (MyState, attempting) = (State.Loading, true);
        if (rolls == MivvoRolls.CharmShardsRolls)
            UserData.MyCharmsData.CheckForNotifiableHeroes();
        BagItems.UseShards(type, attempts, data.KeyIndex, rolls);
        // Has to come before Grant, which launches the result on this same page.
        summonScreen.PrepareForResults();
        Grant(rolls, kinds);
        StoreManager.Instance?.RefreshAllStatus();
        StoreManager.Instance?.RefreshShortcuts();
        return true;
    }

    void Grant(MivvoRolls rolls, List<int> kinds)
    {
        switch (rolls)
        {
            case MivvoRolls.Materials:
                // Groups equal kinds: 4, 4, 7 becomes 4 with count 2 and 7 with count 1.
                var counts = kinds.CountBy(static kind => kind).ToDictionary();
                AddMaterialsToMisc(counts);
                BagItems.GrantMaterials(counts);
                summonScreen.LaunchMaterialShardsResult(counts);
                break;
            case MivvoRolls.CharmShardsRolls:
                var pendants = BagItems.GrantPendants(kinds);
                AddNewPendantsToMiscPage(pendants);
                UserData.MyCharmsData.CheckForNotifiableHeroes();
                summonScreen.LaunchCharmShardsResult(pendants);
                break;
            // Reached by the three dragon rolls only, since None was refused before payment.
            default:
                // The same objects go to the player's store, the bag page and the results, and the
                // page later finds its cards by comparing them.
                var artifacts = BagItems.GrantDragons(kinds);
                AddNewArtisToArtiPage(artifacts);
                summonScreen.LaunchArtifactShardsResult(artifacts);
                break;
        }
    }

    internal void OnResultsCollected()
    {
        attempting = false;
        ReturnToPopup();
    }
}
