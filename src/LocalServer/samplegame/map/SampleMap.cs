using System.Numerics;
using Orv;
using QuadTree;

namespace FleetClient.LocalServer;

/// <summary>A map of the sample game. Moves the ships in logic steps. Players only receive data of nearby ships.</summary>
/// <param name="name">Name of the client's scene for this map.</param>
internal sealed class SampleMap(string name)
{
    /// <summary>Largest valid x or z coordinate; the map is a square around the origin.</summary>
    private const float Border = 1000;

    /// <summary>
    /// Distance at which a ship becomes visible, and the larger one at which it disappears. The difference prevents
    /// flickering.
    /// </summary>
    private const float Sight = 60;
    private const float LostSight = 66;

    /// <summary>Maximum number of ships per message.</summary>
    private const int MostTold = 200;

    /// <summary>
    /// Number of steps over which the visibility checks are distributed. Each ship checks ten times a second.
    /// </summary>
    private const int Turns = 3;

    private readonly List<MapShip> ships = [];

    /// <summary>
    /// Finds ships near a position. The depth limit makes the smallest quarters about as large as a ship's view.
    /// </summary>
    private readonly QuadTree<MapShip> tree = new(2, 4, new Quad(-Border, -Border, Border, Border));
    private readonly List<UnitInfo> arrived = [];
    private readonly List<long> lost = [];
    private List<MapShip>? found;
    private int turn;

    /// <summary>
    /// Raised when a ship becomes visible to another one (true) or invisible (false). The first ship is the observer.
    /// </summary>
    public event Action<MapShip, MapShip, bool>? SightChanged;

    public string Name => name;

    /// <summary>True if a position is inside the map.</summary>
    public static bool Holds(Vector3 place) =>
        MathF.Abs(place.X) <= Border && MathF.Abs(place.Z) <= Border && MathF.Abs(place.Y) <= Border;

    public void Add(MapShip ship) => ships.Add(ship);

    /// <summary>Removes a ship and notifies all players who see it.</summary>
    public void Remove(MapShip ship)
    {
        if (!ships.Remove(ship))
        {
            return;
        }

        ship.HasLeft = true;
        foreach (var other in ship.Near)
        {
            other.Watchers.Remove(ship);
        }

        ship.Near.Clear();
        foreach (var other in ship.Watchers)
        {
            other.Near.Remove(ship);
            other.Tell(new M2C_RemoveUnits { Units = [ship.Id] });
            SightChanged?.Invoke(other, ship, false);
        }

        ship.Watchers.Clear();
    }

    public void Step(float seconds)
    {
        // Sending may close a session, which removes its ship from the list during this loop.
        tree.Clear();
        for (var i = ships.Count - 1; i >= 0; i = Math.Min(i, ships.Count) - 1)
        {
            var ship = ships[i];
            ship.Move(seconds);
            tree.Insert(ship, ship.Around(0));
        }

        turn = (turn + 1) % Turns;
        for (var i = ships.Count - 1 - turn; i >= 0; i = Math.Min(i, ships.Count) - Turns)
        {
            LookAround(ships[i]);
        }
    }

    private void LookAround(MapShip ship)
    {
        tree.SearchArea(ship.Around(Sight), ref found);
        var crowd = 0L;
        foreach (var other in found)
        {
            crowd += other.Mark;
        }

        // Fast path: usually the same ships are visible as in the last check.
        if (crowd == ship.Crowd && ship.Near.Count == found.Count - 1)
        {
            return;
        }

        ship.Crowd = crowd;
        foreach (var other in found)
        {
            if (other != ship && !other.HasLeft && ship.Near.Add(other))
            {
                other.Watchers.Add(ship);
                arrived.Add(other.Describe());
                SightChanged?.Invoke(ship, other, true);
            }
        }

        if (ship.Near.Count > found.Count - 1)
        {
            Lose(ship);
        }

        if (arrived.Count > 0)
        {
            foreach (var some in arrived.Chunk(MostTold))
            {
                ship.Tell(new M2C_CreateUnits { Units = [.. some] });
            }

            arrived.Clear();
        }
    }

    private void Lose(MapShip ship)
    {
        var reach = ship.Around(LostSight);
        foreach (var other in ship.Near)
        {
            if (!reach.Contains(other.Place.X, other.Place.Z))
            {
                lost.Add(other.Id);
                ship.Near.Remove(other);
                other.Watchers.Remove(ship);
                SightChanged?.Invoke(ship, other, false);
            }
        }

        if (lost.Count > 0)
        {
            ship.Tell(new M2C_RemoveUnits { Units = [.. lost] });
            lost.Clear();
        }
    }
}
