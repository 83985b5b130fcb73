/*
 * Checks how disposing a Journey treats a recorded fault: with nothing else thrown it makes the
 * using block throw, but an exception already on its way out must arrive as the same object.
 */
namespace PlayTests;

public sealed class JourneyTests
{
    [Fact]
    public void What_a_failed_test_leaves_behind_does_not_hide_its_failure()
    {
        var failure = new InvalidOperationException("first");
        Assert.Same(failure, Assert.Throws<InvalidOperationException>(() => Fail(failure)));
        Assert.ThrowsAny<Exception>(() => Fail(null));
    }

    static void Fail(Exception? failure)
    {
        using var game = new Journey(start: false);
        game.World.Faults.Add("second");
        if (failure is not null)
            throw failure;
    }
}
