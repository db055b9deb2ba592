namespace Orv;

/// <summary>A held lock. Disposing it, once, passes the key on to whoever waits for it next.</summary>
public sealed class CoroutineLock : Entity, IAwake<int, long, int>, IDestroy
{
    /// <summary>
    /// One of <see cref="CoroutineLockType"/>; 0 once the lock was taken away for being held too long.
    /// </summary>
    internal int coroutineLockType;
    internal long key;

    /// <summary>1 for a lock that was free, one more for each time it was passed on.</summary>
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
            self.GetParent<CoroutineLockComponent>()!.PassOn(self);
        }

        (self.coroutineLockType, self.key, self.level) = (CoroutineLockType.None, 0, 0);
    }
}
