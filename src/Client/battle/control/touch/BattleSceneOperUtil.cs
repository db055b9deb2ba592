using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Finds the battlefield position and the ship under a screen position.</summary>
public static class BattleSceneOperUtil
{
    // Search radius for ships around a touch. It grows linearly with the distance from the camera to the touched position:
    // MinSearchRadius up to MinSearchDistance, MaxSearchRadius at MaxSearchDistance.
    private const float MinSearchDistance = 50f;
    private const float MaxSearchDistance = 2500f;
    private const float MinSearchRadius = 20f;
    private const float MaxSearchRadius = 105f;

    /// <summary>Radius of the touch area around a mission's mark, in HUD units.</summary>
    private const float MarkRadius = 36f;

    /// <summary>
    /// Touch area around a ship's health and shield bars, in HUD units from <see cref="BattleMathf.GetLabelPosition"/>.
    /// </summary>
    private static readonly Rect healthBarArea = new(-56, -42, 112, 48);

    /// <summary>Radius around a finger in which it touches an enemy, in pixels.</summary>
    public static float FingerRadius => 0.04f * App.ScreenHeight;

    /// <summary>
    /// Finds the battlefield position and the ship at a screen position. Returns false if the battlefield isn't there; a ship
    /// can still be.
    /// </summary>
    /// <param name="spaceship">The touched ship, or else the nearest one around the position; null if there is none. Ships and
    /// their shields may overlap on the screen: then the hull in front counts, or else the ship whose centre is nearest to the
    /// position.</param>
    /// <param name="canHitLabel">True to find a ship by its health bar as well, and first by its mission mark, which is drawn in
    /// front of other ships.</param>
    public static bool GetSceneElementByScreenPos(
        Vector2 screenPos, out Vector3 battlefieldPos, out Spaceship? spaceship, bool canHitLabel = false)
    {
        var hits = RaycastHitsPool.Instance.Get();
        var hitSpan = hits.AsSpan(0, Cast(screenPos, hits));
        var hitsBattlefield = TryGetBattlefieldPos(hitSpan, out battlefieldPos);
        spaceship = (canHitLabel ? FindByMark(screenPos) : null) ?? FindHitShip(hitSpan, screenPos);
        RaycastHitsPool.Instance.Release(hits);
        spaceship ??= canHitLabel ? FindByHealthBar(screenPos) : null;
        if (hitsBattlefield)
        {
            spaceship ??= FindNearestShip(battlefieldPos);
        }

        return hitsBattlefield;
    }

    /// <summary>
    /// Finds a visible enemy under a finger, even if another ship or its shield covers it there. Null if there is none.
    /// </summary>
    public static Spaceship? FindEnemy(Vector2 screenPos) => FindTouchedShip(screenPos, IsVisibleEnemy);

    /// <summary>Finds the player's ship under a finger, even if an enemy or its mark covers it. Null if there is none.</summary>
    public static Spaceship? FindOwnShip(Vector2 screenPos) =>
        FindTouchedShip(screenPos, static ship => ship.IsBelongToMainViewRole() && ship.IsExist());

