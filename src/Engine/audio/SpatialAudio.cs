/*
 * Turns a source's volume, mixer group and position into the two channel gains that
 * AudioSource.UpdateVoice sets on its voice.
 */
namespace FleetEngine;

/// <summary>Computes the volume of a source for the left and right channel, from distance and direction.</summary>
internal static class SpatialAudio
{
    public static (float Left, float Right) GetGains(AudioSource source)
    {
        var gain = Maths.Clamp01(source.Volume) * (source.Group?.Gain ?? 1f);
        var blend = Maths.Clamp01(source.SpatialBlend);
        if (gain == 0f || blend == 0f)
        {
            return (gain, gain);
        }

        var position = source.Transform.Position;
        // Rotated into the listener's axes, so that X tells left from right whichever way the
        // listener faces.
        var relativePosition = AudioListener.Current is { } listener
            ? listener.Transform.InverseTransformDirection(position - listener.Transform.Position)
            : position;
        var distance = relativePosition.Length();
        gain *= Maths.Lerp(1f, GetDistanceGain(source, distance), blend);

        // Reduce the stereo effect within one unit of the listener.
        var pan = relativePosition.X / MathF.Max(distance, 1f) * blend;
        // The squares of both gains add up to the same power at any pan: 1 and 1 in the centre, 0
        // and about 1.41 at full right.
        return (gain * MathF.Sqrt(Maths.Clamp01(1f - pan)), gain * MathF.Sqrt(Maths.Clamp01(1f + pan)));
    }

    private static float GetDistanceGain(AudioSource source, float distance)
    {
        // Without a positive MaxDistance, the source counts as out of range. At half the distance,
        // the default falloff gives 0.25.
        var fraction = source.MaxDistance > 0f ? distance / source.MaxDistance : 1f;
        return fraction >= 1f ? 0f
            : source.Rolloff is { } curve ? Maths.Clamp01(curve.Evaluate(fraction))
            : (1f - fraction) * (1f - fraction);
    }
}
