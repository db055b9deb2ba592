using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Finds what the player touches on the field.</summary>
public static class BattleSceneOperUtil
{
    // How far from the camera a touch has to be, and how far around it ships are looked for then.
    private const float minCheckSPDis = 50f;
    private const float maxCheckSPDis = 2500f;
    private const float minCheckSPRadius = 20f;
    private const float maxCheckSPRadius = 105f;

    /// <summary>False when the field isn't there; there may be a ship all the same.</summary>
    /// <param name="spaceship">The ship that was touched, or the nearest one around; none for the empty field.</param>
    public static bool GetSceneElementByScreenPos(
        Vector2 screenPos, out Vector3 battlefieldPos, out Spaceship? spaceship)
    {
        (battlefieldPos, spaceship) = (default, null);
        var hits = RaycastHitsPool.Instance.Get();
        var isOnField = false;
        foreach (var hit in hits.AsSpan(0, Cast(screenPos, hits)))
        {
            if (!isOnField && IsField(hit))
            {
                (battlefieldPos, isOnField) = (hit.Point, true);
            }

            spaceship ??= GetSpaceship(hit.Transform);
            if (isOnField && spaceship is not null)
            {
                break;
            }
        }

        RaycastHitsPool.Instance.Release(hits);
        if (isOnField)
        {
            spaceship ??= FindNear(battlefieldPos);
        }

        return isOnField;
    }

    public static bool GetRayPointByTerrain(Vector2 screenPos, out Vector3 battlefieldPos)
    {
        var hits = RaycastHitsPool.Instance.Get();
        var found = Array.FindIndex(hits, 0, Cast(screenPos, hits), IsField);
        battlefieldPos = found < 0 ? default : hits[found].Point;
        RaycastHitsPool.Instance.Release(hits);
        return found >= 0;
    }

    /// <summary>The ship whose collider this is; none for others, and for what a ship has fired.</summary>
    public static Spaceship? GetSpaceship(Transform transform) => transform.GetComponent<CollisionMC>() switch
    {
        null or
        {
            m_collisionType: CollisionTypeEnum.None or CollisionTypeEnum.Skill or CollisionTypeEnum.AvoidCollider,
        } => null,
        { m_collisionType: CollisionTypeEnum.SPPart } part => EntityManager.Instance.Get(part.m_parentEI) as Spaceship,
        var other => EntityManager.Instance.Get(other.m_entityId) as Spaceship,
    };

    private static int Cast(Vector2 screenPos, RayHit[] hits) => Physics.Cast(
        BattleCameraManager.Instance.ScreenPointToRay(screenPos), hits, BattleDefine.BattleCameraRayLength);

    private static bool IsField(RayHit hit) => hit.Collider.Name == BattleDefine.BattlefieldCompGOName;

    /// <summary>The farther away the touch, the smaller a ship looks, so the more room it gets.</summary>
    private static Spaceship? FindNear(Vector3 pos)
    {
        var distance = Vector3.Distance(BattleCameraManager.Instance.Position, pos);
        var radius = minCheckSPRadius + (maxCheckSPRadius - minCheckSPRadius)
            * MathF.Max(distance - minCheckSPDis, 0) / (maxCheckSPDis - minCheckSPDis);
        var colliders = CollidersPool.Instance.Get();
        var (nearest, least) = ((Spaceship?)null, float.MaxValue);
        foreach (var collider in colliders.AsSpan(0, Physics.Overlap(pos, radius, colliders)))
        {
            if (GetSpaceship(collider.Transform) is { } ship
                && Vector3.DistanceSquared(ship.Position, pos) is var length && length < least)
            {
                (nearest, least) = (ship, length);
            }
        }

        CollidersPool.Instance.Release(colliders);
        return nearest;
    }
}
