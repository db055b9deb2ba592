namespace FleetClient;

/// <summary>Measures the frame rate in windows of half a second, independent of the game speed.</summary>
internal sealed class FrameRateCounter
{
    private const float WindowSeconds = 0.5f;

    private int frames;
    private float seconds;
    private float left = WindowSeconds;

    /// <summary>Average frames per second in the last window.</summary>
    public float Rate { get; private set; }

    public void Count(float delta)
    {
        frames++;
        seconds += delta;
        left -= delta;
        if (left <= 0f)
        {
            Rate = seconds > 0f ? frames / seconds : 0f;
            (frames, seconds) = (0, 0f);
            left += WindowSeconds;
        }
    }
}
