using FleetEngine;

namespace Orv;

/// <summary>Animation of a size within one second.</summary>
internal struct SizeAnimation
{
    private const float Duration = 1;

    private float startSize;
    private float endSize;
    private float elapsedTime;
    private bool isRunning;

    public void Begin(float startSize, float endSize) =>
        (this.startSize, this.endSize, elapsedTime, isRunning) = (startSize, endSize, 0, true);

    /// <summary>Returns the current size, or null if the animation has ended.</summary>
    public float? Advance(float seconds)
    {
        if (!isRunning)
        {
            return null;
        }

        elapsedTime += seconds;
        isRunning = elapsedTime < Duration;
        return Maths.Lerp(startSize, endSize, (float)Easing.Apply(Ease.OutQuad, isRunning ? elapsedTime / Duration : 1));
    }
}
