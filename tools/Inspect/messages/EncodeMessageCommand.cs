using ProtoBuf;

namespace FleetClient.Inspect.Messages;

public sealed class EncodeMessageCommand : ICommand
{
    public string Name => "messages encode";

    public string Arguments => "NAME JSON";

    public string Summary => "Encodes a message from JSON and prints the bytes in hex.";

    public void Run(string[] arguments, TextWriter output)
    {
        var type = MessageArguments.ParseType(arguments);
        var message = MessageJson.Read(MessageArguments.JoinRemaining(arguments, "its members as JSON"), type);
        using var stream = new MemoryStream();
        Serializer.NonGeneric.Serialize(stream, message);
        output.WriteLine(Convert.ToHexString(stream.ToArray()));
    }
}
