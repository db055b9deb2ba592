using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>Stereo audio samples.</summary>
internal sealed class StereoBuffer(int length)
{
    public float[] Left { get; } = new float[length];

    public float[] Right { get; } = new float[length];

    public int Length => length;

    private float Peak => MathF.Max(FindPeak(Left), FindPeak(Right));

    /// <summary>
    /// Mixes another sound into this one from a given sample on. In a loop, the part beyond the end wraps to the beginning.
    /// </summary>
    public void Add(StereoBuffer other, float volume = 1f, int startSample = 0, bool isLoop = false)
    {
        for (var i = 0; i < other.Length; i++)
        {
            var index = startSample + i;
            if (index >= length)
            {
                if (!isLoop)
                {
                    return;
                }

                index %= length;
            }

            Left[index] += other.Left[i] * volume;
            Right[index] += other.Right[i] * volume;
        }
    }

    /// <summary>Normalises the peak to 1 and compresses samples near it.</summary>
    public void Normalize(float warmth)
    {
        var gain = (1f + warmth) / MathF.Max(Peak, 1e-6f);
        var limit = PortableMath.Tanh(1f + warmth);
        foreach (var channel in new[] { Left, Right })
        {
            for (var i = 0; i < length; i++)
            {
                channel[i] = warmth > 0f ? PortableMath.Tanh(channel[i] * gain) / limit : channel[i] * gain;
            }
        }
    }

    private static float FindPeak(float[] channel) => channel.Length == 0 ? 0f : channel.Max(MathF.Abs);
}
