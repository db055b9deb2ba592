using System.Globalization;

namespace FleetClient.Bench;

/// <summary>Numeric settings from the command line, such as "megabytes=50".</summary>
internal static class Settings
{
    public static int Get(string name, int defaultValue) =>
        Environment.GetCommandLineArgs().LastOrDefault(argument => argument.StartsWith(name + "=")) is { } match
            ? int.Parse(match.AsSpan(name.Length + 1), CultureInfo.InvariantCulture)
            : defaultValue;
}
