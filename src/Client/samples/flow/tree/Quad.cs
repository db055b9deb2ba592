namespace QuadTree;

/// <summary>A rectangle with its sides along the axes.</summary>
public struct Quad
{
    public Quad(float minX, float minY, float maxX, float maxY) => Set(minX, minY, maxX, maxY);

    public float MinX { get; set; }

    public float MinY { get; set; }

    public float MaxX { get; set; }

    public float MaxY { get; set; }

    public void Set(float minX, float minY, float maxX, float maxY) =>
        (MinX, MinY, MaxX, MaxY) = (minX, minY, maxX, maxY);

    /// <summary>Rectangles that only touch do not intersect.</summary>
    public readonly bool Intersects(in Quad other) =>
        MinX < other.MaxX && MinY < other.MaxY && MaxX > other.MinX && MaxY > other.MinY;

    /// <summary>A rectangle contains itself.</summary>
    public readonly bool Contains(in Quad other) =>
        other.MinX >= MinX && other.MinY >= MinY && other.MaxX <= MaxX && other.MaxY <= MaxY;

    /// <summary>Points on the edge lie outside.</summary>
    public readonly bool Contains(float x, float y) => x > MinX && y > MinY && x < MaxX && y < MaxY;
}
