/*
 * Combines a particle's initial values with the system's over-life settings to get what is drawn
 * at its current life. The particle is only read, so its initial values stay intact for the next
 * frame.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Computes a particle's current size, colour and rotation.</summary>
internal static class ParticleLook
{
    public static Vector3 SizeOf(ParticleSystem system, in Particle particle)
    {
        var change = system.SizeOverLife;
        if (!change.Enabled)
        {
            return particle.Size;
        }

        var (life, draw) = (particle.Life, particle.Draw(ParticleDraw.Size));
        var size = change.Size.At(life, draw);
        // Axes without a value of their own take the x factor: a factor of 2 alone doubles all
        // three.
        return particle.Size
            * new Vector3(size, change.SizeY?.At(life, draw) ?? size, change.SizeZ?.At(life, draw) ?? size);
    }

    public static Color32 ColorOf(ParticleSystem system, in Particle particle) =>
        system.ColorOverLife is { Enabled: true } change
            ? (Color)particle.Color * change.Colors.Evaluate(particle.Life)
            : particle.Color;

    /// <summary>Rotation of a mesh particle, about a random axis.</summary>
    public static Quaternion TurnOf(in Particle particle)
    {
        // The fixed z of 0.5 keeps the axis from having zero length, which Normalize would turn
        // into NaN.
        var axis = new Vector3(particle.Draw(ParticleDraw.AxisX), particle.Draw(ParticleDraw.AxisY), 0.5f)
            - new Vector3(0.5f, 0.5f, 0f);
        return Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), particle.Rotation);
    }
}
