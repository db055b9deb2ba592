using System.Numerics;
using PB;

namespace FleetClient;

/// <summary>Device that a ship uses automatically when a target is in range.</summary>
public sealed class NormalDevice(int entityId, Spaceship ownerSP, DeviceRData deviceRData)
    : SPBaseDevice(entityId, ownerSP, deviceRData)
{
    private bool IsMineLayer => m_deviceRData.m_skillEntityType == EntityType.Orv_AirMine;

    /// <summary>Fires the weapon or places a mine, if possible. Call every frame.</summary>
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
        !IsControlledByOpponent()
        && !(m_ownerSP.IsInState(SpaceshipStateIdEnum.FightMainArtillery) && m_ownerSP.IsShootingMainArtillery)
        && !m_ownerSP.IsDisableNormalDevice() && m_ownerSP.CanTriggerDevice(isShowMsg: false)
        && IsAvailable(isShowMsg: false);

    /// <summary>Requests a shot at a target that is visible to one of the muzzles.</summary>
    public void Trigger()
    {
        if (!CanTrigger() || !m_ownerSP.GetTargetCUAndMuzzle(
            this, m_deviceRData, m_deviceRData.m_targetEntityTypes, out var target, out var muzzleId))
        {
            return;
        }

        StartCD(GetCoolDown());
        (EntityManager.Instance.Get(muzzleId) as NormalMuzzle)?.StartCD(m_deviceRData.m_muzzleGroup, CalMuzzleCD());
        RequestShot(target!.EntityId, muzzleId);
    }

    /// <summary>Requests to place a mine at the ship's position. All mine layers of a ship share a cooldown.</summary>
    public void Trigger2()
    {
        if (CanTrigger() && m_ownerSP.IsAirMineCDFinish())
        {
            m_ownerSP.StartAirMineCD();
            StartCD(GetCoolDown());
            RequestShot(targetId: -1, muzzleId: -1);
        }
    }

    /// <summary>Cooldown of the muzzle after a shot, in seconds.</summary>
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

    /// <summary>True for ships of the opponent in the arena, whose own client requests their shots.</summary>
    private bool IsControlledByOpponent() =>
        BattleRDataManager.Instance is var battleData && battleData.IsInBattleType(FightType.Arena)
        && m_campId == battleData.m_enemyCampId && m_roleType != RoleTypeEnum.Cpu;

    private void RequestShot(int targetId, int muzzleId) =>
        ProcessorManager.Instance.C2SFightOperate(OperateType.CastSkill, EntityId, targetId, Vector3.Zero, muzzleId);
}
