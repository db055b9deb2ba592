using ProtoBuf.Meta;

namespace FleetClient;

/// <summary>The scripts' module "pb": the client's own messages as tables, and back.</summary>
[Scripted]
public static class ProtoBuffers
{
    /// <summary>A message in the form in which it travels.</summary>
    /// <param name="type">The message's name, with or without a package before it.</param>
    /// <exception cref="ScriptException">There is no such message, or it has no such member.</exception>
    public static byte[] encode(string type, ScriptTable message) =>
        ProtobufNetUtil.Serialize(message.As(Find(type)));

    /// <summary>A message that was received, as a table with all its members.</summary>
    /// <exception cref="ScriptException">There is no such message.</exception>
    public static object decode(string type, byte[] data) =>
        RuntimeTypeModel.Default.Deserialize(new ReadOnlyMemory<byte>(data), type: Find(type));

    /// <summary>The protocol id under which a message travels, to the server or from it.</summary>
    /// <exception cref="ScriptException">None does by this name.</exception>
    public static int idOf(string type) =>
        MessageCatalogue.Ids.FirstOrDefault(id =>
            MessageCatalogue.FromClient(id)?.Name == type || MessageCatalogue.FromServer(id)?.Name == type)
            is not 0 and var id
            ? id
            : throw new ScriptException($"No '{type}' is ever sent");

    /// <summary>The message that the server sends under a protocol id; none when there is no such id.</summary>
    public static string? nameOf(int protoId) => MessageCatalogue.FromServer(protoId)?.Name;

    private static Type Find(string type) => MessageCatalogue.Find(type[(type.LastIndexOf('.') + 1)..])
        ?? throw new ScriptException($"There is no message '{type}'");
}
