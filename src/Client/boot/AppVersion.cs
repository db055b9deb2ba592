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
        var (installedParts, requiredParts) = (installed.Split('.'), required.Split('.'));
        for (var i = 0; i < PartCount; i++)
        {
            if (!TryParsePart(installedParts, i, out var installedNumber)
                || !TryParsePart(requiredParts, i, out var requiredNumber))
            {
                return null;
            }

            if (installedNumber != requiredNumber)
            {
                return installedNumber < requiredNumber;
            }
        }

        return false;
    }

    private static bool TryParsePart(string[] versionParts, int i, out int partNumber)
    {
        partNumber = 0;
        return i < versionParts.Length
            && int.TryParse(versionParts[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out partNumber);
    }
}
