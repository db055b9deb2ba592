using FleetClient;
using FleetEngine;

namespace Orv;

/// <summary>
/// Root component of a scene that only uses the framework, without lobby. Stays alive when other scenes are loaded; starts,
/// updates and stops the framework.
/// </summary>
public abstract class FrameworkSceneRoot : Component, IFrameUpdate, FleetEngine.ILateUpdate, IApplicationEvents
{
    /// <summary>True if the framework was started.</summary>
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

    void IApplicationEvents.OnPause(bool isPaused)
    {
    }

    void IApplicationEvents.OnFocus(bool isFocused)
    {
    }

    void IApplicationEvents.OnQuit() => End();

    protected override void OnCreated()
    {
        Owner.KeepAcrossScenes();
        Player.Instance.Init();
    }

    protected override void OnDestroyed() => End();

    /// <summary>Starts the framework. Call when the content is available.</summary>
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
