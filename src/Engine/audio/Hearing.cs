namespace FleetEngine;

/// <summary>Computes the volume of a source for the left and right channel, from distance and direction.</summary>
internal static class Hearing
{
    public static (float Left, float Right) Gains(AudioSource source)
    {
        var gain = Maths.Clamp01(source.Volume) * (source.Group?.Gain ?? 1f);
        var blend = Maths.Clamp01(source.SpatialBlend);
        if (gain == 0f || blend == 0f)
        {
            return (gain, gain);
        }

        var place = source.Transform.Position;
        var heard = AudioListener.Current is { } listener
            ? listener.Transform.InverseTransformDirection(place - listener.Transform.Position)
            : place;
        var distance = heard.Length();
        gain *= Maths.Lerp(1f, Loudness(source, distance), blend);

        // Reduce the stereo effect within one unit of the listener.
        var side = heard.X / MathF.Max(distance, 1f) * blend;
        return (gain * MathF.Sqrt(Maths.Clamp01(1f - side)), gain * MathF.Sqrt(Maths.Clamp01(1f + side)));
    }

    private static float Loudness(AudioSource source, float distance)
    {
        var share = source.MaxDistance > 0f ? distance / source.MaxDistance : 1f;
        return share >= 1f ? 0f
            : source.Rolloff is { } curve ? Maths.Clamp01(curve.Evaluate(share))
            : (1f - share) * (1f - share);
    }
}
