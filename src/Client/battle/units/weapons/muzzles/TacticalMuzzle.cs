using XPlay;

namespace FleetClient;

/// <summary>Muzzle for tactical devices.</summary>
public sealed class TacticalMuzzle(
    Spaceship owner, int parentId, int entityId, SpaceshipPartTypeEnum spaceshipPartType, MouthInfo muzzleInfo)
    : SPBaseMuzzle(owner, parentId, entityId, spaceshipPartType, muzzleInfo);
