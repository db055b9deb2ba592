using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Finds the battlefield position and the ship under a screen position.</summary>
public static class BattleSceneOperUtil
{
    // Search radius for ships around a touch. It grows linearly with the distance from the camera to the touched position:
    // minCheckSPRadius up to minCheckSPDis, maxCheckSPRadius at maxCheckSPDis.
    private const float MinSearchDistance = 50f;
    private const float MaxSearchDistance = 2500f;
    private const float MinSearchRadius = 20f;
    private const float MaxSearchRadius = 105f;

    /// <summary>
    /// Touch area around a ship's health and shield bars, in HUD units from <see cref="BattleMathf.GetLabelPosition"/>.
    /// </summary>
    private static readonly Rect healthBarArea = new(-56, -42, 112, 48);

    /// <summary>
    /// Finds the battlefield position and the ship at a screen position. Returns false if the battlefield isn't there; a ship
    /// can still be.
    /// </summary>
    /// <param name="spaceship">The touched ship, or else the nearest one around the position; null if there is none.</param>
    /// <param name="canHitHealthBar">True to find a ship by its health bar as well.</param>
    public static bool GetSceneElementByScreenPos(
        Vector2 screenPos, out Vector3 battlefieldPos, out Spaceship? spaceship, bool canHitHealthBar = false)
    {
        (battlefieldPos, spaceship) = (default, null);
        var hits = RaycastHitsPool.Instance.Get();
        var hitsBattlefield = false;
        foreach (var hit in hits.AsSpan(0, Cast(screenPos, hits)))
        {
            if (!hitsBattlefield && IsBattlefield(hit))
            {
                (battlefieldPos, hitsBattlefield) = (hit.Point, true);
            }

            spaceship ??= GetSpaceship(hit.Transform);
            if (hitsBattlefield && spaceship is not null)
            {
                break;
            }
        }

        RaycastHitsPool.Instance.Release(hits);
        spaceship ??= canHitHealthBar ? FindByHealthBar(screenPos) : null;
        if (hitsBattlefield)
        {
            spaceship ??= FindNearestShip(battlefieldPos);
        }

        return hitsBattlefield;
    }

    public static bool GetRayPointByTerrain(Vector2 screenPos, out Vector3 battlefieldPos)
    {
        var hits = RaycastHitsPool.Instance.Get();
        var index = Array.FindIndex(hits, 0, Cast(screenPos, hits), IsBattlefield);
        battlefieldPos = index < 0 ? default : hits[index].Point;
        RaycastHitsPool.Instance.Release(hits);
        return index >= 0;
    }

    /// <summary>Returns the ship that a collider belongs to; null for other objects and for projectiles.</summary>
    public static Spaceship? GetSpaceship(Transform transform) => transform.GetComponent<CollisionMC>() switch
    {
        null or
        {
            m_collisionType: CollisionTypeEnum.None or CollisionTypeEnum.Skill or CollisionTypeEnum.AvoidCollider,
        } => null,
        { m_collisionType: CollisionTypeEnum.SPPart } part => EntityManager.Instance.Get(part.m_parentEI) as Spaceship,
        var other => EntityManager.Instance.Get(other.m_entityId) as Spaceship,
    };

    private static int Cast(Vector2 screenPos, RayHit[] hits) => Physics.Raycast(
        BattleCameraManager.Instance.ScreenPointToRay(screenPos), hits, BattleDefine.BattleCameraRayLength);

    private static bool IsBattlefield(RayHit hit) => hit.Collider.Name == BattleDefine.BattlefieldCompGOName;

    /// <summary>
    /// Finds the ship whose health bar is at a screen position; null if there is none. The battlefield behind the bar can be far
    /// from the ship, and near another one.
    /// </summary>
    private static Spaceship? FindByHealthBar(Vector2 screenPos)
    {
        var pos = ScreenManager.Instance.FromPixels(screenPos);
        return SPManager.Instance.GetAllAliveSPs()?.Where(
            ship => healthBarArea.Contains(pos - BattleMathf.GetLabelPosition(ship)))
            .MinBy(ship => Vector2.DistanceSquared(pos - BattleMathf.GetLabelPosition(ship), healthBarArea.Center));
    }

    /// <summary>
    /// Finds the nearest ship around a position. The search radius grows with the distance from the camera, because distant
    /// ships look small and are hard to hit.
    /// </summary>
    private static Spaceship? FindNearestShip(Vector3 pos)
    {
        var distance = Vector3.Distance(BattleCameraManager.Instance.Position, pos);
        var radius = MinSearchRadius + (MaxSearchRadius - MinSearchRadius)
            * MathF.Max(distance - MinSearchDistance, 0) / (MaxSearchDistance - MinSearchDistance);
        var colliders = CollidersPool.Instance.Get();
        var (nearestShip, minDistance) = ((Spaceship?)null, float.MaxValue);
        foreach (var collider in colliders.AsSpan(0, Physics.OverlapSphere(pos, radius, colliders)))
        {
            if (GetSpaceship(collider.Transform) is { } ship
                && Vector3.DistanceSquared(ship.Position, pos) is var distanceSquared && distanceSquared < minDistance)
            {
                (nearestShip, minDistance) = (ship, distanceSquared);
            }
        }

        CollidersPool.Instance.Release(colliders);
        return nearestShip;
    }
}
