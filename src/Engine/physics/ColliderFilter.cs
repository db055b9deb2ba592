/*
 * Tests a collider by layer mask first, then optionally rejects triggers and colliders that belong
 * to a rigid body.
 */
namespace FleetEngine;

/// <summary>Decides which colliders a query considers.</summary>
internal readonly struct ColliderFilter(int layerMask, bool includeTriggers = true, bool includeBodies = true)
{
    /// <summary>
    /// The shift binds before the &amp;, so layer 3 needs the mask bit of value 8; a zero mask
    /// accepts nothing.
    /// </summary>
    public bool Accepts(Collider collider) =>
        (layerMask & 1 << collider.Owner.Layer) != 0
        && (includeTriggers || !collider.IsTrigger)
        && (includeBodies || collider.Body is null)
        && EngineObject.Exists(collider);
}
