/*
 * Offers one premium tier with its picture, the medals it needs, its rewards and a buy button.
 * Tier has to be set as the screen is opened, because Build already uses it for the name, picture
 * and heading. Setup then fills the rewards and the button, and Obstacle decides whether the tier
 * can be bought now.
 */
using Game.Store;
using static Rules.RecruitMissionRules;

namespace Game.Quests;

/// <summary>Sells a premium tier of the mission track: in order, and only once its first reward is reached.</summary>
public sealed class UI_MissionsPopup_PurchaseScreen : PopupHelper
{
    /// <summary>
    /// Indexed by tier, so it needs a picture for each entry of Tiers.
    /// </summary>
    static readonly string[] pictures = ["chest_silver", "missions_bundle_gold", "missions_bundle_plat"];

    RewardRow rewards = null!;
    BuyButton buy = null!;

    /// <summary>From 0.</summary>
    public int Tier { get; set; }

    /// <summary>
    /// Tiers count from 0 and names from I, so tier 1 is shown as II.
    /// </summary>
    public static string NameOf(int tier) => $"{LanguageManager.Get("missions_bundle_premium")} {Core.ToRoman(tier + 1)}";

    [Layout("UI/MissionTier")]
    static Node Build(UI_MissionsPopup_PurchaseScreen s) =>
        Kit.Dialog(
            s,
            UI_MissionsPopup.Look,
            NameOf(s.Tier),
            StoreParts.Spotlight(pictures[s.Tier]),
            Kit.Prose(s.Tier == Tiers.Count - 1 ? "missions_bundle_info_last" : "missions_bundle_info"),
            Kit.Down(
                    Token.S8,
                    Kit.Heading(LanguageManager.Get("missions_at_medals", GetTierReq(s.Tier))),
                    s.rewards = Kit.Rewards(112, Kit.DialogWidth - Token.S48)
                )
                .On("well_paper", Kit.DialogWidth),
            Kit.Space(Token.S8),
            Kit.Footer((s.buy = StoreParts.BuyButton(s.QuitPopup, height: Token.ButtonPrompt)).Button)
        );

    protected override void Setup()
    {
        rewards.Show(GetMilestoneRewards(TuningDB.Table, GetLockIndex(Tier)));
        buy.Show(Tiers[Tier], NameOf(Tier));
        buy.Button.Usable(Obstacle is null);
        // Obstacle is worked out again at the press, so the answer follows the current medals and
        // purchases rather than those at Setup. A refusal returns null in place of a choice.
        buy.Choice = () =>
        {
            if (Obstacle is not { } why)
                return new PurchaseChoice();
            Core.Refuse(why);
            return null;
        };
    }

    /// <summary>
    /// Null means that the tier can be bought. With one tier bought, PurchaseIndex is 1 and tier 1
    /// alone passes the first test; it must then also have its medals.
    /// </summary>
    string? Obstacle =>
        Tier != UserData.RecruitMissions.PurchaseIndex ? LanguageManager.Get("must_buy_previous")
        : UserData.RecruitMissions.Record.GetTotalMissionsCurrent() < GetTierReq(Tier)
            ? LanguageManager.Get("missions_needs_medals", GetTierReq(Tier))
        : null;
}
