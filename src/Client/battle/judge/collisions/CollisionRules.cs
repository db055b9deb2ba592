using System.Numerics;

namespace FleetClient;

/// <summary>Formulas for collision damage. Heights are ignored.</summary>
public static class CollisionRules
{
    private const float RateScale = 10000f;
    private const float MassWeight = 1e-8f;
    private const float MaxRammedFraction = 0.2f;
    private const float MaxRammingFactor = 4f;
    private const float FriendlyFactor = 0.2f;
    private const float DamageFactor = 0.25f;
    private const float ArmorDamageFraction = 0.5f;
    private const float MinStructureFraction = 0.1f;

    /// <summary>
    /// Damage that one ship does to another by ramming it. Increases with mass and speed, and if the ship heads straight for
    /// the other. Returns 0 if both are at the same position or the ship has no direction.
    /// </summary>
    /// <param name="rammingShip">The ramming ship.</param>
    /// <param name="rammedShip">The damaged ship.</param>
    public static int CalculateRamDamage(
        in CollidingShip rammingShip, in CollidingShip rammedShip, int activeMass, bool areFriends)
    {
        var direction = rammedShip.Place - rammingShip.Place;
        var (cosActive, cosPassive) =
            (GetCosineBetween(direction, rammingShip.Direction), GetCosineBetween(direction, rammedShip.Direction));
        if (direction == Vector2.Zero || rammingShip.Direction == Vector2.Zero || rammingShip.CollisionFactor <= 0
            || rammedShip.CollisionFactor <= 0)
        {
            return 0;
        }

        var speed = MathF.Abs(cosActive * rammingShip.Speed - cosPassive * rammedShip.Speed);
        var damage = rammingShip.CollisionFactor / rammedShip.CollisionFactor * (
            MassWeight * activeMass * (cosActive + 1) * (cosActive + 1))
            * speed * speed * ((long)rammingShip.MaxHull + rammedShip.MaxHull);
        damage = MathF.Min(damage, MathF.Min(rammedShip.MaxHull * MaxRammedFraction, rammingShip.MaxHull * MaxRammingFactor));
        return (int)(damage * (areFriends ? FriendlyFactor : 1f) * DamageFactor);
    }

    /// <summary>Damage to the armour of a hull part; 0 if it has none left.</summary>
    /// <param name="rate">Damage rate of the part in 1/10000.</param>
    public static int CalculateArmorDamage(int damage, int armor, long rate) =>
        armor < 1 ? 0 : BattleMathf.CeilToInt(damage * ArmorDamageFraction * rate / RateScale);

    /// <summary>
    /// Damage to a part of the hull, reduced by its armour. The total hit points of the hull lose the same amount.
    /// </summary>
    public static int CalculateStructureDamage(int damage, int armor, long rate) => BattleMathf.CeilToInt(
        armor < 1 ? rate * damage / RateScale
        : MathF.Max(damage / (float)(damage + armor), MinStructureFraction) * damage * rate / RateScale);

    private static float GetCosineBetween(Vector2 offset, Vector2 direction) =>
        offset.Length() * direction.Length() is > 0 and var length ? Vector2.Dot(offset, direction) / length : 0;

    /// <summary>Data of a ship in a collision.</summary>
    /// <param name="Place">Horizontal position.</param>
    /// <param name="Direction">Heading.</param>
    /// <param name="CollisionFactor">Collision factor of the part that touches the other ship.</param>
    /// <param name="MaxHull">Maximum hit points of the hull.</param>
    public readonly record struct CollidingShip(
        Vector2 Place, Vector2 Direction, float Speed, float CollisionFactor, int MaxHull);
}
