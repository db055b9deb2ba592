namespace FleetEngine;

/// <summary>
/// Where a voice finds its samples: those of frame n stand in the buffer at n &amp; <see cref="Mask"/>. By default all
/// are there, and every pass of a loop reads the same ones.
/// </summary>
internal class VoiceSamples(short[] buffer, int mask = -1, int lap = 0)
{
    public static VoiceSamples None { get; } = new([]);

    public short[] Buffer { get; } = buffer;

    public int Mask { get; } = mask;

    /// <summary>By how many frames a pass stands behind the one before it.</summary>
    public int Lap { get; } = lap;

    /// <summary>
    /// Whether all frames of a stretch are there. Those before it are not needed any more. Called by the thread of the
    /// sound device, which must never wait.
    /// </summary>
    public virtual bool Reach(long first, long end) => true;
}
