/*
 * Prints MessageFamilies.All: without arguments one line per group with its number of names,
 * otherwise the names of the group that the first argument selects.
 */
namespace FleetClient.Inspect.Messages;

public sealed class ListMessagesCommand : ICommand
{
    public string Name => "messages list";

    public string Arguments => "[GROUP]";

    public string Summary => "Lists the groups of messages, or the messages of one group.";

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

        // The dictionary compares its keys without regard to case, so the group may be typed in
        // any casing.
        if (!MessageFamilies.All.TryGetValue(arguments[0], out var members))
        {
            throw new UsageException($"Unknown group {arguments[0]}. \"messages list\" lists all groups.");
        }

        members.ForEach(output.WriteLine);
    }
}
