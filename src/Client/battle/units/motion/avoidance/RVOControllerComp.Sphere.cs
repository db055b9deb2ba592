using FleetEngine;
using PB;

namespace FleetClient;

// Sphere collider that detects nearby ships.
public sealed partial class RVOControllerComp
{
    private const float AgentShare = 1.1f;
    private const float SphereShare = 1.2f;
    private const float SmallShare = 0.25f;

    /// <summary>Smaller radius during preparation, when ships may be closer together.</summary>
    private const float PrepareShare = 0.7f;

    private readonly SphereCollider sphere;

    /// <summary>True while the sphere of another ship touches this one.</summary>
    public bool IsApplyRadiusHalf { get; private set; }

    private SphereCollider AddSphere()
    {
        var ball = new SceneObject("RVOCCSphereCollider", ownerSP.RootTran) { Layer = Define.LayerIntAvoidCollider };
        ball.Transform.SetParentAndReset(ownerSP.RootTran);
        var collider = ball.AddComponent<SphereCollider>();
        var contact = ball.AddComponent<CollisionMC>();
        contact.m_collisionType = CollisionTypeEnum.AvoidCollider;
        contact.Init(
            ownerSP.EntityId, ownerSP.EntityId, isTrigger: true, isAvoidCollider: true, OnTouch, OnTouch, OnExit);
        return collider;
    }

    private void RefreshRadius()
    {
        var radius = ownerSP.GetHorizontalMaxRadius() * AgentShare;
        var isFighting = BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting);
        sphere.Radius = radius * SphereShare * (isFighting ? 1f : PrepareShare);
        agent.BodyRadius = ownerSP.GetHorizontalMaxRadius();
        agent.Radius = IsApplyRadiusHalf && !ownerSP.IsOpenningShield() ? radius * SmallShare : radius;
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
    private void OnTouch(CollisionMC own, CollisionMC other, Collider otherCollider)
    {
        ownerSP.SetIsCollisionSP(true);
        if (IsApplyRadiusHalf)
        {
            return;
        }

        IsApplyRadiusHalf = true;
        RefreshRadius();
        if ((EntityManager.Instance.Get(other.m_parentEI) ?? EntityManager.Instance.Get(other.m_entityId))
            is Spaceship { EntityType: EntityType.Orv_Titan })
        {
            ownerSP.ChangeMeetEnemyType();
        }
    }

    private void OnExit(CollisionMC own, CollisionMC other, Collider otherCollider)
    {
        ownerSP.SetIsCollisionSP(false);
        if (IsApplyRadiusHalf)
        {
            IsApplyRadiusHalf = false;
            RefreshRadius();
        }
    }
}
