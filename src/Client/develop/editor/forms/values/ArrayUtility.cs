using System.Globalization;

namespace XPlay;

/// <summary>Joins and splits arrays.</summary>
public static class ArrayUtility
{
    /// <summary>Concatenates arrays to a new one.</summary>
    public static T[] Combine<T>(params T[][] arrays) => [.. arrays.SelectMany(static array => array)];

    public static T[] Append<T>(T[] source, params T[] items) => Combine(source, items);

    /// <summary>Removes a range from an array and returns the removed elements.</summary>
    /// <exception cref="Exception">The range exceeds the array.</exception>
    public static T[] Splite<T>(ref T[]? source, int startIndex, int length)
    {
        if (source is null || (long)startIndex + length > source.Length)
        {
            throw new Exception(string.Format(
                CultureInfo.InvariantCulture, "参数不在有效范围内>数组长度:{0},起始下标:{1},长度:{2}", source?.Length,
                startIndex, length));
        }

        ArgumentOutOfRangeException.ThrowIfNegative(startIndex);
        ArgumentOutOfRangeException.ThrowIfNegative(length);
        var removed = source[startIndex..(startIndex + length)];
        source = [.. source[..startIndex], .. source[(startIndex + length)..]];
        return removed;
    }

    /// <summary>Removes and returns the element at an index, or returns the default value if there is none.</summary>
    public static T? RemoveAt<T>(ref T[]? source, int index, T? defaultValue = default) =>
        source is { Length: > 0 } && index < source.Length ? Splite(ref source, index, 1)[0] : defaultValue;
}
