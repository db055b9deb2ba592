namespace Orv;

/// <summary>
/// Turns times into logic frames and back. Milliseconds count 33 to a frame and seconds 1/30, so 1000 ms are 31 frames
/// and 1.0 s are 30; battles rely on both.
/// </summary>
public static class TimeAndFrameConverter
{
    public static uint MsToFrame(long ms) => (uint)MathF.Ceiling(ms / (float)GlobalDefine.FixedDeltaTimeInt);

    public static uint Frame_Float2Frame(float seconds) => (uint)MathF.Ceiling(seconds / GlobalDefine.FixedDeltaTime);

    public static long MS_Float2Long(float seconds) => (long)(seconds * 1000f);

    public static float Float_Long2Float(long ms) => ms / 1000f;

    /// <summary>The frame that lies so many milliseconds ahead.</summary>
    public static long CalEndFrame(long ms) => CurrentFrame + MsToFrame(ms);

    /// <summary>The milliseconds left until a frame; 0 once it is reached.</summary>
    public static long CalRemainTimeL(long endFrame) =>
        Math.Max(0, endFrame - CurrentFrame) * GlobalDefine.FixedDeltaTimeInt;

    /// <summary>The frames of a time that half a network round trip lengthens.</summary>
    public static uint Frame_Float2FrameWithHalfRTT(float seconds, long halfRTT) =>
        MsToFrame(halfRTT + MS_Float2Long(seconds));

    /// <inheritdoc cref="Frame_Float2FrameWithHalfRTT"/>
    public static uint Frame_Long2FrameWithHalfRTT(long ms, long halfRTT) => MsToFrame(ms + halfRTT);

    private static long CurrentFrame => StateFrameTimerComponent.Instance!.StateFrameComponent.CurrentFrame;
}
