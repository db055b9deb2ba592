/*
 * Splits a signal into low, band or high frequencies, one sample at a time. Configure must run
 * before the first sample and can run again between samples, since it leaves the two state values
 * alone. ProcessSample changes them, so callers must keep using the same variable, not a copy of
 * the struct.
 */
using System.Runtime.CompilerServices;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>Two-pole audio filter whose cutoff can change while it runs.</summary>
internal struct Filter
{
    private float g, damping, scale, firstState, secondState;

    /// <param name="cutoff">Frequency in hertz.</param>
    /// <param name="resonance">0 to 1.</param>
    /// <param name="sampleRate">Samples per second.</param>
    public void Configure(float cutoff, float resonance, int sampleRate)
    {
        // The upper limit keeps the tangent away from its pole at half the sample rate.
        g = PortableMath.Tan(MathF.PI * Math.Clamp(cutoff, 16f, sampleRate * 0.45f) / sampleRate);
        damping = 2f - 1.9f * resonance;
        scale = 1f / (1f + g * (g + damping));
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float ProcessSample(float input, FilterKind kind)
    {
        var highPass = (input - (g + damping) * firstState - secondState) * scale;
        var bandPass = g * highPass + firstState;
        var lowPass = g * bandPass + secondState;
        firstState = g * highPass + bandPass;
        secondState = g * bandPass + lowPass;
        return kind switch
        {
            FilterKind.Low => lowPass,
            FilterKind.Band => bandPass * damping,
            _ => highPass,
        };
    }
}
