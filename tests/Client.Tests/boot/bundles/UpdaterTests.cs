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
            var name = $"{i}";
            new Work(() => steps.Add(name), 0.006).Start();
        }

        content.Host.RunFrames();
        Assert.Equal(["0", "1"], steps);
        content.Host.RunFrames();
        Assert.Equal(["0", "1", "2"], steps);
    }

    [Fact]
    public void AsyncUpdateRunsEveryFrameUntilItsConditionHolds()
    {
        var updates = 0;
        var ends = 0;
        AsyncUpdate.RunAsync(() => ends++, () => updates++, () => updates == 3);
        var stopped = AsyncUpdate.RunAsync(() => ends++, null, static () => false);
        content.Host.RunFrames(2);
        Assert.Equal((2, 0), (updates, ends));
        stopped.Stop();
        content.Host.RunFrames(2);
        Assert.Equal((3, 1), (updates, ends));
        Assert.Equal(2, AsyncUpdate.Unused.Count);
    }

    [Fact]
    public async Task ThrowingOperationFailsAndCompletesItsTask()
    {
        var work = new Work(static () => throw new InvalidOperationException("It broke."), 0);
        work.Start();
        var end = work.Task;
        content.Host.RunFrames();
        await end;
        Assert.Equal((OperationStatus.Failed, "It broke."), (work.status, work.error));
    }

    private sealed class Work(Action step, double seconds) : Operation
    {
        protected override void Update()
        {
            step();
            Clock.AdvanceReal(seconds);
            Finish();
        }
    }
}
