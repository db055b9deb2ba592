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
            || device.m_deviceRData is not { m_mainType: not DeviceMainTypeEnum.Weapon } deviceData
            || deviceData.m_subType == DeviceSubTypeEnum.ForceField)
        {
            return;
        }

        var deviceOwner = Server.GetEntity(device.m_parentEI);
        var caster =
            (deviceOwner is LSMSatellite satellite ? Server.GetEntity(satellite.m_parentEI) : deviceOwner) as LSMSpaceship;
        var sourceShipId = caster?.m_entityId ?? -1;
        if (caster is not null && device.IsAvailablePartnerEntityType(caster)
            && !device.IsAvailablePartnerEntityType(EntityType.Orv_Spaceship, EntityType.Orv_Spaceship))
        {
            AddBuff(device, caster, sourceShipId);
        }

        AddBuff(device, SPManager.Instance.GetSPs(device.m_campId), device.IsAvailablePartnerEntityType, sourceShipId);
        AddBuff(device, SPManager.Instance.GetRivalrySPs(device.m_campId), device.IsAvailableEnemyEntityType, sourceShipId);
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
    public void AddBuff(int shipId, int buffId, int sourceShipId)
    {
        if (Server.GetShip(shipId) is not { SpaceshipStateId: not SpaceshipStateIdEnum.Dead } ship)
        {
            return;
        }

        if (BattleRDataManager.Instance.GetBuff(buffId) is { } buffRow)
        {
            ship.TriggerBuff(buffRow, sourceShipId);
        }
        else
        {
            JudgeLog.LogErrorOnce($"LS Buff : can not find data : buffId({buffId})");
        }
    }

    /// <summary>Applies each buff of a device with its probability.</summary>
    public void AddBuff(BaseDevice baseDevice, LSMSpaceship targetShip, int sourceShipId)
    {
        var probability = baseDevice.GetAttribute(AttributeTypeEnum.Device_BufferRate);
        foreach (var buffRow in baseDevice.m_deviceRData.m_buffID)
        {
            if (buffRow.Length > 0 && BattleMathf.CalProbabilityTenThousand(probability < 1 ? Always : probability))
            {
                AddBuff(targetShip.m_entityId, buffRow[0], sourceShipId);
            }
        }
    }

    /// <summary>Applies the buffs to all ships in range whose type is a target of the device.</summary>
    private void AddBuff(
        BaseDevice device, List<Spaceship>? ships, Func<EntityType, EntityType, bool> isTargetType, int sourceShipId)
    {
        // Not foreach, as a buff may remove a ship from the list.
        for (var i = 0; i < ships?.Count; i++)
        {
            var ship = ships[i];
            if (isTargetType(ship.EntityMainType, ship.EntityType) && IsInRange(device, ship, sourceShipId)
                && Server.GetShip(ship.EntityId) is { } target)
            {
                AddBuff(device, target, sourceShipId);
            }
        }
    }

    /// <summary>True if the ship is in range. A device without a range reaches all ships.</summary>
    private static bool IsInRange(BaseDevice device, Spaceship ship, int sourceShipId)
    {
        var range = device.GetAttribute(AttributeTypeEnum.Device_MaxShootRange);
        return range < 1 || EntityManager.Instance.Get(sourceShipId) is not Spaceship caster
            || PositionHelper.Distance2D(caster.Position, ship.Position) <= range;
    }

    /// <summary>Finds the ship for the id of a ship or of its shield.</summary>
    private static LSMSpaceship? FindShip(int targetId) => Server.GetShip(targetId)
        ?? (EntityManager.Instance.Get(targetId) is ShieldComp { m_parentEI: var ownerId } ? Server.GetShip(ownerId) : null);
}
