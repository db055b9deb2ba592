using System.Globalization;

namespace FleetClient;

/// <summary>The effect of a buff that works so many times at once.</summary>
public readonly record struct BuffCountData(string m_effectRN, int m_min, int m_max)
{
    /// <param name="row">The effect, the smallest and the greatest count.</param>
    public static BuffCountData Read(string[] row) => new(
        row.ElementAtOrDefault(0) ?? "", ReadCount(row.ElementAtOrDefault(1)), ReadCount(row.ElementAtOrDefault(2)));

    /// <summary>What is no number matches no count.</summary>
    private static int ReadCount(string? text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var count) ? count : -1;
}
