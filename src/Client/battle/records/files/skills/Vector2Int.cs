namespace Orv;

/// <summary>Two whole numbers of a record, mostly the least and the most.</summary>
public record struct Vector2Int(int x, int y);
