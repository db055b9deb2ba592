namespace Orv;

/// <summary>Locks of one type that are currently held, with their queues.</summary>
public sealed class CoroutineLockQueueType : Entity, IAwake, IDestroy
{
    internal Dictionary<long, CoroutineLockQueue> dictionary { get; } = [];
}

public sealed class CoroutineLockQueueTypeAwakeSystem : AwakeSystem<CoroutineLockQueueType>
{
    protected override void Awake(CoroutineLockQueueType self) => self.dictionary.Clear();
}

public sealed class CoroutineLockQueueTypeDestroySystem : DestroySystem<CoroutineLockQueueType>
{
    protected override void Destroy(CoroutineLockQueueType self) => self.dictionary.Clear();
}
