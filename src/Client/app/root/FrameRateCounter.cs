namespace FleetClient;

/// <summary>Counts the frames of each half second, however fast the game's time goes.</summary>
internal sealed class FrameRateCounter
{
    private const float WindowSeconds = 0.5f;

    private int frames;
    private float seconds;
    private float left = WindowSeconds;

    /// <summary>Frames a second in the last half second.</summary>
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
