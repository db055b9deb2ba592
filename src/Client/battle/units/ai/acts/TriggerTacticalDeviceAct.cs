using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Uses the first of the listed tactical devices that is ready and useful now.</summary>
public sealed class TriggerTacticalDeviceAct : ActionCus
{
    /// <summary>Distance of a jump that is only meant to turn the ship.</summary>
    private const float TurnDistance = 10f;

    /// <summary>Mines are placed ahead of targets faster than this, and directly at slower ones.</summary>
    private const float MinMovingSpeed = 1f;

    /// <summary>Tactical devices that the AI can use.</summary>
    public enum AIDeviceSubTypeEnum
    {
        TacticalCannon = 10, TacticalMainArtillery = 11, TacticalTorpedo = 12, TacticalMissile = 13,
        TacticalEnergyCannon = 14, FighterSquadron = 15, EMP = 16, TacticalAirMine = 18, SentrySatellite = 19,
        Thruster = 61, Transition = 62, ForceField = 64, FightNetwork = 65, InterfereNetwork = 66,
        PointToTransition = 67,
    }

    /// <summary>Target position of a device.</summary>
    public enum TriggerPosTypeEnum { MyPos = 0, MyFront = 1, NearAlly = 2, TargetPos = 3 }

    /// <summary>Destination of a jump.</summary>
    public enum TriggerPointToTransitionTypeEnum { Forward = 0, TargetDirectionMove = 1, TargetDirectionTurn = 2 }

    public AIDeviceSubTypeEnum[] m_aiDeviceSubTypes { get; set; } = [];

    /// <summary>If set to any ship class, the ship also requests a target if it has none.</summary>
    public int m_spaceshipId { get; set; }

    /// <summary>Unused. Exists because behaviour trees may contain it.</summary>
    public bool m_isUseForwardDis { get; set; }

    /// <summary>Position type for satellites and force fields.</summary>
    public TriggerPosTypeEnum m_triggerPosType { get; set; }

    /// <summary>Distance ahead of the ship.</summary>
    public float m_dis { get; set; }

    public TriggerPointToTransitionTypeEnum m_triggerPointToTransitionType { get; set; }

    protected override bool Execute(Spaceship ownerSP)
    {
        if (m_aiDeviceSubTypes.Length == 0)
        {
            return false;
        }

        var target = ownerSP.GetTargetSP();
        if (m_spaceshipId >= 1 && (target is null || !target.IsExist() || target.IsInvisibility()))
        {
            LockAnyVisibleEnemy(ownerSP);
        }

        foreach (var subType in m_aiDeviceSubTypes)
        {
            if (Trigger(ownerSP, target, subType))
            {
                return true;
            }
        }

        return false;
    }

    private static void LockAnyVisibleEnemy(Spaceship ownerSP)
    {
        var enemy = SPManager.Instance.GetRivalrySPs(ownerSP.m_campId)
            ?.Find(static ship => ship.IsExist() && !ship.IsInvisibility());
        if (enemy is not null)
        {
            ProcessorManager.Instance.C2SFightLockTarget(ownerSP.EntityId, enemy.EntityId, isForce: false);
        }
    }

    private bool Trigger(Spaceship ownerSP, Spaceship? target, AIDeviceSubTypeEnum subType) => subType switch
    {
        // The ship would leave the position that the player has chosen.
        AIDeviceSubTypeEnum.Thruster or AIDeviceSubTypeEnum.Transition or AIDeviceSubTypeEnum.PointToTransition
            when ownerSP.IsWaiting() => false,
        AIDeviceSubTypeEnum.TacticalMainArtillery => ownerSP.TriggerTacticalMainArtilleryByAI(),
        AIDeviceSubTypeEnum.TacticalAirMine => TriggerAt(ownerSP, subType, GetMinePos(target)),
        AIDeviceSubTypeEnum.SentrySatellite or AIDeviceSubTypeEnum.ForceField =>
            TriggerAt(ownerSP, subType, GetPos(ownerSP, target)),
        AIDeviceSubTypeEnum.PointToTransition
            when m_triggerPointToTransitionType != TriggerPointToTransitionTypeEnum.Forward =>
            TriggerAt(ownerSP, subType, GetJumpPos(ownerSP, target)),
        _ => ownerSP.TriggerTacticalDevice((DeviceSubTypeEnum)subType, hasTargetPos: false, Vector3.Zero),
    };

    private static bool TriggerAt(Spaceship ownerSP, AIDeviceSubTypeEnum subType, Vector3? pos) =>
        pos is { } position && ownerSP.TriggerTacticalDevice((DeviceSubTypeEnum)subType, hasTargetPos: true, position);

    private Vector3? GetMinePos(Spaceship? target) =>
        target?.GetCurSpeed() > MinMovingSpeed ? target.Position + target.Forward * m_dis : target?.Position;

    private Vector3? GetPos(Spaceship ownerSP, Spaceship? target) => m_triggerPosType switch
    {
        TriggerPosTypeEnum.MyPos => ownerSP.Position,
        TriggerPosTypeEnum.MyFront => ownerSP.Position + ownerSP.Forward * m_dis,
        TriggerPosTypeEnum.NearAlly => FindNearestAlly(ownerSP)?.Position,
        TriggerPosTypeEnum.TargetPos => target?.Position,
        _ => null,
    };

    private Vector3? GetJumpPos(Spaceship ownerSP, Spaceship? target) => m_triggerPointToTransitionType switch
    {
        TriggerPointToTransitionTypeEnum.TargetDirectionMove => target?.Position,
        TriggerPointToTransitionTypeEnum.TargetDirectionTurn when target is not null =>
            ownerSP.Position + Maths.Normalize(target.Position - ownerSP.Position) * TurnDistance,
        _ => null,
    };

    private static Spaceship? FindNearestAlly(Spaceship ownerSP)
    {
        var (nearestAlly, minDistance) = (default(Spaceship), float.PositiveInfinity);
        foreach (var ship in SPManager.Instance.GetSPs(ownerSP.m_campId) ?? [])
        {
            var distance = Vector3.DistanceSquared(ship.Position, ownerSP.Position);
            if (ship != ownerSP && distance < minDistance && ship.IsInNormalState() && !ship.IsInvisibility())
            {
                (nearestAlly, minDistance) = (ship, distance);
            }
        }

        return nearestAlly;
    }
}
