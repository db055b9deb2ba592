/*
 * Selects a set of types, the whole catalogue or what PartsOf returns for the named one, and
 * writes their text in one piece.
 */
namespace FleetClient.Inspect.Messages;

public sealed class PrintProto : ICommand
{
    public string Name => "messages proto";

    public string Arguments => "[NAME]";

    public string Summary => "Prints the .proto text of all messages, or of one with all it is made of.";

    public void Run(string[] arguments, TextWriter output) => output.Write(ProtoText.Of(
        arguments.Length == 0 ? MessageCatalogue.Types : MessageCatalogue.PartsOf(MessageArguments.Type(arguments))));
}
