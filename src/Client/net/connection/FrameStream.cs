using System.Buffers.Binary;

namespace FleetClient;

/// <summary>
/// Splits received bytes into frames. Write bytes to <see cref="Space"/>, call <see cref="Advance"/>, then call
/// <see cref="TryTake"/> until it returns false. Not thread-safe.
/// </summary>
public sealed class FrameStream
{
    private const int ReadChunkSize = 8192;
    private const int LengthFieldSize = 4;

    /// <summary>
    /// Maximum length of a frame in bytes. Far above any real message: a longer one means that the stream is corrupt.
    /// </summary>
    private const int MaxFrameLength = 32 << 20;

    private byte[] buffer = new byte[2 * ReadChunkSize];
    private int readPosition;
    private int writePosition;

    /// <summary>True after an invalid length was read. No more frames can be read then.</summary>
    public bool IsBroken { get; private set; }

    /// <summary>Free buffer space for the next bytes. Moves unread bytes to the front of the buffer.</summary>
    public Memory<byte> Space
    {
        get
        {
            var unread = buffer.AsSpan(readPosition, writePosition - readPosition);
            var newBuffer = buffer;
            if (unread.Length + ReadChunkSize > newBuffer.Length)
            {
                newBuffer = new byte[2 * newBuffer.Length];
            }

            unread.CopyTo(newBuffer);
            (buffer, readPosition, writePosition) = (newBuffer, 0, unread.Length);
            return buffer.AsMemory(writePosition, ReadChunkSize);
        }
    }

    /// <summary>Adds the bytes that were written to <see cref="Space"/> to the stream.</summary>
    public void Advance(int count) => writePosition += count;

    /// <summary>Returns the next complete frame without its length field. Valid until more bytes are added.</summary>
    public bool TryTake(out ReadOnlySpan<byte> frame)
    {
        frame = default;
        if (IsBroken || writePosition - readPosition <= LengthFieldSize)
        {
            return false;
        }

        var length = BinaryPrimitives.ReadInt32BigEndian(buffer.AsSpan(readPosition));
        IsBroken = length is <= 0 or > MaxFrameLength;
        if (IsBroken || writePosition - readPosition - LengthFieldSize < length)
        {
            return false;
        }

        frame = buffer.AsSpan(readPosition + LengthFieldSize, length);
        readPosition += LengthFieldSize + length;
        return true;
    }
}
