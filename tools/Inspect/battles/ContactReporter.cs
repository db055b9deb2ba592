using FleetEngine;

namespace FleetClient.Inspect.Battles;

/// <summary>Attached to a ship's physics body: reports the ships that it touches, in each physics step.</summary>
internal sealed class ContactReporter : Component, ICollisionEvents
{
    public Action<Spaceship>? OnTouched { get; set; }

    void ICollisionEvents.OnCollisionEntered(Collision collision) => ReportContact(collision);

    void ICollisionEvents.OnCollisionStays(Collision collision) => ReportContact(collision);

    private void ReportContact(Collision collision)
    {
        if (CollisionMC.FindOn(collision.Other) is { } other && EntityManager.Instance.Get(other.m_parentEI) is Spaceship ship)
        {
            OnTouched?.Invoke(ship);
        }
    }
}
