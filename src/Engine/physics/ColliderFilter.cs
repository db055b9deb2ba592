namespace FleetEngine;

/// <summary>Decides which colliders a query considers.</summary>
internal readonly struct ColliderFilter(int mask, bool triggers = true, bool bodies = true)
{
    public bool Takes(Collider collider) =>
        (mask & 1 << collider.Owner.Layer) != 0
        && (triggers || !collider.IsTrigger)
        && (bodies || collider.Body is null)
        && EngineObject.Exists(collider);
}
