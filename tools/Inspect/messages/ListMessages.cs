namespace FleetClient.Inspect.Messages;

public sealed class ListMessages : ICommand
{
    public string Name => "messages list";

    public string Arguments => "[FAMILY]";

    public string Summary => "Lists the families of messages, or what is in one of them.";

    public void Run(string[] arguments, TextWriter output)
    {
        if (arguments.Length == 0)
        {
            foreach (var (family, names) in MessageFamilies.All)
            {
                output.WriteLine($"{family,-20}{names.Count,4}");
            }

            return;
        }

        if (!MessageFamilies.All.TryGetValue(arguments[0], out var members))
        {
            throw new UsageException($"There is no family {arguments[0]}. \"messages list\" shows them all.");
        }

        members.ForEach(output.WriteLine);
    }
}
