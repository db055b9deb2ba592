using System.Numerics;

namespace FleetEngine;

/// <summary>What the fingers and the wheel ask the UI; it answers for what the last frame showed.</summary>
public interface IUiTargets
{
    /// <summary>Adds the objects under a screen point that take pointer events, topmost first.</summary>
    void Collect(Vector2 screenPosition, List<SceneObject> hits);

    /// <summary>True where a turn of the wheel scrolls something of the UI.</summary>
    bool TakesWheel(Vector2 screenPosition);
}
