using PB;

namespace Orv;

/// <summary>Reads recorded messages.</summary>
public static class ReplayHelper
{
    /// <summary>Deserializes the message of an action. Null, with a logged error, if the data is invalid.</summary>
    public static object? GetReplayData(Type type, byte[]? bytes) =>
        bytes is null ? null : ProtobufHelper.FromBytes(type, bytes, 0, bytes.Length);

    /// <inheritdoc cref="GetReplayData(Type, byte[])"/>
    public static T? Read<T>(this LogAction action)
        where T : class => GetReplayData(typeof(T), action.data) as T;
}
