using FleetEngine;

namespace vorpack;

/// <summary>
/// Updates the asset library every frame. Loads, operations and callbacks share a time limit per frame; the rest continues
/// in the next frame.
/// </summary>
public sealed class Updater : Component, IFrameUpdate
{
    /// <summary>Seconds of real time that loading and downloads may use per frame.</summary>
    [Authored]
    public float _maxUpdateTimeSlice = 0.01f;

    private static double updateStartTime;

    public static float maxUpdateTimeSlice { get; set; }

    /// <summary>True if loading has used up its time in this frame and must continue in the next.</summary>
    public static bool busy => Clock.RealNow - updateStartTime >= maxUpdateTimeSlice;

    public void FrameUpdate()
    {
        updateStartTime = Clock.RealNow;
        Loadable.UpdateAll();
        Operation.UpdateAll();
        AsyncUpdate.UpdateAll();
    }

    protected override void OnCreated()
    {
        maxUpdateTimeSlice = _maxUpdateTimeSlice;
        Owner.KeepAcrossScenes();
    }

    protected override void OnDestroyed() => BundleLibrary.Clear();
}
