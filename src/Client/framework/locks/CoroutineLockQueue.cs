namespace Orv;

/// <summary>Those who wait for one key, in the order they came.</summary>
public sealed class CoroutineLockQueue : Entity, IAwake, IDestroy
{
    internal Queue<CoroutineLockInfo> queue { get; } = new();
}

/// <summary>One who waits, and how many milliseconds they may hold the lock.</summary>
internal readonly record struct CoroutineLockInfo(OrvTask<CoroutineLock> Tcs, int Time);

public sealed class CoroutineLockQueueAwakeSystem : AwakeSystem<CoroutineLockQueue>
{
    protected override void Awake(CoroutineLockQueue self) => self.queue.Clear();
}

public sealed class CoroutineLockQueueDestroySystem : DestroySystem<CoroutineLockQueue>
{
    protected override void Destroy(CoroutineLockQueue self) => self.queue.Clear();
}
