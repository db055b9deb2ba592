using System.Numerics;
using Orv;
using PB;

namespace FleetClient;

/// <summary>Device of a ship with cooldown. Times are in seconds.</summary>
public abstract class SPBaseDevice(int entityId, Spaceship ownerSP, DeviceRData deviceRData)
    : BaseDevice(entityId, ownerSP, deviceRData)
{
    private const int UsesWhenReset = 10;

    public Spaceship m_ownerSP { get; } = ownerSP;

    private BattleTimerWraper? cdTW;
    private float curMaxCD;

    private BattleTimerWraper CoolDown => cdTW ??= BattleTimerWraperPool.Instance.Get(CDCB);

    public override void Destroy()
    {
        if (cdTW is not null)
        {
            BattleTimerWraperPool.Instance.Release(cdTW);
            cdTW = null;
        }

        base.Destroy();
    }

    /// <summary>True if the device can be used now.</summary>
    /// <param name="isShowMsg">True to show the player the reason if it can't be used.</param>
    public bool IsAvailable(bool isShowMsg)
    {
        var reason = !IsCDFinish() ? TextIdDefine.Id_SPBaseDevice_Text_0
            : IsDestroy || !HasCurAvailableNum() ? TextIdDefine.Id_SPBaseDevice_Text_1
            : !IsEnoughEnergy() ? TextIdDefine.Id_SPBaseDevice_Text_2
            : 0;
        if (reason != 0 && isShowMsg)
        {
            ShowOverShip(LanguageManager.Instance.GetText(reason, m_deviceRData.m_name));
        }

        return reason == 0;
    }

    public bool IsEnoughEnergy() => m_ownerSP.IsEnoughEnergy(GetAttribute(AttributeTypeEnum.Device_EnergyCost));

    public void StartPreCD()
    {
        StartCD(GetPreCoolDown());
        BattleEvents.TacticalDeviceStateChanged.Raise(EntityId);
    }

    public void StartCD(float totalTime)
    {
        StopCD();
        curMaxCD = totalTime;
        CoolDown.Start(false, "", totalTime);
    }

    public virtual void CDCB(bool isOver)
    {
    }

    public bool IsCDFinish() => cdTW?.Finish ?? true;

    public void StopCD()
    {
        if (!IsCDFinish())
        {
            CoolDown.Stop();
        }
    }

    /// <summary>Remaining cooldown, rounded up.</summary>
    public int GetRemainTime() => cdTW?.GetRemainTimeInt() ?? 0;

    public float GetRemainTimeFloat() => cdTW?.GetRemainTimeFloat() ?? 0;

    /// <summary>Total duration of the last cooldown.</summary>
    public float GetCurMaxCD() => curMaxCD;

    public override void Reset()
    {
        SetAttribute(AttributeTypeEnum.Device_UseNum, UsesWhenReset);
        StopCD();
    }

    public override bool IsAvailablePartnerEntityType(EntityType entityMainType, EntityType entityType)
    {
        foreach (var type in m_deviceRData.m_partnerEntityTypes)
        {
            if (type != EntityType.Orv_SelfSpaceship && (type == entityMainType || type == entityType))
            {
                return true;
            }
        }

        return false;
    }

    public override bool IsAvailableEnemyEntityType(EntityType entityMainType, EntityType entityType) =>
        BattleUtil.ContainEntityType(m_deviceRData.m_enemyEntityTypes, entityMainType, entityType);

    public override void SyncServerData(FightDevice fightDevice)
    {
        base.SyncServerData(fightDevice);
        if (!BattleRDataManager.Instance.IsLOGMode)
        {
            CoolDown.SyncServerEndTime(fightDevice.nextUseTime);
        }

        BattleEvents.TacticalDeviceStateChanged.Raise(EntityId);
    }

    protected void ShowOverShip(string text) => BattleEvents.HeadMessage.Raise(m_ownerSP.EntityId, text);

    /// <summary>Creates the projectiles or satellites that the judge has approved.</summary>
    protected void Fire(OperateResult answer, int targetEI, Vector3 place)
    {
        var render = m_deviceRData.m_deviceSkillRenderRData;
        if (m_deviceRData.m_subType == DeviceSubTypeEnum.SentrySatellite)
        {
            if (answer.satellite is [var satellite, ..])
            {
                EntityManager.Instance.Add(new Satellite(satellite));
            }
        }
        else
        {
            SkillEntityManager.Instance.Add(
                answer.bullets, m_ownerSP, EntityId, m_deviceRData.m_skillEntityType, render);
        }

        MonoBridge.Instance.TriggerSkill(
            m_ownerSP.EntityId, targetEI, place, m_deviceRData.m_deviceId, render?.m_skillRenderId ?? 0,
            answer.muzzleId, answer.bullets, answer.satellite, answer.drone);
    }
}
