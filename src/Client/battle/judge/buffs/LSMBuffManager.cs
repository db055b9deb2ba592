using PB;

namespace FleetClient;

/// <summary>Applies buffs when a device is used, a weapon hits or a part of a ship is destroyed.</summary>
public sealed class LSMBuffManager
{
    private const int Always = 10000;

    private static LocalServerManager Server => LocalServerManager.Instance;

    /// <summary>Applies the buffs of a used device. Weapons apply theirs when they hit.</summary>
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

    /// <summary>Applies the buffs of a weapon to its target, even if the shot misses.</summary>
    public void HitTarget(HitTargetRequest hit, BaseDevice weapon)
    {
        // Friendly targets are possible too: a force field protects friendly ships.
        if (hit.collisionType != CollisionType.CT_Bullet && weapon.m_deviceRData.m_buffID.Length > 0
            && FindShip(hit.targetId) is { } target
            && (weapon.IsAvailableEnemyEntityType(target)
                || (target.m_campId == weapon.m_campId && weapon.IsAvailablePartnerEntityType(target))))
        {
            AddBuff(weapon, target, weapon.m_parentEI);
        }
    }

    /// <summary>
    /// Adds a buff to a ship. Does nothing if the unit isn't a ship; logs an error if the buff is unknown.
    /// </summary>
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

    /// <summary>Applies each buff of a device with its probability.</summary>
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

    /// <summary>Applies the buffs to all ships in range whose type is a target of the device.</summary>
    private void AddBuff(
        BaseDevice device, List<Spaceship>? ships, Func<EntityType, EntityType, bool> isNamed, int releaseEI)
    {
        // Not foreach, as a buff may remove a ship from the list.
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

    /// <summary>True if the ship is in range. A device without a range reaches all ships.</summary>
    private static bool Reaches(BaseDevice device, Spaceship ship, int releaseEI)
    {
        var range = device.GetAttribute(AttributeTypeEnum.Device_MaxShootRange);
        return range < 1 || EntityManager.Instance.Get(releaseEI) is not Spaceship caster
            || PositionHelper.Distance2D(caster.Position, ship.Position) <= range;
    }

    /// <summary>Finds the ship for the id of a ship or of its shield.</summary>
    private static LSMSpaceship? FindShip(int targetEI) => Server.GetShip(targetEI)
        ?? (EntityManager.Instance.Get(targetEI) is ShieldComp { m_parentEI: var owner } ? Server.GetShip(owner) : null);
}
