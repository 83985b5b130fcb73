using Rules;

namespace Balance;

sealed partial class MachinePlayer
{
    /// <summary>One level of each mastery in a visit, as far as the scrolls go.</summary>
    void StudyMasteries()
    {
        foreach (var track in TechTreeRules.Tracks)
            if (Look(player => player.Wallet[TechTreeRules.GetScroll(track)]) > 0)
                Call("TECHTREE_ACTION", Calls.Write(new LevelUpTechTreeCall($"{track}", 1)));
    }
}
