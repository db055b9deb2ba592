/*
 * Builds outgoing packets and reads incoming ones, with the opcode deciding between Protocol
 * Buffers and JSON. MessageToStream reserves the header, writes the opcode into it and lets
 * SerializeTo append the body. DeserializeFrom expects the position to be at the body already.
 */
using System.Text;

namespace Orv;

/// <summary>Serialises messages to the layout of <see cref="Packet"/>, and back.</summary>
public static class MessageSerializeHelper
{
    public static MemoryStream GetStream(int count = 0) => count > 0 ? new MemoryStream(count) : new MemoryStream();

    public static (ushort Opcode, MemoryStream Stream) MessageToStream(object message)
    {
        var opcode = OpcodeTypeComponent.Running.GetOpcode(message.GetType());
        var stream = GetStream(Packet.MessageIndex);
        // The header must count as content, so that it is kept when the body makes the buffer
        // grow.
        stream.SetLength(Packet.MessageIndex);
        stream.Position = Packet.MessageIndex;
        stream.GetBuffer().WriteTo(Packet.OpcodeIndex, opcode);
        SerializeTo(opcode, message, stream);
        // The caller gets the stream at its start, header included.
        stream.Position = 0;
        return (opcode, stream);
    }

    public static void SerializeTo(ushort opcode, object obj, MemoryStream stream)
    {
        try
        {
            if (IsJson(opcode))
            {
                stream.Write(Encoding.UTF8.GetBytes(JsonHelper.ToJson(obj)));
            }
            else
            {
                ProtobufHelper.ToStream(obj, stream);
            }
        }
        catch (Exception exception)
        {
            throw new InvalidOperationException($"SerializeTo error: {opcode}", exception);
        }
    }

    /// <summary>Deserialises a message from the stream's position to its end.</summary>
    public static object DeserializeFrom(ushort opcode, Type type, MemoryStream stream)
    {
        if (!IsJson(opcode))
        {
            return ProtobufHelper.FromStream(type, stream);
        }

        // The buffer can be longer than the content, so the count comes from Length: position 4
        // and length 20 give 16 bytes.
        var (start, end) = ((int)stream.Position, (int)stream.Length);
        return JsonHelper.FromJson(type, stream.GetBuffer().ToStr(start, end - start))
            ?? throw new InvalidDataException($"no message: {opcode}");
    }

    /// <summary>
    /// PbMaxOpcode itself is excluded: 29999 gives false, 30000 to 49999 throw, and 50000 to 65535,
    /// the opcode of ActorResponse, give true.
    /// </summary>
    private static bool IsJson(ushort opcode) => opcode switch
    {
        < OpcodeRangeDefine.PbMaxOpcode => false,
        >= OpcodeRangeDefine.JsonMinOpcode => true,
        _ => throw new InvalidOperationException($"client no message: {opcode}"),
    };
}
