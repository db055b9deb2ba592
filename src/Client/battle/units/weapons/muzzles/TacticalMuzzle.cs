using XPlay;

namespace FleetClient;

/// <summary>Muzzle for tactical devices.</summary>
public sealed class TacticalMuzzle(
    Spaceship owner, int parentEI, int entityId, SpaceshipPartTypeEnum spaceshipPartType, MouthInfo mouthInfo)
    : SPBaseMuzzle(owner, parentEI, entityId, spaceshipPartType, mouthInfo);
