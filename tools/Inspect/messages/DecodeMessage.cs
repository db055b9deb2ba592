using ProtoBuf;

namespace FleetClient.Inspect.Messages;

public sealed class DecodeMessage : ICommand
{
    public string Name => "messages decode";

    public string Arguments => "NAME HEX";

    public string Summary => "Decodes bytes written in hex and prints the message as JSON, without members at zero.";

    public void Run(string[] arguments, TextWriter output)
    {
        var type = MessageArguments.Type(arguments);
        var hex = string.Concat(arguments[1..]).Replace(" ", "").Replace("-", "").Replace(",", "");
        try
        {
            using var stream = new MemoryStream(Convert.FromHexString(hex));
            output.WriteLine(MessageJson.Write(Serializer.NonGeneric.Deserialize(type, stream)));
        }
        catch (Exception failure) when (failure is FormatException || ProtobufNetUtil.IsMalformed(failure, type))
        {
            throw new UsageException($"These bytes are no {type.Name}: {failure.Message}");
        }
    }
}
