using FleetEngine;

namespace vorpack;

/// <summary>
/// Updates the asset library every frame. Loads, operations and callbacks share a time limit per frame; the rest continues
/// in the next frame.
/// </summary>
public sealed class Updater : Component, IFrameUpdate
{
    /// <summary>Time limit per frame, in real seconds.</summary>
    [Authored]
    public float _maxUpdateTimeSlice = 0.01f;

    private static double realtimeSinceUpdateStartup;

    public static float maxUpdateTimeSlice { get; set; }

    /// <summary>True if the time limit of this frame is reached.</summary>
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
