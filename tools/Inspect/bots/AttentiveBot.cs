using System.Numerics;

namespace FleetClient.Inspect.Bots;

/// <summary>
/// Simulates an attentive player, who follows the advice in the missions' descriptions and uses each device when it has most
/// effect. The fleet attacks wardens first, then the ships that the mission names.
/// </summary>
internal sealed class AttentiveBot : IBot
{
    /// <summary>Seconds between two decisions.</summary>
    private const float DecisionInterval = 1.5f;

    /// <summary>Seconds until the first decision, because players look at the battlefield first.</summary>
    private const float ReactionTime = 6f;

    /// <summary>Greatest distance to the target at which heavy weapons are used.</summary>
    private const float SureHitRange = 330f;

    /// <summary>Distance at which enemies are close enough for defensive devices.</summary>
    private const float Close = 230f;

    /// <summary>Distance ahead of a ship at which mines and satellites are placed.</summary>
    private const float PlacementDistance = 40f;

    /// <summary>Class of the ships that protect larger ones. They must be destroyed first.</summary>
    private const int Warden = 2110;

    /// <summary>Mission in which more enemies lie in wait, and join the fight early if a player's ship comes near.</summary>
    private const int Ambush = 10007;

    /// <summary>Position on the x axis behind which the fleet waits for the enemies in an ambush.</summary>
    private const float WaitingLine = -300f;

    /// <summary>Distance from the line to which ships fall back.</summary>
    private const float FallBackDistance = 150f;

    public static readonly DeviceSubTypeEnum[] HeavyDevices =
    [
        DeviceSubTypeEnum.TacticalTorpedo, DeviceSubTypeEnum.TacticalMissile, DeviceSubTypeEnum.TacticalCannon,
        DeviceSubTypeEnum.TacticalEnergyCannon, DeviceSubTypeEnum.FighterSquadron,
    ];

    private readonly bool isAmbush = BattleRDataManager.Instance.m_battleRData!.m_battleId == Ambush;
    private readonly Vector3? destination = FindDestination();

    /// <summary>Classes of the ships that the mission requires to be destroyed.</summary>
    private readonly int[] missionTargets = [.. BattleRDataManager.Instance.m_battleRData!.m_targetMissionParams
        .Where(static rule => rule[0] == (int)PB.MissionType.MT_KillShip).Select(static rule => rule[1])];

    private float nextDecisionTime = ReactionTime;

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
        var ships = (SPManager.Instance.GetSPs(battleData.m_ownSideCampId) ?? []).FindAll(static ship => ship.IsInNormalState());
        var target = FindTarget(ships, enemies);
        foreach (var ship in ships)
        {
            if (destination is { } position)
            {
                FlyTo(ship, position);
            }
            else if (isAmbush && ship.Position.X > WaitingLine)
            {
                SendTo(ship, ship.Position with { X = WaitingLine - FallBackDistance });
            }
            else if (target is not null && (ship.GetTargetSP() is not { } current || !IsSameClass(current, target)))
            {
                Attack(ship, target);
            }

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
        SendTo(ship, position with { Z = ship.Position.Z / 2 });
        if (Vector3.Dot(Vector3.Normalize(position - ship.Position), ship.Forward) > 0.9f)
        {
            _ = UseDevice(ship, DeviceSubTypeEnum.Thruster) || UseDevice(ship, DeviceSubTypeEnum.PointToTransition, position)
                || UseDevice(ship, DeviceSubTypeEnum.Transition);
        }
    }

    private static void SendTo(Spaceship ship, Vector3 position)
    {
        SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
        SPSelectManager.Instance.SetMovePos(position);
        SPSelectManager.Instance.UnSelectedAllSP();
    }

    private static void Attack(Spaceship ship, Spaceship target)
    {
        SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
        SPSelectManager.Instance.SetSPTarget(target);
        SPSelectManager.Instance.UnSelectedAllSP();
    }

    /// <summary>Closest warden while one protects a ship, otherwise the closest target of the mission. May be null.</summary>
    private Spaceship? FindTarget(List<Spaceship> ships, List<Spaceship> enemies)
    {
        var choices = enemies.Exists(IsProtected) ? enemies.FindAll(static enemy => IsOfClass(enemy, Warden)) : [];
        if (choices.Count == 0)
        {
            choices = enemies.FindAll(enemy => missionTargets.Contains(enemy.SpaceshipRData.m_spaceShipId));
        }

        var centre = ships.Aggregate(Vector3.Zero, static (sum, ship) => sum + ship.Position) / Math.Max(1, ships.Count);
        return choices.MinBy(enemy => Vector3.Distance(enemy.Position, centre));
    }

    private static bool IsSameClass(Spaceship ship, Spaceship other) => IsOfClass(ship, other.SpaceshipRData.m_spaceShipId);

    private static bool IsOfClass(Spaceship ship, int shipClass) => ship.SpaceshipRData.m_spaceShipId == shipClass;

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
