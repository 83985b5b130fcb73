/*
 * Runs two checks on a headless host: one step after LoadOff the tables must be unloaded and the
 * statistics back at their starting values, and a press released before the next step must still
 * be seen for one step.
 */
using Game.Stall;

namespace Game.Tests;

public sealed class SeamTests : IDisposable
{
    readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    /// <summary>A reset that fails, or that was found twice, throws here.</summary>
    [Fact]
    public void A_relaunch_forgets_the_tables_and_the_player()
    {
        Tables.Load();
        Statistics.SetValueLocally(Enums.StatisticsType.XpLevel, 7);
        Statistics.SetValueLocally(Enums.MivvoStats.Count_Summon, 3);
        GeneralManager.LoadOff();
        host.Step();
        Assert.False(TuningDB.Table.IsLoaded || HeroDB.IsLoaded || StallDB.IsLoaded || ArtifactDB.IsLoaded);
        // The level starts at 1, not 0, so the 7 and the 3 set above are both gone.
        Assert.Equal((1, 0), (Statistics.XpLevel, Statistics.SummonCount));
    }

    [Fact]
    public void A_click_that_is_shorter_than_a_frame_is_a_press()
    {
        Pointer.Report(default, held: true);
        Pointer.Report(default, held: false);
        host.Step();
        Assert.True(PressUtil.GetPress());
        host.Step();
        Assert.False(PressUtil.GetPress());
    }
}
