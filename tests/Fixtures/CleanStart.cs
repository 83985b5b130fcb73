using Engine;
using Game;
using Rules;
using Xunit.v3;

[assembly: AssemblyFixture(typeof(Fixtures.CleanStart))]

namespace Fixtures;

/// <summary>Resets the client before each test of the assembly (and before its constructor), so the order of tests never matters.</summary>
public sealed class CleanStart : INotifyTestLifecycle
{
    public void OnTestStarting(IXunitTest test)
    {
        Stage.Reset();
        Settings.Open(null);
        Settings.DeleteAll();
        (Core.IsDevelopment, Core.LogSink) = (false, null);
        CloudStats.Clock = GameClock.Real();
        Texts.SystemLanguage = LanguageManager.Locations.None;
        GeneralManager.LoadOff();
    }

    public void OnTestFinished(IXunitTest test) { }
}
