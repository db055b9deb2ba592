namespace Orv;

/// <summary>
/// Lets every service send once a frame what was queued since the last one. It stands in the process scene and runs on
/// the main thread, as everything of this network does.
/// </summary>
public sealed class NetThreadComponent : Entity, IAwake, ILateUpdate, IDestroy
{
    public const int checkInteral = 2000;
    public const int recvMaxIdleTime = 60000;
    public const int sendMaxIdleTime = 60000;

    /// <summary>The last one made.</summary>
    public static NetThreadComponent? Instance { get; internal set; }

    internal static NetThreadComponent Running =>
        Instance ?? throw new InvalidOperationException("the process scene has no NetThreadComponent yet");

    public ThreadSynchronizationContext ThreadSynchronizationContext { get; internal set; } = null!;

    public HashSet<AService> Services { get; } = [];
}

public sealed class NetThreadComponentAwakeSystem : AwakeSystem<NetThreadComponent>
{
    protected override void Awake(NetThreadComponent self)
    {
        NetThreadComponent.Instance = self;
        self.ThreadSynchronizationContext = ThreadSynchronizationContext.Instance;
    }
}

public sealed class NetThreadComponentLateUpdateSystem : LateUpdateSystem<NetThreadComponent>
{
    protected override void LateUpdate(NetThreadComponent self)
    {
        foreach (var service in self.Services)
        {
            service.Update();
        }
    }
}

/// <summary>Services come and go between logic steps, never while they are being walked.</summary>
public static class NetThreadComponentSystem
{
    public static void Add(this NetThreadComponent self, AService service) =>
        self.ThreadSynchronizationContext.PostNext(() =>
        {
            if (!service.IsDispose())
            {
                self.Services.Add(service);
            }
        });

    public static void Remove(this NetThreadComponent self, AService service) =>
        self.ThreadSynchronizationContext.PostNext(() => self.Services.Remove(service));

    /// <summary>Nothing needs to be stopped; the operation is there for callers that expect one.</summary>
    public static void Stop(this NetThreadComponent self)
    {
    }
}
