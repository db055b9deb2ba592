using System.Numerics;

namespace FleetClient.Inspect.Bots;

/// <summary>
/// Simulates an attentive player: uses each device when it has most effect, and sends ships to the mission's destination.
/// The ships choose their own targets.
/// </summary>
internal sealed class AttentiveBot : IBot
{
    /// <summary>Seconds between two decisions.</summary>
    private const float Look = 1.5f;

    /// <summary>Greatest distance to the target at which heavy weapons are used.</summary>
    private const float SureHit = 330f;

    /// <summary>Distance at which enemies are close enough for defensive devices.</summary>
    private const float Close = 230f;

    /// <summary>Distance ahead of a ship at which mines and satellites are placed.</summary>
    private const float Ahead = 40f;

    private static readonly DeviceSubTypeEnum[] heavy =
    [
        DeviceSubTypeEnum.TacticalTorpedo, DeviceSubTypeEnum.TacticalMissile, DeviceSubTypeEnum.TacticalCannon,
        DeviceSubTypeEnum.TacticalEnergyCannon, DeviceSubTypeEnum.FighterSquadron,
    ];

    private readonly Vector3? goal = FindGoal();
    private float nextLook;

    public bool HasCaptains => false;

    public void Play()
    {
        var now = BattleTimeManager.Instance.CurrentTimeF;
        if (now < nextLook)
        {
            return;
        }

        nextLook = now + Look;
        var records = BattleRDataManager.Instance;
        var enemies = (SPManager.Instance.GetSPs(records.m_enemyCampId) ?? [])
            .FindAll(static ship => ship.IsInNormalState() && !ship.IsInvisibility());
        foreach (var ship in (SPManager.Instance.GetSPs(records.m_ownSideCampId) ?? []).ToArray())
        {
            if (!ship.IsInNormalState())
            {
                continue;
            }

            if (goal is { } place)
            {
                Hurry(ship, place);
            }

            Fight(ship, enemies);
        }
    }

    /// <summary>Destination that the mission requires ships to reach. Null for other missions.</summary>
    private static Vector3? FindGoal() =>
        BattleRDataManager.Instance.m_battleRData!.m_targetMissionParams
            .FirstOrDefault(static rule => rule[0] == (int)PB.MissionType.MT_PlayerShipArrive) is [_, var x, var y, var z, ..]
            ? new Vector3(x, y, z) : null;

    private static void Hurry(Spaceship ship, Vector3 place)
    {
        var select = SPSelectManager.Instance;
        select.SetOneSelectedSP(ship.EntityId);
        select.SetMovePos(place with { Z = ship.Position.Z / 2 });
        select.UnSelectedAllSP();
        if (Vector3.Dot(Vector3.Normalize(place - ship.Position), ship.Forward) > 0.9f)
        {
            _ = Use(ship, DeviceSubTypeEnum.Thruster) || Use(ship, DeviceSubTypeEnum.PointToTransition, place)
                || Use(ship, DeviceSubTypeEnum.Transition);
        }
    }

    private static void Fight(Spaceship ship, List<Spaceship> enemies)
    {
        if (ship.GetTargetSP() is { } target && target.IsInNormalState()
            && Vector3.Distance(target.Position, ship.Position) < SureHit)
        {
            _ = heavy.Any(device => Use(ship, device)) || ship.TriggerTacticalMainArtilleryByAI();
        }

        var close = enemies.FindAll(enemy => Vector3.Distance(enemy.Position, ship.Position) < Close);
        if (close.Count == 0)
        {
            return;
        }

        if (close.Count >= Math.Min(2, enemies.Count))
        {
            Use(ship, DeviceSubTypeEnum.EMP);
        }

        _ = Use(ship, DeviceSubTypeEnum.ForceField, ship.Position)
            || Use(ship, DeviceSubTypeEnum.FightNetwork)
            || Use(ship, DeviceSubTypeEnum.InterfereNetwork)
            || Use(ship, DeviceSubTypeEnum.SentrySatellite, ship.Position + ship.Forward * Ahead)
            || Use(ship, DeviceSubTypeEnum.TacticalAirMine, close[0].Position + close[0].Forward * Ahead);
    }

    private static bool Use(Spaceship ship, DeviceSubTypeEnum device, Vector3? place = null) =>
        ship.TriggerTacticalDevice(device, place is not null, place ?? Vector3.Zero);
}
