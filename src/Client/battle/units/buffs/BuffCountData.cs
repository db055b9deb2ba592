using System.Globalization;

namespace FleetClient;

/// <summary>Visual effect of a buff for a range of stack numbers.</summary>
public readonly record struct BuffCountData(string m_effectRN, int m_min, int m_max)
{
    /// <summary>Reads the entry from a row of the buff table.</summary>
    /// <param name="row">Effect name, minimum and maximum number of stacks.</param>
    public static BuffCountData Read(string[] row) => new(
        row.ElementAtOrDefault(0) ?? "", ParseStackCount(row.ElementAtOrDefault(1)), ParseStackCount(row.ElementAtOrDefault(2)));

    /// <summary>Reads a number of stacks. Returns -1, which matches no number, for invalid text.</summary>
    private static int ParseStackCount(string? text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var count) ? count : -1;
}
