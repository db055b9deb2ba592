/*
 * Passes either the whole catalogue or the types that GetNestedTypes returns for the named one to
 * ProtoSchemaGenerator, and writes the generated text unchanged.
 */
namespace FleetClient.Inspect.Messages;

public sealed class PrintProtoCommand : ICommand
{
    public string Name => "messages proto";

    public string Arguments => "[NAME]";

    public string Summary => "Prints the .proto definition of all messages, or of one with its member types.";

    public void Run(string[] arguments, TextWriter output) => output.Write(ProtoSchemaGenerator.Generate(
        arguments.Length == 0 ? MessageCatalogue.Types : MessageCatalogue.GetNestedTypes(MessageArguments.ParseType(arguments))));
}
