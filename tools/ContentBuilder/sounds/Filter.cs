using System.Runtime.CompilerServices;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>Two-pole audio filter whose cutoff can change while it runs.</summary>
internal struct Filter
{
    private float g, damping, scale, first, second;

    /// <param name="cutoff">Frequency in hertz.</param>
    /// <param name="resonance">0 to 1.</param>
    /// <param name="rate">Samples per second.</param>
    public void Tune(float cutoff, float resonance, int rate)
    {
        g = PortableMath.Tan(MathF.PI * Math.Clamp(cutoff, 16f, rate * 0.45f) / rate);
        damping = 2f - 1.9f * resonance;
        scale = 1f / (1f + g * (g + damping));
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Next(float input, FilterKind kind)
    {
        var high = (input - (g + damping) * first - second) * scale;
        var band = g * high + first;
        var low = g * band + second;
        first = g * high + band;
        second = g * band + low;
        return kind switch
        {
            FilterKind.Low => low,
            FilterKind.Band => band * damping,
            _ => high,
        };
    }
}
