namespace FleetClient;

/// <summary>Measures the frame rate in windows of half a second, independent of the game speed.</summary>
internal sealed class FrameRateCounter
{
    private const float WindowSeconds = 0.5f;

    private int frameCount;
    private float elapsedSeconds;
    private float remainingSeconds = WindowSeconds;

    /// <summary>Average frames per second in the last window.</summary>
    public float Rate { get; private set; }

    public void AddFrame(float deltaSeconds)
    {
        frameCount++;
        elapsedSeconds += deltaSeconds;
        remainingSeconds -= deltaSeconds;
        if (remainingSeconds <= 0f)
        {
            Rate = elapsedSeconds > 0f ? frameCount / elapsedSeconds : 0f;
            (frameCount, elapsedSeconds) = (0, 0f);
            remainingSeconds += WindowSeconds;
        }
    }
}
