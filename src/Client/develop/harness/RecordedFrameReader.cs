using System.Buffers.Binary;
using System.Reflection;

namespace FleetClient;

/// <summary>Splits a recording of the game server's connection into frames, each with a length prefix.</summary>
internal static class RecordedFrameReader
{
    private const int LengthFieldSize = 4;

    /// <summary>Size of a frame's header: length, flag, message id and protocol id.</summary>
    private const int HeaderLength = LengthFieldSize + NetworkDefine.MSG_BODY_FRONT_LENGTH;

    /// <summary>Returns the complete frames up to the first incomplete or invalid one.</summary>
    public static IEnumerable<ArraySegment<byte>> Split(byte[] bytes)
    {
        for (var start = 0; bytes.Length - start >= LengthFieldSize;)
        {
            var length = BinaryPrimitives.ReadInt32BigEndian(bytes.AsSpan(start));
            if (length < 0 || length > bytes.Length - start - LengthFieldSize)
            {
                break;
            }

            yield return new ArraySegment<byte>(bytes, start, length + LengthFieldSize);
            start += length + LengthFieldSize;
        }
    }

    /// <summary>True if the frame contains a confidential message, such as a login.</summary>
    public static bool IsConfidential(ReadOnlySpan<byte> frame)
    {
        if (frame.Length < HeaderLength)
        {
            return false;
        }

        var protoId = BinaryPrimitives.ReadInt32BigEndian(frame[(HeaderLength - sizeof(int))..]);
        return IsConfidentialType(MessageCatalogue.FromServer(protoId))
            || IsConfidentialType(MessageCatalogue.FromClient(protoId));
    }

    /// <summary>Returns the header bytes of the incomplete last frame, without any content.</summary>
    public static ReadOnlySpan<byte> GetPartialHeader(ReadOnlySpan<byte> partialFrame) =>
        partialFrame[..Math.Min(HeaderLength, partialFrame.Length)];

    private static bool IsConfidentialType(Type? messageType) => messageType?.IsDefined(typeof(ConfidentialAttribute)) == true;
}
