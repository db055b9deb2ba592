using System.Buffers.Binary;

namespace FleetClient;

/// <summary>
/// Splits received bytes into frames. Write bytes to <see cref="Space"/>, call <see cref="Advance"/>, then call
/// <see cref="TryTake"/> until it returns false. Not thread-safe.
/// </summary>
public sealed class FrameStream
{
    private const int MAX_READ = 8192;
    private const int BYTE_LENGTH = 4;

    /// <summary>
    /// Maximum length of a frame in bytes. Far above any real message: a longer one means that the stream is corrupt.
    /// </summary>
    private const int LongestFrame = 32 << 20;

    private byte[] memStream = new byte[2 * MAX_READ];
    private int start;
    private int end;

    /// <summary>True after an invalid length was read. No more frames can be read then.</summary>
    public bool IsBroken { get; private set; }

    /// <summary>Free buffer space for the next bytes. Moves unread bytes to the front of the buffer.</summary>
    public Memory<byte> Space
    {
        get
        {
            var unread = memStream.AsSpan(start, end - start);
            var target = memStream;
            if (unread.Length + MAX_READ > target.Length)
            {
                target = new byte[2 * target.Length];
            }

            unread.CopyTo(target);
            (memStream, start, end) = (target, 0, unread.Length);
            return memStream.AsMemory(end, MAX_READ);
        }
    }

    /// <summary>Adds the bytes that were written to <see cref="Space"/> to the stream.</summary>
    public void Advance(int count) => end += count;

    /// <summary>Returns the next complete frame without its length field. Valid until more bytes are added.</summary>
    public bool TryTake(out ReadOnlySpan<byte> frame)
    {
        frame = default;
        if (IsBroken || end - start <= BYTE_LENGTH)
        {
            return false;
        }

        var length = BinaryPrimitives.ReadInt32BigEndian(memStream.AsSpan(start));
        IsBroken = length is <= 0 or > LongestFrame;
        if (IsBroken || end - start - BYTE_LENGTH < length)
        {
            return false;
        }

        frame = memStream.AsSpan(start + BYTE_LENGTH, length);
        start += BYTE_LENGTH + length;
        return true;
    }
}
