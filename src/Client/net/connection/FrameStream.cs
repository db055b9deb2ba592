using System.Buffers.Binary;

namespace FleetClient;

/// <summary>
/// Cuts the bytes of a connection into frames. Give it bytes by filling <see cref="Space"/> and calling
/// <see cref="Advance"/>, then take out frames until there is none. One thread at a time.
/// </summary>
public sealed class FrameStream
{
    private const int MAX_READ = 8192;
    private const int BYTE_LENGTH = 4;

    /// <summary>No message comes near this size, so a longer one means that the stream is out of step.</summary>
    private const int LongestFrame = 32 << 20;

    private byte[] memStream = new byte[2 * MAX_READ];
    private int start;
    private int end;

    /// <summary>Set when a length makes no sense; there are no frames after it.</summary>
    public bool IsBroken { get; private set; }

    /// <summary>Room for the next bytes. Moves what is left of the last ones to the front.</summary>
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

    /// <summary>Tells how many bytes were put into <see cref="Space"/>.</summary>
    public void Advance(int count) => end += count;

    /// <summary>The next whole frame without its length field. Valid until bytes are added.</summary>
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
