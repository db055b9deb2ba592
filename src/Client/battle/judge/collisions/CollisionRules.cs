using System.Numerics;

namespace FleetClient;

/// <summary>Formulas for collision damage. Heights are ignored.</summary>
public static class CollisionRules
{
    private const float FullF = 10000f;
    private const float MassWeight = 1e-8f;
    private const float PassiveLimit = 0.2f;
    private const float ActiveLimit = 4f;
    private const float OwnSide = 0.2f;
    private const float Share = 0.25f;
    private const float ArmorShare = 0.5f;
    private const float LeastStructureShare = 0.1f;

    /// <summary>
    /// Damage that one ship does to another by ramming it. Increases with mass and speed, and if the ship heads straight for
    /// the other. Returns 0 if both are at the same position or the ship has no direction.
    /// </summary>
    /// <param name="active">The ramming ship.</param>
    /// <param name="passive">The damaged ship.</param>
    public static int Ram(in Rammer active, in Rammer passive, int activeMass, bool areFriends)
    {
        var way = passive.Place - active.Place;
        var (cosActive, cosPassive) = (Cos(way, active.Direction), Cos(way, passive.Direction));
        if (way == Vector2.Zero || active.Direction == Vector2.Zero || active.Factor <= 0 || passive.Factor <= 0)
        {
            return 0;
        }

        var speed = MathF.Abs(cosActive * active.Speed - cosPassive * passive.Speed);
        var damage = active.Factor / passive.Factor * (MassWeight * activeMass * (cosActive + 1) * (cosActive + 1))
            * speed * speed * ((long)active.MaxHull + passive.MaxHull);
        damage = MathF.Min(damage, MathF.Min(passive.MaxHull * PassiveLimit, active.MaxHull * ActiveLimit));
        return (int)(damage * (areFriends ? OwnSide : 1f) * Share);
    }

    /// <summary>Damage to the armour of a hull part; 0 if it has none left.</summary>
    /// <param name="rate">Damage rate of the part in 1/10000.</param>
    public static int Armor(int damage, int armor, long rate) =>
        armor < 1 ? 0 : BattleMathf.CeilToInt(damage * ArmorShare * rate / FullF);

    /// <summary>
    /// Damage to a part of the hull, reduced by its armour. The total hit points of the hull lose the same amount.
    /// </summary>
    public static int Structure(int damage, int armor, long rate) => BattleMathf.CeilToInt(
        armor < 1 ? rate * damage / FullF
        : MathF.Max(damage / (float)(damage + armor), LeastStructureShare) * damage * rate / FullF);

    private static float Cos(Vector2 way, Vector2 direction) =>
        way.Length() * direction.Length() is > 0 and var length ? Vector2.Dot(way, direction) / length : 0;

    /// <summary>Data of a ship in a collision.</summary>
    /// <param name="Place">Horizontal position.</param>
    /// <param name="Direction">Heading.</param>
    /// <param name="Factor">Collision factor of the part that touches the other ship.</param>
    /// <param name="MaxHull">Maximum hit points of the hull.</param>
    public readonly record struct Rammer(Vector2 Place, Vector2 Direction, float Speed, float Factor, int MaxHull);
}
