namespace XPlay;

/// <summary>Compares as a <see cref="CompareType"/> says.</summary>
public static class CompareUtility
{
    /// <param name="result">Below 0, 0 or above 0, as <see cref="IComparable"/> answers.</param>
    /// <exception cref="RuntimeException">There is no such comparison.</exception>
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

    /// <exception cref="InvalidCastException">The first one can't be compared.</exception>
    public static bool Compare(object? a, object? b, CompareType compare) =>
        CheckResult(((IComparable)a!).CompareTo(b), compare);

    public static bool Compare<T>(T a, T b, CompareType compare)
        where T : IComparable<T> => CheckResult(a.CompareTo(b), compare);

    /// <param name="isAbs">Compares how far both are from 0.</param>
    public static bool Length(float a, float b, CompareType compare, bool isAbs) =>
        isAbs ? Compare(MathF.Abs(a), MathF.Abs(b), compare) : Compare(a, b, compare);
}
