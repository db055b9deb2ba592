using PB;

namespace FleetClient;

/// <summary>Who gets which buffs when a device is used, when a weapon hits, and when a part of a ship breaks.</summary>
public sealed class LSMBuffManager
{
    private const int Always = 10000;

    private static LocalServerManager Server => LocalServerManager.Instance;

    /// <summary>A device has been used. Weapons work where they hit.</summary>
    public void HandleOTCastSkill(FightOperate fightOperate)
    {
        if (EntityManager.Instance.Get(fightOperate.mId) is not BaseDevice device
            || device.m_deviceRData is not { m_mainType: not DeviceMainTypeEnum.Weapon } record
            || record.m_subType == DeviceSubTypeEnum.ForceField)
        {
            return;
        }

        var user = Server.GetEntity(device.m_parentEI);
        var caster = (user is LSMSatellite satellite ? Server.GetEntity(satellite.m_parentEI) : user) as LSMSpaceship;
        var releaseEI = caster?.m_entityId ?? -1;
        if (caster is not null && device.IsAvailablePartnerEntityType(caster)
            && !device.IsAvailablePartnerEntityType(EntityType.Orv_Spaceship, EntityType.Orv_Spaceship))
        {
            AddBuff(device, caster, releaseEI);
        }

        AddBuff(device, SPManager.Instance.GetSPs(device.m_campId), device.IsAvailablePartnerEntityType, releaseEI);
        AddBuff(device, SPManager.Instance.GetRivalrySPs(device.m_campId), device.IsAvailableEnemyEntityType, releaseEI);
    }

    /// <summary>A weapon has touched something. Shots that miss carry their buffs as well.</summary>
    public void HitTarget(HitTargetRequest hit, BaseDevice weapon)
    {
        // A force field shelters friends whom it touches.
        if (hit.collisionType != CollisionType.CT_Bullet && weapon.m_deviceRData.m_buffID.Length > 0
            && FindShip(hit.targetId) is { } target
            && (weapon.IsAvailableEnemyEntityType(target)
                || (target.m_campId == weapon.m_campId && weapon.IsAvailablePartnerEntityType(target))))
        {
            AddBuff(weapon, target, weapon.m_parentEI);
        }
    }

    /// <summary>Nothing for what is no ship, and for a buff without a row.</summary>
    public void AddBuff(int spEI, int buffId, int releaseEI)
    {
        if (Server.GetShip(spEI) is not { SpaceshipStateId: not SpaceshipStateIdEnum.Dead } ship)
        {
            return;
        }

        if (BattleRDataManager.Instance.GetBuff(buffId) is { } row)
        {
            ship.TriggerBuff(row, releaseEI);
        }
        else
        {
            JudgeLog.Report($"LS Buff : can not find data : buffId({buffId})");
        }
    }

    /// <summary>The buffs of a device, each by its own chance.</summary>
    public void AddBuff(BaseDevice baseDevice, LSMSpaceship targetLSMSP, int releaseEI)
    {
        var rate = baseDevice.GetAttribute(AttributeTypeEnum.Device_BufferRate);
        foreach (var row in baseDevice.m_deviceRData.m_buffID)
        {
            if (row.Length > 0 && BattleMathf.CalProbabilityTenThousand(rate < 1 ? Always : rate))
            {
                AddBuff(targetLSMSP.m_entityId, row[0], releaseEI);
            }
        }
    }

    /// <summary>To all of these whose class the device names, as far as it reaches.</summary>
    private void AddBuff(
        BaseDevice device, List<Spaceship>? ships, Func<EntityType, EntityType, bool> isNamed, int releaseEI)
    {
        // A buff may cost a ship its place in the list.
        for (var i = 0; i < ships?.Count; i++)
        {
            var ship = ships[i];
            if (isNamed(ship.EntityMainType, ship.EntityType) && Reaches(device, ship, releaseEI)
                && Server.GetShip(ship.EntityId) is { } target)
            {
                AddBuff(device, target, releaseEI);
            }
        }
    }

    /// <summary>A device without a range reaches everybody.</summary>
    private static bool Reaches(BaseDevice device, Spaceship ship, int releaseEI)
    {
        var range = device.GetAttribute(AttributeTypeEnum.Device_MaxShootRange);
        return range < 1 || EntityManager.Instance.Get(releaseEI) is not Spaceship caster
            || PositionHelper.Distance2D(caster.Position, ship.Position) <= range;
    }

    /// <summary>The ship itself, or the one behind a shield.</summary>
    private static LSMSpaceship? FindShip(int targetEI) => Server.GetShip(targetEI)
        ?? (EntityManager.Instance.Get(targetEI) is ShieldComp { m_parentEI: var owner } ? Server.GetShip(owner) : null);
}
