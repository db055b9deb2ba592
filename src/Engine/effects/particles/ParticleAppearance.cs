/*
 * Derives how a particle looks now from its stored initial values and the system's settings over
 * its lifetime, without changing the particle. Random values depend only on its seed and a
 * purpose, so they stay the same from frame to frame.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Computes a particle's current size, colour and rotation.</summary>
internal static class ParticleAppearance
{
    public static Vector3 GetSize(ParticleSystem system, in Particle particle)
    {
        var sizeOverLife = system.SizeOverLife;
        if (!sizeOverLife.Enabled)
        {
            return particle.Size;
        }

        // All axes share one random number. An axis without its own curve uses the factor of X.
        var (life, random) = (particle.Life, particle.GetRandom(RandomPurpose.Size));
        var size = sizeOverLife.Size.Evaluate(life, random);
        return particle.Size
            * new Vector3(
                size, sizeOverLife.SizeY?.Evaluate(life, random) ?? size, sizeOverLife.SizeZ?.Evaluate(life, random) ?? size);
    }

    public static Color32 GetColor(ParticleSystem system, in Particle particle) =>
        system.ColorOverLife is { Enabled: true } colorOverLife
            ? (Color)particle.Color * colorOverLife.Colors.Evaluate(particle.Life)
            : particle.Color;

    /// <summary>Rotation of a mesh particle, about a random axis.</summary>
    public static Quaternion GetRotation(in Particle particle)
    {
        // X and Y range from -0.5 to 0.5 while Z stays 0.5, so the axis never has length zero and
        // can be normalized.
        var axis = new Vector3(particle.GetRandom(RandomPurpose.AxisX), particle.GetRandom(RandomPurpose.AxisY), 0.5f)
            - new Vector3(0.5f, 0.5f, 0f);
        return Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), particle.Rotation);
    }
}
