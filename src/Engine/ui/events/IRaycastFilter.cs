using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Component that lets pointer events pass through parts of the graphic on the same object, such as the hole in a mask.
/// </summary>
public interface IRaycastFilter
{
    /// <summary>
    /// Returns true if the graphic receives pointer events at this position, which is inside its rectangle.
    /// </summary>
    /// <param name="screenPoint">In pixels.</param>
    /// <param name="camera">Camera that draws the graphic; null if drawn directly to the screen.</param>
    bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera);
}
