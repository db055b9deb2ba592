using System.Numerics;
using PB;

namespace FleetClient;

/// <summary>Device that the player or the AI uses on demand. The judge decides whether it fires.</summary>
public sealed class TacticalDevice(int entityId, Spaceship ownerSP, DeviceRData deviceRData)
    : SPBaseDevice(entityId, ownerSP, deviceRData)
{
    internal const string NoTargetMessage = "缺少目标";
    private const float MinCoolDownFactor = 0.2f;
    private const string HiddenTargetMessage = "目标战舰隐身";

    /// <summary>True if the device has fired in this battle.</summary>
    public bool WasUsed { get; private set; }

    public override float GetCoolDown() => base.GetCoolDown() * MathF.Max(
        1 + BattleMathf.ConvertFromTenThousand(
            m_ownerSP.GetAttribute(AttributeTypeEnum.SP_TacticalDeviceCoolDownRatio)),
        MinCoolDownFactor);

    public override void CDCB(bool isOver) => BattleEvents.TacticalDeviceStateChanged.Raise(EntityId);

    public override void TriggerCB(OperateResult operateResult)
    {
        if (!BattleRDataManager.Instance.IsLOGMode)
        {
            if (!m_ownerSP.IsInNormalState())
            {
                return;
            }

            Fire(operateResult);
        }

        WasUsed = true;
        ShowShipMessage(m_deviceRData.m_name);
        StartCD(GetCoolDown());
        BattleEvents.TacticalDeviceStateChanged.Raise(EntityId);
    }

    /// <summary>Requests to use the device. Returns false if that isn't possible now.</summary>
    /// <param name="isTriggerByAI">True for requests of the AI. Then the player isn't told why a target is invalid.</param>
    /// <param name="hasTargetPos">True to use the target position instead of the ship's target.</param>
    /// <param name="targetPos">Target position. Reduced to the maximum range if it is too far away.</param>
    public bool Trigger(bool isTriggerByAI, bool hasTargetPos, Vector3 targetPos)
    {
        if (!m_ownerSP.IsInNormalState() || !IsAvailable(isShowMsg: true))
        {
            return false;
        }

        var target = m_ownerSP.GetTargetSP();
        if (!CanJump() || NeedsTarget() && !hasTargetPos && !IsValidTarget(target, isTriggerByAI))
        {
            return false;
        }

        var muzzleId = FindMuzzleId(target);
        StartCD(GetCoolDown());
        ProcessorManager.Instance.C2SFightOperate(
            OperateType.CastSkill, EntityId, hasTargetPos ? 0 : target?.EntityId ?? 0,
            hasTargetPos ? LimitToRange(targetPos) : targetPos, muzzleId);
        return true;
    }

    private void Fire(OperateResult result)
    {
        var (targetId, position) = (result.tId, result.tId < 1 ? PositionHelper.ToVector3(result.pos) : Vector3.Zero);
        if (m_deviceRData.m_subType == DeviceSubTypeEnum.ForceField && targetId > 0)
        {
            // A force field stays at the ship's current position and doesn't follow it.
            position = (EntityManager.Instance.Get(targetId) as Spaceship)?.Position ?? position;
            targetId = 0;
        }

        if (m_deviceRData.m_deviceSkillRenderRData?.m_skillType == SkillTypeEnum.MainArtillery)
        {
            m_ownerSP.EnterFightMainArtillerySS(true);
            BattleEvents.MainArtilleryShootingChanged.Raise(m_ownerSP.EntityId, true);
        }

        Fire(result, targetId, position);
    }

    private bool IsJumpDevice() =>
        m_deviceRData.m_subType is DeviceSubTypeEnum.Transition or DeviceSubTypeEnum.PointToTransition;

    private bool CanJump()
    {
        var isForbidden = IsJumpDevice() && m_ownerSP.GetLocalAttribute(ELocalAttributeType.IsSPForbiddenTransition) == 1;
        if (isForbidden)
        {
            ShowShipMessage(LanguageManager.Instance.GetText(TextIdDefine.Id_TacticalDevice_Text_0));
        }

        return !isForbidden;
    }

    private bool NeedsTarget() => m_deviceRData.m_subType is not (
        DeviceSubTypeEnum.FighterSquadron or DeviceSubTypeEnum.EMP or DeviceSubTypeEnum.Thruster
        or DeviceSubTypeEnum.FightNetwork or DeviceSubTypeEnum.InterfereNetwork
        or DeviceSubTypeEnum.TacticalMainArtillery or DeviceSubTypeEnum.Transition
        or DeviceSubTypeEnum.PointToTransition);

    private bool IsValidTarget(Spaceship? target, bool isTriggerByAI)
    {
        if (target is null)
        {
            if (!isTriggerByAI)
            {
                ShowShipMessage(NoTargetMessage);
            }

            return false;
        }

        var distance = Vector3.Distance(target.Position, m_ownerSP.Position);
        var reason = target.IsInvisibility() ? HiddenTargetMessage
            : distance < GetAttribute(AttributeTypeEnum.Device_MinShootRange)
                ? LanguageManager.Instance.GetText(TextIdDefine.Id_TacticalDevice_Text_1)
            : distance > GetAttribute(AttributeTypeEnum.Device_MaxShootRange)
                ? LanguageManager.Instance.GetText(TextIdDefine.Id_TacticalDevice_Text_2)
            : null;
        if (reason is not null && !isTriggerByAI)
        {
            ShowShipMessage(reason);
        }

        return reason is null;
    }

    /// <summary>Finds the muzzle: for aimed projectiles on the side of the target, for everything else at the bow.</summary>
    private int FindMuzzleId(Spaceship? target)
    {
        var isAimed = m_deviceRData.m_subType is DeviceSubTypeEnum.TacticalCannon or DeviceSubTypeEnum.TacticalTorpedo
            or DeviceSubTypeEnum.TacticalMissile or DeviceSubTypeEnum.TacticalEnergyCannon
            or DeviceSubTypeEnum.TacticalAirMine or DeviceSubTypeEnum.SentrySatellite;
        var sideMuzzleId = isAimed && target is not null ? m_ownerSP.GetTMEIByPos(target.Position) : -1;
        return sideMuzzleId != -1 ? sideMuzzleId : m_ownerSP.GetTMEIByFourDirType(FourDirTypeEnum.Forward);
    }

    private Vector3 LimitToRange(Vector3 position) => BattleMathf.LimitDistance(position, m_ownerSP.Position, GetAttribute(
        IsJumpDevice() ? AttributeTypeEnum.Device_TransitionValue : AttributeTypeEnum.Device_MaxShootRange));
}
