/*
 * Gives a ship's device its cooldown, its use checks and the shared step that creates approved
 * projectiles. Subclasses start the cooldown with StartCD when they send a request; once the judge
 * approves, their TriggerCB starts it again and, where the shot has to be created, calls Fire. The
 * timer comes from a pool on first use, and Destroy hands it back.
 */
using System.Numerics;
using Orv;
using PB;

namespace FleetClient;

/// <summary>Device of a ship with cooldown. Times are in seconds.</summary>
public abstract class SPBaseDevice(int entityId, Spaceship ownerSP, DeviceRData deviceRData)
    : BaseDevice(entityId, ownerSP, deviceRData)
{
    private const int UsesAfterReset = 10;

    public Spaceship m_ownerSP { get; } = ownerSP;

    private BattleTimerWraper? cooldownTimer;
    /// <summary>
    /// Set only by StartCD; SyncServerData can move the timer's end without changing this value.
    /// </summary>
    private float cooldownDuration;

    /// <summary>
    /// Takes a timer from the pool if there is none, so mere queries read the field instead.
    /// </summary>
    private BattleTimerWraper CoolDown => cooldownTimer ??= BattleTimerWraperPool.Instance.Get(CDCB);

    public override void Destroy()
    {
        if (cooldownTimer is not null)
        {
            BattleTimerWraperPool.Instance.Release(cooldownTimer);
            // Once released, the timer may serve another owner, so the reference must go.
            // IsCDFinish then returns true.
            cooldownTimer = null;
        }

        base.Destroy();
    }

    /// <summary>True if the device can be used now.</summary>
    /// <param name="isShowMsg">True to show the player the reason if it can't be used.</param>
    public bool IsAvailable(bool isShowMsg)
    {
        // The first failed check wins: a device that is cooling down and has no uses left reports
        // the cooldown. 0 stands for no reason.
        var reasonTextId = !IsCDFinish() ? TextIdDefine.Id_SPBaseDevice_Text_0
            : IsDestroy || !HasCurAvailableNum() ? TextIdDefine.Id_SPBaseDevice_Text_1
            : !IsEnoughEnergy() ? TextIdDefine.Id_SPBaseDevice_Text_2
            : 0;
        if (reasonTextId != 0 && isShowMsg)
        {
            ShowShipMessage(LanguageManager.Instance.GetText(reasonTextId, m_deviceRData.m_name));
        }

        return reasonTextId == 0;
    }

    public bool IsEnoughEnergy() => m_ownerSP.IsEnoughEnergy(GetAttribute(AttributeTypeEnum.Device_EnergyCost));

    public void StartPreCD()
    {
        StartCD(GetPreCoolDown());
        BattleEvents.TacticalDeviceStateChanged.Raise(EntityId);
    }

    public void StartCD(float duration)
    {
        // A new start replaces a running cooldown. With 8 seconds, approval 0.5 seconds after the
        // request makes it end 8.5 seconds after the request.
        StopCD();
        cooldownDuration = duration;
        CoolDown.Start(false, "", duration);
    }

    public virtual void CDCB(bool isOver)
    {
    }

    public bool IsCDFinish() => cooldownTimer?.Finish ?? true;

    public void StopCD()
    {
        if (!IsCDFinish())
        {
            CoolDown.Stop();
        }
    }

    /// <summary>Remaining cooldown, rounded up.</summary>
    public int GetRemainTime() => cooldownTimer?.GetRemainTimeInt() ?? 0;

    public float GetRemainTimeFloat() => cooldownTimer?.GetRemainTimeFloat() ?? 0;

    /// <summary>Total duration of the last cooldown.</summary>
    public float GetCurMaxCD() => cooldownDuration;

    public override void Reset()
    {
        // Overwrites the remaining uses, whatever the count was before.
        SetAttribute(AttributeTypeEnum.Device_UseNum, UsesAfterReset);
        StopCD();
    }

    public override bool IsAvailablePartnerEntityType(EntityType entityMainType, EntityType entityType)
    {
        foreach (var type in m_deviceRData.m_partnerEntityTypes)
        {
            // Types alone can't tell whether a unit is the device's own ship, so that entry is
            // skipped here; the overload for units of the local judge handles it.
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
        // Replays ignore the server's end time, but the remaining uses are still applied.
        if (!BattleRDataManager.Instance.IsLOGMode)
        {
            CoolDown.SyncServerEndTime(fightDevice.nextUseTime);
        }

        BattleEvents.TacticalDeviceStateChanged.Raise(EntityId);
    }

    protected void ShowShipMessage(string text) => BattleEvents.HeadMessageAdded.Raise(m_ownerSP.EntityId, text);

    /// <summary>Creates the projectiles or satellites that the judge has approved.</summary>
    protected void Fire(OperateResult result, int targetId, Vector3 position)
    {
        var renderData = m_deviceRData.m_deviceSkillRenderRData;
        if (m_deviceRData.m_subType == DeviceSubTypeEnum.SentrySatellite)
        {
            // Only the first satellite is created; a null or empty list creates none, yet
            // TriggerSkill below still runs.
            if (result.satellite is [var satellite, ..])
            {
                EntityManager.Instance.Add(new Satellite(satellite));
            }
        }
        else
        {
            SkillEntityManager.Instance.Add(
                result.bullets, m_ownerSP, EntityId, m_deviceRData.m_skillEntityType, renderData);
        }

        MonoBridge.Instance.TriggerSkill(
            m_ownerSP.EntityId, targetId, position, m_deviceRData.m_deviceId, renderData?.m_skillRenderId ?? 0,
            result.muzzleId, result.bullets, result.satellite, result.drone);
    }
}
