/*
 * Writes one quad per particle into a draw list, with corners at the centre plus or minus two half
 * axes. The constructor computes the axes that all particles share. AddBillboards then adjusts
 * them per particle, through GetVelocityAxes if stretch is above 0 and otherwise through GetAxes.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>Generates the triangles of billboard particles for one image.</summary>
internal readonly ref struct ParticleBillboards
{
    private readonly ParticleSystem system;
    private readonly DrawList drawList;
    private readonly float stretch;
    private readonly bool facesCamera;
    private readonly Vector3 right;
    private readonly Vector3 up;

    public ParticleBillboards(ParticleSystem system, DrawList drawList, ParticleAlignment alignment, float stretch)
    {
        (this.system, this.drawList, this.stretch) = (system, drawList, stretch);
        facesCamera = alignment == ParticleAlignment.Facing;
        // Facing billboards also take the camera's axes, but GetAxes uses only their up vector, as
        // a reference. Without a camera, the world axes are used.
        var axes = alignment switch
        {
            ParticleAlignment.Local => system.Transform.Rotation,
            ParticleAlignment.World => Quaternion.Identity,
            _ => drawList.Camera?.Transform.Rotation ?? Quaternion.Identity,
        };
        (right, up) = (Vector3.Transform(Maths.Right, axes), Vector3.Transform(Maths.Up, axes));
    }

    public void AddBillboards(in DrawItem item, ReadOnlySpan<int> sortedIndices)
    {
        // Each quad needs four vertices and six indices, as its two triangles share two corners.
        drawList.Add(item, sortedIndices.Length * 4, sortedIndices.Length * 6, out var vertices, out var indices);
        var inWorldSpace = system.Main.InWorldSpace;
        var toWorld = inWorldSpace ? Matrix4x4.Identity : system.Transform.LocalToWorld;
        // The matrix moves only positions and velocities, so the size of particles in local space
        // must be scaled separately.
        var scale = inWorldSpace ? 1f : system.Scale;
        for (var i = 0; i < sortedIndices.Length; i++)
        {
            ref readonly var particle = ref system.Particles[sortedIndices[i]];
            var center = Vector3.Transform(particle.Position, toWorld);
            var halfSize = ParticleAppearance.GetSize(system, particle) * (scale / 2f);
            // TransformNormal leaves out the translation, which must not affect a velocity.
            // Stretched particles ignore their rotation and the alignment.
            var (x, y) = stretch > 0f
                ? GetVelocityAxes(Vector3.TransformNormal(particle.Velocity, toWorld), center, halfSize)
                : GetAxes(center, halfSize, particle.Rotation);
            var color = ParticleAppearance.GetColor(system, particle);
            var (age, colorRandom) = (particle.Life, particle.GetRandom(RandomPurpose.Color));
            var firstVertex = i * 4;
            vertices[firstVertex] = new DynamicVertex(center - x - y, color, new Vector4(0, 0, age, colorRandom));
            vertices[firstVertex + 1] = new DynamicVertex(center + x - y, color, new Vector4(1, 0, age, colorRandom));
            vertices[firstVertex + 2] = new DynamicVertex(center - x + y, color, new Vector4(0, 1, age, colorRandom));
            vertices[firstVertex + 3] = new DynamicVertex(center + x + y, color, new Vector4(1, 1, age, colorRandom));
            // Both triangles have the same winding. Indices count from the first vertex of this
            // call: the second particle has vertices 4 to 7 and the indices 4, 6, 5, 5, 6, 7.
            ReadOnlySpan<int> quad =
                [firstVertex, firstVertex + 2, firstVertex + 1, firstVertex + 1, firstVertex + 2, firstVertex + 3];
            quad.CopyTo(indices[(i * 6)..]);
        }
    }

    /// <summary>Half the billboard's width and height as vectors, rotated in its plane.</summary>
    private (Vector3 X, Vector3 Y) GetAxes(Vector3 center, Vector3 halfSize, float rotation)
    {
        var (x, y) = (right, up);
        if (facesCamera)
        {
            // Each particle gets its own plane, perpendicular to the line from the viewer. With up
            // along Y and the particle straight ahead along Z, the cross products give X and Y
            // again.
            x = Maths.Normalize(Vector3.Cross(up, center - drawList.ViewerPosition));
            y = Maths.Normalize(Vector3.Cross(center - drawList.ViewerPosition, x));
        }

        var (sin, cos) = MathF.SinCos(rotation);
        // The axes are rotated before they are scaled, so width and height keep their lengths. At
        // a quarter turn, x points along the old y and y along the negative old x.
        return ((x * cos + y * sin) * halfSize.X, (y * cos - x * sin) * halfSize.Y);
    }

    /// <summary>Like <see cref="GetAxes"/>, but with y along the velocity, for stretched particles.</summary>
    private (Vector3 X, Vector3 Y) GetVelocityAxes(Vector3 velocity, Vector3 center, Vector3 halfSize)
    {
        var yAxis = Maths.Normalize(velocity);
        var xAxis = Maths.Normalize(Vector3.Cross(yAxis, center - drawList.ViewerPosition));
        // The full length grows by speed times stretch, half of it at each end. With a speed of 4,
        // a stretch of 0.5 and a half height of 1, the new half height is 2.
        return (xAxis * halfSize.X, yAxis * (halfSize.Y + velocity.Length() * stretch / 2f));
    }
}
