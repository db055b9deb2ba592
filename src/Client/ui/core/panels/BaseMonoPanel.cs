using FleetEngine;

namespace FleetClient;

/// <summary>A panel that is a component of its own object and lives as long as that.</summary>
public abstract class BaseMonoPanel : Component, IFrameUpdate
{
    public void FrameUpdate() => DoUpdate();

    protected virtual void DoAwake()
    {
    }

    protected virtual void DoUpdate()
    {
    }

    protected virtual void DoDestroy()
    {
    }

    /// <summary>Connects or disconnects the widgets.</summary>
    protected virtual void RegisterUIEvent(bool isAdd)
    {
    }

    /// <summary>Connects or disconnects what is heard from <see cref="EventManager"/>.</summary>
    protected virtual void RegisterEvent(bool isAdd)
    {
    }

    protected sealed override void OnCreated()
    {
        DoAwake();
        RegisterUIEvent(isAdd: true);
        RegisterEvent(isAdd: true);
    }

    protected override void OnDestroyed()
    {
        RegisterUIEvent(isAdd: false);
        RegisterEvent(isAdd: false);
        DoDestroy();
    }
}
