using System.Numerics;
using PB;

namespace FleetClient;

// What it does when somebody wants it used. The judge decides whether it fires.
public sealed partial class TacticalDevice
{
    private const string TargetIsHidden = "目标战舰隐身";

    /// <summary>Asks to use it; false when it can't be used now.</summary>
    /// <param name="isTriggerByAI">The player isn't told why a target is no good.</param>
    /// <param name="hasTargetPos">It is used on a place, whatever the ship's target is.</param>
    /// <param name="targetPos">That place; one out of range is taken as far as it goes.</param>
    public bool Trigger(bool isTriggerByAI, bool hasTargetPos, Vector3 targetPos)
    {
        if (!m_ownerSP.IsInNormalState() || !IsAvailable(isShowMsg: true))
        {
            return false;
        }

        var target = m_ownerSP.GetTargetSP();
        if (!CanJump() || NeedsTarget() && !hasTargetPos && !IsGoodTarget(target, isTriggerByAI))
        {
            return false;
        }

        var muzzleEI = FindMuzzle(target);
        StartCD(GetCoolDown());
        ProcessorManager.Instance.C2SFightOperate(
            OperateType.CastSkill, EntityId, hasTargetPos ? 0 : target?.EntityId ?? 0,
            hasTargetPos ? PullBack(targetPos) : targetPos, muzzleEI);
        return true;
    }

    private bool IsJump() =>
        m_deviceRData.m_subType is DeviceSubTypeEnum.Transition or DeviceSubTypeEnum.PointToTransition;

    private bool CanJump()
    {
        var isForbidden = IsJump() && m_ownerSP.GetLocalAttribute(ELocalAttributeType.IsSPForbiddenTransition) == 1;
        if (isForbidden)
        {
            ShowOverShip(LanguageManager.Instance.GetText(TextIdDefine.Id_TacticalDevice_Text_0));
        }

        return !isForbidden;
    }

    private bool NeedsTarget() => m_deviceRData.m_subType is not (
        DeviceSubTypeEnum.FighterSquadron or DeviceSubTypeEnum.EMP or DeviceSubTypeEnum.Thruster
        or DeviceSubTypeEnum.FightNetwork or DeviceSubTypeEnum.InterfereNetwork
        or DeviceSubTypeEnum.TacticalMainArtillery or DeviceSubTypeEnum.Transition
        or DeviceSubTypeEnum.PointToTransition);

    private bool IsGoodTarget(Spaceship? target, bool isTriggerByAI)
    {
        if (target is null)
        {
            return false;
        }

        var distance = Vector3.Distance(target.Position, m_ownerSP.Position);
        var reason = target.IsInvisibility() ? TargetIsHidden
            : distance < GetAttribute(AttributeTypeEnum.Device_MinShootRange)
                ? LanguageManager.Instance.GetText(TextIdDefine.Id_TacticalDevice_Text_1)
            : distance > GetAttribute(AttributeTypeEnum.Device_MaxShootRange)
                ? LanguageManager.Instance.GetText(TextIdDefine.Id_TacticalDevice_Text_2)
            : null;
        if (reason is not null && !isTriggerByAI)
        {
            ShowOverShip(reason);
        }

        return reason is null;
    }

    /// <summary>What flies to a target starts on its side of the ship, all else at the bow.</summary>
    private int FindMuzzle(Spaceship? target)
    {
        var isAimed = m_deviceRData.m_subType is DeviceSubTypeEnum.TacticalCannon or DeviceSubTypeEnum.TacticalTorpedo
            or DeviceSubTypeEnum.TacticalMissile or DeviceSubTypeEnum.TacticalEnergyCannon
            or DeviceSubTypeEnum.TacticalAirMine or DeviceSubTypeEnum.SentrySatellite;
        var facing = isAimed && target is not null ? m_ownerSP.GetTMEIByPos(target.Position) : -1;
        return facing != -1 ? facing : m_ownerSP.GetTMEIByFourDirType(FourDirTypeEnum.Forward);
    }

    private Vector3 PullBack(Vector3 place) => BattleMathf.PullBack(place, m_ownerSP.Position, GetAttribute(
        IsJump() ? AttributeTypeEnum.Device_TransitionValue : AttributeTypeEnum.Device_MaxShootRange));
}
