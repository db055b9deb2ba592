using System.Buffers.Binary;
using System.Reflection;

namespace FleetClient;

/// <summary>Cuts recorded bytes of the line to the game server into its frames, each with its length before it.</summary>
internal static class RecordedFrames
{
    private const int LengthField = 4;

    /// <summary>What stands before a message: length, flag, message id and protocol id.</summary>
    private const int Front = LengthField + NetworkDefine.MSG_BODY_FRONT_LENGTH;

    /// <summary>The frames that are whole, up to the first that is not, or whose length makes no sense.</summary>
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

    /// <summary>Whether the frame carries a login or the like, which nobody may write down.</summary>
    public static bool IsConfidential(ReadOnlySpan<byte> frame)
    {
        if (frame.Length < Front)
        {
            return false;
        }

        var protoId = BinaryPrimitives.ReadInt32BigEndian(frame[(Front - sizeof(int))..]);
        return IsMarked(MessageCatalogue.FromServer(protoId)) || IsMarked(MessageCatalogue.FromClient(protoId));
    }

    /// <summary>Of the bytes behind the last whole frame those that hold no content yet.</summary>
    public static ReadOnlySpan<byte> FrontOfRest(ReadOnlySpan<byte> rest) => rest[..Math.Min(Front, rest.Length)];

    private static bool IsMarked(Type? message) => message?.IsDefined(typeof(ConfidentialAttribute)) == true;
}
