namespace Orv;

/// <summary>Coroutines waiting for a lock, in order of their requests.</summary>
public sealed class CoroutineLockQueue : Entity, IAwake, IDestroy
{
    internal Queue<CoroutineLockInfo> queue { get; } = new();
}

/// <summary>A waiting coroutine, and the timeout of its lock in milliseconds.</summary>
internal readonly record struct CoroutineLockInfo(OrvTask<CoroutineLock> Tcs, int Time);

public sealed class CoroutineLockQueueAwakeSystem : AwakeSystem<CoroutineLockQueue>
{
    protected override void Awake(CoroutineLockQueue self) => self.queue.Clear();
}

public sealed class CoroutineLockQueueDestroySystem : DestroySystem<CoroutineLockQueue>
{
    protected override void Destroy(CoroutineLockQueue self) => self.queue.Clear();
}
