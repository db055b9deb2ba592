namespace FleetEngine;

public sealed partial class SceneObject
{
    /// <summary>
    /// Set by a canvas so that renderers of this object and its children are drawn only by the canvas's camera.
    /// </summary>
    public IDrawScope? DrawScope
    {
        get => field is EngineObject { IsDestroyRequested: true } ? null : field;
        set;
    }
}
