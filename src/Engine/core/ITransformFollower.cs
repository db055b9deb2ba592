namespace FleetEngine;

/// <summary>
/// Receives changes of a transform synchronously. The UI implements it to keep <see cref="UiRect"/> up to date.
/// </summary>
internal interface ITransformFollower
{
    /// <summary>Called when local position, rotation or scale was set. Not called if only a parent moved.</summary>
    void Moved();

    void LayerChanged();

    /// <summary>Called when children were added, removed or reordered.</summary>
    void ChildrenChanged();

    /// <summary>Called when the transform got another parent or became a root.</summary>
    /// <param name="keptWorld">True if the world position was preserved, false if the local one was.</param>
    void ParentChanged(bool keptWorld);
}
