/*
 * Attaches a trigger sphere to the ship and derives three sizes from its horizontal radius: the
 * sphere itself, the agent's body radius and its avoidance radius. Contact callbacks switch
 * IsApplyRadiusHalf, which RefreshRadius reads to choose the avoidance radius. Battle state and
 * shield events also lead to RefreshRadius, since both enter into the result. The sphere field
 * must be set before the first refresh.
 */
using FleetEngine;
using PB;

namespace FleetClient;

// Sphere collider that detects nearby ships.
public sealed partial class RVOControllerComp
{
    private const float AgentRadiusFactor = 1.1f;
    private const float SphereRadiusFactor = 1.2f;
    private const float SmallRadiusFactor = 0.25f;

    /// <summary>Smaller radius during preparation, when ships may be closer together.</summary>
    private const float PrepareRadiusFactor = 0.7f;

    private readonly SphereCollider sphere;

    /// <summary>True while the sphere of another ship touches this one.</summary>
    public bool IsApplyRadiusHalf { get; private set; }

    private SphereCollider AddSphereCollider()
    {
        var sphereObject = new SceneObject("RVOCCSphereCollider", ownerSP.RootTran) { Layer = Define.LayerIntAvoidCollider };
        sphereObject.Transform.SetParentAndReset(ownerSP.RootTran);
        var collider = sphereObject.AddComponent<SphereCollider>();
        var collisionComponent = sphereObject.AddComponent<CollisionMC>();
        collisionComponent.m_collisionType = CollisionTypeEnum.AvoidCollider;
        collisionComponent.Init(
            ownerSP.EntityId, ownerSP.EntityId, isTrigger: true, isAvoidCollider: true, OnTouch, OnTouch, OnExit);
        return collider;
    }

    private void RefreshRadius()
    {
        // For a horizontal radius of 100, the base is 110 and the sphere 132 in a fight or 92.4
        // otherwise. During contact the agent's radius drops to a quarter, 27.5, unless
        // IsOpenningShield holds; BodyRadius stays 100.
        var radius = ownerSP.GetHorizontalMaxRadius() * AgentRadiusFactor;
        var isFighting = BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting);
        sphere.Radius = radius * SphereRadiusFactor * (isFighting ? 1f : PrepareRadiusFactor);
        agent.BodyRadius = ownerSP.GetHorizontalMaxRadius();
        agent.Radius = IsApplyRadiusHalf && !ownerSP.IsOpenningShield() ? radius * SmallRadiusFactor : radius;
    }

    private void OnBattleStateChange()
    {
        if (BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting))
        {
            RefreshRadius();
        }
    }

    private void OnShieldChange(int entityId, bool isOpen)
    {
        if (entityId == ownerSP.EntityId)
        {
            RefreshRadius();
        }
    }

    /// <summary>
    /// Handles a contact. Called in every step, as the end of one contact clears the flag even if others remain.
    /// </summary>
    private void OnTouch(CollisionMC ownCollider, CollisionMC other, Collider otherCollider)
    {
        ownerSP.SetIsCollisionSP(true);
        if (IsApplyRadiusHalf)
        {
            return;
        }

        // Set before the refresh, which reads the flag. The early return above keeps further
        // touches from repeating the refresh and the call below.
        IsApplyRadiusHalf = true;
        RefreshRadius();
        // The parent entity is preferred over the collider's own, and only a titan changes the
        // circling direction.
        if ((EntityManager.Instance.Get(other.m_parentEI) ?? EntityManager.Instance.Get(other.m_entityId))
            is Spaceship { EntityType: EntityType.Orv_Titan })
        {
            ownerSP.ChangeMeetEnemyType();
        }
    }

    private void OnExit(CollisionMC ownCollider, CollisionMC other, Collider otherCollider)
    {
        ownerSP.SetIsCollisionSP(false);
        if (IsApplyRadiusHalf)
        {
            IsApplyRadiusHalf = false;
            RefreshRadius();
        }
    }
}
