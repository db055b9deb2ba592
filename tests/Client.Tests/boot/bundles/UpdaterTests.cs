/*
 * Checks how the library's operations are spread over frames and how they end. Tests start
 * operations, run frames on the fixture's host and look at what ran. TestOperation moves the real
 * clock forward itself, so time spent is exact and independent of the machine.
 */
using FleetEngine;
using vorpack;

namespace FleetClient.Tests;

/// <summary>Time budget of the bundle library per frame.</summary>
public sealed class UpdaterTests : IDisposable
{
    private readonly ContentFixture content = new();

    public void Dispose() => content.Dispose();

    [Fact]
    public void OperationsBeyondTheFrameBudgetContinueNextFrame()
    {
        var steps = new List<string>();
        for (var i = 0; i < 3; i++)
        {
            // Copied per iteration, because the lambda would otherwise see the loop variable's
            // final value.
            var name = $"{i}";
            new TestOperation(() => steps.Add(name), 0.006).Start();
        }

        // Each step takes 6 ms. After "0" there is budget left, after "1" the 12 ms exceed it, so
        // "2" has to wait.
        content.Host.RunFrames();
        Assert.Equal(["0", "1"], steps);
        content.Host.RunFrames();
        Assert.Equal(["0", "1", "2"], steps);
    }

    [Fact]
    public void AsyncUpdateRunsEveryFrameUntilItsConditionHolds()
    {
        var updateCount = 0;
        var endCount = 0;
        AsyncUpdate.RunAsync(() => endCount++, () => updateCount++, () => updateCount == 3);
        var stoppedUpdate = AsyncUpdate.RunAsync(() => endCount++, null, static () => false);
        content.Host.RunFrames(2);
        Assert.Equal((2, 0), (updateCount, endCount));
        // Stopping skips the end callback, so just the first update raises endCount, in its third
        // frame. Both objects still return to the unused pool.
        stoppedUpdate.Stop();
        content.Host.RunFrames(2);
        Assert.Equal((3, 1), (updateCount, endCount));
        Assert.Equal(2, AsyncUpdate.Unused.Count);
    }

    [Fact]
    public async Task ThrowingOperationFailsAndCompletesItsTask()
    {
        var operation = new TestOperation(static () => throw new InvalidOperationException("It broke."), 0);
        operation.Start();
        var task = operation.Task;
        content.Host.RunFrames();
        // The await must not throw: the failure is reported through status and error.
        await task;
        Assert.Equal((OperationStatus.Failed, "It broke."), (operation.status, operation.error));
    }

    /// <summary>
    /// If the callback throws, neither the clock nor Finish is reached, so the base class has to
    /// end the operation.
    /// </summary>
    private sealed class TestOperation(Action onUpdate, double durationSeconds) : Operation
    {
        protected override void Update()
        {
            onUpdate();
            Clock.AdvanceReal(durationSeconds);
            Finish();
        }
    }
}
