using PB;

namespace FleetClient;

/// <summary>Part of a ship's hull that can be hit separately.</summary>
public sealed class SPPart : CombatUnit
{
    private readonly CollisionMC collisionMC;

    public SPPart(Spaceship ownerSP, long roleId, int parentEI, int entityId, CollisionMC collisionMC)
        : base(roleId, ownerSP.m_campId, ownerSP.m_roleType, parentEI, entityId, EntityType.Orv_ShipPart)
    {
        this.collisionMC = collisionMC;
        collisionMC.Init(
            parentEI, entityId, isTrigger: false, isAvoidCollider: false, otEnterAction: null, otStayAction: null,
            otExitAction: null);
    }

    public void EnableCollider(bool isEnable) => collisionMC.EnableCollider(isEnable);
}
