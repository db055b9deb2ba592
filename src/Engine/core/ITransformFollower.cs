namespace FleetEngine;

/// <summary>
/// Hears of a transform's changes within the call that makes them. The UI's rectangles follow theirs.
/// </summary>
internal interface ITransformFollower
{
    /// <summary>Local position, rotation or scale were written. Not told when only a parent moved.</summary>
    void Moved();

    /// <summary>The object is on another layer.</summary>
    void LayerChanged();

    /// <summary>Children came, went or changed places.</summary>
    void ChildrenChanged();

    /// <summary>The transform has another parent or none.</summary>
    /// <param name="keptWorld">Whether its place in the world stayed.</param>
    void ParentChanged(bool keptWorld);
}
