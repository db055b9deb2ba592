/*
 * Holds device descriptions against what the devices do in battle. FindUnits offers a single unit,
 * and only if the tables exist; its action, Check, opens one battle for the whole run. Each device
 * whose result is invalid becomes a Mistake that quotes the description and the measured effect.
 */
using FleetClient.LocalServer;
using FleetClient.Testing;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Uses every device in a simulated battle and reports the ones whose effect differs from their description. Needs the
/// packed game, so it is one of the last steps.
/// </summary>
public sealed class DeviceStep : IContentStep
{
    /// <summary>
    /// Keep Device second: sources[1] is the file that Check searches for line numbers.
    /// </summary>
    private static readonly string[] tables =
    [
        "Buff", "Device", "DeviceSkillRender", "DeviceTypeAuxiliary", "DeviceTypeWeapon", "Drone", "Spaceship",
    ];

    public string Name => "devices";

    public IEnumerable<ContentUnit> FindUnits(ContentFolders folders)
    {
        var package = Path.Combine(folders.Assets, "app");
        var sources = tables.Select(table => Path.Combine(folders.Sources, "tables", $"{table}.json")).ToList();
        if (sources.TrueForAll(File.Exists))
        {
            yield return new ContentUnit(
                "all",
                [
                    sources[1], .. sources, .. folders.Find("weapons", ".weapons"), typeof(EngineHost).Assembly.Location,
                    typeof(Spaceship).Assembly.Location, typeof(DeviceTest).Assembly.Location,
                ],
                result => Check(package, sources[1], result));
        }
    }

    private static void Check(string package, string table, UnitResult result)
    {
        // The flag is static, so the finally block has to turn it on again, also after an
        // exception.
        EngineLog.WritesToConsole = false;
        try
        {
            // Disposed before the finally block runs, so the console is still off while the battle
            // shuts down.
            using var battle = new SeededBattle(package);
            var (proof, lines) = (new DeviceTest(battle), File.ReadAllLines(table));
            foreach (var id in DeviceTest.Devices)
            {
                if (proof.Use(id) is { IsValid: false } deeds)
                {
                    var line = Array.FindIndex(lines, line => line.Contains($"\"deviceId\": {id},")) + 1;
                    result.Report(new Mistake(
                        table, line,
                        $"the description of {deeds.Name} is \"{deeds.FullText}\", but its effect is: {deeds}"));
                }
            }
        }
        finally
        {
            EngineLog.WritesToConsole = true;
        }
    }
}
