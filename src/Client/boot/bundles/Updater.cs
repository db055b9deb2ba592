using FleetEngine;

namespace vorpack;

/// <summary>
/// Drives the library once a frame. Loads, operations and callbacks share one measure of time; what does not fit in
/// goes on in the next frame.
/// </summary>
public sealed class Updater : Component, IFrameUpdate
{
    /// <summary>Real seconds in a frame.</summary>
    [Authored]
    public float _maxUpdateTimeSlice = 0.01f;

    private static double realtimeSinceUpdateStartup;

    public static float maxUpdateTimeSlice { get; set; }

    /// <summary>True once the time for this frame is used up.</summary>
    public static bool busy => Clock.RealNow - realtimeSinceUpdateStartup >= maxUpdateTimeSlice;

    public void FrameUpdate()
    {
        realtimeSinceUpdateStartup = Clock.RealNow;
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
