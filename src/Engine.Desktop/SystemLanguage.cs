using System.Runtime.InteropServices;

namespace FleetEngine.Desktop;

/// <summary>
/// The language that this machine speaks. The program carries no data about cultures, so the system is asked itself.
/// </summary>
public static partial class SystemLanguage
{
    private const int LongestName = 85;

    /// <summary>The first that is set decides.</summary>
    private static readonly string[] variables = ["LC_ALL", "LC_MESSAGES", "LANG"];

    /// <summary>Such as "zh-CN" or "en_GB.UTF-8"; "" when nobody says.</summary>
    public static unsafe string Find()
    {
        if (!OperatingSystem.IsWindows())
        {
            return variables.Select(Environment.GetEnvironmentVariable)
                .FirstOrDefault(static value => value is { Length: > 0 }) ?? "";
        }

        var name = stackalloc char[LongestName];
        return new string(name, 0, Math.Max(GetUserDefaultLocaleName(name, LongestName) - 1, 0));
    }

    [LibraryImport("kernel32")]
    private static unsafe partial int GetUserDefaultLocaleName(char* name, int length);
}
