/*
 * Counts how often XFixedUpdate calls the FixedUpdate delegate while the engine runs frames of a
 * chosen length. The delegate belongs to the shared CodeLoader, so Dispose resets it after each
 * test.
 */
using Orv;

namespace FleetClient.Tests.Framework;

/// <summary>Number of logic steps per rendered frame. The expected values depend on single-precision rounding.</summary>
public sealed class LogicStepTests : System.IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly XFixedUpdate fixedUpdate = new();
    private int stepCount;

    public LogicStepTests()
    {
        CodeLoader.Instance.FixedUpdate = () => stepCount++;
        host.Engine.AddSystem(FleetEngine.FramePhase.Update, fixedUpdate.LogicUpdate);
    }

    public void Dispose()
    {
        CodeLoader.Instance.Dispose();
        host.Dispose();
    }

    /// <summary>
    /// The counts fit about 30 steps per second: 0.1 s at double speed gives 6, while 0.1 s at
    /// normal speed gives 2, just short of the third.
    /// </summary>
    [Theory]
    [InlineData(1, 0.1, 1f, 2)]
    [InlineData(1, 0.1, 2f, 6)]
    [InlineData(60, 1.0 / 60, 1f, 30)]
    [InlineData(1, 1.0, 1f, 29)]
    [InlineData(100, 0.1, 0f, 0)]
    public void FramesRunWholeLogicSteps(int frames, double seconds, float timeScale, int expectedSteps)
    {
        fixedUpdate.SetTimeScale(timeScale);
        host.RunFrames(frames, seconds);

        Assert.Equal(expectedSteps, stepCount);
        Assert.Equal(expectedSteps, fixedUpdate.ClientFrame);
    }

    [Fact]
    public void UnusedStepTimeIsKeptWhileStopped()
    {
        host.RunFrames(1, 0.1);
        Assert.Equal("2/1.0", fixedUpdate.GetFrameCountAndTimeScale());
        fixedUpdate.Destroy();
        host.RunFrames(10, 0.1);
        fixedUpdate.Init();
        host.RunFrames(1, 0.0001);

        // The first frame leaves almost a whole step over, so 0.0001 s completes the third. Init
        // restarts ClientFrame at 0, but stepCount runs on.
        Assert.Equal((3, 1), (stepCount, fixedUpdate.ClientFrame));
    }
}
