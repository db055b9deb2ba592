namespace Orv;

/// <summary>
/// Requests the server time every 2 s. The reply adjusts the clock of all framework timers, so don't use this component in a
/// process that runs online battles.
/// </summary>
public sealed class PingComponent : Entity, IAwake, IDestroy
{
    internal const int Pause = 2000;

    /// <summary>The request, reused for each ping.</summary>
    public C2G_Ping C2G_Ping { get; } = new();

    /// <summary>Round-trip time of the last ping in milliseconds.</summary>
    public long Ping { get; internal set; }
}

public sealed class PingComponentAwakeSystem : AwakeSystem<PingComponent>
{
    protected override void Awake(PingComponent self) => PingAsync(self).Coroutine();

    private static async OrvTask PingAsync(PingComponent self)
    {
        var session = self.GetParent<Session>()!;
        for (var instanceId = self.InstanceId; self.InstanceId == instanceId;)
        {
            try
            {
                var sendTime = TimeHelper.ClientNow();
                var reply = (G2C_Ping)await session.Call(self.C2G_Ping);
                if (self.InstanceId != instanceId)
                {
                    return;
                }

                var now = TimeHelper.ClientNow();
                self.Ping = now - sendTime;
                TimeInfo.Instance.ServerMinusClientTime = reply.Time + (self.Ping / 2) - now;
            }
            catch (RpcException)
            {
                return;
            }
            catch (Exception exception)
            {
                // Also wait after an error: a ping that fails synchronously would block the main thread.
                Log.Error("ping error: \n{0}", exception);
            }

            await TimerComponent.Instance!.WaitAsync(PingComponent.Pause);
        }
    }
}

public sealed class PingComponentDestroySystem : DestroySystem<PingComponent>
{
    protected override void Destroy(PingComponent self) => self.Ping = 0;
}
