using System.Numerics;
using FleetClient.LocalServer;

namespace FleetClient.Bench;

/// <summary>Step of the sample game's map, which sends each player the ships nearby: 500 ships against 100.</summary>
public sealed class SampleMapBenchmark : IBenchmark
{
    private const int Few = 100;
    private const int Many = 500;
    private const int Steps = 20;

    /// <summary>Distance between ships. Each ship sees about a dozen others, whatever the total.</summary>
    private const float Gap = 32;

    public void Run(ResultTable table)
    {
        var (few, many) = (MakeMap(Few), MakeMap(Many));
        table.Ratio(
            $"a step of the sample game's map with {Many} ships, against {Few}", 6, () => Step(many), () => Step(few));
        table.Allocation("such a step while nobody comes or goes", () => many.Update(0));
    }

    private static void Step(SampleMap map)
    {
        for (var i = 0; i < Steps; i++)
        {
            map.Update(1f / 30);
        }
    }

    private static SampleMap MakeMap(int count)
    {
        var map = new SampleMap("SampleNorth");
        var row = (int)Math.Ceiling(Math.Sqrt(count));
        for (var i = 0; i < count; i++)
        {
            var place = new Vector3(i % row - (row / 2), 0, i / row - (row / 2)) * Gap;
            var ship = new MapShip(i + 1, 2001, 4, static _ => { }) { Place = place };
            map.Add(ship);
            ship.SetTarget(place + new Vector3(100, 0, 0));
        }

        return map;
    }
}
