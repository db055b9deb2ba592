using System.Buffers.Binary;
using System.Reflection;

namespace FleetClient;

/// <summary>Splits a recording of the game server's connection into frames, each with a length prefix.</summary>
internal static class RecordedFrames
{
    private const int LengthField = 4;

    /// <summary>Size of a frame's header: length, flag, message id and protocol id.</summary>
    private const int Front = LengthField + NetworkDefine.MSG_BODY_FRONT_LENGTH;

    /// <summary>Returns the complete frames up to the first incomplete or invalid one.</summary>
    public static IEnumerable<ArraySegment<byte>> Cut(byte[] bytes)
    {
        for (var start = 0; bytes.Length - start >= LengthField;)
        {
            var length = BinaryPrimitives.ReadInt32BigEndian(bytes.AsSpan(start));
            if (length < 0 || length > bytes.Length - start - LengthField)
            {
                break;
            }

            yield return new ArraySegment<byte>(bytes, start, length + LengthField);
            start += length + LengthField;
        }
    }

    /// <summary>True if the frame contains a confidential message, such as a login.</summary>
    public static bool IsConfidential(ReadOnlySpan<byte> frame)
    {
        if (frame.Length < Front)
        {
            return false;
        }

        var protoId = BinaryPrimitives.ReadInt32BigEndian(frame[(Front - sizeof(int))..]);
        return IsMarked(MessageCatalogue.FromServer(protoId)) || IsMarked(MessageCatalogue.FromClient(protoId));
    }

    /// <summary>Returns the header bytes of the incomplete last frame, without any content.</summary>
    public static ReadOnlySpan<byte> FrontOfRest(ReadOnlySpan<byte> rest) => rest[..Math.Min(Front, rest.Length)];

    private static bool IsMarked(Type? message) => message?.IsDefined(typeof(ConfidentialAttribute)) == true;
}
