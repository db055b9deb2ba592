namespace Orv;

/// <summary>
/// Byte queue made of chunks of equal size, which are reused. Sockets access the chunks directly; read <see cref="Length"/>
/// before <see cref="First"/>. Not thread-safe.
/// </summary>
public sealed class CircularBuffer : Stream
{
    private readonly Queue<byte[]> bufferQueue = new();
    private readonly Queue<byte[]> bufferCache = new();

    private byte[] lastBuffer = [];

    public CircularBuffer() => AddLast();

    public int ChunkSize { get; } = 8192;

    /// <summary>Write position in the last chunk; equal to the chunk size if it is full.</summary>
    public int LastIndex { get; set; }

    /// <summary>Read position in the first chunk.</summary>
    public int FirstIndex { get; set; }

    public byte[] First
    {
        get
        {
            MakeFirst();
            return bufferQueue.Peek();
        }
    }

    public byte[] Last
    {
        get
        {
            MakeFirst();
            return lastBuffer;
        }
    }

    public override long Length
    {
        get
        {
            var chunks = bufferQueue.Count;
            var length = chunks == 0 ? 0 : ((chunks - 1L) * ChunkSize) + LastIndex - FirstIndex;
            if (length < 0)
            {
                Log.Error("CircularBuffer count < 0: {0}, {1}, {2}", chunks, LastIndex, FirstIndex);
            }

            return length;
        }
    }

    /// <summary>Required by the base class. Has no effect on reading and writing.</summary>
    public override long Position { get; set; }

    public override bool CanRead => true;

    public override bool CanSeek => false;

    public override bool CanWrite => true;

    /// <summary>Appends an empty chunk. The caller must then set <see cref="LastIndex"/>.</summary>
    public void AddLast()
    {
        lastBuffer = bufferCache.TryDequeue(out var idle) ? idle : new byte[ChunkSize];
        bufferQueue.Enqueue(lastBuffer);
    }

    public void RemoveFirst() => bufferCache.Enqueue(bufferQueue.Dequeue());

    public override void Write(byte[] buffer, int offset, int count)
    {
        for (var end = offset + count; offset < end;)
        {
            var room = TakeRoom(end - offset);
            buffer.AsSpan(offset, room.Length).CopyTo(room);
            offset += room.Length;
        }
    }

    /// <summary>Appends the rest of a stream.</summary>
    public void Write(Stream stream)
    {
        for (var count = stream.Length - stream.Position; count > 0;)
        {
            var room = TakeRoom(count);
            stream.ReadExactly(room);
            count -= room.Length;
        }
    }

    /// <summary>Removes up to <paramref name="count"/> bytes and returns their number.</summary>
    public override int Read(byte[] buffer, int offset, int count)
    {
        if (buffer.Length < offset + count)
        {
            throw new ArgumentException(
                $"bufferList length < coutn, buffer length: {buffer.Length} {offset} {count}", nameof(buffer));
        }

        count = (int)Math.Min(count, Length);
        for (var copied = 0; copied < count;)
        {
            var piece = Peek(count - copied);
            piece.CopyTo(buffer.AsSpan(offset + copied));
            copied += piece.Length;
            Drop(piece.Length);
        }

        return count;
    }

    /// <summary>Removes exactly <paramref name="count"/> bytes. Throws if there are fewer.</summary>
    public void Read(Stream stream, int count)
    {
        if (Length < count)
        {
            throw new ArgumentException($"bufferList length < count, {Length} {count}", nameof(count));
        }

        while (count > 0)
        {
            var piece = Peek(count);
            stream.Write(piece);
            count -= piece.Length;
            Drop(piece.Length);
        }
    }

    public override void Flush() => throw new NotSupportedException();

    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();

    public override void SetLength(long value) => throw new NotSupportedException();

    /// <summary>Removes bytes that were read directly from the first chunk, and the chunk itself when it is empty.</summary>
    internal void Drop(int count)
    {
        FirstIndex += count;
        if (FirstIndex == ChunkSize)
        {
            FirstIndex = 0;
            RemoveFirst();
        }
    }

    private void MakeFirst()
    {
        if (bufferQueue.Count == 0)
        {
            AddLast();
        }
    }

    private ReadOnlySpan<byte> Peek(int atMost) => First.AsSpan(FirstIndex, Math.Min(atMost, ChunkSize - FirstIndex));

    /// <summary>Reserves space in the last chunk for the caller to fill.</summary>
    private Span<byte> TakeRoom(long atMost)
    {
        if (LastIndex == ChunkSize)
        {
            AddLast();
            LastIndex = 0;
        }

        var room = Last.AsSpan(LastIndex, (int)Math.Min(atMost, ChunkSize - LastIndex));
        LastIndex += room.Length;
        return room;
    }
}
