using System.Numerics;

namespace FleetEngine;

/// <summary>Hit tests that the input system needs from the UI. Results are for the layout of the last frame.</summary>
public interface IUiHitTester
{
    /// <summary>Adds the objects under a screen position that receive pointer events, topmost first.</summary>
    void CollectHits(Vector2 screenPosition, List<SceneObject> hits);

    /// <summary>True if the mouse wheel scrolls a UI element at this position.</summary>
    bool CanScrollAt(Vector2 screenPosition);
}
