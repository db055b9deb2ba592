namespace FleetClient.LocalServer;

/// <summary>
/// Gathers messages, and makes one of all of a kind: their lists go on where the one before has ended.
/// </summary>
internal sealed class Outbox(Action<long, int, byte[]> send)
{
    private readonly List<(long RoleId, int ProtoId, MemoryStream Body)> messages = [];

    /// <param name="roleId">Who needn't hear it; 0 for nobody.</param>
    public void Add<T>(long roleId, int protoId, T message)
    {
        var known = messages.FindIndex(one => one.RoleId == roleId && one.ProtoId == protoId);
        if (known < 0)
        {
            known = messages.Count;
            messages.Add((roleId, protoId, new MemoryStream()));
        }

        messages[known].Body.Write(ProtobufNetUtil.Serialize(message));
    }

    /// <summary>For everybody: a message without lists, of which each has to arrive.</summary>
    public void AddSingle<T>(int protoId, T message) =>
        messages.Add((0, protoId, new MemoryStream(ProtobufNetUtil.Serialize(message))));

    /// <summary>In the order in which the first of each kind has come.</summary>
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
