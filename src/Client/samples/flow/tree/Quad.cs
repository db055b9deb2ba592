namespace QuadTree;

/// <summary>Axis-aligned rectangle on a map, for <see cref="QuadTree{T}"/>.</summary>
public struct Quad
{
    public Quad(float minX, float minY, float maxX, float maxY) => Set(minX, minY, maxX, maxY);

    public float MinX { get; set; }

    public float MinY { get; set; }

    public float MaxX { get; set; }

    public float MaxY { get; set; }

    public void Set(float minX, float minY, float maxX, float maxY) =>
        (MinX, MinY, MaxX, MaxY) = (minX, minY, maxX, maxY);

    /// <summary>True if the rectangles overlap. False if they only touch.</summary>
    public readonly bool Intersects(in Quad other) =>
        MinX < other.MaxX && MinY < other.MaxY && MaxX > other.MinX && MaxY > other.MinY;

    /// <summary>True if the other rectangle is inside or equal.</summary>
    public readonly bool Contains(in Quad other) =>
        other.MinX >= MinX && other.MinY >= MinY && other.MaxX <= MaxX && other.MaxY <= MaxY;

    /// <summary>True if the point is inside the rectangle. False for points on the edge.</summary>
    public readonly bool Contains(float x, float y) => x > MinX && y > MinY && x < MaxX && y < MaxY;
}
