namespace FleetEngine;

/// <summary>
/// Source of items to draw. Called once a frame for each camera and once for the screen's own list. Register it with
/// <see cref="Graphics.Add"/>. For a component that draws a single object, derive from <see cref="Renderer"/> instead.
/// </summary>
public interface IDrawSource
{
    /// <summary>Adds the items that are visible in this list.</summary>
    void Draw(DrawList drawList);
}
