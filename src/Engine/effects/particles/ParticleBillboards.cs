using System.Numerics;

namespace FleetEngine;

/// <summary>Generates the triangles of billboard particles for one image.</summary>
internal readonly ref struct ParticleBillboards
{
    private readonly ParticleSystem system;
    private readonly DrawList list;
    private readonly float stretch;
    private readonly bool isFacing;
    private readonly Vector3 right;
    private readonly Vector3 up;

    public ParticleBillboards(ParticleSystem system, DrawList list, ParticleAlignment alignment, float stretch)
    {
        (this.system, this.list, this.stretch) = (system, list, stretch);
        isFacing = alignment == ParticleAlignment.Facing;
        var axes = alignment switch
        {
            ParticleAlignment.Local => system.Transform.Rotation,
            ParticleAlignment.World => Quaternion.Identity,
            _ => list.Camera?.Transform.Rotation ?? Quaternion.Identity,
        };
        (right, up) = (Vector3.Transform(Maths.Right, axes), Vector3.Transform(Maths.Up, axes));
    }

    public void Add(in DrawItem item, ReadOnlySpan<int> order)
    {
        list.Add(item, order.Length * 4, order.Length * 6, out var vertices, out var indices);
        var inWorld = system.Main.InWorldSpace;
        var toWorld = inWorld ? Matrix4x4.Identity : system.Transform.LocalToWorld;
        var scale = inWorld ? 1f : system.Scale;
        for (var i = 0; i < order.Length; i++)
        {
            ref readonly var particle = ref system.Particles[order[i]];
            var center = Vector3.Transform(particle.Position, toWorld);
            var half = ParticleLook.SizeOf(system, particle) * (scale / 2f);
            var (x, y) = stretch > 0f
                ? AxesAlong(Vector3.TransformNormal(particle.Velocity, toWorld), center, half)
                : AxesOf(center, half, particle.Rotation);
            var color = ParticleLook.ColorOf(system, particle);
            var (life, look) = (particle.Life, particle.Draw(ParticleDraw.Look));
            var corner = i * 4;
            vertices[corner] = new FlatVertex(center - x - y, color, new Vector4(0, 0, life, look));
            vertices[corner + 1] = new FlatVertex(center + x - y, color, new Vector4(1, 0, life, look));
            vertices[corner + 2] = new FlatVertex(center - x + y, color, new Vector4(0, 1, life, look));
            vertices[corner + 3] = new FlatVertex(center + x + y, color, new Vector4(1, 1, life, look));
            ReadOnlySpan<int> quad = [corner, corner + 2, corner + 1, corner + 1, corner + 2, corner + 3];
            quad.CopyTo(indices[(i * 6)..]);
        }
    }

    /// <summary>Half the billboard's width and height as vectors, rotated in its plane.</summary>
    private (Vector3 X, Vector3 Y) AxesOf(Vector3 center, Vector3 half, float rotation)
    {
        var (x, y) = (right, up);
        if (isFacing)
        {
            x = Maths.Normalize(Vector3.Cross(up, center - list.Eye));
            y = Maths.Normalize(Vector3.Cross(center - list.Eye, x));
        }

        var (sin, cos) = MathF.SinCos(rotation);
        return ((x * cos + y * sin) * half.X, (y * cos - x * sin) * half.Y);
    }

    /// <summary>Like <see cref="AxesOf"/>, but with y along the velocity, for stretched particles.</summary>
    private (Vector3 X, Vector3 Y) AxesAlong(Vector3 velocity, Vector3 center, Vector3 half)
    {
        var along = Maths.Normalize(velocity);
        var across = Maths.Normalize(Vector3.Cross(along, center - list.Eye));
        return (across * half.X, along * (half.Y + velocity.Length() * stretch / 2f));
    }
}
