using Game;
using Rules;

namespace Script;

/// <summary>What belongs to levels, of the campaign and of the account.</summary>
static class CampaignCommands
{
    /// <summary>"announce Market": a feature, or one of the talks of the first steps.</summary>
    [Command("announce WHAT")]
    static void Announce(string what)
    {
        if (Enum.TryParse<XpUnlockRules.XpUnlockType>(what, true, out var feature)) XpUnlocksManager.LaunchUnlockPopup(feature);
        else XpUnlocksManager.LaunchUnlockPopup(Enum.Parse<XpUnlocksManager.LocalUnlockType>(what, true));
    }
}
