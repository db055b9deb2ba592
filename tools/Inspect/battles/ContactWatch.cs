using FleetEngine;

namespace FleetClient.Inspect.Battles;

/// <summary>Attached to a ship's physics body: reports the ships that it touches, in each physics step.</summary>
internal sealed class ContactWatch : Component, ICollisionEvents
{
    public Action<Spaceship>? Touched { get; set; }

    void ICollisionEvents.OnCollisionEntered(Collision collision) => Tell(collision);

    void ICollisionEvents.OnCollisionStays(Collision collision) => Tell(collision);

    private void Tell(Collision collision)
    {
        if (CollisionMC.FindOn(collision.Other) is { } other && EntityManager.Instance.Get(other.m_parentEI) is Spaceship ship)
        {
            Touched?.Invoke(ship);
        }
    }
}
