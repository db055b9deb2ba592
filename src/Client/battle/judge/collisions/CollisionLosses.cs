using PB;

namespace FleetClient;

/// <summary>Applies collision damage to a ship. Collisions always hit and are never critical.</summary>
internal static class CollisionLosses
{
    private static readonly Stack<CollideDamage> idle = [];

    /// <summary>Clears the damage list of a reused reply.</summary>
    public static void Clear(List<CollideDamage> losses)
    {
        foreach (var loss in losses)
        {
            idle.Push(loss);
        }

        losses.Clear();
    }

    /// <summary>Damages a part of the hull. Returns true if the ship is destroyed.</summary>
    public static bool TakeFromPart(Spaceship ship, ShipPart shipPart, int damage, List<CollideDamage> losses)
    {
        var part = HullPart.Find(shipPart);
        var rate = Losses.PartRate(LocalServerManager.Instance.GetShip(ship.EntityId), part);
        var armor = part is null ? 0 : CurHp(ship, part.Armor);
        var structureDamage = CollisionRules.Structure(damage, armor, rate);
        if (part is not null)
        {
            Lose(ship, part.Armor, CollisionRules.Armor(damage, armor, rate), losses);
            Lose(ship, part.Structure, structureDamage, losses);
        }
        else
        {
            JudgeLog.Report($"LS FS Part Damage : can not find data : pShipPart({shipPart})");
        }

        return Lose(ship, AttributeTypeEnum.SP_StructureHp, structureDamage, losses) < 1;
    }

    /// <summary>Damages the shield. It absorbs all damage, even if it has fewer hit points left.</summary>
    public static void TakeFromShield(Spaceship ship, int damage, List<CollideDamage> losses) =>
        Lose(ship, AttributeTypeEnum.SP_ShieldHp, damage, losses);

    /// <summary>Stores the remaining hit points in the judge and applies the debuffs of destroyed parts.</summary>
    public static void Remember(int shipEI, List<CollideDamage> losses, int attackerEI)
    {
        foreach (var loss in losses)
        {
            Losses.Remember(shipEI, loss.id, loss.value);
        }

        foreach (var loss in losses)
        {
            Losses.Break(shipEI, loss.id, loss.value, loss.damage, attackerEI);
        }

        if (losses.Exists(static loss => loss is { id: (int)AttributeTypeEnum.SP_StructureHp, value: < 1 }))
        {
            LocalServerManager.Instance.GetShip(shipEI)?.SpaceshipStateId = SpaceshipStateIdEnum.Dead;
        }
    }

    public static void Add(List<CollideDamage> losses, AttributeTypeEnum type, int left, int damage)
    {
        var loss = idle.TryPop(out var used) ? used : new CollideDamage();
        (loss.id, loss.value, loss.damage) = ((int)type, left, damage);
        losses.Add(loss);
    }

    private static int Lose(Spaceship ship, AttributeTypeEnum type, int damage, List<CollideDamage> losses)
    {
        var hp = CurHp(ship, type);
        var left = Math.Max(hp - damage, 0);
        Add(losses, type, left, hp - left);
        return left;
    }

    private static int CurHp(Spaceship ship, AttributeTypeEnum type) => ship.GetCurHp((SPHpTypeEnum)type);
}
