/*
 * Treats a numeric first argument as a protocol id, which can lead to a type for each direction,
 * and anything else as a type name. Both ways end in PrintType, which prints the type's group and
 * ids above its proto definition.
 */
namespace FleetClient.Inspect.Messages;

public sealed class ShowMessageCommand : ICommand
{
    public string Name => "messages show";

    public string Arguments => "NAME|ID";

    public string Summary => "Prints the members of a message, or of both messages that share a protocol id.";

    public void Run(string[] arguments, TextWriter output)
    {
        // Without arguments TryParse receives null and fails, so ParseType below reports the
        // missing name.
        if (int.TryParse(arguments.FirstOrDefault(), out var id))
        {
            var name = MessageCatalogue.GetMessageName(id) ?? throw new UsageException($"Unknown protocol id {id}.");
            output.WriteLine($"{id} {name}");
            foreach (var message in new[] { MessageCatalogue.FromClient(id), MessageCatalogue.FromServer(id) })
            {
                PrintType(message, output);
            }

            return;
        }

        PrintType(MessageArguments.ParseType(arguments), output);
    }

    private static void PrintType(Type? type, TextWriter output)
    {
        // An id may have a type in just one direction; the other is then skipped.
        if (type == null)
        {
            return;
        }

        // Searches from ids to type, since a type can have several ids or none. Each entry brings
        // its own comma, so a type without ids leaves just the group in the line.
        var ids = MessageCatalogue.Ids
            .Where(id => MessageCatalogue.FromClient(id) == type || MessageCatalogue.FromServer(id) == type)
            .Select(id => $", {id} {MessageCatalogue.GetMessageName(id)}");
        output.WriteLine();
        output.WriteLine($"// {MessageFamilies.GetFamily(type)}{string.Concat(ids)}");
        output.Write(ProtoSchemaGenerator.GenerateType(type));
    }
}
