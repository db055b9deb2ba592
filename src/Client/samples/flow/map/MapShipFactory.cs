using System.Numerics;
using Orv.Config;
using PB;

namespace Orv;

/// <summary>Creates the ships of a map from server data, which is validated.</summary>
internal static class MapShipFactory
{
    /// <summary>Largest valid coordinate in messages from the server.</summary>
    private const float MaxCoordinate = 100_000;

    /// <summary>
    /// Creates a ship and continues its movement. Returns null and logs a warning if the data is invalid: unknown table row,
    /// duplicate id or bad position.
    /// </summary>
    public static async OrvTask<Unit?> Create(Scene map, UnitInfo info)
    {
        var position = new Vector3(info.X, info.Y, info.Z);
        var forward = new Vector3(info.ForwardX, info.ForwardY, info.ForwardZ);
        var error = map.GetComponent<UnitComponent>()!.Get(info.UnitId) is not null ? "its id is already used"
            : SpaceshipCategory.Instance?.Contain(info.ConfigId) != true ? $"unknown config id {info.ConfigId}"
            : !IsValidPosition(position) || !IsValidPosition(forward) ? "its position or direction is invalid"
            : info.Ks.Count != info.Vs.Count ? "the number of attribute keys and values differs"
            : null;
        if (error is not null)
        {
            Log.Warning($"The ship {info.UnitId} can't be created: {error}.");
            return null;
        }

        var ship = await UnitFactory.CreateAsync(map, info, EntityType.Orv_Spaceship);
        ship.AddComponent<ObjectWait>();
        ship.AddComponent<MoveComponent>();

        // Patrol points are relative to where each ship entered, so that ships don't overlap.
        var patrol = ship.AddComponent<XunLuoPathComponent>();
        patrol.path = [.. patrol.path.Select(point => position + point)];
        for (var i = 0; i < info.Ks.Count; i++)
        {
            ship.GetComponent<NumericComponent>()!.SetNoEvent(info.Ks[i], info.Vs[i]);
        }

        (ship.Position, ship.Forward) = (position, forward);
        if (info.MoveInfo is { } moveInfo)
        {
            MoveAlongPath(ship, moveInfo.X, moveInfo.Y, moveInfo.Z);
        }

        return ship;
    }

    /// <summary>Moves a ship from its position along a path. An invalid path is ignored and logged.</summary>
    public static void MoveAlongPath(Unit ship, List<float> x, List<float> y, List<float> z)
    {
        var path = new List<Vector3>(x.Count + 1) { ship.Position };
        if (x.Count == y.Count && x.Count == z.Count)
        {
            path.AddRange(x.Select((_, i) => new Vector3(x[i], y[i], z[i])));
        }

        if (path.Count > 1 && path.TrueForAll(IsValidPosition))
        {
            MoveHelper.MoveToAsync(ship, path).Coroutine();
        }
        else
        {
            Log.Warning($"The path of the ship {ship.Id} is invalid.");
        }
    }

    public static bool IsValidPosition(Vector3 position) =>
        MathF.Abs(position.X) <= MaxCoordinate && MathF.Abs(position.Y) <= MaxCoordinate
            && MathF.Abs(position.Z) <= MaxCoordinate;

    public static bool IsValidRotation(Quaternion rotation) => rotation.Length() is > 0.9f and < 1.1f;
}
