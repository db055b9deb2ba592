using Orv;
using PB;

namespace FleetClient;

/// <summary>Weapon of a drone. Fires only after the judge has approved it. The battle world controls its cooldown.</summary>
public sealed class DroneNormalDevice(int entityId, Drone ownerDrone, DeviceRData deviceRData)
    : BaseDevice(entityId, ownerDrone, deviceRData)
{
    public override void TriggerCB(OperateResult operateResult)
    {
        if (EntityManager.Instance.Get(operateResult.tId) is not CombatUnit)
        {
            return;
        }

        var renderData = m_deviceRData.m_deviceSkillRenderRData;
        SkillEntityManager.Instance.Add(
            operateResult.bullets, ownerDrone, EntityId, m_deviceRData.m_skillEntityType, renderData);
        MonoBridge.Instance.TriggerSkill(
            ownerDrone.EntityId, operateResult.tId, default, m_deviceRData.m_deviceId, renderData?.m_skillRenderId ?? 0,
            operateResult.muzzleId, operateResult.bullets, operateResult.satellite, operateResult.drone);
    }
}
