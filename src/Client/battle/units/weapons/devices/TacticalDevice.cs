using System.Numerics;
using PB;

namespace FleetClient;

/// <summary>Device that the player or the AI uses on demand. The judge decides whether it fires.</summary>
public sealed class TacticalDevice(int entityId, Spaceship ownerSP, DeviceRData deviceRData)
    : SPBaseDevice(entityId, ownerSP, deviceRData)
{
    internal const string TargetIsMissing = "缺少目标";
    private const float LeastCoolDownFactor = 0.2f;
    private const string TargetIsHidden = "目标战舰隐身";

    public override float GetCoolDown() => base.GetCoolDown() * MathF.Max(
        1 + BattleMathf.ConvertFromTenThousand(
            m_ownerSP.GetAttribute(AttributeTypeEnum.SP_TacticalDeviceCoolDownRatio)),
        LeastCoolDownFactor);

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

        ShowOverShip(m_deviceRData.m_name);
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

    private void Fire(OperateResult answer)
    {
        var (targetEI, place) = (answer.tId, answer.tId < 1 ? PositionHelper.ToVector3(answer.pos) : Vector3.Zero);
        if (m_deviceRData.m_subType == DeviceSubTypeEnum.ForceField && targetEI > 0)
        {
            // A force field stays at the ship's current position and doesn't follow it.
            place = (EntityManager.Instance.Get(targetEI) as Spaceship)?.Position ?? place;
            targetEI = 0;
        }

        if (m_deviceRData.m_deviceSkillRenderRData?.m_skillType == SkillTypeEnum.MainArtillery)
        {
            m_ownerSP.EnterFightMainArtillerySS(true);
            BattleEvents.ShootingMainArtillery.Raise(m_ownerSP.EntityId, true);
        }

        Fire(answer, targetEI, place);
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
            if (!isTriggerByAI)
            {
                ShowOverShip(TargetIsMissing);
            }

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

    /// <summary>Finds the muzzle: for aimed projectiles on the side of the target, for everything else at the bow.</summary>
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
