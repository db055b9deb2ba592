using System.Globalization;
using Orv;

namespace FleetClient.Inspect.Framework;

public sealed class ShowIdCommand : ICommand
{
    private static readonly DateTime epoch = new(2020, 1, 1);

    public string Name => "framework id";

    public string Arguments => "NUMBER";

    public string Summary => "Prints the parts of a 64-bit id, read as entity id, battle unit id and instance id.";

    public void Run(string[] arguments, TextWriter output)
    {
        if (arguments.Length != 1 || !long.TryParse(arguments[0], CultureInfo.InvariantCulture, out var number))
        {
            throw new UsageException("Expected one integer.");
        }

        var (id, unit, instance) = (new IdStruct(number), new UnitIdStruct(number), new InstanceIdStruct(number));
        output.WriteLine($"entity    {id} ({epoch.AddSeconds(id.Time):u})");
        output.WriteLine($"unit      {unit} zone: {unit.Zone} ({epoch.AddSeconds(unit.Time):u})");
        output.WriteLine($"instance  {instance} (day {instance.Time / 86400 + 1} of the year)");
    }
}
