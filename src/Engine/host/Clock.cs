using System.Diagnostics;

namespace FleetEngine;

/// <summary>
/// The engine's clocks. Scaled time follows <see cref="Scale"/>, which acts from the next frame on; at 0 scaled clocks
/// and physics stand still while frames go on. A long frame is not shortened, but physics catches up on 1/3 s at most.
/// </summary>
public static class Clock
{
    /// <summary>The length of a physics step in scaled seconds.</summary>
    public const float PhysicsStep = 0.02f;

    private const double LongestCatchUp = 1.0 / 3.0;

    private static double physicsDebt;
    private static double simulatedNow;
    private static long? realStart;
    private static double rateSeconds;
    private static int rateFrames;

    /// <summary>Scaled seconds of this frame.</summary>
    public static float Delta { get; private set; }

    public static float UnscaledDelta { get; private set; }

    /// <summary>Scaled seconds since the start, the same throughout a frame.</summary>
    public static double Now { get; private set; }

    /// <summary>Unscaled seconds since the start, the same throughout a frame.</summary>
    public static double UnscaledNow { get; private set; }

    /// <summary>
    /// Real seconds since the start; moves on within a frame. Under the frame-by-frame driver it moves when told.
    /// </summary>
    public static double RealNow =>
        realStart is { } start ? Stopwatch.GetElapsedTime(start).TotalSeconds : simulatedNow;

    /// <summary>True under the driver that follows the machine's clock.</summary>
    internal static bool IsRealTime => realStart is not null;

    /// <summary>The number of the current frame; the first one is 1.</summary>
    public static int Frame { get; private set; }

    /// <summary>How fast scaled time runs, from 0 up.</summary>
    public static float Scale
    {
        get;
        set => field = MathF.Max(value, 0f);
    } = 1f;

    /// <summary>Frames per second over about the last half second.</summary>
    public static float MeasuredFrameRate { get; private set; }

    /// <summary>Moves only the real clock of the frame-by-frame driver on, as slow work would.</summary>
    public static void AdvanceReal(double seconds) => simulatedNow += seconds;

    /// <summary>The next physics step is a whole one away, for runs that have to repeat.</summary>
    public static void RestartPhysics() => physicsDebt = 0;

    internal static void Reset()
    {
        (Delta, UnscaledDelta, Now, UnscaledNow, Frame, Scale) = (0f, 0f, 0, 0, 0, 1f);
        (physicsDebt, simulatedNow, realStart, MeasuredFrameRate, rateSeconds, rateFrames) = (0, 0, null, 0f, 0, 0);
    }

    /// <summary>
    /// From now on real time comes from the machine, continuing where the clock stood, also when called again.
    /// </summary>
    internal static void FollowRealTime() =>
        realStart ??= Stopwatch.GetTimestamp() - (long)(simulatedNow * Stopwatch.Frequency);

    internal static void BeginFrame(double seconds)
    {
        Frame++;
        UnscaledDelta = (float)seconds;
        Delta = (float)(seconds * Scale);
        UnscaledNow += seconds;
        Now += seconds * Scale;
        simulatedNow += seconds;
        physicsDebt = Math.Min(physicsDebt + seconds * Scale, LongestCatchUp);
        MeasureRate(seconds);
    }

    internal static bool TakePhysicsStep()
    {
        // The tolerance keeps sums of binary fractions from losing a step that is due.
        if (physicsDebt + 1e-9 < PhysicsStep)
        {
            return false;
        }

        physicsDebt -= PhysicsStep;
        return true;
    }

    private static void MeasureRate(double seconds)
    {
        rateSeconds += seconds;
        rateFrames++;
        if (rateSeconds >= 0.5)
        {
            MeasuredFrameRate = (float)(rateFrames / rateSeconds);
            (rateSeconds, rateFrames) = (0, 0);
        }
    }
}
