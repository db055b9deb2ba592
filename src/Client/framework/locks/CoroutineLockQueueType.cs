namespace Orv;

/// <summary>All held locks of one type, each with the queue of coroutines that wait for it.</summary>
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
