using ProtoBuf.Meta;

namespace FleetClient;

/// <summary>The Lua module "pb": encodes and decodes network messages.</summary>
[Scripted]
public static class ProtoBuffers
{
    /// <summary>Encodes a table as a message.</summary>
    /// <param name="type">Message name, with or without a package.</param>
    /// <exception cref="ScriptException">The message type doesn't exist or has no such member.</exception>
    public static byte[] encode(string type, ScriptTable message) =>
        ProtobufNetUtil.Serialize(message.As(Find(type)));

    /// <summary>Decodes a message to a table with all its members.</summary>
    /// <exception cref="ScriptException">The message type doesn't exist.</exception>
    public static object decode(string type, byte[] data) =>
        RuntimeTypeModel.Default.Deserialize(new ReadOnlyMemory<byte>(data), type: Find(type));

    /// <summary>Returns the protocol id of a message type.</summary>
    /// <exception cref="ScriptException">No protocol id uses this message type.</exception>
    public static int idOf(string type) =>
        MessageCatalogue.Ids.FirstOrDefault(id =>
            MessageCatalogue.FromClient(id)?.Name == type || MessageCatalogue.FromServer(id)?.Name == type)
            is not 0 and var id
            ? id
            : throw new ScriptException($"The message '{type}' is never sent");

    /// <summary>Returns the name of the server message for a protocol id, or null if the id is unknown.</summary>
    public static string? nameOf(int protoId) => MessageCatalogue.FromServer(protoId)?.Name;

    private static Type Find(string type) => MessageCatalogue.Find(type[(type.LastIndexOf('.') + 1)..])
        ?? throw new ScriptException($"Unknown message '{type}'");
}
