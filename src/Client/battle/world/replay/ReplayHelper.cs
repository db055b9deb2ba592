using PB;

namespace Orv;

/// <summary>Reads what a recorded battle holds.</summary>
public static class ReplayHelper
{
    /// <summary>An action's message; none, with an error in the log, when the bytes don't hold one.</summary>
    public static object? GetReplayData(Type type, byte[]? bytes) =>
        bytes is null ? null : ProtobufHelper.FromBytes(type, bytes, 0, bytes.Length);

    /// <inheritdoc cref="GetReplayData(Type, byte[])"/>
    public static T? Read<T>(this LogAction action)
        where T : class => GetReplayData(typeof(T), action.data) as T;
}
