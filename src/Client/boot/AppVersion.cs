using System.Globalization;

namespace FleetClient;

/// <summary>Compares application versions: three numbers separated by dots.</summary>
internal static class AppVersion
{
    private const int PartCount = 3;

    /// <summary>
    /// True if the installed version is older than the required one. Compares the parts from left to right until two differ.
    /// Null if a part that has to be compared is missing or not a number.
    /// </summary>
    public static bool? IsOlder(string installed, string required)
    {
        var (ours, theirs) = (installed.Split('.'), required.Split('.'));
        for (var i = 0; i < PartCount; i++)
        {
            if (!TryRead(ours, i, out var our) || !TryRead(theirs, i, out var their))
            {
                return null;
            }

            if (our != their)
            {
                return our < their;
            }
        }

        return false;
    }

    private static bool TryRead(string[] parts, int i, out int number)
    {
        number = 0;
        return i < parts.Length
            && int.TryParse(parts[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
    }
}
