using FleetClient;
using FleetEngine;

namespace Orv;

/// <summary>
/// The root of a scene that runs on the framework alone, without the lobby around it. It outlasts the scenes that are
/// loaded later, drives the framework once that has started, and ends it.
/// </summary>
public abstract class FrameworkSceneRoot : Component, IFrameUpdate, FleetEngine.ILateUpdate, IApplicationEvents
{
    /// <summary>The framework has started.</summary>
    public bool isInit { get; private set; }

    public void FrameUpdate()
    {
        if (isInit)
        {
            FrameworkLoop.Update();
            FrameworkLoop.LogicUpdate();
        }
    }

    public void LateUpdate()
    {
        if (isInit)
        {
            FrameworkLoop.LateUpdate();
        }
    }

    void IApplicationEvents.OnPause(bool paused)
    {
    }

    void IApplicationEvents.OnFocus(bool focused)
    {
    }

    void IApplicationEvents.OnQuit() => End();

    protected override void OnCreated()
    {
        Owner.KeepAcrossScenes();
        Player.Instance.Init();
    }

    protected override void OnDestroyed() => End();

    /// <summary>To be called when the content is there.</summary>
    protected void Begin(bool isSkillTest)
    {
        FrameworkLoop.Start(isSkillTest);
        isInit = true;
    }

    protected virtual void End()
    {
        if (isInit)
        {
            isInit = false;
            FrameworkLoop.Stop();
        }
    }
}
