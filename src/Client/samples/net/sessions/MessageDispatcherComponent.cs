/*
 * Keeps the handlers of each opcode and ties them to the component's lifetime. The systems below
 * publish the instance and fill Handlers on Awake, refill it on Load and empty it on Destroy.
 * Packet dispatch reaches the registry through Running, which throws where Instance would be null.
 */
namespace Orv;

/// <summary>
/// Registry of message handlers. Component of the process scene; requires <see cref="OpcodeTypeComponent"/>.
/// </summary>
public sealed class MessageDispatcherComponent : Entity, IAwake, ILoad, IDestroy
{
    /// <summary>The registry in use. Null before Awake and after Destroy.</summary>
    public static MessageDispatcherComponent? Instance { get; internal set; }

    /// <summary>
    /// One opcode can have several handlers, and a message goes to all of them.
    /// </summary>
    public UnOrderMultiMap<ushort, IMHandler> Handlers { get; } = [];

    internal static MessageDispatcherComponent Running =>
        Instance ?? throw new InvalidOperationException("the process scene has no MessageDispatcherComponent yet");
}

public sealed class MessageDispatcherComponentAwakeSystem : AwakeSystem<MessageDispatcherComponent>
{
    protected override void Awake(MessageDispatcherComponent self)
    {
        MessageDispatcherComponent.Instance = self;
        // OpcodeTypeComponent must be awake by now, since Load looks up the opcodes there.
        self.Load();
    }
}

public sealed class MessageDispatcherComponentLoadSystem : LoadSystem<MessageDispatcherComponent>
{
    protected override void Load(MessageDispatcherComponent self) => self.Load();
}

public sealed class MessageDispatcherComponentDestroySystem : DestroySystem<MessageDispatcherComponent>
{
    protected override void Destroy(MessageDispatcherComponent self)
    {
        MessageDispatcherComponent.Instance = null;
        self.Handlers.Clear();
    }
}
