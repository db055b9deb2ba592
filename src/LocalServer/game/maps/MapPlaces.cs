using System.Numerics;
using PB;

namespace FleetClient.LocalServer;

/// <summary>Converts between positions in messages (<see cref="DungeonPos"/>) and vectors.</summary>
public static class MapPlaces
{
    public static Vector2 ToPlace(this DungeonPos? pos) => pos is null ? default : new Vector2(pos.x, pos.y);

    public static DungeonPos ToPos(this Vector2 place) => new() { x = place.X, y = place.Y };
}
