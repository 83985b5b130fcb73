using System.Collections;
using Engine;
using Game;
using Game.Ascension;
using static Rules.Enums;

namespace Script;

static class AscensionCommands
{
    /// <summary>The temple as on a later visit, without its first gift in the way.</summary>
    [Command("temple FACTION")]
    static IEnumerator Temple(string faction)
    {
        if (TempleData.IsTempleFirstRewardReady)
            Promotions.CollectFirstCandles();
        StateManager.GoTo(ScreenState.Temple, Enum.Parse<ColorType>(faction, true));
        yield return Wait.RealSeconds(0.5f);
    }
}
