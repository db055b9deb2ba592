using System.Numerics;
using PB;

namespace FleetClient.LocalServer;

/// <summary>Converts between positions in messages (<see cref="DungeonPos"/>) and vectors.</summary>
public static class MapPositionExtensions
{
    public static Vector2 ToVector(this DungeonPos? pos) => pos is null ? default : new Vector2(pos.x, pos.y);

    public static DungeonPos ToPos(this Vector2 position) => new() { x = position.X, y = position.Y };
}
