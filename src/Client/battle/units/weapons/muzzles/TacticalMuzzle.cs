using XPlay;

namespace FleetClient;

/// <summary>A muzzle for devices that the player aims.</summary>
public sealed class TacticalMuzzle(
    Spaceship owner, int parentEI, int entityId, SpaceshipPartTypeEnum spaceshipPartType, MouthInfo mouthInfo)
    : SPBaseMuzzle(owner, parentEI, entityId, spaceshipPartType, mouthInfo);
