/*
 * Ties one hull collider to an entity of its own, which SPPartComp creates, registers and destroys
 * together with the ship.
 */
using PB;

namespace FleetClient;

/// <summary>Part of a ship's hull that can be hit separately.</summary>
public sealed class SPPart : CombatUnit
{
    private readonly CollisionMC collisionMC;

    public SPPart(Spaceship ownerSP, long roleId, int parentId, int entityId, CollisionMC collisionMC)
        : base(roleId, ownerSP.m_campId, ownerSP.m_roleType, parentId, entityId, EntityType.Orv_ShipPart)
    {
        this.collisionMC = collisionMC;
        // Set up as a solid collider, not a trigger, so there are no trigger callbacks to pass.
        collisionMC.Init(
            parentId, entityId, isTrigger: false, isAvoidCollider: false, onTriggerEnter: null, onTriggerStay: null,
            onTriggerExit: null);
    }

    public void EnableCollider(bool isEnable) => collisionMC.EnableCollider(isEnable);
}
