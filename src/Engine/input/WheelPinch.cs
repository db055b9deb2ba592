using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Simulates a pinch gesture with the mouse wheel, using two fingers beside the pointer. Each notch is spread over several
/// frames for smooth movement. Every frame starts at the same distance, so the fingers can't run out of space.
/// </summary>
internal sealed class WheelPinch
{
    private const float Distance = 400f;
    private const float FractionPerSecond = 12f;

    /// <summary>
    /// Seconds before the fingers are released after their last movement, so that the next notch continues the same
    /// gesture.
    /// </summary>
    private const float ReleaseDelay = 0.15f;

    private readonly Finger[] fingers = [new(0, isSimulated: true), new(1, isSimulated: true)];
    private float remainingPixels;
    private float remainingSeconds;

    /// <summary>Adds the simulated fingers, unless there are real touches.</summary>
    public void UpdateFingers(List<Finger> activeFingers, Vector2 pointer, float pixels)
    {
        if (activeFingers.Count > 0)
        {
            (remainingPixels, remainingSeconds) = (0f, 0f);
            return;
        }

        remainingPixels += pixels;
        if (remainingPixels != 0f)
        {
            remainingSeconds = ReleaseDelay;
        }
        else if (remainingSeconds <= 0f)
        {
            return;
        }

        var pixelChange = remainingPixels * MathF.Min(Clock.UnscaledDelta * FractionPerSecond, 1f);
        pixelChange = MathF.Abs(remainingPixels) < 1f ? remainingPixels : Math.Clamp(pixelChange, -Distance / 2f, Distance / 2f);
        remainingPixels -= pixelChange;
        remainingSeconds -= Clock.UnscaledDelta;
        var phase = remainingSeconds <= 0f ? FingerPhase.Ended : pixelChange == 0f ? FingerPhase.Stationary : FingerPhase.Moved;
        var isOverUi = Fingers.IsUiAt(pointer);
        for (var i = 0; i < fingers.Length; i++)
        {
            var direction = new Vector2(i == 0 ? -0.5f : 0.5f, 0f);
            fingers[i].SetSimulatedState(
                pointer + direction * Distance, pointer + direction * (Distance + pixelChange), phase, isOverUi);
            activeFingers.Add(fingers[i]);
        }
    }
}
