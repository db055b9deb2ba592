using System.Numerics;

namespace FleetClient.Inspect.Bots;

/// <summary>
/// Simulates an attentive player: uses each device when it has most effect, and sends ships to the mission's destination.
/// The ships choose their own targets, but leave one that is guarded for its guards.
/// </summary>
internal sealed class AttentiveBot : IBot
{
    /// <summary>Seconds between two decisions.</summary>
    private const float DecisionInterval = 1.5f;

    /// <summary>Greatest distance to the target at which heavy weapons are used.</summary>
    private const float SureHitRange = 330f;

    /// <summary>Distance at which enemies are close enough for defensive devices.</summary>
    private const float Close = 230f;

    /// <summary>Distance ahead of a ship at which mines and satellites are placed.</summary>
    private const float PlacementDistance = 40f;

    /// <summary>Class of the ships that protect larger ones. They must be destroyed first.</summary>
    private const int Warden = 2110;

    public static readonly DeviceSubTypeEnum[] HeavyDevices =
    [
        DeviceSubTypeEnum.TacticalTorpedo, DeviceSubTypeEnum.TacticalMissile, DeviceSubTypeEnum.TacticalCannon,
        DeviceSubTypeEnum.TacticalEnergyCannon, DeviceSubTypeEnum.FighterSquadron,
    ];

    private readonly Vector3? destination = FindDestination();
    private float nextDecisionTime;

    public bool HasCaptains => false;

    public void GiveOrders()
    {
        var now = BattleTimeManager.Instance.CurrentTimeF;
        if (now < nextDecisionTime)
        {
            return;
        }

        nextDecisionTime = now + DecisionInterval;
        var battleData = BattleRDataManager.Instance;
        var enemies = (SPManager.Instance.GetSPs(battleData.m_enemyCampId) ?? [])
            .FindAll(static ship => ship.IsInNormalState() && !ship.IsInvisibility());
        foreach (var ship in (SPManager.Instance.GetSPs(battleData.m_ownSideCampId) ?? []).ToArray())
        {
            if (!ship.IsInNormalState())
            {
                continue;
            }

            if (destination is { } position)
            {
                FlyTo(ship, position);
            }

            AttackGuards(ship, enemies);
            UseWeapons(ship, enemies);
        }
    }

    /// <summary>Destination that the mission requires ships to reach. Null for other missions.</summary>
    private static Vector3? FindDestination() =>
        BattleRDataManager.Instance.m_battleRData!.m_targetMissionParams
            .FirstOrDefault(static rule => rule[0] == (int)PB.MissionType.MT_PlayerShipArrive) is [_, var x, var y, var z, ..]
            ? new Vector3(x, y, z) : null;

    private static void FlyTo(Spaceship ship, Vector3 position)
    {
        var selectManager = SPSelectManager.Instance;
        selectManager.SetOneSelectedSP(ship.EntityId);
        selectManager.SetMovePos(position with { Z = ship.Position.Z / 2 });
        selectManager.UnSelectedAllSP();
        if (Vector3.Dot(Vector3.Normalize(position - ship.Position), ship.Forward) > 0.9f)
        {
            _ = UseDevice(ship, DeviceSubTypeEnum.Thruster) || UseDevice(ship, DeviceSubTypeEnum.PointToTransition, position)
                || UseDevice(ship, DeviceSubTypeEnum.Transition);
        }
    }

    private static void AttackGuards(Spaceship ship, List<Spaceship> enemies)
    {
        if (ship.GetTargetSP() is { } target && IsProtected(target)
            && enemies.FindAll(static enemy => enemy.SpaceshipRData.m_spaceShipId == Warden)
                .MinBy(guard => Vector3.Distance(guard.Position, ship.Position)) is { } guard)
        {
            SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
            SPSelectManager.Instance.SetSPTarget(guard);
            SPSelectManager.Instance.UnSelectedAllSP();
        }
    }

    private static void UseWeapons(Spaceship ship, List<Spaceship> enemies)
    {
        if (ship.GetTargetSP() is { } target && target.IsInNormalState()
            && Vector3.Distance(target.Position, ship.Position) < SureHitRange && !IsProtected(target))
        {
            _ = HeavyDevices.Any(deviceType => UseDevice(ship, deviceType)) || ship.TriggerTacticalMainArtilleryByAI();
        }

        var closeEnemies = enemies.FindAll(enemy => Vector3.Distance(enemy.Position, ship.Position) < Close);
        if (closeEnemies.Count == 0)
        {
            return;
        }

        if (closeEnemies.Count >= Math.Min(2, enemies.Count))
        {
            UseDevice(ship, DeviceSubTypeEnum.EMP);
        }

        _ = UseDevice(ship, DeviceSubTypeEnum.ForceField, ship.Position)
            || UseDevice(ship, DeviceSubTypeEnum.FightNetwork)
            || UseDevice(ship, DeviceSubTypeEnum.InterfereNetwork)
            || UseDevice(ship, DeviceSubTypeEnum.SentrySatellite, ship.Position + ship.Forward * PlacementDistance)
            || UseDevice(ship, DeviceSubTypeEnum.TacticalAirMine,
                closeEnemies[0].Position + closeEnemies[0].Forward * PlacementDistance);
    }

    /// <summary>True while the ship takes less than half of the usual damage. Heavy weapons would be wasted on it.</summary>
    private static bool IsProtected(Spaceship ship) =>
        LocalServerManager.Instance.GetShip(ship.EntityId)?.GetCurAttribute(AttributeTypeEnum.SP_BeHurtRate) < -5000;

    private static bool UseDevice(Spaceship ship, DeviceSubTypeEnum deviceType, Vector3? position = null) =>
        ship.TriggerTacticalDevice(deviceType, position is not null, position ?? Vector3.Zero);
}
