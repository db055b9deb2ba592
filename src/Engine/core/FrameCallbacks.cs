namespace FleetEngine;

/// <summary>Called once a frame, after OnStarted.</summary>
public interface IFrameUpdate
{
    void FrameUpdate();
}

/// <summary>
/// Called once a frame after all frame updates, routines and animations. For cameras, and objects that follow them.
/// </summary>
public interface ILateUpdate
{
    void LateUpdate();
}

/// <summary>Called before each physics step, which can be several times a frame or not at all.</summary>
public interface IPhysicsUpdate
{
    void PhysicsUpdate();
}

/// <summary>
/// Called after each camera has finished drawing. <see cref="Immediate"/> and <see cref="DebugLines"/> can still add to
/// its image.
/// </summary>
public interface ICameraRendered
{
    void PictureDrawn(Camera camera);
}

/// <summary>Called when the application pauses, gains or loses focus, or quits.</summary>
public interface IApplicationEvents
{
    void OnPause(bool paused);

    void OnFocus(bool focused);

    void OnQuit();
}
