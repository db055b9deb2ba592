using System.Runtime.CompilerServices;
using FleetEngine;

namespace FleetClient.ContentBuilder;

/// <summary>Generates a continuous waveform. Jumps are smoothed, because they would cause aliasing in high notes.</summary>
internal struct Oscillator(Wave wave, float phase, int seed)
{
    private uint noise = (uint)seed * 2654435761u + 1u;

    /// <param name="phaseStep">Fraction of a period per sample.</param>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float NextSample(float phaseStep)
    {
        phase += phaseStep;
        phase -= MathF.Floor(phase);
        switch (wave)
        {
            case Wave.Sine:
                return PortableMath.Sin(phase * MathF.Tau);
            case Wave.Triangle:
                return 4f * MathF.Abs(phase - 0.5f) - 1f;
            case Wave.Saw:
                return 2f * phase - 1f - GetEdgeCorrection(phase, phaseStep);
            case Wave.Square:
                var shiftedPhase = phase < 0.5f ? phase + 0.5f : phase - 0.5f;
                return (phase < 0.5f ? 1f : -1f) + GetEdgeCorrection(phase, phaseStep) - GetEdgeCorrection(
                    shiftedPhase, phaseStep);
            default:
                noise = noise * 1664525u + 1013904223u;
                return (int)noise / 2147483648f;
        }
    }

    /// <summary>Correction that smooths the jump from 1 to -1 at the start of a period (PolyBLEP).</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static float GetEdgeCorrection(float phase, float phaseStep)
    {
        if (phase < phaseStep)
        {
            var t = phase / phaseStep;
            return t + t - t * t - 1f;
        }

        if (phase > 1f - phaseStep)
        {
            var t = (phase - 1f) / phaseStep;
            return t * t + t + t + 1f;
        }

        return 0f;
    }
}
