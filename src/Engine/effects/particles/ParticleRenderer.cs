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

public enum ParticleOrder
{
    /// <summary>Draws the newest particles in front.</summary>
    Birth,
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
    private static readonly ParticleOrdering ordering = new();

    private ParticleSystem? system;

    /// <summary>Meshes to draw in place of billboards. Each particle is drawn as a random one of them.</summary>
    [Authored]
    public List<Mesh> Meshes { get; set; } = [];

    [Authored]
    public ParticleAlignment Alignment { get; set; }

    [Authored]
    public ParticleOrder Order { get; set; }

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

    protected override void Draw(DrawList list)
    {
        if (System is not { ParticleCount: > 0 } drawn)
        {
            return;
        }

        var order = ordering.Sort(drawn, Order, list);
        if (Meshes.Count > 0)
        {
            DrawMeshes(list, drawn, order);
        }
        else
        {
            var item = NewItem(SharedMaterial ?? ParticleMaterials.Glow, Transform.LocalToWorld);

            // Use the emitter's position: systems of the same effect are at the same place and then keep their order.
            var middle = drawn.Main.InWorldSpace ? drawn.Bounds.Center : Transform.Position;
            item.Distance = Vector3.Dot(middle - list.Eye, list.Forward);
            new ParticleBillboards(drawn, list, Alignment, Stretch).Add(item, order);
        }
    }

    private void DrawMeshes(DrawList list, ParticleSystem drawn, ReadOnlySpan<int> order)
    {
        var toWorld = drawn.Main.InWorldSpace ? Matrix4x4.Identity : Transform.LocalToWorld;
        foreach (var index in order)
        {
            ref readonly var particle = ref drawn.Particles[index];
            var mesh = Meshes[(int)(particle.Draw(ParticleDraw.Mesh) * 0.9999f * Meshes.Count)];
            if (!Exists(mesh))
            {
                continue;
            }

            var place = Matrix4x4.CreateScale(ParticleLook.SizeOf(drawn, particle))
                * Matrix4x4.CreateFromQuaternion(ParticleLook.TurnOf(particle))
                * Matrix4x4.CreateTranslation(particle.Position)
                * toWorld;
            var item = NewItem(SharedMaterial, place);
            item.Tint = ParticleLook.ColorOf(drawn, particle);
            for (var part = 0; part < mesh.PartCount; part++)
            {
                item.SetMesh(mesh, part);
                list.Add(item);
            }
        }
    }
}
