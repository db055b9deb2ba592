namespace FleetEngine;

/// <summary>
/// Ring buffer with the next second of a streamed sound, filled by thread pool threads. A loop continues at the start of
/// the file without a gap. If reading is too slow, the voice pauses silently.
/// </summary>
internal sealed class StreamingBuffer : VoiceSamples, IThreadPoolWorkItem
{
    /// <summary>
    /// Capacity of the ring buffer in frames. A power of two, so that positions wrap with a bit mask.
    /// </summary>
    private const int Size = 1 << 16;

    /// <summary>Frames read by the constructor, so that the sound starts without delay.</summary>
    private const int First = Size / 16;

    private readonly WavReader file;
    private long filledFrames;
    private long playedFrames;
    private int isReading;

    public StreamingBuffer(WavReader file, int frame)
        : base(new short[Size * file.Channels], Size - 1, file.FrameCount)
    {
        this.file = file;
        filledFrames = playedFrames = frame;
        FillUpTo(frame + First);
    }

    public override bool HasFrames(long firstFrame, long endFrame)
    {
        Volatile.Write(ref playedFrames, firstFrame);
        var filledEnd = Volatile.Read(ref filledFrames);
        if (filledEnd - firstFrame < Size / 2 && Interlocked.Exchange(ref isReading, 1) == 0)
        {
            ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
        }

        return filledEnd >= endFrame;
    }

    public void Execute()
    {
        try
        {
            FillUpTo(Volatile.Read(ref playedFrames) + Size);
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

    private void FillUpTo(long endFrame)
    {
        while (filledFrames < endFrame)
        {
            // Read up to the end of the file, the end of the ring buffer or the wanted frame, whichever comes first.
            var (sourceFrame, bufferFrame) = ((int)(filledFrames % file.FrameCount), (int)(filledFrames & Mask));
            var count = (int)Math.Min(endFrame - filledFrames, Math.Min(file.FrameCount - sourceFrame, Size - bufferFrame));
            file.ReadSamples(sourceFrame, Buffer.AsSpan(bufferFrame * file.Channels, count * file.Channels));
            Volatile.Write(ref filledFrames, filledFrames + count);
        }
    }
}
