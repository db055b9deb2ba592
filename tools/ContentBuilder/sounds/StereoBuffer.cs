using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>Stereo audio samples.</summary>
internal sealed class StereoBuffer(int length)
{
    public float[] Left { get; } = new float[length];

    public float[] Right { get; } = new float[length];

    public int Length => length;

    private float Peak => MathF.Max(Loudest(Left), Loudest(Right));

    /// <summary>
    /// Mixes another sound into this one from a given sample on. In a loop, the part beyond the end wraps to the beginning.
    /// </summary>
    public void Add(StereoBuffer other, float volume = 1f, int start = 0, bool isLoop = false)
    {
        for (var i = 0; i < other.Length; i++)
        {
            var place = start + i;
            if (place >= length)
            {
                if (!isLoop)
                {
                    return;
                }

                place %= length;
            }

            Left[place] += other.Left[i] * volume;
            Right[place] += other.Right[i] * volume;
        }
    }

    /// <summary>Normalises the peak to 1 and compresses samples near it.</summary>
    public void Master(float warmth)
    {
        var gain = (1f + warmth) / MathF.Max(Peak, 1e-6f);
        var limit = PortableMath.Tanh(1f + warmth);
        foreach (var side in new[] { Left, Right })
        {
            for (var i = 0; i < length; i++)
            {
                side[i] = warmth > 0f ? PortableMath.Tanh(side[i] * gain) / limit : side[i] * gain;
            }
        }
    }

    private static float Loudest(float[] side) => side.Length == 0 ? 0f : side.Max(MathF.Abs);
}
