/*
 * Orders indices instead of particles, because the particles must stay sorted by age. The index
 * array starts in an order by age, and only the distance mode sorts it again.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Sorts particles for drawing, those in front last.</summary>
internal sealed class ParticleSorter
{
    /// <summary>
    /// Grows to twice the need, so that a slowly rising count does not allocate in each frame. The
    /// returned span points into it and is overwritten by the next call.
    /// </summary>
    private int[] sortedIndices = [];
    private float[] distances = [];

    public ReadOnlySpan<int> SortParticles(ParticleSystem system, ParticleSortMode sortMode, DrawList drawList)
    {
        var particles = system.Particles;
        if (sortedIndices.Length < particles.Length)
        {
            sortedIndices = new int[particles.Length * 2];
            distances = new float[sortedIndices.Length];
        }

        for (var i = 0; i < particles.Length; i++)
        {
            sortedIndices[i] = sortMode == ParticleSortMode.OldestInFront ? particles.Length - 1 - i : i;
        }

        if (sortMode == ParticleSortMode.Distance)
        {
            // Transforming the camera direction once is faster than transforming every particle to world space.
            var forward = system.Main.InWorldSpace ? drawList.Forward : Vector3.TransformNormal(
                drawList.Forward, Matrix4x4.Transpose(system.Transform.LocalToWorld));
            for (var i = 0; i < particles.Length; i++)
            {
                // Negated because the sort is ascending: depths 2 and 7 become -2 and -7, so the
                // farther particle is drawn first. The camera position is left out, as it shifts
                // all depths equally.
                distances[i] = -Vector3.Dot(particles[i].Position, forward);
            }

            distances.AsSpan(0, particles.Length).Sort(sortedIndices.AsSpan(0, particles.Length));
        }

        return sortedIndices.AsSpan(0, particles.Length);
    }
}
