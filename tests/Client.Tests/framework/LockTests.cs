using Orv;

namespace FleetClient.Tests.Framework;

/// <summary>Keyed locks for asynchronous work.</summary>
public sealed class LockTests : System.IDisposable
{
    private readonly TestFramework framework = new TestFramework(typeof(LockTests)).WithServices();
    private readonly Dictionary<string, CoroutineLock> held = [];

    public void Dispose() => framework.Dispose();

    [Fact]
    public void CoroutineLockPassesToTheNextWaiterOncePerFrame()
    {
        Take("a").Coroutine();
        Take("b").Coroutine();
        Take("c").Coroutine();
        Take("other key", key: 2).Coroutine();
        Assert.Equal(["a", "other key"], held.Keys);

        held["a"].Dispose();
        Assert.False(held.ContainsKey("b"));
        framework.Frame();
        Assert.Equal((1, 2), (held["other key"].level, held["b"].level));
        Assert.False(held.ContainsKey("c"));

        held["b"].Dispose();
        framework.Frame();
        held["c"].Dispose();
        framework.Frame();
        Take("d").Coroutine();
        Assert.Equal(1, held["d"].level);
    }

    [Fact]
    public void CoroutineLockTimesOut()
    {
        Take("slow", time: 100).Coroutine();
        Take("next").Coroutine();
        framework.Clock.Advance(200);
        framework.Frame();
        Assert.False(held.ContainsKey("next")); // timeouts are checked in logic steps only
        framework.Step();
        framework.Frame();
        Assert.True(held.ContainsKey("next"));

        held["slow"].Dispose();
        framework.ExpectError("coroutine lock timeout: 0 1 1");
        framework.Frame();
        Take("last").Coroutine();
        Assert.False(held.ContainsKey("last"));
    }

    private async OrvTask Take(string name, long key = 1, int time = 0) =>
        held[name] = await CoroutineLockComponent.Instance.Wait(CoroutineLockType.Resources, key, time);
}
