using System.Numerics;
using FleetClient.LocalServer;

namespace FleetClient.Bench;

/// <summary>Radar detection and target selection of ships. Needs the built content in out/content.</summary>
public sealed class TargetBenchmark : IBenchmark
{
    private const int Frames = 10;

    /// <summary>Each radar scans about four times per second, so one in eight scans in a frame.</summary>
    private const int RadarRhythm = 8;

    private Spaceship[] ships = [];
    private RadarComp[] radars = [];
    private int frame;
    private int found;

    public void Run(ResultTable table)
    {
        using var battle = Fleets.Open();
        Fleets.Meet(battle);
        ships = [.. SPManager.Instance.GetAllAliveSPs()!];
        radars = [.. ships.Select(static ship => new RadarComp(ship))];
        table.Ratio(
            $"radar and choice of targets for {ships.Length} ships in a frame, against all pairs", null,
            () => Repeat(Choose), () => Repeat(ChooseAmongAll));
        table.Allocation("such a frame", Choose);
        Array.ForEach(radars, static radar => radar.Destroy());
        SeededBattle.Leave();
    }

    private static void Repeat(Action look)
    {
        for (var i = 0; i < Frames; i++)
        {
            look();
        }
    }

    private void Choose()
    {
        for (var i = frame++ % RadarRhythm; i < radars.Length; i += RadarRhythm)
        {
            radars[i].Reset();
            radars[i].Scan();
        }

        foreach (var ship in ships)
        {
            foreach (var weapon in ship.GetNormalDevices()!)
            {
                found += ship.GetTargetCUAndMuzzle(
                    weapon, weapon.m_deviceRData, weapon.m_deviceRData.m_targetEntityTypes, out _, out _) ? 1 : 0;
            }
        }
    }

    /// <summary>Baseline: every weapon picks the nearest of all units.</summary>
    private void ChooseAmongAll()
    {
        foreach (var ship in ships)
        {
            foreach (var _ in ship.GetNormalDevices()!)
            {
                var nearest = Math.Min(
                    Nearest(ship, ships), Nearest(ship, SkillEntityManager.Instance.Projectiles));
                found += nearest < float.MaxValue ? 1 : 0;
            }
        }
    }

    private static float Nearest<T>(Spaceship ship, IReadOnlyList<T> others) where T : CombatUnit
    {
        var (place, least) = (ship.Position, float.MaxValue);
        for (var i = 0; i < others.Count; i++)
        {
            if (others[i] != ship)
            {
                least = Math.Min(least, Vector3.DistanceSquared(place, others[i].Position));
            }
        }

        return least;
    }
}
