using FleetEngine;

namespace FleetClient;

/// <summary>Panel that is a component of its own scene object and is destroyed with it.</summary>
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

    /// <summary>Adds or removes the event handlers of the controls.</summary>
    protected virtual void RegisterUIEvent(bool isAdd)
    {
    }

    /// <summary>Adds or removes the listeners on <see cref="EventManager"/>.</summary>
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
