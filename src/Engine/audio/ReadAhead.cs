namespace FleetEngine;

/// <summary>
/// Ring buffer with the next second of a streamed sound, filled by thread pool threads. A loop continues at the start of
/// the file without a gap. If reading is too slow, the voice pauses silently.
/// </summary>
internal sealed class ReadAhead : VoiceSamples, IThreadPoolWorkItem
{
    /// <summary>
    /// Capacity of the ring buffer in frames. A power of two, so that positions wrap with a bit mask.
    /// </summary>
    private const int Size = 1 << 16;

    /// <summary>Frames read by the constructor, so that the sound starts without delay.</summary>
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
            // The file was closed, which ends all sounds streamed from it.
        }
        catch (IOException error)
        {
            EngineLog.Error($"A sound was stopped, because its file can't be read: {error.Message}");
        }
    }

    private void FillUpTo(long end)
    {
        while (filled < end)
        {
            // Read up to the end of the file, the end of the ring buffer or the wanted frame, whichever comes first.
            var (from, to) = ((int)(filled % file.Frames), (int)(filled & Mask));
            var count = (int)Math.Min(end - filled, Math.Min(file.Frames - from, Size - to));
            file.Read(from, Buffer.AsSpan(to * file.Channels, count * file.Channels));
            Volatile.Write(ref filled, filled + count);
        }
    }
}
