using PB;

namespace Orv;

/// <summary>Reads recorded messages.</summary>
public static class ReplayHelper
{
    /// <summary>
    /// Builds the serialisers of all recorded messages in advance, because each takes a few milliseconds. Call it on a
    /// background thread.
    /// </summary>
    public static void PrepareSerializers()
    {
        // The message of AT_Fire is FireData, and so on. The others are encoded in CreateEntityData.
        foreach (var message in Enum.GetNames<LogActionType>()
            .Select(static name => FleetClient.MessageCatalogue.Find($"{name[3..]}Data"))
            .Concat([typeof(FightBullet), typeof(FightDrone), typeof(FightSatellite)]))
        {
            if (message is not null)
            {
                FleetClient.ProtobufNetUtil.WarmUp(message, includesSerializers: true);
            }
        }
    }

    /// <summary>Deserializes the message of an action. Null, with a logged error, if the data is invalid.</summary>
    public static object? GetReplayData(Type type, byte[]? bytes) =>
        bytes is null ? null : ProtobufHelper.FromBytes(type, bytes, 0, bytes.Length);

    /// <inheritdoc cref="GetReplayData(Type, byte[])"/>
    public static T? Read<T>(this LogAction action)
        where T : class => GetReplayData(typeof(T), action.data) as T;
}
