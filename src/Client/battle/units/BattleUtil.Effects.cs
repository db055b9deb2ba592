using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Helper functions for visual effects.
public static partial class BattleUtil
{
    private const float LineOfFireLength = 300f;

    private static readonly PropertyBlock propertyBlock = new();

    /// <summary>
    /// Sets the colour of a trail, a particle system or any other renderer (through the given shader property).
    /// </summary>
    public static void SetRenderColor(Renderer? renderer, PropertyId shaderPropertyId, Color color)
    {
        switch (renderer)
        {
            case null:
                break;
            case TrailRenderer trail:
                (trail.StartColor, trail.EndColor) = (color, color);
                trail.Colors = new FleetEngine.Gradient(
                    [.. trail.Colors.ColorKeys.Select(key => (key.Time, color))], [.. trail.Colors.AlphaKeys]);
                break;
            case ParticleRenderer particles:
                particles.GetComponent<ParticleSystem>()?.Main.Color = color;
                break;
            default:
                renderer.GetPropertyBlock(propertyBlock);
                propertyBlock.SetColor(shaderPropertyId, color);
                renderer.SetPropertyBlock(propertyBlock);
                propertyBlock.Clear();
                break;
        }
    }

    /// <summary>
    /// Position where the line of fire hits the target's shield, or the target's position if it has no shield.
    /// </summary>
    public static Vector3 GetHurtPos(CombatUnit atk, CombatUnit target)
    {
        var fireRay = new Ray(atk.Position, Maths.Normalize(target.Position - atk.Position));
        var hits = RaycastHitsPool.Instance.Get();
        var hitPoint = target.Position;
        foreach (var hit in hits.AsSpan(0, Physics.Raycast(fireRay, hits, LineOfFireLength)))
        {
            if (hit.Collider.GetComponent<CollisionMC>() is { m_collisionType: CollisionTypeEnum.Shield } shield
                && shield.m_campId != atk.m_campId && shield.m_parentEI == target.EntityId)
            {
                hitPoint = hit.Point;
                break;
            }
        }

        RaycastHitsPool.Instance.Release(hits);
        return hitPoint;
    }
}
