/*
 * Builds one map with 100 ships and one with 500, then times the same 20 updates on each, so the
 * ratio shows how the cost of a step grows with the number of ships. Both maps are made once,
 * before any measurement, and RunSteps only advances them, so each round goes on from the state
 * that the last one left.
 */
using System.Numerics;
using FleetClient.LocalServer;

namespace FleetClient.Bench;

/// <summary>Step of the sample game's map, which sends each player the ships nearby: 500 ships against 100.</summary>
public sealed class SampleMapBenchmark : IBenchmark
{
    private const int FewShips = 100;
    private const int ManyShips = 500;
    private const int Steps = 20;

    /// <summary>Distance between ships. Each ship sees about a dozen others, whatever the total.</summary>
    private const float Spacing = 32;

    public void Run(ResultTable table)
    {
        var (smallMap, largeMap) = (CreateMap(FewShips), CreateMap(ManyShips));
        table.MeasureRatio(
            $"a step of the sample game's map with {ManyShips} ships, against {FewShips}", 6, () => RunSteps(largeMap), () =>
                RunSteps(smallMap));
        table.MeasureAllocation("such a step while nobody comes or goes", () => largeMap.Update(0));
    }

    private static void RunSteps(SampleMap map)
    {
        for (var i = 0; i < Steps; i++)
        {
            map.Update(1f / 30);
        }
    }

    private static SampleMap CreateMap(int shipCount)
    {
        var map = new SampleMap("SampleNorth");
        // Rounded up so that the grid has room for all ships: 500 ships give rows of 23, and the
        // last row is not full.
        var shipsPerRow = (int)Math.Ceiling(Math.Sqrt(shipCount));
        for (var i = 0; i < shipCount; i++)
        {
            // Integer division picks the row. With 100 ships a row holds 10, so i = 23 is column 3
            // - 5 = -2 and row 2 - 5 = -3, which becomes (-64, 0, -96).
            var position = new Vector3(i % shipsPerRow - (shipsPerRow / 2), 0, i / shipsPerRow - (shipsPerRow / 2)) * Spacing;
            var ship = new MapShip(i + 1, 2001, 4, static _ => { }) { Place = position };
            map.Add(ship);
            ship.SetTarget(position + new Vector3(100, 0, 0));
        }

        return map;
    }
}
