namespace Orv;

/// <summary>
/// Converts times of skills to logic frames. Uses single precision like all code that counts skill frames: 1000 ms are 31
/// frames, 3000 ms are 90.
/// </summary>
public static class XPlayTimeToFrameCaculator
{
    public const float FrameInterval = 33.333332f;

    public static uint CaculateFrameCountFromTimeLength(long timeLength)
    {
        if (timeLength < 0)
        {
            Log.Error($"传递的时间长度：{timeLength} 非法，需要为大于等于0的长整形! ");
            return 0;
        }

        return (uint)MathF.Ceiling(timeLength / FrameInterval);
    }
}
