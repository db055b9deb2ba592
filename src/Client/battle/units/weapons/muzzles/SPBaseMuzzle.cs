/*
 * Adds the hull part and an owner typed as Spaceship to a muzzle. Unlike m_ownerCU, m_owner stays
 * set after Destroy.
 */
using PB;
using XPlay;

namespace FleetClient;

/// <summary>Muzzle on a part of a ship's hull.</summary>
public abstract class SPBaseMuzzle(
    Spaceship owner, int parentId, int entityId, SpaceshipPartTypeEnum spaceshipPartType, MouthInfo muzzleInfo)
    : BaseMuzzle(owner, parentId, entityId, EntityType.Orv_Muzzle, muzzleInfo)
{
    protected Spaceship m_owner { get; } = owner;

    public SpaceshipPartTypeEnum m_spaceshipPartType { get; } = spaceshipPartType;
}
