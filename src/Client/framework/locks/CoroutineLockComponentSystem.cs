namespace Orv;

public static class CoroutineLockComponentSystem
{
    /// <inheritdoc cref="CoroutineLockComponent.Take"/>
    public static OrvTask<CoroutineLock> Wait(
        this CoroutineLockComponent self, int coroutineLockType, long key, int time) =>
        self.Take(coroutineLockType, key, time);
}
