/*
 * Plays devices in a battle and compares the outcome with their descriptions. FindUnits yields one
 * unit with the tables, weapon files and three assemblies as inputs, and Check as its action.
 * Check tests one device after another in the same SeededBattle and reports each invalid result at
 * its line in the device table.
 */
using FleetClient.LocalServer;
using FleetClient.Testing;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Uses every device in a simulated battle and reports the ones whose effect differs from their description. Needs the
/// packed game, so it is one of the last steps.
/// </summary>
public sealed class DeviceCheckStep : IBuildStep
{
    /// <summary>
    /// FindUnits takes index 1, Device, as the table in which errors are reported, so the order
    /// matters.
    /// </summary>
    private static readonly string[] tables =
    [
        "Buff", "Device", "DeviceSkillRender", "DeviceTypeAuxiliary", "DeviceTypeWeapon", "Drone", "Spaceship",
    ];

    public string Name => "devices";

    public IEnumerable<BuildUnit> FindUnits(ContentFolders folders)
    {
        var packageFolder = Path.Combine(folders.Assets, "app");
        var sources = tables.Select(table => Path.Combine(folders.Sources, "tables", $"{table}.json")).ToList();
        // If one table is missing, there is no unit and nothing is checked.
        if (sources.TrueForAll(File.Exists))
        {
            yield return new BuildUnit(
                "all",
                [
                    sources[1], .. sources, .. folders.Find("weapons", ".weapons"), typeof(EngineHost).Assembly.Location,
                    typeof(Spaceship).Assembly.Location, typeof(DeviceTest).Assembly.Location,
                ],
                result => Check(packageFolder, sources[1], result));
        }
    }

    private static void Check(string packageFolder, string tableFile, BuildUnitResult result)
    {
        EngineLog.WritesToConsole = false;
        try
        {
            using var battle = new SeededBattle(packageFolder);
            var (deviceTest, lines) = (new DeviceTest(battle), File.ReadAllLines(tableFile));
            foreach (var id in DeviceTest.Devices)
            {
                if (deviceTest.TestDevice(id) is { IsValid: false } claims)
                {
                    var line = Array.FindIndex(lines, line => line.Contains($"\"deviceId\": {id},")) + 1;
                    result.Report(new BuildError(
                        tableFile, line,
                        $"the description of {claims.Name} is \"{claims.FullText}\", but its effect is: {claims}"));
                }
            }
        }
        finally
        {
            // Runs even if a test throws, because the setting is static and would stay off.
            EngineLog.WritesToConsole = true;
        }
    }
}
