/*
 * Keeps a player's bounty claims, one list for each page, and decides from their number whether
 * the page's grand prize is due, with the page sizes from BountyRules.
 */
using static Rules.BountyRules;
using static Rules.Enums;

namespace Rules;

/// <summary>The claimed bounties of each page, and the pages whose grand prize is claimed.</summary>
public sealed class BountiesRecord
{
    public static readonly RecordKey<BountiesRecord> Key = new(UserDataType.BountiesDataNew);

    public List<int> CampaignClaims { get; set; } = [];
    public List<int> XpClaims { get; set; } = [];
    public List<int> MissionClaims { get; set; } = [];
    public List<int> ClaimedFinal { get; set; } = [];

    /// <summary>
    /// Hands out the record's own list, not a copy: adding to it records a claim.
    /// </summary>
    public List<int> ClaimsOf(BountyPage page) =>
        page switch
        {
            BountyPage.Campaign => CampaignClaims,
            BountyPage.XPLevel => XpClaims,
            _ => MissionClaims,
        };

    public bool IsFinalPrizeClaimed(BountyPage page) => ClaimedFinal.Contains((int)page);

    /// <summary>
    /// Only the number of claims is compared, so a bounty must stand in its list once.
    /// </summary>
    public bool IsFinalPrizeReady(TuningDB tuning, BountyPage page) =>
        !IsFinalPrizeClaimed(page) && ClaimsOf(page).Count >= GetCount(tuning, page);
}
