namespace FleetClient.LocalServer;

/// <summary>Collects messages and merges those of the same type by concatenating their lists.</summary>
internal sealed class Outbox(Action<long, int, byte[]> send)
{
    private readonly List<(long RoleId, int ProtoId, MemoryStream Body)> messages = [];

    /// <param name="roleId">Role that doesn't receive the message; 0 to send it to all.</param>
    public void Add<T>(long roleId, int protoId, T message)
    {
        var index = messages.FindIndex(message => message.RoleId == roleId && message.ProtoId == protoId);
        if (index < 0)
        {
            index = messages.Count;
            messages.Add((roleId, protoId, new MemoryStream()));
        }

        messages[index].Body.Write(ProtobufNetUtil.Serialize(message));
    }

    /// <summary>Adds a message to all players that isn't merged, because it has no lists.</summary>
    public void AddSingle<T>(int protoId, T message) =>
        messages.Add((0, protoId, new MemoryStream(ProtobufNetUtil.Serialize(message))));

    /// <summary>Sends the messages, in the order in which the first of each type was added.</summary>
    public void Send()
    {
        foreach (var (roleId, protoId, body) in messages)
        {
            send(roleId, protoId, body.ToArray());
        }

        Clear();
    }

    public void Clear() => messages.Clear();
}
