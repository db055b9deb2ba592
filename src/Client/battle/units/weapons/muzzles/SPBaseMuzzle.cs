using PB;
using XPlay;

namespace FleetClient;

/// <summary>Muzzle on a part of a ship's hull.</summary>
public abstract class SPBaseMuzzle(
    Spaceship owner, int parentEI, int entityId, SpaceshipPartTypeEnum spaceshipPartType, MouthInfo mouthInfo)
    : BaseMuzzle(owner, parentEI, entityId, EntityType.Orv_Muzzle, mouthInfo)
{
    protected Spaceship m_owner { get; } = owner;

    public SpaceshipPartTypeEnum m_spaceshipPartType { get; } = spaceshipPartType;
}
