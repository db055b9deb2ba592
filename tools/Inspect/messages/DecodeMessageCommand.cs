using ProtoBuf;

namespace FleetClient.Inspect.Messages;

public sealed class DecodeMessageCommand : ICommand
{
    public string Name => "messages decode";

    public string Arguments => "NAME HEX";

    public string Summary => "Decodes a message from hex and prints it as JSON, without default values.";

    public void Run(string[] arguments, TextWriter output)
    {
        var type = MessageArguments.ParseType(arguments);
        var hex = string.Concat(arguments[1..]).Replace(" ", "").Replace("-", "").Replace(",", "");
        try
        {
            using var stream = new MemoryStream(Convert.FromHexString(hex));
            output.WriteLine(MessageJson.Write(Serializer.NonGeneric.Deserialize(type, stream)));
        }
        catch (Exception failure) when (failure is FormatException || ProtobufNetUtil.IsMalformed(failure, type))
        {
            throw new UsageException($"The bytes are not a valid {type.Name}: {failure.Message}");
        }
    }
}
