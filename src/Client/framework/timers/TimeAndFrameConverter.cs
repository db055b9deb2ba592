namespace Orv;

/// <summary>
/// Converts between times and logic steps (frames). Milliseconds use 33 ms per step, but seconds use 1/30 s, so 1000 ms are
/// 31 steps and 1.0 s are 30. Battles depend on both.
/// </summary>
public static class TimeAndFrameConverter
{
    public static uint MsToFrame(long milliseconds) => (uint)MathF.Ceiling(milliseconds / (float)GlobalDefine.FixedDeltaTimeInt);

    public static uint Frame_Float2Frame(float seconds) => (uint)MathF.Ceiling(seconds / GlobalDefine.FixedDeltaTime);

    public static long MS_Float2Long(float seconds) => (long)(seconds * 1000f);

    public static float Float_Long2Float(long milliseconds) => milliseconds / 1000f;

    /// <summary>Returns the number of the logic step that runs after some milliseconds.</summary>
    public static long CalEndFrame(long milliseconds) => CurrentFrame + MsToFrame(milliseconds);

    /// <summary>Returns the milliseconds until a logic step; 0 if it has been reached.</summary>
    public static long CalRemainTimeL(long endFrame) =>
        Math.Max(0, endFrame - CurrentFrame) * GlobalDefine.FixedDeltaTimeInt;

    /// <summary>Converts a duration to logic steps and adds half the network round-trip time.</summary>
    public static uint Frame_Float2FrameWithHalfRTT(float seconds, long halfRTT) =>
        MsToFrame(halfRTT + MS_Float2Long(seconds));

    /// <inheritdoc cref="Frame_Float2FrameWithHalfRTT"/>
    public static uint Frame_Long2FrameWithHalfRTT(long milliseconds, long halfRTT) => MsToFrame(milliseconds + halfRTT);

    private static long CurrentFrame => StateFrameTimerComponent.Instance!.StateFrameComponent.CurrentFrame;
}
