using System.Numerics;
using PB;

namespace FleetClient;

/// <summary>A device that a ship uses by itself, as soon as something is in range.</summary>
public sealed class NormalDevice(int entityId, Spaceship ownerSP, DeviceRData deviceRData)
    : SPBaseDevice(entityId, ownerSP, deviceRData)
{
    private bool IsMineLayer => m_deviceRData.m_skillEntityType == EntityType.Orv_AirMine;

    /// <summary>To be called once a frame.</summary>
    public override void Update()
    {
        if (IsMineLayer)
        {
            Trigger2();
        }
        else
        {
            Trigger();
        }
    }

    public bool CanTrigger() =>
        !IsSteeredByRival()
        && !(m_ownerSP.IsInState(SpaceshipStateIdEnum.FightMainArtillery) && m_ownerSP.IsShootingMainArtillery)
        && !m_ownerSP.IsDisableNormalDevice() && m_ownerSP.CanTriggerDevice(isShowMsg: false)
        && IsAvailable(isShowMsg: false);

    /// <summary>Asks to fire at a target that its muzzles see.</summary>
    public void Trigger()
    {
        if (!CanTrigger() || !m_ownerSP.GetTargetCUAndMuzzle(
            this, m_deviceRData, m_deviceRData.m_targetEntityTypes, out var target, out var muzzleEI))
        {
            return;
        }

        StartCD(GetCoolDown());
        (EntityManager.Instance.Get(muzzleEI) as NormalMuzzle)?.StartCD(m_deviceRData.m_muzzleGroup, CalMuzzleCD());
        Ask(target!.EntityId, muzzleEI);
    }

    /// <summary>Asks to lay a mine where the ship is. All mine layers of a ship wait for each other.</summary>
    public void Trigger2()
    {
        if (CanTrigger() && m_ownerSP.IsAirMineCDFinish())
        {
            m_ownerSP.StartAirMineCD();
            StartCD(GetCoolDown());
            Ask(targetEI: -1, muzzleEI: -1);
        }
    }

    /// <summary>Seconds that a muzzle needs after it.</summary>
    public float CalMuzzleCD() => m_deviceRData.m_muzzleCD * (1 + BattleMathf.ConvertFromTenThousand(
        Math.Max(m_ownerSP.GetAttribute(AttributeTypeEnum.SP_MuzzleCoolDownRatio), -10000)));

    public override void TriggerCB(OperateResult operateResult)
    {
        if (!m_ownerSP.IsInNormalState()
            || !IsMineLayer && EntityManager.Instance.Get(operateResult.tId) is not CombatUnit)
        {
            return;
        }

        Fire(operateResult, operateResult.tId, default);
        StartCD(GetCoolDown());
        m_ownerSP.FindNormalMuzzle(operateResult.muzzleId)?.StartCD(m_deviceRData.m_muzzleGroup, CalMuzzleCD());
    }

    /// <summary>In the arena the other player's client fires for his ships.</summary>
    private bool IsSteeredByRival() =>
        BattleRDataManager.Instance is var records && records.IsInBattleType(FightType.Arena)
        && m_campId == records.m_enemyCampId && m_roleType != RoleTypeEnum.Cpu;

    private void Ask(int targetEI, int muzzleEI) =>
        ProcessorManager.Instance.C2SFightOperate(OperateType.CastSkill, EntityId, targetEI, Vector3.Zero, muzzleEI);
}
