namespace FleetEngine;

/// <summary>
/// The next second of a long sound: a ring that other threads fill from its file, one pass behind the other. Where the
/// file comes too late, the voice waits in silence.
/// </summary>
internal sealed class ReadAhead : VoiceSamples, IThreadPoolWorkItem
{
    /// <summary>Frames in the ring.</summary>
    private const int Size = 1 << 16;

    /// <summary>Read at once, so that the sound begins when it should.</summary>
    private const int First = Size / 16;

    private readonly WavReader file;
    private long filled;
    private long played;
    private int isReading;

    public ReadAhead(WavReader file, int frame)
        : base(new short[Size * file.Channels], Size - 1, file.Frames)
    {
        this.file = file;
        filled = played = frame;
        FillUpTo(frame + First);
    }

    public override bool Reach(long first, long end)
    {
        Volatile.Write(ref played, first);
        var there = Volatile.Read(ref filled);
        if (there - first < Size / 2 && Interlocked.Exchange(ref isReading, 1) == 0)
        {
            ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
        }

        return there >= end;
    }

    public void Execute()
    {
        try
        {
            FillUpTo(Volatile.Read(ref played) + Size);
            Volatile.Write(ref isReading, 0);
        }
        catch (ObjectDisposedException)
        {
            // The file was closed with all that plays from it.
        }
        catch (IOException error)
        {
            EngineLog.Error($"A sound ends, as its file can't be read: {error.Message}");
        }
    }

    private void FillUpTo(long end)
    {
        while (filled < end)
        {
            // A piece ends with the file, with the ring, or where enough is there.
            var (from, to) = ((int)(filled % file.Frames), (int)(filled & Mask));
            var count = (int)Math.Min(end - filled, Math.Min(file.Frames - from, Size - to));
            file.Read(from, Buffer.AsSpan(to * file.Channels, count * file.Channels));
            Volatile.Write(ref filled, filled + count);
        }
    }
}
