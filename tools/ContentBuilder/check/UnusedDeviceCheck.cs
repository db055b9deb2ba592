using System.Text.RegularExpressions;
using Orv.Config;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Finds devices that nobody can get: no ship or drone carries them, and the server never gives them to a player.
/// </summary>
internal static partial class UnusedDeviceCheck
{
    /// <summary>Source files that give devices to ships, drones or players.</summary>
    public static IEnumerable<string> FindFiles(ContentFolders folders) =>
        folders.Find("tables", ".json").Where(static file => Path.GetFileName(file) is "Spaceship.json" or "Drone.json")
            .Concat(folders.Find("server", ".json")).Concat(folders.Find("lobby", ".json"));

    public static void Check(SourceTable devices, IEnumerable<string> files)
    {
        var usedIds = files.SelectMany(static file => NumberRegex().Matches(File.ReadAllText(file)))
            .Select(static match => int.Parse(match.Value)).ToHashSet();
        for (var i = 0; i < devices.Table.Rows.Count; i++)
        {
            if (!usedIds.Contains(((Device)devices.Table.Rows[i]).deviceId))
            {
                devices.ReportError(
                    i,
                    "the device is unused: add it to a ship's muzzleInfo, or give it to players in server/NewPlayer.json");
            }
        }
    }

    [GeneratedRegex(@"\b\d{1,9}\b")]
    private static partial Regex NumberRegex();
}
