namespace FleetEngine;

/// <summary>
/// Phases of a frame, in the order in which they run. <see cref="EngineHost.AddSystem"/> adds callbacks to them.
/// </summary>
public enum FramePhase
{
    /// <summary>Window and input events, then the UI's pointer events.</summary>
    Input,

    /// <summary>After work posted by other threads, continuations of awaited tasks and finished loads.</summary>
    MainThreadQueue,

    /// <summary>
    /// Once per physics step, after the <see cref="IPhysicsUpdate"/> callbacks: simulation, then contact events.
    /// </summary>
    Physics,

    /// <summary>After all <see cref="IFrameUpdate"/> callbacks.</summary>
    Update,

    /// <summary>After all due routines (coroutines).</summary>
    Routines,

    /// <summary>Tweens, animators, timelines and camera paths.</summary>
    Animation,

    /// <summary>After all <see cref="ILateUpdate"/> callbacks.</summary>
    LateUpdate,

    /// <summary>Prepares drawing: UI layout and meshes, particles.</summary>
    Layout,

    /// <summary>Draws all cameras and the immediate-mode GUI. Skipped in frames that aren't drawn.</summary>
    Rendering,

    /// <summary>After the image is finished, before routines that wait for the end of the frame.</summary>
    EndOfFrame,

    /// <summary>After destroyed objects were removed.</summary>
    Destruction,
}
