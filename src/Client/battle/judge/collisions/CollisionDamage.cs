using PB;

namespace FleetClient;

/// <summary>Applies collision damage to a ship. Collisions always hit and are never critical.</summary>
internal static class CollisionDamage
{
    private static readonly Stack<CollideDamage> idleDamages = [];

    /// <summary>Clears the damage list of a reused reply.</summary>
    public static void Clear(List<CollideDamage> losses)
    {
        foreach (var loss in losses)
        {
            idleDamages.Push(loss);
        }

        losses.Clear();
    }

    /// <summary>Damages a part of the hull. Returns true if the ship is destroyed.</summary>
    public static bool DamagePart(Spaceship ship, ShipPart shipPart, int damage, List<CollideDamage> losses)
    {
        var part = HullPart.Find(shipPart);
        var partRate = ShipLossHandler.GetPartRate(LocalServerManager.Instance.GetShip(ship.EntityId), part);
        var armor = part is null ? 0 : GetCurrentHp(ship, part.Armor);
        var structureDamage = CollisionRules.CalculateStructureDamage(damage, armor, partRate);
        if (part is not null)
        {
            ApplyDamage(ship, part.Armor, CollisionRules.CalculateArmorDamage(damage, armor, partRate), losses);
            ApplyDamage(ship, part.Structure, structureDamage, losses);
        }
        else
        {
            JudgeLog.LogErrorOnce($"LS FS Part Damage : can not find data : pShipPart({shipPart})");
        }

        return ApplyDamage(ship, AttributeTypeEnum.SP_StructureHp, structureDamage, losses) < 1;
    }

    /// <summary>Damages the shield. It absorbs all damage, even if it has fewer hit points left.</summary>
    public static void DamageShield(Spaceship ship, int damage, List<CollideDamage> losses) =>
        ApplyDamage(ship, AttributeTypeEnum.SP_ShieldHp, damage, losses);

    /// <summary>Stores the remaining hit points in the judge and applies the debuffs of destroyed parts.</summary>
    public static void ApplyLosses(int shipId, List<CollideDamage> losses, int attackerId)
    {
        foreach (var loss in losses)
        {
            ShipLossHandler.StoreAttribute(shipId, loss.id, loss.value);
        }

        foreach (var loss in losses)
        {
            ShipLossHandler.ApplyBreakBuffs(shipId, loss.id, loss.value, loss.damage, attackerId);
        }

        if (losses.Exists(static loss => loss is { id: (int)AttributeTypeEnum.SP_StructureHp, value: < 1 }))
        {
            LocalServerManager.Instance.GetShip(shipId)?.SpaceshipStateId = SpaceshipStateIdEnum.Dead;
        }
    }

    public static void AddLoss(List<CollideDamage> losses, AttributeTypeEnum type, int remainingHp, int damage)
    {
        var loss = idleDamages.TryPop(out var idleLoss) ? idleLoss : new CollideDamage();
        (loss.id, loss.value, loss.damage) = ((int)type, remainingHp, damage);
        losses.Add(loss);
    }

    private static int ApplyDamage(Spaceship ship, AttributeTypeEnum type, int damage, List<CollideDamage> losses)
    {
        var hp = GetCurrentHp(ship, type);
        var remainingHp = Math.Max(hp - damage, 0);
        AddLoss(losses, type, remainingHp, hp - remainingHp);
        return remainingHp;
    }

    private static int GetCurrentHp(Spaceship ship, AttributeTypeEnum type) => ship.GetCurHp((SPHpTypeEnum)type);
}
