using System.Numerics;

namespace FleetEngine;

public enum MeshPartShape
{
    Box,

    /// <summary>Upright prism with <see cref="MeshPart.Sides"/> sides.</summary>
    Drum,

    /// <summary>Ring around the y axis. The z size is the width of its band.</summary>
    Hoop,
}

/// <summary>A simple part of a ship or station, which can be repeated around the y axis of the whole object.</summary>
public sealed record MeshPart
{
    private static readonly Color defaultPaint = Color.Hex("#8A94A6");

    public MeshPartShape Shape { get; init; }

    public Vector3 Size { get; init; } = Vector3.One;

    public Vector3 Place { get; init; }

    /// <summary>Rotation about the part's own centre, as Euler angles in degrees.</summary>
    public Vector3 Turn { get; init; }

    /// <summary>Number of copies, evenly distributed around the y axis of the whole object.</summary>
    public int Count { get; init; } = 1;

    /// <summary>True to add the part a second time on the other side, mirrored at x = 0.</summary>
    public bool IsMirrored { get; init; }

    /// <summary>Number of sides of drums and hoops.</summary>
    public int Sides { get; init; } = 8;

    /// <summary>Width of the top as a fraction of the base.</summary>
    public float Taper { get; init; } = 1f;

    public Color Paint { get; init; } = defaultPaint;

    /// <summary>Brightness of the surface: 0 for painted metal, 1 for a luminous surface.</summary>
    public float Glow { get; init; }

    /// <summary>True to paint the part in the team's colour.</summary>
    public bool HasTeamColor { get; init; }

    internal void AddTo(MeshBuilder builder)
    {
        var objectMatrix = builder.Place;
        (builder.Paint, builder.Glow, builder.TeamColorStrength) = (Paint, Glow, HasTeamColor ? 1f : 0f);
        for (var i = 0; i < Count; i++)
        {
            var partMatrix = Matrix4x4.CreateFromQuaternion(Maths.Euler(Turn.X, Turn.Y, Turn.Z))
                * Matrix4x4.CreateTranslation(Place) * Matrix4x4.CreateRotationY(i * MathF.Tau / Count);
            builder.Place = partMatrix * objectMatrix;
            AddShape(builder);
            if (IsMirrored)
            {
                builder.Place = partMatrix * Matrix4x4.CreateScale(-1f, 1f, 1f) * objectMatrix;
                AddShape(builder);
            }
        }

        (builder.Place, builder.Glow, builder.TeamColorStrength) = (objectMatrix, 0f, 0f);
    }

    private void AddShape(MeshBuilder builder)
    {
        switch (Shape)
        {
            case MeshPartShape.Box:
                builder.AddBox(Vector3.Zero, Size, Taper);
                break;
            case MeshPartShape.Drum:
                builder.AddLoft(CreateRing(1f, -0.5f), CreateRing(Taper, 0.5f));
                break;
            case MeshPartShape.Hoop:
                BuildHoop(builder);
                break;
        }
    }

    private Vector3[] CreateRing(float scale, float height) =>
        [
            .. Enumerable.Range(0, Sides).Select(side =>
                GetRingPoint(side, scale) * Size with { Y = 1f } / 2f + Vector3.UnitY * Size.Y * height),
        ];

    private void BuildHoop(MeshBuilder builder)
    {
        var (outerRadius, innerRadius, halfHeight) = (Size.X / 2f, Size.X / 2f - Size.Z, Size.Y / 2f);
        for (var side = 0; side < Sides; side++)
        {
            builder.AddLoft(CreateSection(side), CreateSection(side + 1));
        }

        Vector3[] CreateSection(int side)
        {
            var (direction, up) = (GetRingPoint(side, 1f), Vector3.UnitY * halfHeight);
            return [direction * outerRadius - up, direction * outerRadius + up, direction * innerRadius + up,
                direction * innerRadius - up];
        }
    }

    private Vector3 GetRingPoint(int side, float radius)
    {
        var (sin, cos) = PortableMath.SinCos((side + 0.5f) / Sides * MathF.Tau);
        return new Vector3(cos, 0f, sin) * radius;
    }
}
