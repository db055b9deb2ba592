using System.Runtime.InteropServices;

namespace FleetEngine.Desktop;

/// <summary>
/// Finds the system's language. Asks the system directly, because the program is built without culture data.
/// </summary>
public static partial class SystemLanguage
{
    private const int MaxNameLength = 85;

    /// <summary>Environment variables that contain the language, in order of priority.</summary>
    private static readonly string[] languageVariables = ["LC_ALL", "LC_MESSAGES", "LANG"];

    /// <summary>Returns a name such as "zh-CN" or "en_GB.UTF-8"; empty if unknown.</summary>
    public static unsafe string Find()
    {
        if (!OperatingSystem.IsWindows())
        {
            return languageVariables.Select(Environment.GetEnvironmentVariable)
                .FirstOrDefault(static value => value is { Length: > 0 }) ?? "";
        }

        var name = stackalloc char[MaxNameLength];
        return new string(name, 0, Math.Max(GetUserDefaultLocaleName(name, MaxNameLength) - 1, 0));
    }

    [LibraryImport("kernel32")]
    private static unsafe partial int GetUserDefaultLocaleName(char* name, int length);
}
