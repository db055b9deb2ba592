namespace Orv;

/// <summary>
/// Asks the other end of its session for the time every 2 s. All timers of the framework follow the answer, so a process
/// that fights battles online must not have one.
/// </summary>
public sealed class PingComponent : Entity, IAwake, IDestroy
{
    internal const int Pause = 2000;

    /// <summary>Sent again each time.</summary>
    public C2G_Ping C2G_Ping { get; } = new();

    /// <summary>How long the last answer took, in milliseconds.</summary>
    public long Ping { get; internal set; }
}

public sealed class PingComponentAwakeSystem : AwakeSystem<PingComponent>
{
    protected override void Awake(PingComponent self) => PingAsync(self).Coroutine();

    private static async OrvTask PingAsync(PingComponent self)
    {
        var session = self.GetParent<Session>()!;
        for (var life = self.InstanceId; self.InstanceId == life;)
        {
            try
            {
                var sent = TimeHelper.ClientNow();
                var answer = (G2C_Ping)await session.Call(self.C2G_Ping);
                if (self.InstanceId != life)
                {
                    return;
                }

                var now = TimeHelper.ClientNow();
                self.Ping = now - sent;
                TimeInfo.Instance.ServerMinusClientTime = answer.Time + (self.Ping / 2) - now;
            }
            catch (RpcException)
            {
                return;
            }
            catch (Exception exception)
            {
                // The pause follows here too: a ping that fails without waiting would hold the main thread for ever.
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
