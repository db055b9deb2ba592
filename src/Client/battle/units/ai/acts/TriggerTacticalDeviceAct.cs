using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Uses the first of several kinds of tactical devices that is ready and does something now.</summary>
public sealed partial class TriggerTacticalDeviceAct : ActionCus
{
    /// <summary>A jump that only turns the ship leads this far.</summary>
    private const float TurnDistance = 10f;

    /// <summary>A slower target gets its mine where it is.</summary>
    private const float MovingSpeed = 1f;

    public AIDeviceSubTypeEnum[] m_aiDeviceSubTypes { get; set; } = [];

    /// <summary>With any class the ship asks for a target while it has none.</summary>
    public int m_spaceshipId { get; set; }

    /// <summary>Trees may hold it; nothing depends on it.</summary>
    public bool m_isUseForwardDis { get; set; }

    /// <summary>Where satellites and force fields go.</summary>
    public TriggerPosTypeEnum m_triggerPosType { get; set; }

    /// <summary>How far ahead of a ship.</summary>
    public float m_dis { get; set; }

    public TriggerPointToTransitionTypeEnum m_triggerPointToTransitionType { get; set; }

    protected override bool Decide(Spaceship ownerSP)
    {
        if (m_aiDeviceSubTypes.Length == 0)
        {
            return false;
        }

        var target = ownerSP.GetTargetSP();
        if (m_spaceshipId >= 1 && (target is null || !target.IsExist() || target.IsInvisibility()))
        {
            LockAny(ownerSP);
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

    private static void LockAny(Spaceship ownerSP)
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
        pos is { } place && ownerSP.TriggerTacticalDevice((DeviceSubTypeEnum)subType, hasTargetPos: true, place);

    private Vector3? GetMinePos(Spaceship? target) =>
        target?.GetCurSpeed() > MovingSpeed ? target.Position + target.Forward * m_dis : target?.Position;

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
        var (found, least) = (default(Spaceship), float.PositiveInfinity);
        foreach (var ship in SPManager.Instance.GetSPs(ownerSP.m_campId) ?? [])
        {
            var distance = Vector3.DistanceSquared(ship.Position, ownerSP.Position);
            if (ship != ownerSP && distance < least && ship.IsInNormalState() && !ship.IsInvisibility())
            {
                (found, least) = (ship, distance);
            }
        }

        return found;
    }
}
