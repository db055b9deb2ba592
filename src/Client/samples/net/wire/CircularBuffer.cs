namespace Orv;

/// <summary>
/// Byte queue made of chunks of equal size, which are reused. Sockets access the chunks directly; read <see cref="Length"/>
/// before <see cref="First"/>. Not thread-safe.
/// </summary>
public sealed class CircularBuffer : Stream
{
    private readonly Queue<byte[]> usedChunks = new();
    private readonly Queue<byte[]> unusedChunks = new();

    private byte[] lastChunk = [];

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
            EnsureFirst();
            return usedChunks.Peek();
        }
    }

    public byte[] Last
    {
        get
        {
            EnsureFirst();
            return lastChunk;
        }
    }

    public override long Length
    {
        get
        {
            var chunkCount = usedChunks.Count;
            var length = chunkCount == 0 ? 0 : ((chunkCount - 1L) * ChunkSize) + LastIndex - FirstIndex;
            if (length < 0)
            {
                Log.Error("CircularBuffer count < 0: {0}, {1}, {2}", chunkCount, LastIndex, FirstIndex);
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
        lastChunk = unusedChunks.TryDequeue(out var reusedChunk) ? reusedChunk : new byte[ChunkSize];
        usedChunks.Enqueue(lastChunk);
    }

    public void RemoveFirst() => unusedChunks.Enqueue(usedChunks.Dequeue());

    public override void Write(byte[] buffer, int offset, int count)
    {
        for (var end = offset + count; offset < end;)
        {
            var space = ReserveSpace(end - offset);
            buffer.AsSpan(offset, space.Length).CopyTo(space);
            offset += space.Length;
        }
    }

    /// <summary>Appends the rest of a stream.</summary>
    public void Write(Stream stream)
    {
        for (var count = stream.Length - stream.Position; count > 0;)
        {
            var space = ReserveSpace(count);
            stream.ReadExactly(space);
            count -= space.Length;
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
        for (var copiedBytes = 0; copiedBytes < count;)
        {
            var chunk = Peek(count - copiedBytes);
            chunk.CopyTo(buffer.AsSpan(offset + copiedBytes));
            copiedBytes += chunk.Length;
            Consume(chunk.Length);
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
            var chunk = Peek(count);
            stream.Write(chunk);
            count -= chunk.Length;
            Consume(chunk.Length);
        }
    }

    public override void Flush() => throw new NotSupportedException();

    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();

    public override void SetLength(long value) => throw new NotSupportedException();

    /// <summary>Removes bytes that were read directly from the first chunk, and the chunk itself when it is empty.</summary>
    internal void Consume(int count)
    {
        FirstIndex += count;
        if (FirstIndex == ChunkSize)
        {
            FirstIndex = 0;
            RemoveFirst();
        }
    }

    private void EnsureFirst()
    {
        if (usedChunks.Count == 0)
        {
            AddLast();
        }
    }

    private ReadOnlySpan<byte> Peek(int maxLength) => First.AsSpan(FirstIndex, Math.Min(maxLength, ChunkSize - FirstIndex));

    /// <summary>Reserves space in the last chunk for the caller to fill.</summary>
    private Span<byte> ReserveSpace(long maxLength)
    {
        if (LastIndex == ChunkSize)
        {
            AddLast();
            LastIndex = 0;
        }

        var space = Last.AsSpan(LastIndex, (int)Math.Min(maxLength, ChunkSize - LastIndex));
        LastIndex += space.Length;
        return space;
    }
}
