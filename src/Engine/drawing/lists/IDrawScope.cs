namespace FleetEngine;

/// <summary>
/// Restricts drawing to one camera. Implemented by canvases and set as <see cref="SceneObject.DrawScope"/>: renderers of
/// this object and its children are drawn only by that camera, or directly on the screen if it is null.
/// </summary>
public interface IDrawScope
{
    Camera? Camera { get; }
}
