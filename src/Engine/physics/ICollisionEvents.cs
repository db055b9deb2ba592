namespace FleetEngine;

/// <summary>
/// Callbacks for contacts between solid colliders. Called on the body's object, or on the collider's own object if it has
/// no body. Otherwise like <see cref="ITriggerEvents"/>. The <see cref="Collision"/> is valid only during the call.
/// </summary>
public interface ICollisionEvents
{
    void OnCollisionEntered(Collision collision)
    {
    }

    /// <summary>Called in every physics step after the first while the contact lasts.</summary>
    void OnCollisionStays(Collision collision)
    {
    }

    /// <summary>Called when the contact has ended. The collision no longer has any contact points.</summary>
    void OnCollisionLeft(Collision collision)
    {
    }
}
