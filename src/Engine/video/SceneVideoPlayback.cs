/*
 * Copies a stage once under a hidden root, then poses it on request: Draw aims the copy's camera
 * at the target and moves the timeline to the given time, Suspend turns that camera off, and
 * Dispose destroys the root.
 */
namespace FleetEngine;

/// <summary>
/// Instance of a clip's scene. Isolated on its own layer: only its camera renders it, and its lights affect nothing else.
/// </summary>
internal sealed class SceneVideoPlayback : VideoPlayback, IDrawScope
{
    private readonly SceneObject root = new("Film") { Layer = Layers.Film, IsHidden = true };
    private readonly TimelineDirector? director;

    public SceneVideoPlayback(SceneObject? stage)
    {
        root.KeepAcrossScenes();
        root.DrawScope = this;
        // Without a stage, camera and director stay null, so Draw and Suspend do nothing.
        if (!EngineObject.Exists(stage))
        {
            return;
        }

        var copy = SceneObject.Instantiate(stage, root.Transform);
        copy.SetLayerWithChildren(Layers.Film);
        copy.Active = true;
        director = copy.GetComponent<TimelineDirector>();
        Camera = copy.GetComponentInChildren<Camera>();
        // The shift turns the layer index into a mask with only that bit set.
        Camera?.CullingMask = 1 << Layers.Film;
        foreach (var light in copy.GetComponentsInChildren<Light>())
        {
            light.CullingMask = 1 << Layers.Film;
        }

        // Keeps the camera off until the first Draw gives it a target.
        Suspend();
    }

    public Camera? Camera { get; }

    public override void Draw(float time, RenderTexture target)
    {
        if (EngineObject.Exists(Camera) && EngineObject.Exists(director))
        {
            (Camera.Target, Camera.Enabled) = (target, true);
            // Time is absolute, not a step, so seeking and looping need no extra handling.
            director.Time = time;
            director.Evaluate();
        }
    }

    public override void Suspend() => Camera?.Enabled = false;

    public override void Dispose() => EngineObject.Destroy(root);
}
