/*
 * Arms a one-shot timer on awake that disposes the component's parent, unless the component is
 * destroyed first. The awake system keeps the timer's id in the component, the destroy system uses
 * that id to cancel it, and the timer class does the disposal.
 */
namespace Orv;

/// <summary>Closes a new session after 5 s. Remove this component when the client has authenticated.</summary>
public sealed class SessionAcceptTimeoutComponent : Entity, IAwake, IDestroy
{
    internal const int Timeout = 5000;

    internal long Timer;
}

public sealed class SessionAcceptTimeoutComponentAwakeSystem : AwakeSystem<SessionAcceptTimeoutComponent>
{
    /// <summary>
    /// The timer takes a point in time, not a delay: awake at server time 100,000 fires at 105,000.
    /// </summary>
    protected override void Awake(SessionAcceptTimeoutComponent self) => self.Timer = TimerComponent.Instance!.NewOnceTimer(
        TimeHelper.ServerNow() + SessionAcceptTimeoutComponent.Timeout, TimerType.SessionAcceptTimeout, self);
}

public sealed class SessionAcceptTimeoutComponentDestroySystem : DestroySystem<SessionAcceptTimeoutComponent>
{
    protected override void Destroy(SessionAcceptTimeoutComponent self) => TimerComponent.Instance?.Remove(ref self.Timer);
}

[Timer(TimerType.SessionAcceptTimeout)]
public sealed class SessionAcceptTimeout : ATimer<SessionAcceptTimeoutComponent>
{
    protected override void Run(SessionAcceptTimeoutComponent? t)
    {
        try
        {
            t!.Parent!.Dispose();
        }
        catch (Exception exception)
        {
            Log.Error($"session accept timeout error: {t?.Id}\n{exception}");
        }
    }
}
