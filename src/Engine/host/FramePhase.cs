namespace FleetEngine;

/// <summary>
/// Phases of a frame, in the order in which they run. <see cref="EngineHost.AddSystem"/> adds callbacks to them.
/// </summary>
public enum FramePhase
{
    /// <summary>Processes window and input events, then the UI's pointer events.</summary>
    Input,

    /// <summary>Runs after work posted by other threads, continuations of awaited tasks and finished loads.</summary>
    MainThreadQueue,

    /// <summary>
    /// Once per physics step, after the <see cref="IPhysicsUpdate"/> callbacks: simulation, then contact events.
    /// </summary>
    Physics,

    /// <summary>Runs after all <see cref="IFrameUpdate"/> callbacks.</summary>
    Update,

    /// <summary>Runs after all due routines (coroutines).</summary>
    Routines,

    /// <summary>Advances tweens, animators, timelines and camera paths.</summary>
    Animation,

    /// <summary>Runs after all <see cref="ILateUpdate"/> callbacks.</summary>
    LateUpdate,

    /// <summary>Prepares drawing: updates UI layout, UI meshes and particles.</summary>
    Layout,

    /// <summary>Draws all cameras and the immediate-mode GUI. Skipped in frames that aren't drawn.</summary>
    Rendering,

    /// <summary>Runs after the image is finished, before routines that wait for the end of the frame.</summary>
    EndOfFrame,

    /// <summary>Runs after destroyed objects were removed.</summary>
    Destruction,
}
