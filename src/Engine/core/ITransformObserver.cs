namespace FleetEngine;

/// <summary>
/// Receives changes of a transform synchronously. The UI implements it to keep <see cref="UiRect"/> up to date.
/// </summary>
internal interface ITransformObserver
{
    /// <summary>Called when local position, rotation or scale was set. Not called if only a parent moved.</summary>
    void OnMoved();

    void OnLayerChanged();

    /// <summary>Called when children were added, removed or reordered.</summary>
    void OnChildrenChanged();

    /// <summary>Called when the transform got another parent or became a root.</summary>
    /// <param name="keepsWorldTransform">True if the world position was preserved, false if the local one was.</param>
    void OnParentChanged(bool keepsWorldTransform);
}
