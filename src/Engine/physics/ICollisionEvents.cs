namespace FleetEngine;

/// <summary>
/// Told when colliders touch that push each other apart: on the object of the body or, for a collider without one, on
/// the collider's own. Otherwise like <see cref="ITriggerEvents"/>. The record is only good during the call.
/// </summary>
public interface ICollisionEvents
{
    void OnCollisionEntered(Collision collision)
    {
    }

    /// <summary>Every physics step from the second one on.</summary>
    void OnCollisionStays(Collision collision)
    {
    }

    /// <summary>There are no contacts any more.</summary>
    void OnCollisionLeft(Collision collision)
    {
    }
}
