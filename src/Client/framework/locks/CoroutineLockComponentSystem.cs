/*
 * Makes the component's internal Acquire publicly callable as an extension method; the task yields
 * the lock to dispose.
 */
namespace Orv;

public static class CoroutineLockComponentSystem
{
    /// <inheritdoc cref="CoroutineLockComponent.Acquire"/>
    public static OrvTask<CoroutineLock> Wait(
        this CoroutineLockComponent self, int coroutineLockType, long key, int timeout) =>
        self.Acquire(coroutineLockType, key, timeout);
}
