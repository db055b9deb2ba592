namespace Orv;

/// <summary>
/// A queue of bytes in chunks of one size. Emptied chunks are used again, so steady traffic makes no new ones. Sockets
/// read and write the chunks themselves: ask <see cref="Length"/> before <see cref="First"/>. One thread at a time.
/// </summary>
public sealed class CircularBuffer : Stream
{
    private readonly Queue<byte[]> bufferQueue = new();
    private readonly Queue<byte[]> bufferCache = new();

    private byte[] lastBuffer = [];

    public CircularBuffer() => AddLast();

    public int ChunkSize { get; } = 8192;

    /// <summary>Where the next byte is written in the last chunk; the chunk's size when it is full.</summary>
    public int LastIndex { get; set; }

    /// <summary>Where the next byte is read in the first chunk.</summary>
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

    /// <summary>Only kept: reading and writing neither use nor move it.</summary>
    public override long Position { get; set; }

    public override bool CanRead => true;

    public override bool CanSeek => false;

    public override bool CanWrite => true;

    /// <summary>Appends an empty chunk. Who calls it sets <see cref="LastIndex"/>.</summary>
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

    /// <summary>Appends the rest of the stream.</summary>
    public void Write(Stream stream)
    {
        for (var count = stream.Length - stream.Position; count > 0;)
        {
            var room = TakeRoom(count);
            stream.ReadExactly(room);
            count -= room.Length;
        }
    }

    /// <summary>Removes as many bytes as are there, <paramref name="count"/> at most.</summary>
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

    /// <summary>Removes exactly so many bytes; fails when there are fewer.</summary>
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

    /// <summary>Lets go of bytes that have been read in the first chunk, and of the chunk when it was all read.</summary>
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

    /// <summary>Counts the next bytes of the last chunk as written, and hands them out to be filled.</summary>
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
