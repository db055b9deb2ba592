/*
 * Translates engine events into overridable Do methods, so that derived classes supply the
 * playback. The trigger type decides whether the start or enable event also calls DoPlay; with
 * Command neither does, and playback waits for PlayForward or PlayRevert. Nothing here detects the
 * end, so derived classes have to call OnFinished themselves.
 */
using FleetEngine;
using vorpack;

namespace FleetClient;

/// <summary>Base class of components that can be played forward and in reverse, and report their end.</summary>
[Scripted]
public abstract class MonoTriggerBase : Component, IFrameUpdate
{
    [Authored]
    public ETriggerType m_triggerType;

    /// <summary>Called at the end of a playback: true if it was forward.</summary>
    public Action<bool>? onFinishCallback;

    public void PlayForward() => DoPlay();

    public void PlayRevert() => DoPlayReverse();

    public void Stop() => DoStop();

    public virtual void DoAwake()
    {
    }

    public virtual void DoStart()
    {
    }

    public virtual void DoUpdate()
    {
    }

    public virtual void DoEnable()
    {
    }

    public virtual void DoDisable()
    {
    }

    public virtual void DoDestroy()
    {
    }

    /// <summary>
    /// Does nothing by default, so PlayRevert has no effect unless a derived class overrides this.
    /// </summary>
    public virtual void DoPlayReverse()
    {
    }

    /// <summary>
    /// An override has to call the base method, or onFinishCallback is not raised.
    /// </summary>
    public virtual void OnFinished(bool isPlayForward) => Callbacks.Raise(onFinishCallback, isPlayForward);

    public abstract void DoPlay();

    public abstract void DoStop();

    void IFrameUpdate.FrameUpdate() => DoUpdate();

    protected override void OnCreated() => DoAwake();

    protected override void OnStarted()
    {
        // Runs before DoPlay, so that playback finds the setup done.
        DoStart();
        if (m_triggerType == ETriggerType.Start)
        {
            DoPlay();
        }
    }

    protected override void OnEnabled()
    {
        DoEnable();
        if (m_triggerType == ETriggerType.Enable)
        {
            DoPlay();
        }
    }

    protected override void OnDisabled() => DoDisable();

    protected override void OnDestroyed() => DoDestroy();
}
