using System.Numerics;

namespace FleetClient;

/// <summary>What a collision does, in numbers alone. Only the field's plane counts.</summary>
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
    /// What one ship does to another by running into it. Heavy and fast ones do more, as do those that run straight at
    /// the other. Ships that stand at the same place or look nowhere do nothing.
    /// </summary>
    /// <param name="active">Whoever runs.</param>
    /// <param name="passive">Whoever is hurt.</param>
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

    /// <param name="rate">How much harder the part is hit, in ten-thousandths.</param>
    public static int Armor(int damage, int armor, long rate) =>
        armor < 1 ? 0 : BattleMathf.CeilToInt(damage * ArmorShare * rate / FullF);

    /// <summary>What a part loses behind its armour, or without; the hull as a whole loses the same.</summary>
    public static int Structure(int damage, int armor, long rate) => BattleMathf.CeilToInt(
        armor < 1 ? rate * damage / FullF
        : MathF.Max(damage / (float)(damage + armor), LeastStructureShare) * damage * rate / FullF);

    private static float Cos(Vector2 way, Vector2 direction) =>
        way.Length() * direction.Length() is > 0 and var length ? Vector2.Dot(way, direction) / length : 0;

    /// <summary>A ship in a collision.</summary>
    /// <param name="Place">On the field's plane.</param>
    /// <param name="Direction">Where it looks.</param>
    /// <param name="Factor">How hard the part is that touches the other.</param>
    /// <param name="MaxHull">What its hull had when it was whole.</param>
    public readonly record struct Rammer(Vector2 Place, Vector2 Direction, float Speed, float Factor, int MaxHull);
}
