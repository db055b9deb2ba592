namespace FleetEngine;

/// <summary>Called once a frame, after the component's start.</summary>
public interface IFrameUpdate
{
    void FrameUpdate();
}

/// <summary>
/// Called once a frame after all frame updates, routines and animations: for cameras and what follows them.
/// </summary>
public interface ILateUpdate
{
    void LateUpdate();
}

/// <summary>Called before every physics step, none to several times a frame.</summary>
public interface IPhysicsUpdate
{
    void PhysicsUpdate();
}

/// <summary>
/// Called for each camera that has drawn everything; <see cref="Immediate"/> and <see cref="DebugLines"/> can add to
/// its picture then.
/// </summary>
public interface ICameraRendered
{
    void PictureDrawn(Camera camera);
}

/// <summary>Told when the application as a whole pauses, gains or loses the focus, or quits.</summary>
public interface IApplicationEvents
{
    void OnPause(bool paused);

    void OnFocus(bool focused);

    void OnQuit();
}
