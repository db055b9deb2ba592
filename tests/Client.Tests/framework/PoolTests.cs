/*
 * Checks the counts, the reuse order and the strict checks of ReferencePool. Its pools and strict
 * flag are static, so the constructor and Dispose reset them to keep tests apart.
 */
using Orv;

namespace FleetClient.Tests.Framework;

public sealed class PoolTests : System.IDisposable
{
    private readonly TestHost host = TestHost.Create();

    /// <summary>Removes the pools that earlier tests have left.</summary>
    public PoolTests() => ReferencePool.ClearAll();

    public void Dispose()
    {
        ReferencePool.EnableStrictCheck = false;
        ReferencePool.ClearAll();
        host.Dispose();
    }

    [Fact]
    public void ReferencePoolCountsAndReusesTheOldestFirst()
    {
        var first = ReferencePool.Acquire<Record>();
        first.Text = "full";
        ReferencePool.Release(first);
        ReferencePool.Add(typeof(Record), 2);

        // The pool now holds this record and two added ones, and gives out the one that was
        // released first.
        Assert.Same(first, ReferencePool.Acquire(typeof(Record)));
        Assert.Null(first.Text);
        ReferencePool.Remove(typeof(Record), 10);
        // None left, 1 in use, 2 acquired, 1 released, 3 created (one by Acquire, two by Add) and
        // 2 removed. Asking to remove 10 takes just what is there.
        Assert.Equal(
            new ReferencePoolInfo(typeof(Record), 0, 1, 2, 1, 3, 2),
            Assert.Single(ReferencePool.GetAllReferencePoolInfos()));
    }

    [Fact]
    public void ReferencePoolStrictCheckReportsErrors()
    {
        ReferencePool.EnableStrictCheck = true;
        var record = ReferencePool.Acquire<Record>();
        ReferencePool.Release(record);
        // The second release of the same record is the error; the first is valid.
        ReferencePool.Release(record);
        ReferencePool.Release(null);
        ReferencePool.Add(typeof(string), 0);
        Assert.Null(ReferencePool.Acquire(null));

        host.ExpectError("The reference has been released.");
        host.ExpectError("Reference is invalid.");
        host.ExpectError("Reference type 'System.String' is invalid.");
        host.ExpectError("Reference type is invalid.");
    }

    private sealed class Record : IReference
    {
        public string? Text { get; set; }

        public void Clear() => Text = null;
    }
}
