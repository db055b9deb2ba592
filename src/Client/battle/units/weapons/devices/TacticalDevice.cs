using System.Numerics;
using PB;

namespace FleetClient;

/// <summary>Device that the player or the AI uses on demand.</summary>
public sealed partial class TacticalDevice(int entityId, Spaceship ownerSP, DeviceRData deviceRData)
    : SPBaseDevice(entityId, ownerSP, deviceRData)
{
    private const float LeastCoolDownFactor = 0.2f;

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
}
