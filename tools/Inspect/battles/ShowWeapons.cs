/*
 * Measures the weapons one after another and prints each result behind the weapon's device id and
 * name. One simulated battle and one trial serve the whole list, in the order of
 * WeaponTrial.Weapons.
 */
using FleetClient.LocalServer;

namespace FleetClient.Inspect.Battles;

public sealed class ShowWeapons : ICommand
{
    public string Name => "weapons";

    public string Arguments => "";

    public string Summary =>
        "Prints what each weapon takes from an armoured cruiser in two minutes, for a computing power of 100.";

    public void Run(string[] arguments, TextWriter output)
    {
        using var battle = new SeededBattle(BuiltContent.Package);
        var trial = new WeaponTrial(battle);
        foreach (var weapon in WeaponTrial.Weapons)
        {
            output.WriteLine($"{weapon.deviceId} {weapon.name}: {trial.Measure(weapon)}");
        }
    }
}
