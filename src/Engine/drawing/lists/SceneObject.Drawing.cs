namespace FleetEngine;

public sealed partial class SceneObject
{
    /// <summary>
    /// Set by a canvas on its object: what renders here and below is drawn by the canvas's camera only.
    /// </summary>
    public IDrawScope? DrawScope
    {
        get => field is EngineObject { IsDoomed: true } ? null : field;
        set;
    }
}
