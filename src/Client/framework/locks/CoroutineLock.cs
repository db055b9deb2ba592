namespace Orv;

/// <summary>An acquired lock. Dispose it once to pass it to the next waiting coroutine.</summary>
public sealed class CoroutineLock : Entity, IAwake<int, long, int>, IDestroy
{
    /// <summary>Type of the lock: a value of <see cref="CoroutineLockType"/>. 0 after the lock has timed out.</summary>
    internal int coroutineLockType;
    internal long key;

    /// <summary>Number of holders that this lock has had since it was last free, including the current one.</summary>
    internal int level;
}

public sealed class CoroutineLockAwakeSystem : AwakeSystem<CoroutineLock, int, long, int>
{
    protected override void Awake(CoroutineLock self, int type, long key, int level) =>
        (self.coroutineLockType, self.key, self.level) = (type, key, level);
}

public sealed class CoroutineLockDestroySystem : DestroySystem<CoroutineLock>
{
    protected override void Destroy(CoroutineLock self)
    {
        if (self.coroutineLockType == CoroutineLockType.None)
        {
            Log.Error($"coroutine lock timeout: {self.coroutineLockType} {self.key} {self.level}");
        }
        else
        {
            self.GetParent<CoroutineLockComponent>()!.PassToNext(self);
        }

        (self.coroutineLockType, self.key, self.level) = (CoroutineLockType.None, 0, 0);
    }
}
