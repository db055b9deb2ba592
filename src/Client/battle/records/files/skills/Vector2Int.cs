namespace Orv;

/// <summary>Two integers, usually minimum and maximum.</summary>
public record struct Vector2Int(int x, int y);
