using FleetEngine;

namespace Orv;

/// <summary>Animation of a size within one second.</summary>
internal struct SizeFade
{
    private const float Duration = 1;

    private float from;
    private float to;
    private float time;
    private bool isRunning;

    public void Begin(float from, float to) => (this.from, this.to, time, isRunning) = (from, to, 0, true);

    /// <summary>Returns the current size, or null if the animation has ended.</summary>
    public float? Advance(float seconds)
    {
        if (!isRunning)
        {
            return null;
        }

        time += seconds;
        isRunning = time < Duration;
        return Maths.Lerp(from, to, (float)Easing.Apply(Ease.OutQuad, isRunning ? time / Duration : 1));
    }
}
