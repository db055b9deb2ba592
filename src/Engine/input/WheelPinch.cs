using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Simulates a pinch gesture with the mouse wheel, using two fingers beside the pointer. Each notch is spread over several
/// frames for smooth movement. Every frame starts at the same distance, so the fingers can't run out of space.
/// </summary>
internal sealed class WheelPinch
{
    private const float Distance = 400f;
    private const float SharePerSecond = 12f;

    /// <summary>
    /// Seconds before the fingers are released after their last movement, so that the next notch continues the same
    /// gesture.
    /// </summary>
    private const float Patience = 0.15f;

    private readonly Finger[] fingers = [new(0, isMadeUp: true), new(1, isMadeUp: true)];
    private float pixelsLeft;
    private float secondsLeft;

    /// <summary>Adds the simulated fingers, unless there are real touches.</summary>
    public void Step(List<Finger> listed, Vector2 pointer, float pixels)
    {
        if (listed.Count > 0)
        {
            (pixelsLeft, secondsLeft) = (0f, 0f);
            return;
        }

        pixelsLeft += pixels;
        if (pixelsLeft != 0f)
        {
            secondsLeft = Patience;
        }
        else if (secondsLeft <= 0f)
        {
            return;
        }

        var spread = pixelsLeft * MathF.Min(Clock.UnscaledDelta * SharePerSecond, 1f);
        spread = MathF.Abs(pixelsLeft) < 1f ? pixelsLeft : Math.Clamp(spread, -Distance / 2f, Distance / 2f);
        pixelsLeft -= spread;
        secondsLeft -= Clock.UnscaledDelta;
        var phase = secondsLeft <= 0f ? FingerPhase.Ended : spread == 0f ? FingerPhase.Still : FingerPhase.Moved;
        var overUi = Fingers.IsUiAt(pointer);
        for (var i = 0; i < fingers.Length; i++)
        {
            var side = new Vector2(i == 0 ? -0.5f : 0.5f, 0f);
            fingers[i].Place(pointer + side * Distance, pointer + side * (Distance + spread), phase, overUi);
            listed.Add(fingers[i]);
        }
    }
}
