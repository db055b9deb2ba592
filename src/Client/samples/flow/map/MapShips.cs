using System.Numerics;
using Orv.Config;
using PB;

namespace Orv;

/// <summary>Makes the ships of a map from what its server says of them, which is not to be trusted.</summary>
internal static class MapShips
{
    /// <summary>No map reaches farther.</summary>
    private const float Farthest = 100_000;

    /// <summary>
    /// A ship in its place, able to walk; if it is on its way, it goes on. None, with a line in the log, when its row is
    /// unknown, its number taken or its place nowhere.
    /// </summary>
    public static async OrvTask<Unit?> Create(Scene map, UnitInfo info)
    {
        var place = new Vector3(info.X, info.Y, info.Z);
        var forward = new Vector3(info.ForwardX, info.ForwardY, info.ForwardZ);
        var fault = map.GetComponent<UnitComponent>()!.Get(info.UnitId) is not null ? "its number is taken"
            : SpaceshipCategory.Instance?.Contain(info.ConfigId) != true ? $"there is no row {info.ConfigId}"
            : !IsSomewhere(place) || !IsSomewhere(forward) ? "it is nowhere"
            : info.Ks.Count != info.Vs.Count ? "its numbers have no values"
            : null;
        if (fault is not null)
        {
            Log.Warning($"The ship {info.UnitId} can't come: {fault}.");
            return null;
        }

        var ship = await UnitFactory.CreateAsync(map, info, EntityType.Orv_Spaceship);
        ship.AddComponent<ObjectWait>();
        ship.AddComponent<MoveComponent>();

        // Each patrols from where it came in: two on one round would lie in each other.
        var round = ship.AddComponent<XunLuoPathComponent>();
        round.path = [.. round.path.Select(point => place + point)];
        for (var i = 0; i < info.Ks.Count; i++)
        {
            ship.GetComponent<NumericComponent>()!.SetNoEvent(info.Ks[i], info.Vs[i]);
        }

        (ship.Position, ship.Forward) = (place, forward);
        if (info.MoveInfo is { } way)
        {
            Walk(ship, way.X, way.Y, way.Z);
        }

        return ship;
    }

    /// <summary>Lets a ship walk along points from where it stands. What can't be walked is one line in the log.</summary>
    public static void Walk(Unit ship, List<float> x, List<float> y, List<float> z)
    {
        var path = new List<Vector3>(x.Count + 1) { ship.Position };
        if (x.Count == y.Count && x.Count == z.Count)
        {
            path.AddRange(x.Select((_, i) => new Vector3(x[i], y[i], z[i])));
        }

        if (path.Count > 1 && path.TrueForAll(IsSomewhere))
        {
            MoveHelper.MoveToAsync(ship, path).Coroutine();
        }
        else
        {
            Log.Warning($"The way of the ship {ship.Id} leads nowhere.");
        }
    }

    public static bool IsSomewhere(Vector3 place) =>
        MathF.Abs(place.X) <= Farthest && MathF.Abs(place.Y) <= Farthest && MathF.Abs(place.Z) <= Farthest;

    public static bool IsRotation(Quaternion rotation) => rotation.Length() is > 0.9f and < 1.1f;
}
