using PB;
using ProtoBuf;
using ProtoBuf.Meta;

namespace FleetClient;

/// <summary>
/// Serialises messages. Missing members are read as 0, false, null or an empty list, even if 0 isn't a defined value of
/// an enum. Unknown members survive a round trip. Thread-safe, except <see cref="Deserialize"/>.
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
    /// Decodes a message. If the data is corrupt, logs the error and returns null; the session also ends, unless the
    /// message is a replay. Main thread only.
    /// </summary>
    public static T? Deserialize<T>(byte[] data)
        where T : class
    {
        ArgumentNullException.ThrowIfNull(data);
        try
        {
            return Decode<T>(data);
        }
        catch (Exception exception) when (IsMalformed(exception, typeof(T)))
        {
            var contentText = typeof(T).IsDefined(typeof(ConfidentialAttribute), inherit: false)
                ? $"length:{data.Length}"
                : $"bytes:{GetBytesString(data)}";
            Logger.LogErrorUnlimited($"Protobuf Deserialize, type: {typeof(T).FullName} : {contentText}"
                + $" : Message({exception.Message}) : StackTrace({exception.StackTrace})");
        }

        if (typeof(T) == typeof(LogData))
        {
            CommonEvents.ShowTopPopup.Raise(new TopPopupInfo { m_contentText = "战报数据解析异常", m_buttonOkText = "确定" });
        }
        else
        {
            BackToLogin.ShowMessage("协议解析异常");
            NetworkEvents.DisconnectPermanently.Raise();
        }

        return null;
    }

    /// <summary>
    /// Decodes a message and throws if that fails; <see cref="IsMalformed"/> identifies exceptions caused by corrupt
    /// data. Thread-safe.
    /// </summary>
    public static T Decode<T>(ReadOnlySpan<byte> data)
    {
        NestedMessageChecker.Create(typeof(T)).Check(data);
        return Serializer.Deserialize<T>(data);
    }

    /// <summary>
    /// Builds the deserialisers of a message type and its nested types in advance. Takes up to a third of a second, so
    /// call it on a background thread.
    /// </summary>
    /// <param name="includesSerializers">True to build the serialisers too.</param>
    public static void WarmUp(Type messageType, bool includesSerializers = false)
    {
        foreach (var type in MessageCatalogue.GetNestedTypes(messageType).Where(type => type.IsClass))
        {
            var emptyMessage = RuntimeTypeModel.Default.Deserialize(ReadOnlyMemory<byte>.Empty, type: type);
            if (includesSerializers)
            {
                RuntimeTypeModel.Default.Serialize(Stream.Null, emptyMessage);
            }
        }
    }

    /// <inheritdoc cref="Orv.ByteHelper.ToNumbers"/>
    public static string GetBytesString(byte[] data) => Orv.ByteHelper.ToNumbers(data);

    /// <summary>True if the exception was caused by corrupt data and not by a programming error.</summary>
    public static bool IsMalformed(Exception exception, Type type) => exception
        is ProtoException or InvalidDataException or EndOfStreamException or OverflowException
        // This exception is also thrown for classes that aren't messages.
        || (exception is InvalidOperationException && RuntimeTypeModel.Default.CanSerializeContractType(type));
}
