/*
 * Says what particles collide with; the numbers matter, since Particles.SetCollision calculates
 * the layer mask from them.
 */
namespace FleetClient;

public enum ParticleCollisionWithType
{
    Everything = 0,
    Nothing = 1,
}
