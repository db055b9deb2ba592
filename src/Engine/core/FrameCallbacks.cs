namespace FleetEngine;

/// <summary>Implemented by components that run code in every frame. Called once a frame, after OnStarted.</summary>
public interface IFrameUpdate
{
    void FrameUpdate();
}

/// <summary>
/// Implemented by components that depend on the final positions of a frame, such as cameras and objects that follow
/// them. Called once a frame after all frame updates, routines and animations.
/// </summary>
public interface ILateUpdate
{
    void LateUpdate();
}

/// <summary>
/// Implemented by components that run in fixed time steps, for example to apply forces. Called before each physics
/// step, which can be several times a frame or not at all.
/// </summary>
public interface IPhysicsUpdate
{
    void PhysicsUpdate();
}

/// <summary>
/// Called after each camera has finished drawing. <see cref="ImmediateDrawing"/> and <see cref="DebugLines"/> can still add to
/// its image.
/// </summary>
public interface ICameraRendered
{
    void OnImageDrawn(Camera camera);
}

/// <summary>Called when the application pauses, gains or loses focus, or quits.</summary>
public interface IApplicationEvents
{
    void OnPause(bool paused);

    void OnFocus(bool focused);

    void OnQuit();
}
