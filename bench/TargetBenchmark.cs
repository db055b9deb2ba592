/*
 * Measures how the ships of a running battle scan with their radars and choose targets. Run takes
 * the living ships once and gives each a radar of its own; these arrays and the counters are
 * fields that the measured methods share. ChooseTargets does the work of one frame through the
 * game's code, and ChooseNearest searches all units for each weapon instead. The radars are
 * destroyed before the battle ends.
 */
using System.Numerics;
using FleetClient.LocalServer;

namespace FleetClient.Bench;

/// <summary>Radar detection and target selection of ships. Needs the built content in out/content.</summary>
public sealed class TargetBenchmark : IBenchmark
{
    private const int Frames = 10;

    /// <summary>Each radar scans about four times per second, so one in eight scans in a frame.</summary>
    private const int RadarInterval = 8;

    private Spaceship[] ships = [];
    private RadarComp[] radars = [];
    /// <summary>
    /// Counts on through all rounds, so each call of ChooseTargets scans the group of radars after
    /// the last one.
    /// </summary>
    private int frame;
    private int targetCount;

    public void Run(ResultTable table)
    {
        using var battle = Fleets.CreateBattle();
        Fleets.StartFight(battle);
        ships = [.. SPManager.Instance.GetAllAliveSPs()!];
        radars = [.. ships.Select(static ship => new RadarComp(ship))];
        table.MeasureRatio(
            $"radar and choice of targets for {ships.Length} ships in a frame, against all pairs", null,
            () => Repeat(ChooseTargets), () => Repeat(ChooseNearest));
        table.MeasureAllocation("such a frame", ChooseTargets);
        Array.ForEach(radars, static radar => radar.Destroy());
        SeededBattle.EndBattle();
    }

    private static void Repeat(Action action)
    {
        for (var i = 0; i < Frames; i++)
        {
            action();
        }
    }

    private void ChooseTargets()
    {
        // In frame 10 the start is 10 % 8 = 2, so radars 2, 10, 18 and so on scan. Eight frames in
        // a row reach each radar once.
        for (var i = frame++ % RadarInterval; i < radars.Length; i += RadarInterval)
        {
            radars[i].Reset();
            radars[i].Scan();
        }

        foreach (var ship in ships)
        {
            foreach (var weapon in ship.GetNormalDevices()!)
            {
                targetCount += ship.GetTargetCUAndMuzzle(
                    weapon, weapon.m_deviceRData, weapon.m_deviceRData.m_targetEntityTypes, out _, out _) ? 1 : 0;
            }
        }
    }

    /// <summary>Baseline: every weapon picks the nearest of all units.</summary>
    private void ChooseNearest()
    {
        foreach (var ship in ships)
        {
            foreach (var _ in ship.GetNormalDevices()!)
            {
                // Searched again for each weapon, although the result depends only on the ship, so
                // that the baseline has one search per weapon like the measured code.
                var nearestDistance = Math.Min(
                    GetNearestDistance(ship, ships), GetNearestDistance(ship, SkillEntityManager.Instance.Projectiles));
                targetCount += nearestDistance < float.MaxValue ? 1 : 0;
            }
        }
    }

    /// <summary>
    /// Returns the square of the distance, which is enough to find the smallest. The ship itself is
    /// skipped, since its distance of 0 would always win. If no other unit is in the list, the
    /// result is float.MaxValue, which the caller takes as no target.
    /// </summary>
    private static float GetNearestDistance<T>(Spaceship ship, IReadOnlyList<T> others) where T : CombatUnit
    {
        var (position, minDistance) = (ship.Position, float.MaxValue);
        for (var i = 0; i < others.Count; i++)
        {
            if (others[i] != ship)
            {
                minDistance = Math.Min(minDistance, Vector3.DistanceSquared(position, others[i].Position));
            }
        }

        return minDistance;
    }
}
