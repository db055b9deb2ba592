/*
 * Produces particle indices in drawing order and leaves the particles themselves sorted by age,
 * which the modes based on age rely on. Both arrays are reused between calls and only grow.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Sorts particles for drawing, those in front last.</summary>
internal sealed class ParticleOrdering
{
    private int[] order = [];
    private float[] distances = [];

    /// <summary>
    /// The result is a view of the shared array, so it must be used before the next call overwrites
    /// it.
    /// </summary>
    public ReadOnlySpan<int> Sort(ParticleSystem system, ParticleOrder by, DrawList list)
    {
        var particles = system.Particles;
        if (order.Length < particles.Length)
        {
            order = new int[particles.Length * 2];
            distances = new float[order.Length];
        }

        for (var i = 0; i < particles.Length; i++)
        {
            // Particles are stored oldest first, so three of them give 2, 1, 0 to draw the oldest
            // last.
            order[i] = by == ParticleOrder.OldestInFront ? particles.Length - 1 - i : i;
        }

        if (by == ParticleOrder.Distance)
        {
            // Transforming the camera direction once is faster than transforming every particle to world space.
            var ahead = system.Main.InWorldSpace ? list.Forward : Vector3.TransformNormal(
                list.Forward, Matrix4x4.Transpose(system.Transform.LocalToWorld));
            for (var i = 0; i < particles.Length; i++)
            {
                distances[i] = -Vector3.Dot(particles[i].Position, ahead);
            }

            distances.AsSpan(0, particles.Length).Sort(order.AsSpan(0, particles.Length));
        }

        return order.AsSpan(0, particles.Length);
    }
}
