/*
 * Each AcquireLock call stores its lock under a name once the wait is over, so a name in the
 * dictionary means that this caller got the lock. Disposing a lock releases it, and a later frame
 * update hands it to the next waiter with the same key.
 */
using Orv;

namespace FleetClient.Tests.Framework;

/// <summary>Keyed locks for asynchronous work.</summary>
public sealed class LockTests : System.IDisposable
{
    private readonly TestFramework framework = new TestFramework(typeof(LockTests)).WithServices();
    private readonly Dictionary<string, CoroutineLock> locks = [];

    public void Dispose() => framework.Dispose();

    [Fact]
    public void CoroutineLockPassesToTheNextWaiterOncePerFrame()
    {
        AcquireLock("a").Coroutine();
        AcquireLock("b").Coroutine();
        AcquireLock("c").Coroutine();
        // A different key does not queue behind "a", so this call gets its lock at once.
        AcquireLock("other key", key: 2).Coroutine();
        Assert.Equal(["a", "other key"], locks.Keys);

        locks["a"].Dispose();
        Assert.False(locks.ContainsKey("b"));
        framework.Frame();
        // The level counts handovers: the first holder has 1, the next 2. It begins at 1 again for
        // "d", after "c" was released with nobody waiting.
        Assert.Equal((1, 2), (locks["other key"].level, locks["b"].level));
        Assert.False(locks.ContainsKey("c"));

        locks["b"].Dispose();
        framework.Frame();
        locks["c"].Dispose();
        framework.Frame();
        AcquireLock("d").Coroutine();
        Assert.Equal(1, locks["d"].level);
    }

    [Fact]
    public void CoroutineLockTimesOut()
    {
        AcquireLock("slow", timeout: 100).Coroutine();
        AcquireLock("next").Coroutine();
        framework.Clock.Advance(200);
        framework.Frame();
        Assert.False(locks.ContainsKey("next")); // timeouts are checked in logic steps only
        framework.Step();
        framework.Frame();
        Assert.True(locks.ContainsKey("next"));

        // "slow" has already lost the lock to "next". Its late disposal must not release the lock
        // of "next", so "last" still has to wait.
        locks["slow"].Dispose();
        framework.ExpectError("coroutine lock timeout: 0 1 1");
        framework.Frame();
        AcquireLock("last").Coroutine();
        Assert.False(locks.ContainsKey("last"));
    }

    private async OrvTask AcquireLock(string name, long key = 1, int timeout = 0) =>
        locks[name] = await CoroutineLockComponent.Instance.Wait(CoroutineLockType.Resources, key, timeout);
}
