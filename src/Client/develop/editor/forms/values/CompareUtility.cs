namespace XPlay;

/// <summary>Compares values with a <see cref="CompareType"/>.</summary>
public static class CompareUtility
{
    /// <param name="result">Result of <see cref="IComparable.CompareTo"/>.</param>
    /// <exception cref="RuntimeException">The comparison type is unknown.</exception>
    public static bool CheckResult(int result, CompareType compare) => compare switch
    {
        CompareType.none => false,
        CompareType.Greater => result > 0,
        CompareType.Less => result < 0,
        CompareType.Equal => result == 0,
        CompareType.EqualOrGreater => result >= 0,
        CompareType.EqualOrLess => result <= 0,
        CompareType.NotEqual => result != 0,
        _ => throw new RuntimeException("不存在 {0} 这种比较方式", compare),
    };

    /// <exception cref="InvalidCastException">The first value isn't comparable.</exception>
    public static bool Compare(object? a, object? b, CompareType compare) =>
        CheckResult(((IComparable)a!).CompareTo(b), compare);

    public static bool Compare<T>(T a, T b, CompareType compare)
        where T : IComparable<T> => CheckResult(a.CompareTo(b), compare);

    /// <param name="isAbs">True to compare absolute values.</param>
    public static bool Length(float a, float b, CompareType compare, bool isAbs) =>
        isAbs ? Compare(MathF.Abs(a), MathF.Abs(b), compare) : Compare(a, b, compare);
}
