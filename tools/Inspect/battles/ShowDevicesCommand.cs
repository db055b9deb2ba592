/*
 * Runs the requested device tests in one shared simulated battle and prints each device's id, name
 * and claims. The full text follows in quotes when the claims are not valid.
 */
using FleetClient.LocalServer;
using FleetClient.Testing;

namespace FleetClient.Inspect.Battles;

public sealed class ShowDevicesCommand : ICommand
{
    public string Name => "devices";

    public string Arguments => "[DEVICE ...]";

    public string Summary => "Uses the given devices, or all, in a simulated battle and prints their effects.";

    public void Run(string[] arguments, TextWriter output)
    {
        using var battle = new SeededBattle(BuiltContent.PackageFolder);
        var deviceTest = new DeviceTest(battle);
        // Ids are compared as text, so "07" doesn't select device 7.
        foreach (var id in DeviceTest.Devices.Where(id => arguments.Length == 0 || arguments.Contains($"{id}")))
        {
            var claims = deviceTest.TestDevice(id);
            output.WriteLine($"{id} {claims.Name}: {claims}{(claims.IsValid ? "" : $", and not \"{claims.FullText}\"")}");
        }
    }
}
