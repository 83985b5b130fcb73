/*
 * Checks from what rate of calls the soft and the hard throttle are on. Each case counts its calls
 * evenly over a span of host time and then reads both.
 */
namespace Game.Tests.Shell;

public sealed class ThrottleTests : IDisposable
{
    readonly HeadlessHost host = new();

    public void Dispose()
    {
        GeneralManager.LoadOff();
        host.Dispose();
    }

    /// <summary>Before the tuning table is there, the windows are one second longer than written.</summary>
    [Theory]
    [InlineData(5, 1, false, false)]
    [InlineData(6, 20, true, false)]
    [InlineData(6, 24, false, false)]
    [InlineData(9, 14, true, true)]
    [InlineData(9, 16, true, false)]
    [InlineData(12, 18, true, true)]
    public void Many_calls_in_a_short_time_slow_the_next_ones_down(int calls, float seconds, bool soft, bool hard)
    {
        for (var i = 0; i < calls; i++)
        {
            Throttle.Count();
            // Six calls over 20 seconds turn on the soft limit, but over 24 they do not, as the
            // first ones have then left the window.
            host.Run(seconds / calls);
        }
        Assert.Equal((soft, hard), (Throttle.IsOn(false), Throttle.IsOn(true)));
    }
}
