namespace Orv;

/// <summary>
/// Closes its session when nothing was sent or nothing was received for 30 s. A <see cref="PingComponent"/> on one side
/// keeps the session alive.
/// </summary>
public sealed class SessionIdleCheckerComponent : Entity, IAwake<int>, IDestroy
{
    internal const int MaxIdleTime = 30_000;

    internal long RepeatedTimer;
}

/// <summary>Starts the checks. The argument is the interval between two checks in milliseconds.</summary>
public sealed class SessionIdleCheckerComponentAwakeSystem : AwakeSystem<SessionIdleCheckerComponent, int>
{
    protected override void Awake(SessionIdleCheckerComponent self, int checkInterval) =>
        self.RepeatedTimer = TimerComponent.Instance!.NewRepeatedTimer(checkInterval, TimerType.SessionIdleChecker, self);
}

public sealed class SessionIdleCheckerComponentDestroySystem : DestroySystem<SessionIdleCheckerComponent>
{
    protected override void Destroy(SessionIdleCheckerComponent self) =>
        TimerComponent.Instance?.Remove(ref self.RepeatedTimer);
}

public static class SessionIdleCheckerComponentSystem
{
    public static void Check(this SessionIdleCheckerComponent self)
    {
        var session = self.GetParent<Session>()!;
        var minActiveTime = TimeHelper.ClientNow() - SessionIdleCheckerComponent.MaxIdleTime;
        if (session.LastRecvTime <= minActiveTime || session.LastSendTime <= minActiveTime)
        {
            session.Error = ErrorCore.ERR_SessionSendOrRecvTimeout;
            session.Dispose();
        }
    }
}

[Timer(TimerType.SessionIdleChecker)]
public sealed class SessionIdleChecker : ATimer<SessionIdleCheckerComponent>
{
    protected override void Run(SessionIdleCheckerComponent? t)
    {
        try
        {
            t!.Check();
        }
        catch (Exception exception)
        {
            Log.Error($"session idle checker error: {t?.Id}\n{exception}");
        }
    }
}
