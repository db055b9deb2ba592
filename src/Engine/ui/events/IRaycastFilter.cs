using System.Numerics;

namespace FleetEngine;

/// <summary>
/// A component beside a graphic that lets some pointers through to what is behind, as a mask with a hole does.
/// </summary>
public interface IRaycastFilter
{
    /// <summary>Whether the graphic takes a pointer at this point of the screen, which lies in its rectangle.</summary>
    /// <param name="screenPoint">In pixels.</param>
    /// <param name="camera">The one that draws the graphic; none on the screen itself.</param>
    bool IsRaycastLocationValid(Vector2 screenPoint, Camera? camera);
}
