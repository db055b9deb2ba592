using System.Globalization;

namespace FleetClient.Bench;

/// <summary>Numeric settings from the command line, such as "megabytes=50".</summary>
internal static class Settings
{
    public static int Get(string name, int usual) =>
        Environment.GetCommandLineArgs().LastOrDefault(word => word.StartsWith(name + "=")) is { } found
            ? int.Parse(found.AsSpan(name.Length + 1), CultureInfo.InvariantCulture)
            : usual;
}
