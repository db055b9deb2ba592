using System.Numerics;
using FleetEngine;
using Orv;
using QuadTree;

namespace FleetClient.LocalServer;

/// <summary>A player's ship on a map of the sample game, and what it knows of others.</summary>
/// <param name="id">The player's own.</param>
/// <param name="row">Its number in the table of ships.</param>
/// <param name="speed">World units a second.</param>
/// <param name="tell">Reaches the player.</param>
internal sealed class MapShip(long id, int row, float speed, Action<IActorMessage> tell)
{
    /// <summary>Fractions are told in ten-thousandths.</summary>
    private const int Fraction = 10000;

    public long Id => id;

    public Vector3 Place { get; set; }

    public Vector3 Forward { get; private set; } = Vector3.UnitZ;

    /// <summary>None while it stands.</summary>
    public Vector3? Target { get; private set; }

    /// <summary>A number that tells ships apart even in sums.</summary>
    public long Mark { get; } = Random.Shared.NextInt64();

    /// <summary>The sum of those that were in sight last, this ship among them.</summary>
    public long Crowd { get; set; }

    /// <summary>It is on the map no more, though this step may still find it.</summary>
    public bool HasLeft { get; set; }

    /// <summary>Those that this player has been told of.</summary>
    public HashSet<MapShip> Near { get; } = [];

    /// <summary>Those whose players have been told of this ship. Each looks around in its own turn.</summary>
    public HashSet<MapShip> Watchers { get; } = [];

    public void Tell(IActorMessage message) => tell(message);

    /// <summary>Tells the player and all who see the ship.</summary>
    public void TellAll(IActorMessage message)
    {
        Tell(message);
        foreach (var other in Watchers)
        {
            other.Tell(message);
        }
    }

    public void GoTo(Vector3 target)
    {
        Target = target;
        Forward = target - Place is { } way && way.LengthSquared() > 1e-6f ? Vector3.Normalize(way) : Forward;
        TellAll(new M2C_PathfindingResult
        {
            Id = id, X = Place.X, Y = Place.Y, Z = Place.Z, Xs = [target.X], Ys = [target.Y], Zs = [target.Z],
        });
    }

    /// <param name="error">For who waits for the stop: 0 where the ship was to go, or when it was to stop.</param>
    public void Stop(int error = 0)
    {
        Target = null;
        var rotation = Maths.LookRotation(Forward);
        TellAll(new M2C_Stop
        {
            Error = error, Id = id, X = Place.X, Y = Place.Y, Z = Place.Z,
            A = rotation.X, B = rotation.Y, C = rotation.Z, W = rotation.W,
        });
    }

    public void Move(float seconds)
    {
        if (Target is not { } target)
        {
            return;
        }

        var (way, step) = (target - Place, speed * seconds);
        if (way.Length() > step)
        {
            Place += Forward * step;
        }
        else
        {
            Place = target;
            Stop();
        }
    }

    /// <summary>The square around the ship in which others lie.</summary>
    public Quad Around(float reach) => new(Place.X - reach, Place.Z - reach, Place.X + reach, Place.Z + reach);

    public UnitInfo Describe() => new()
    {
        UnitId = id, ConfigId = row, X = Place.X, Y = Place.Y, Z = Place.Z,
        ForwardX = Forward.X, ForwardY = Forward.Y, ForwardZ = Forward.Z,
        Ks = [(int)NumericType.Speed], Vs = [(long)(speed * Fraction)],
        MoveInfo = Target is { } target ? new MoveInfo { X = [target.X], Y = [target.Y], Z = [target.Z] } : null,
    };
}
