/*
 * Names the two possible sources of dampening and bounce; ParticleCollisionDebris starts with
 * ByProperties.
 */
namespace FleetClient;

public enum ParticleCollisionMatType
{
    ByPhysicalMaterial = 0,
    ByProperties = 1,
}
