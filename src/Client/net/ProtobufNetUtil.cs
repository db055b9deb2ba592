using PB;
using ProtoBuf;
using ProtoBuf.Meta;

namespace FleetClient;

/// <summary>
/// Turns messages into bytes and back. A member that the bytes leave out reads as 0, false, null or an empty list, also
/// when 0 is no value of its enumeration. Members that a class does not know survive a round trip. Any thread, except
/// <see cref="Deserialize"/>.
/// </summary>
public static class ProtobufNetUtil
{
    public static byte[] Serialize<T>(T message)
    {
        using var stream = new MemoryStream();
        Serializer.Serialize(stream, message);
        return stream.ToArray();
    }

    /// <summary>
    /// The message, or null when the bytes don't hold one. Then the failure is in the log and the player knows: an
    /// unreadable recording closes nothing, any other message ends the session. Main thread.
    /// </summary>
    public static T? Deserialize<T>(byte[] data)
        where T : class
    {
        ArgumentNullException.ThrowIfNull(data);
        try
        {
            return Decode<T>(data);
        }
        catch (Exception failure) when (IsMalformed(failure, typeof(T)))
        {
            var bytes = typeof(T).IsDefined(typeof(ConfidentialAttribute), inherit: false)
                ? $"length:{data.Length}"
                : $"bytes:{GetBytesString(data)}";
            Logger.LogErrorUnlimited($"Protobuf Deserialize, type: {typeof(T).FullName} : {bytes}"
                + $" : Message({failure.Message}) : StackTrace({failure.StackTrace})");
        }

        if (typeof(T) == typeof(LogData))
        {
            CommonEvents.ShowTopPopup.Raise(new TopPopupInfo { m_contentText = "战报数据解析异常", m_buttonOkText = "确定" });
        }
        else
        {
            BackToLogin.Offer("协议解析异常");
            NetworkEvents.DisconnectForGood.Raise();
        }

        return null;
    }

    /// <summary>The message. Failures reach the caller: see <see cref="IsMalformed"/>. Any thread.</summary>
    public static T Decode<T>(ReadOnlySpan<byte> data)
    {
        MessageShape.Of(typeof(T)).Check(data);
        return Serializer.Deserialize<T>(data);
    }

    /// <summary>
    /// Builds the reader of a message and of all it is made of. That takes a third of a second for the largest, so do
    /// it on another thread while something loads.
    /// </summary>
    public static void WarmUp(Type message)
    {
        foreach (var part in MessageCatalogue.PartsOf(message).Where(part => part.IsClass))
        {
            RuntimeTypeModel.Default.Deserialize(ReadOnlyMemory<byte>.Empty, type: part);
        }
    }

    /// <inheritdoc cref="Orv.ByteHelper.ToNumbers"/>
    public static string GetBytesString(byte[] data) => Orv.ByteHelper.ToNumbers(data);

    /// <summary>Whether decoding this type failed because of the bytes, and not by a mistake of ours.</summary>
    public static bool IsMalformed(Exception failure, Type type) => failure
        is ProtoException or InvalidDataException or EndOfStreamException or OverflowException
        // Also thrown for classes that are no messages.
        || (failure is InvalidOperationException && RuntimeTypeModel.Default.CanSerializeContractType(type));
}