    public static bool GetRayPointByTerrain(Vector2 screenPos, out Vector3 battlefieldPos)
    {
        var hits = RaycastHitsPool.Instance.Get();
        var hitsBattlefield = TryGetBattlefieldPos(hits.AsSpan(0, Cast(screenPos, hits)), out battlefieldPos);
        RaycastHitsPool.Instance.Release(hits);
        return hitsBattlefield;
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

    public static bool IsVisibleEnemy(Spaceship ship) =>
        ship.GetCampId() == BattleRDataManager.Instance.m_enemyCampId && ship.IsExist() && !ship.IsInvisibility();

    /// <summary>
    /// Finds the ship that a finger hits, or else the nearest one that it touches with its edge or by the health bar.
    /// </summary>
    private static Spaceship? FindTouchedShip(Vector2 screenPos, Predicate<Spaceship> isWanted) =>
        FindHitShip(screenPos, isWanted) ?? SPManager.Instance.GetAllAliveSPs()?.Where(ship => isWanted(ship)
            && (GetDistance(ship, screenPos) < FingerRadius || IsHealthBarAt(ship, screenPos)))
            .MinBy(ship => GetDistance(ship, screenPos));

    private static int Cast(Vector2 screenPos, RayHit[] hits) => Physics.Raycast(
        BattleCameraManager.Instance.ScreenPointToRay(screenPos), hits, BattleDefine.BattleCameraRayLength);

    private static bool TryGetBattlefieldPos(ReadOnlySpan<RayHit> hits, out Vector3 battlefieldPos)
    {
        foreach (var hit in hits)
        {
            if (hit.Collider.Name == BattleDefine.BattlefieldCompGOName)
            {
                battlefieldPos = hit.Point;
                return true;
            }
        }

        battlefieldPos = default;
        return false;
    }

    private static bool IsHealthBarAt(Spaceship ship, Vector2 screenPos) =>
        healthBarArea.Contains(ScreenManager.Instance.FromPixels(screenPos) - BattleMathf.GetLabelPosition(ship));

    /// <summary>Pixels between a ship's centre and a screen position. Infinite for ships behind the camera.</summary>
    private static float GetDistance(Spaceship ship, Vector2 screenPos)
    {
        var center = BattleCameraManager.Instance.WorldToScreenPoint(ship.Position);
        return center.Z < 0 ? float.PositiveInfinity : Vector2.Distance(new Vector2(center.X, center.Y), screenPos);
    }

    private static Spaceship? FindHitShip(Vector2 screenPos, Predicate<Spaceship> isWanted)
    {
        var hits = RaycastHitsPool.Instance.Get();
        var ship = FindHitShip(hits.AsSpan(0, Cast(screenPos, hits)), screenPos, isWanted);
        RaycastHitsPool.Instance.Release(hits);
        return ship;
    }

    /// <summary>
    /// Of the ships that a ray has hit, finds the one whose centre is nearest to a screen position. Prefers hulls that are drawn
    /// in front of others.
    /// </summary>
    private static Spaceship? FindHitShip(
        ReadOnlySpan<RayHit> hits, Vector2 screenPos, Predicate<Spaceship>? isWanted = null)
    {
        var (bestShip, bestRank) = ((Spaceship?)null, (IsCovered: true, Distance: float.MaxValue));
        foreach (var hit in hits)
        {
            if (GetSpaceship(hit.Transform) is { } ship && isWanted?.Invoke(ship) != false)
            {
                var isHull = hit.Transform.GetComponent<CollisionMC>()?.m_collisionType == CollisionTypeEnum.SPPart;
                var rank = (IsCovered: !(isHull && ship.IsInFront), Distance: GetDistance(ship, screenPos));
                (bestShip, bestRank) = rank.CompareTo(bestRank) < 0 ? (ship, rank) : (bestShip, bestRank);
            }
        }

        return bestShip;
    }

    /// <summary>Finds the ship whose mission mark is at a screen position; null if there is none.</summary>
    private static Spaceship? FindByMark(Vector2 screenPos)
    {
        var pos = ScreenManager.Instance.FromPixels(screenPos);
        return SPManager.Instance.GetAllAliveSPs()?.Where(ship => ship.IsMarked && GetMarkDistance(ship) < MarkRadius)
            .MinBy(GetMarkDistance);

        float GetMarkDistance(Spaceship ship) =>
            Vector2.Distance(pos, BattleMathf.GetMarkPosition(BattleMathf.GetLabelPosition(ship)));
    }

    /// <summary>
    /// Finds the ship whose health bar is at a screen position; null if there is none. The battlefield behind the bar can be far
    /// from the ship, and near another one.
    /// </summary>
    private static Spaceship? FindByHealthBar(Vector2 screenPos)
    {
        var pos = ScreenManager.Instance.FromPixels(screenPos);
        return SPManager.Instance.GetAllAliveSPs()?.Where(ship => IsHealthBarAt(ship, screenPos))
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
