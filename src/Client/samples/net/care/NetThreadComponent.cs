namespace Orv;

/// <summary>
/// Updates all network services once per frame, which sends their queued data. Component of the process scene. This network
/// layer only uses the main thread.
/// </summary>
public sealed class NetThreadComponent : Entity, IAwake, ILateUpdate, IDestroy
{
    public const int checkInteral = 2000;
    public const int recvMaxIdleTime = 60000;
    public const int sendMaxIdleTime = 60000;

    /// <summary>The component in use: the instance created last.</summary>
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

/// <summary>Adds and removes services between logic steps, never during the iteration over them.</summary>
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

    /// <summary>Does nothing: the component stops when it is disposed.</summary>
    public static void Stop(this NetThreadComponent self)
    {
    }
}
