using System.Numerics;

namespace FleetEngine;

public enum ParticleAlignment
{
    /// <summary>Billboards parallel to the image plane.</summary>
    View,

    /// <summary>Billboards that face the camera's position.</summary>
    Facing,

    /// <summary>Billboards aligned with the world's axes.</summary>
    World,

    /// <summary>Billboards aligned with the emitter's axes.</summary>
    Local,
}

public enum ParticleSortMode
{
    /// <summary>Draws the newest particles in front.</summary>
    NewestInFront,
    OldestInFront,

    /// <summary>Draws the nearest particles in front.</summary>
    Distance,
}

/// <summary>
/// Draws the particles of the <see cref="ParticleSystem"/> on the same object, as billboards or as meshes. Shaders of
/// billboards get the texture coordinates in uv.xy, the age from 0 to 1 in uv.z, and a constant random number per
/// particle in uv.w.
/// </summary>
public sealed class ParticleRenderer : Renderer
{
    /// <summary>Sorts the particles. Shared, because renderers draw one after another.</summary>
    private static readonly ParticleSorter sorter = new();

    private ParticleSystem? system;

    /// <summary>Meshes to draw in place of billboards. Each particle is drawn as a random one of them.</summary>
    [Authored]
    public List<Mesh> Meshes { get; set; } = [];

    [Authored]
    public ParticleAlignment Alignment { get; set; }

    [Authored]
    public ParticleSortMode Order { get; set; }

    /// <summary>
    /// Stretches billboards along their velocity, by the distance that they move in this many seconds. 0 for no
    /// stretching.
    /// </summary>
    [Authored]
    public float Stretch { get; set; }

    public override Bounds Bounds
    {
        get
        {
            var bounds = System?.Bounds ?? new Bounds(Transform.Position, default);
            return Stretch > 0f ? bounds with { Extents = bounds.Extents * (1f + Stretch) } : bounds;
        }
    }

    private ParticleSystem? System => system = Exists(system) ? system : GetComponent<ParticleSystem>();

    protected override void Draw(DrawList drawList)
    {
        if (System is not { ParticleCount: > 0 } particleSystem)
        {
            return;
        }

        var sortedIndices = sorter.SortParticles(particleSystem, Order, drawList);
        if (Meshes.Count > 0)
        {
            DrawMeshes(drawList, particleSystem, sortedIndices);
        }
        else
        {
            var item = CreateItem(SharedMaterial ?? ParticleMaterials.Glow, Transform.LocalToWorld);

            // Use the emitter's position: systems of the same effect are at the same place and then keep their order.
            var center = particleSystem.Main.InWorldSpace ? particleSystem.Bounds.Center : Transform.Position;
            item.Distance = Vector3.Dot(center - drawList.ViewerPosition, drawList.Forward);
            new ParticleBillboards(particleSystem, drawList, Alignment, Stretch).AddBillboards(item, sortedIndices);
        }
    }

    private void DrawMeshes(DrawList drawList, ParticleSystem particleSystem, ReadOnlySpan<int> sortedIndices)
    {
        var toWorld = particleSystem.Main.InWorldSpace ? Matrix4x4.Identity : Transform.LocalToWorld;
        foreach (var index in sortedIndices)
        {
            ref readonly var particle = ref particleSystem.Particles[index];
            var mesh = Meshes[(int)(particle.GetRandom(RandomPurpose.Mesh) * 0.9999f * Meshes.Count)];
            if (!Exists(mesh))
            {
                continue;
            }

            var matrix = Matrix4x4.CreateScale(ParticleAppearance.GetSize(particleSystem, particle))
                * Matrix4x4.CreateFromQuaternion(ParticleAppearance.GetRotation(particle))
                * Matrix4x4.CreateTranslation(particle.Position)
                * toWorld;
            var item = CreateItem(SharedMaterial, matrix);
            item.Tint = ParticleAppearance.GetColor(particleSystem, particle);
            for (var submeshIndex = 0; submeshIndex < mesh.SubmeshCount; submeshIndex++)
            {
                item.SetMesh(mesh, submeshIndex);
                drawList.Add(item);
            }
        }
    }
}
