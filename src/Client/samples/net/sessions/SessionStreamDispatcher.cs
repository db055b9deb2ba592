namespace Orv;

/// <summary>Registry of packet dispatchers by session type. Component of the process scene.</summary>
public sealed class SessionStreamDispatcher : Entity, IAwake, ILoad, IDestroy
{
    internal const int MaxDispatchers = 100;

    /// <summary>The registry in use. Null before Awake and after Destroy.</summary>
    public static SessionStreamDispatcher? Instance { get; internal set; }

    internal static SessionStreamDispatcher Running =>
        Instance ?? throw new InvalidOperationException("the process scene has no SessionStreamDispatcher yet");

    /// <summary>Packet dispatchers, indexed by <see cref="SessionStreamDispatcherType"/>.</summary>
    public ISessionStreamDispatcher?[] Dispatchers { get; internal set; } = new ISessionStreamDispatcher?[MaxDispatchers];
}

public sealed class SessionStreamDispatcherAwakeSystem : AwakeSystem<SessionStreamDispatcher>
{
    protected override void Awake(SessionStreamDispatcher self)
    {
        SessionStreamDispatcher.Instance = self;
        self.Load();
    }
}

public sealed class SessionStreamDispatcherLoadSystem : LoadSystem<SessionStreamDispatcher>
{
    protected override void Load(SessionStreamDispatcher self) => self.Load();
}

public sealed class SessionStreamDispatcherDestroySystem : DestroySystem<SessionStreamDispatcher>
{
    protected override void Destroy(SessionStreamDispatcher self) => SessionStreamDispatcher.Instance = null;
}
