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
    private const float SightRange = 60;
    private const float LostSightRange = 66;

    /// <summary>Maximum number of ships per message.</summary>
    private const int MaxShipsPerMessage = 200;

    /// <summary>
    /// Number of steps over which the visibility checks are distributed. Each ship checks ten times a second.
    /// </summary>
    private const int CheckSteps = 3;

    private readonly List<MapShip> ships = [];

    /// <summary>
    /// Finds ships near a position. The depth limit makes the smallest quarters about as large as a ship's view.
    /// </summary>
    private readonly QuadTree<MapShip> shipTree = new(2, 4, new Quad(-Border, -Border, Border, Border));
    private readonly List<UnitInfo> appearedShips = [];
    private readonly List<long> disappearedIds = [];
    private List<MapShip>? nearbyShips;
    private int checkStep;

    /// <summary>
    /// Raised when a ship becomes visible to another one (true) or invisible (false). The first ship is the observer.
    /// </summary>
    public event Action<MapShip, MapShip, bool>? VisibilityChanged;

    public string Name => name;

    /// <summary>True if a position is inside the map.</summary>
    public static bool Contains(Vector3 position) =>
        MathF.Abs(position.X) <= Border && MathF.Abs(position.Z) <= Border && MathF.Abs(position.Y) <= Border;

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
            other.Send(new M2C_RemoveUnits { Units = [ship.Id] });
            VisibilityChanged?.Invoke(other, ship, false);
        }

        ship.Watchers.Clear();
    }

    public void Update(float seconds)
    {
        // Sending may close a session, which removes its ship from the list during this loop.
        shipTree.Clear();
        for (var i = ships.Count - 1; i >= 0; i = Math.Min(i, ships.Count) - 1)
        {
            var ship = ships[i];
            ship.UpdatePosition(seconds);
            shipTree.Insert(ship, ship.GetSearchArea(0));
        }

        checkStep = (checkStep + 1) % CheckSteps;
        for (var i = ships.Count - 1 - checkStep; i >= 0; i = Math.Min(i, ships.Count) - CheckSteps)
        {
            UpdateVisibility(ships[i]);
        }
    }

    private void UpdateVisibility(MapShip ship)
    {
        shipTree.SearchArea(ship.GetSearchArea(SightRange), ref nearbyShips);
        var checksum = 0L;
        foreach (var other in nearbyShips)
        {
            checksum += other.Mark;
        }

        // Fast path: usually the same ships are visible as in the last check.
        if (checksum == ship.VisibleChecksum && ship.Near.Count == nearbyShips.Count - 1)
        {
            return;
        }

        ship.VisibleChecksum = checksum;
        foreach (var other in nearbyShips)
        {
            if (other != ship && !other.HasLeft && ship.Near.Add(other))
            {
                other.Watchers.Add(ship);
                appearedShips.Add(other.CreateUnitInfo());
                VisibilityChanged?.Invoke(ship, other, true);
            }
        }

        if (ship.Near.Count > nearbyShips.Count - 1)
        {
            RemoveDistantShips(ship);
        }

        if (appearedShips.Count > 0)
        {
            foreach (var chunk in appearedShips.Chunk(MaxShipsPerMessage))
            {
                ship.Send(new M2C_CreateUnits { Units = [.. chunk] });
            }

            appearedShips.Clear();
        }
    }

    private void RemoveDistantShips(MapShip ship)
    {
        var viewArea = ship.GetSearchArea(LostSightRange);
        foreach (var other in ship.Near)
        {
            if (!viewArea.Contains(other.Place.X, other.Place.Z))
            {
                disappearedIds.Add(other.Id);
                ship.Near.Remove(other);
                other.Watchers.Remove(ship);
                VisibilityChanged?.Invoke(ship, other, false);
            }
        }

        if (disappearedIds.Count > 0)
        {
            ship.Send(new M2C_RemoveUnits { Units = [.. disappearedIds] });
            disappearedIds.Clear();
        }
    }
}
