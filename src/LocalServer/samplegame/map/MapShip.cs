using System.Numerics;
using FleetEngine;
using Orv;
using QuadTree;

namespace FleetClient.LocalServer;

/// <summary>A player's ship on a map of the sample game, and the ships that it sees.</summary>
/// <param name="id">Id of the player.</param>
/// <param name="shipRowId">Row id in the ship table.</param>
/// <param name="speed">World units per second.</param>
/// <param name="sendMessage">Sends a message to the player.</param>
internal sealed class MapShip(long id, int shipRowId, float speed, Action<IActorMessage> sendMessage)
{
    /// <summary>Messages store attributes such as the speed as integers, multiplied by this factor.</summary>
    private const int FixedPointScale = 10000;

    public long Id => id;

    public Vector3 Place { get; set; }

    public Vector3 Forward { get; private set; } = Vector3.UnitZ;

    /// <summary>Destination; null while the ship stands still.</summary>
    public Vector3? Target { get; private set; }

    /// <summary>Random number that identifies the ship within sums. See <see cref="VisibleChecksum"/>.</summary>
    public long Mark { get; } = Random.Shared.NextInt64();

    /// <summary>
    /// Sum of the <see cref="Mark"/> values of all ships that were visible in the last check, including this one. Detects
    /// changes quickly.
    /// </summary>
    public long VisibleChecksum { get; set; }

    /// <summary>True if the ship was removed from the map during the current step.</summary>
    public bool HasLeft { get; set; }

    /// <summary>Ships that the player can see.</summary>
    public HashSet<MapShip> Near { get; } = [];

    /// <summary>
    /// Ships whose players can see this ship. Not always symmetric with <see cref="Near"/>, because ships update their view
    /// at different times.
    /// </summary>
    public HashSet<MapShip> Watchers { get; } = [];

    public void Send(IActorMessage message) => sendMessage(message);

    /// <summary>Sends a message to the player and to all players who see the ship.</summary>
    public void SendToWatchers(IActorMessage message)
    {
        Send(message);
        foreach (var other in Watchers)
        {
            other.Send(message);
        }
    }

    public void SetTarget(Vector3 target)
    {
        Target = target;
        Forward = target - Place is { } direction && direction.LengthSquared() > 1e-6f ? Vector3.Normalize(direction) : Forward;
        SendToWatchers(new M2C_PathfindingResult
        {
            Id = id, X = Place.X, Y = Place.Y, Z = Place.Z, Xs = [target.X], Ys = [target.Y], Zs = [target.Z],
        });
    }

    /// <param name="error">Error for the waiting client. 0 if the ship has arrived or was told to stop.</param>
    public void Stop(int error = 0)
    {
        Target = null;
        var rotation = Maths.LookRotation(Forward);
        SendToWatchers(new M2C_Stop
        {
            Error = error, Id = id, X = Place.X, Y = Place.Y, Z = Place.Z,
            A = rotation.X, B = rotation.Y, C = rotation.Z, W = rotation.W,
        });
    }

    public void UpdatePosition(float seconds)
    {
        if (Target is not { } target)
        {
            return;
        }

        var (offset, step) = (target - Place, speed * seconds);
        if (offset.Length() > step)
        {
            Place += Forward * step;
        }
        else
        {
            Place = target;
            Stop();
        }
    }

    /// <summary>Square around the ship for the search in the quadtree.</summary>
    public Quad GetSearchArea(float radius) => new(Place.X - radius, Place.Z - radius, Place.X + radius, Place.Z + radius);

    public UnitInfo CreateUnitInfo() => new()
    {
        UnitId = id, ConfigId = shipRowId, X = Place.X, Y = Place.Y, Z = Place.Z,
        ForwardX = Forward.X, ForwardY = Forward.Y, ForwardZ = Forward.Z,
        Ks = [(int)NumericType.Speed], Vs = [(long)(speed * FixedPointScale)],
        MoveInfo = Target is { } target ? new MoveInfo { X = [target.X], Y = [target.Y], Z = [target.Z] } : null,
    };
}
