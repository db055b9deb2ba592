using System.Globalization;
using System.Numerics;
using System.Text.Json;

namespace FleetClient.LocalServer;

/// <summary>The galaxies of a war and the roads between them. Immutable.</summary>
internal sealed class LegionMap
{
    /// <summary>Distance from a galaxy's centre at which fleets arrive, if the table has no position.</summary>
    private const float EntranceRadius = 900;

    private static readonly int fleetSpeed = MapTables.Setting(187);
    private static readonly int jumpTime = MapTables.Setting(188);
    private readonly Dictionary<int, LegionGalaxyRow> galaxies;

    /// <param name="warType">Kind of war in the names of the tables: Gve or Gvg.</param>
    public LegionMap(string warType)
    {
        galaxies = ServerContent.Read<List<LegionGalaxyRow>>($"Legion{warType}Galaxy").ToDictionary(static row => row.Id);
        foreach (var area in ServerContent.Read<List<AreaRow>>($"Legion{warType}Area"))
        {
            galaxies[area.capitalGalaxy].IsCapital = true;
        }

        const string Column = "column";
        foreach (var row in ServerContent.Read<List<Dictionary<string, JsonElement>>>($"Legion{warType}BigMap"))
        {
            foreach (var (name, cell) in row.Where(static cell => cell.Key.StartsWith(Column, StringComparison.Ordinal)))
            {
                // The cell is the galaxy's id, or an array that ends with it.
                var galaxy = cell.ValueKind == JsonValueKind.Array ? cell.EnumerateArray().Last() : cell;
                galaxies[galaxy.GetInt32()].Cell = new Vector2(
                    row["rowId"].GetInt32(), int.Parse(name[Column.Length..], CultureInfo.InvariantCulture));
            }
        }
    }

    public IEnumerable<LegionGalaxyRow> Galaxies => galaxies.Values;

    /// <summary>Seconds that a fleet needs to prepare for a flight between galaxies.</summary>
    public static int JumpTime => jumpTime;

    /// <summary>Duration of the flight in seconds, without the preparation.</summary>
    public int GetFlightTime(List<int> route) => (int)Math.Ceiling(route.Zip(route.Skip(1), (from, to) =>
        Vector2.Distance(galaxies[from].Cell, galaxies[to].Cell)).Sum() / fleetSpeed);

    /// <summary>
    /// Whether a route uses only roads and open galaxies. Also limits its length, so that it can't go
    /// back and forth forever.
    /// </summary>
    public bool IsValidRoute(List<int> route, Func<LegionGalaxyRow, bool> isOpen) =>
        route.Count <= galaxies.Count && route.TrueForAll(id => galaxies.TryGetValue(id, out var galaxy) && isOpen(galaxy))
        && route.Zip(route.Skip(1), (from, to) => galaxies[from].connectGalaxyList.Contains(to)).All(
            static isConnected => isConnected);

    /// <summary>The route with the fewest roads; empty if there is none.</summary>
    public List<int> FindRoute(int from, int to, Func<LegionGalaxyRow, bool> isOpen)
    {
        var previousIds = new Dictionary<int, int> { [from] = 0 };
        var queue = new Queue<int>([from]);
        while (queue.TryDequeue(out var current) && current != to)
        {
            foreach (var neighbourId in galaxies[current].connectGalaxyList)
            {
                if (isOpen(galaxies[neighbourId]) && previousIds.TryAdd(neighbourId, current))
                {
                    queue.Enqueue(neighbourId);
                }
            }
        }

        var route = new List<int>();
        for (var current = to; previousIds.TryGetValue(current, out var previous); current = previous)
        {
            route.Insert(0, current);
        }

        return route;
    }

    /// <summary>Where fleets from a neighbouring galaxy arrive on the inner map.</summary>
    public Vector2 GetEntrance(int galaxyId, int neighbourId)
    {
        var galaxy = galaxies[galaxyId];
        if (galaxy.entrancePosition.ElementAtOrDefault(Array.IndexOf(galaxy.connectGalaxyList, neighbourId)) is [var x, var z])
        {
            return new Vector2(x, z);
        }

        return GetDirectionToNeighbour(galaxyId, neighbourId) * EntranceRadius;
    }

    /// <summary>Direction from a galaxy's centre towards a neighbouring galaxy.</summary>
    public Vector2 GetDirectionToNeighbour(int galaxyId, int neighbourId)
    {
        var direction = galaxies[neighbourId].Cell - galaxies[galaxyId].Cell;
        return Vector2.Normalize(new Vector2(direction.Y, -direction.X)); // rows go down the map
    }

    private sealed record AreaRow(int capitalGalaxy);
}
