namespace FleetEngine;

/// <summary>
/// The parts of a frame in their fixed order. Engine systems join them by <see cref="EngineHost.AddSystem"/>.
/// </summary>
public enum FramePhase
{
    /// <summary>Window, keys and fingers; finger-down and tap events, then the UI's pointer events.</summary>
    Input,

    /// <summary>What other threads and awaited tasks left for the main thread; finished loads and transfers.</summary>
    MainThreadQueue,

    /// <summary>Once per physics step, after the components' step callbacks: simulation, then contacts.</summary>
    Physics,

    /// <summary>After all start and frame callbacks.</summary>
    Update,

    /// <summary>After the routines that were due.</summary>
    Routines,

    /// <summary>Tweens on the engine's clocks, animators, timelines, camera paths.</summary>
    Animation,

    /// <summary>After all late callbacks.</summary>
    LateUpdate,

    /// <summary>What the cameras are about to draw is made ready: UI layout and meshes, particles.</summary>
    Layout,

    /// <summary>Cameras with their hooks, immediate GUI.</summary>
    Rendering,

    /// <summary>Before the end-of-frame routines, with the finished picture.</summary>
    EndOfFrame,

    /// <summary>After destroyed objects have left.</summary>
    Destruction,
}
