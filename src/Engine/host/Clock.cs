using System.Diagnostics;

namespace FleetEngine;

/// <summary>
/// The engine's clocks. Scaled time runs at the speed <see cref="Scale"/>; at 0, scaled clocks and physics pause while
/// frames continue. Long frames are not shortened, but physics catches up by at most 1/3 s.
/// </summary>
public static class Clock
{
    /// <summary>Duration of a physics step in scaled seconds.</summary>
    public const float PhysicsStep = 0.02f;

    private const double MaxCatchUpSeconds = 1.0 / 3.0;

    private static double pendingPhysicsSeconds;
    private static double simulatedNow;
    private static long? realStartTimestamp;
    private static double measuredSeconds;
    private static int measuredFrames;

    /// <summary>Duration of the current frame in scaled seconds.</summary>
    public static float Delta { get; private set; }

    public static float UnscaledDelta { get; private set; }

    /// <summary>Scaled seconds since the start. Constant during a frame.</summary>
    public static double Now { get; private set; }

    /// <summary>Unscaled seconds since the start. Constant during a frame.</summary>
    public static double UnscaledNow { get; private set; }

    /// <summary>
    /// Real seconds since the start. Advances during a frame too. With <see cref="EngineHost.RunFrames"/>, time is
    /// simulated and advances only by the frames and by <see cref="AdvanceReal"/>.
    /// </summary>
    public static double RealNow =>
        realStartTimestamp is { } start ? Stopwatch.GetElapsedTime(start).TotalSeconds : simulatedNow;

    /// <summary>True if frames follow the system clock (<see cref="EngineHost.RunRealTime"/>).</summary>
    internal static bool IsRealTime => realStartTimestamp is not null;

    /// <summary>Number of the current frame, starting at 1.</summary>
    public static int Frame { get; private set; }

    /// <summary>Speed of scaled time: 1 is normal, 0 pauses. A change takes effect in the next frame.</summary>
    public static float Scale
    {
        get;
        set => field = MathF.Max(value, 0f);
    } = 1f;

    /// <summary>
    /// Speed of the scene's effects relative to scaled time: particles, trails and flashes. Lets a game pause its scene while
    /// the user interface continues. A change takes effect in the next frame.
    /// </summary>
    public static float EffectScale { get; set; } = 1f;

    /// <summary>Duration of the current frame in effect time, in seconds.</summary>
    public static float EffectDelta { get; private set; }

    /// <summary>Seconds of effect time since the start. Constant during a frame.</summary>
    public static double EffectNow { get; private set; }

    /// <summary>Average frames per second, updated every half second.</summary>
    public static float MeasuredFrameRate { get; private set; }

    /// <summary>
    /// Advances only <see cref="RealNow"/>, to simulate slow work. Has no effect if frames follow the system clock.
    /// </summary>
    public static void AdvanceReal(double seconds) => simulatedNow += seconds;

    /// <summary>Schedules the next physics step one full step from now, so that simulations are repeatable.</summary>
    public static void RestartPhysics() => pendingPhysicsSeconds = 0;

    internal static void Reset()
    {
        (Delta, UnscaledDelta, Now, UnscaledNow, Frame, Scale) = (0f, 0f, 0, 0, 0, 1f);
        (EffectDelta, EffectNow, EffectScale) = (0f, 0, 1f);
        (pendingPhysicsSeconds, simulatedNow, realStartTimestamp, MeasuredFrameRate, measuredSeconds, measuredFrames) =
            (0, 0, null, 0f, 0, 0);
    }

    /// <summary>Switches <see cref="RealNow"/> to the system clock, continuing from its current value.</summary>
    internal static void UseRealTime() =>
        realStartTimestamp ??= Stopwatch.GetTimestamp() - (long)(simulatedNow * Stopwatch.Frequency);

    internal static void BeginFrame(double seconds)
    {
        Frame++;
        UnscaledDelta = (float)seconds;
        Delta = (float)(seconds * Scale);
        UnscaledNow += seconds;
        Now += seconds * Scale;
        EffectDelta = Delta * EffectScale;
        EffectNow += seconds * Scale * EffectScale;
        simulatedNow += seconds;
        pendingPhysicsSeconds = Math.Min(pendingPhysicsSeconds + seconds * Scale, MaxCatchUpSeconds);
        MeasureFrameRate(seconds);
    }

    internal static bool TryTakePhysicsStep()
    {
        // The tolerance compensates for rounding errors, which would otherwise delay a step.
        if (pendingPhysicsSeconds + 1e-9 < PhysicsStep)
        {
            return false;
        }

        pendingPhysicsSeconds -= PhysicsStep;
        return true;
    }

    private static void MeasureFrameRate(double seconds)
    {
        measuredSeconds += seconds;
        measuredFrames++;
        if (measuredSeconds >= 0.5)
        {
            MeasuredFrameRate = (float)(measuredFrames / measuredSeconds);
            (measuredSeconds, measuredFrames) = (0, 0);
        }
    }
}
