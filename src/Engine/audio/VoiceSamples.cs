namespace FleetEngine;

/// <summary>
/// Sample buffer of a voice. Frame n is at index n &amp; <see cref="Mask"/>. By default the buffer contains the whole
/// sound, and every loop pass reads the same frames.
/// </summary>
internal class VoiceSamples(short[] buffer, int mask = -1, int loopOffset = 0)
{
    public static VoiceSamples None { get; } = new([]);

    public short[] Buffer { get; } = buffer;

    public int Mask { get; } = mask;

    /// <summary>Offset in frames between one loop pass and the next. 0 if all passes read the same frames.</summary>
    public int LoopOffset { get; } = loopOffset;

    /// <summary>
    /// True if all frames of a range are available. Frames before the range may be overwritten afterwards. Called by the
    /// thread of the sound device, so it must not block.
    /// </summary>
    public virtual bool HasFrames(long firstFrame, long endFrame) => true;
}
