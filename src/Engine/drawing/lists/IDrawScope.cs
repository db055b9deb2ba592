namespace FleetEngine;

/// <summary>
/// Implemented by a canvas and set as <see cref="SceneObject.DrawScope"/> of its object: what renders below it is drawn
/// by its camera only, or on the screen itself when it has none.
/// </summary>
public interface IDrawScope
{
    Camera? Camera { get; }
}
