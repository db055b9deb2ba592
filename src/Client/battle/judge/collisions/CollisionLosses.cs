using PB;

namespace FleetClient;

/// <summary>Takes what a collision does from a ship. Nothing can dodge it, and it does no critical damage.</summary>
internal static class CollisionLosses
{
    private static readonly Stack<CollideDamage> idle = [];

    /// <summary>Empties the losses of an answer that is used again.</summary>
    public static void Clear(List<CollideDamage> losses)
    {
        foreach (var loss in losses)
        {
            idle.Push(loss);
        }

        losses.Clear();
    }

    /// <summary>Answers whether the ship is lost.</summary>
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

    /// <summary>A shield holds all of it, however little of it is left.</summary>
    public static void TakeFromShield(Spaceship ship, int damage, List<CollideDamage> losses) =>
        Lose(ship, AttributeTypeEnum.SP_ShieldHp, damage, losses);

    /// <summary>Has the judge remember what is left, with what has broken.</summary>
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
