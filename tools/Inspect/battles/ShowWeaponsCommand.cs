/*
 * Prints a damage measurement for each weapon in WeaponSimulation.Weapons, after its device id and
 * name. The weapons share one battle and one WeaponSimulation, which are set up once before the
 * loop rather than for each weapon.
 */
using FleetClient.LocalServer;
using FleetClient.Testing;

namespace FleetClient.Inspect.Battles;

public sealed class ShowWeaponsCommand : ICommand
{
    public string Name => "weapons";

    public string Arguments => "";

    public string Summary =>
        "Prints the damage of each weapon to an armoured cruiser in two minutes, at a computing power of 100.";

    public void Run(string[] arguments, TextWriter output)
    {
        using var battle = new SeededBattle(BuiltContent.PackageFolder);
        var simulation = new WeaponSimulation(battle);
        foreach (var weapon in WeaponSimulation.Weapons)
        {
            output.WriteLine($"{weapon.deviceId} {weapon.name}: {simulation.MeasureDamage(weapon)}");
        }
    }
}
