namespace XPlay.Extensions;

public static class FloatExtensions
{
    /// <inheritdoc cref="MathUtility.Remap(float, float, float, float, float)"/>
    public static float Remap(this float value, float fromMin, float fromMax, float toMin, float toMax) =>
        MathUtility.Remap(value, fromMin, fromMax, toMin, toMax);

    /// <inheritdoc cref="MathUtility.Remap01(float, float, float)"/>
    public static float Remap01(this float value, float fromMin, float fromMax) =>
        MathUtility.Remap01(value, fromMin, fromMax);

    /// <summary>Rounds to a number of decimals. Halves are rounded to the even digit.</summary>
    /// <param name="decimals">0 to 15.</param>
    public static float Round(this float value, int decimals) => (float)Math.Round((double)value, decimals);

    /// <summary>True if the value is exactly 0, without any tolerance.</summary>
    public static bool IsEqualToZero(this float value) => MathF.Abs(value) < float.Epsilon;

    public static bool NotEqualToZero(this float value) => MathF.Abs(value) > float.Epsilon;

    /// <summary>Normalises an angle to -180 to 180 degrees.</summary>
    public static float Wrap180(this float value)
    {
        var remainder = value % 360f;
        return remainder < -180f ? remainder + 360f : remainder > 180f ? remainder - 360f : remainder;
    }

    /// <summary>Wraps the value to the range 0 to 1.</summary>
    public static float Wrap1(this float value)
    {
        var remainder = value % 1f;
        return remainder < 0f ? remainder + 1f : remainder;
    }

    /// <summary>Fractional part relative to the next lower integer.</summary>
    public static float GetFraction(this float value) => value - MathF.Floor(value);
}
