using System.Reflection;
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

public sealed class StoreTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();

    private string StorePath => Path.Combine(host.Folders.Persistent, "players.txt");

    /// <summary>
    /// Runs an action while the store's disk is full. Works only on Linux, which has a file that is always full. Never open a
    /// store with that file: it would be locked for all other test processes.
    /// </summary>
    internal static void WithFullDisk(Store store, Action action)
    {
        var fileField = typeof(Store).GetField("file", BindingFlags.Instance | BindingFlags.NonPublic)!;
        var originalFile = fileField.GetValue(store);
        using var full = new FileStream("/dev/full", FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite, 0);
        fileField.SetValue(store, full);
        action();
        fileField.SetValue(store, originalFile);
    }

    /// <summary>Returns the store of servers that open their own.</summary>
    internal static Store FindStore(object servers) =>
        servers.GetType().GetFields(BindingFlags.Instance | BindingFlags.NonPublic)
            .Select(field => field.GetValue(servers)).OfType<Store>().Single();

    public void Dispose() => host.Dispose();

    /// <summary>A crash or full disk can truncate the file anywhere. All earlier changes must be complete.</summary>
    [Fact]
    public void TruncatedStoreKeepsCompleteEntries()
    {
        var fileLengths = new List<long>();
        using (var store = new Store(StorePath))
        {
            for (var i = 1; i <= 5; i++)
            {
                store.Write([new("a", $"[{i}]"), new("名字", $"[\"{i}\\n\"]")]);
                fileLengths.Add(new FileInfo(StorePath).Length);
            }
        }

        var bytes = System.IO.File.ReadAllBytes(StorePath);
        for (var truncatedLength = 0; truncatedLength <= bytes.Length; truncatedLength++)
        {
            System.IO.File.WriteAllBytes(StorePath, bytes[..truncatedLength]);
            // the last line break may be missing
            var completeWrites = fileLengths.Count(fileLength => fileLength - 1 <= truncatedLength);
            using (var store = new Store(StorePath))
            {
                Assert.Equal(completeWrites == 0 ? null : [completeWrites], store.Read<int[]>("a"));
                Assert.Equal(completeWrites == 0 ? null : [$"{completeWrites}\n"], store.Read<string[]>("名字"));
                store.Write("b", new[] { truncatedLength });
            }

            using var reopened = new Store(StorePath);
            Assert.Equal([truncatedLength], reopened.Read<int[]>("b")!);
            Assert.Equal(completeWrites == 0 ? null : [completeWrites], reopened.Read<int[]>("a"));
        }
    }

    [Fact]
    public void DamagedStoreLineLosesOnlyItself()
    {
        using (var store = new Store(StorePath))
        {
            store.Write("a", new[] { 1 });
            store.Write("b", new[] { 2 });
            store.Write("c", new[] { 3 });
        }

        System.IO.File.WriteAllText(StorePath, System.IO.File.ReadAllText(StorePath).Replace("[2]", "[7]"));
        using var damagedStore = new Store(StorePath);
        Assert.Equal(["a", "c"], damagedStore.Find("").Order());
    }

    /// <summary>Players must be able to continue if the disk has no space for a second file.</summary>
    [Fact]
    public void StoreWorksIfItsFileCannotBeCompacted()
    {
        Directory.CreateDirectory(StorePath + ".new"); // blocks the new file
        using (var store = new Store(StorePath))
        {
            FillStore(store);
        }

        using var reopened = new Store(StorePath);
        AssertFilled(reopened);
        Assert.InRange(new FileInfo(StorePath).Length, 5_000_000, long.MaxValue);
    }

    /// <summary>A change that can't be saved is rejected, and the player is informed.</summary>
    [Fact]
    public void UnsavedChangesAreRejected()
    {
        if (!OperatingSystem.IsLinux())
        {
            return; // only Linux has a file that is always full
        }

        using var fullStore = new Store(StorePath);
        WithFullDisk(fullStore, () =>
        {
            using var server = new GameServer(store: fullStore);
            using var player = new FakePlayer(server, 11);
            var name = new C2SRoleSignature { signature = "first" };
            for (var i = 0; i < 2; i++)
            {
                player.Send(ProtoIdDefine.ROLE_SIGNATURE, name);
                var rejection = player.Wait<S2CResult>(ProtoIdDefine.COMMON_RESULT);
                Assert.Equal((ProtoIdDefine.ROLE_SIGNATURE, true), (rejection.cmd, rejection.message!.Length > 0));
            }

            server.RunUnderLock(() => Assert.NotEqual("first", server.Players.Find(11)!.GetData<RoleInfo>().signature));
            while (host.TakeError("account 11"))
            {
                // one error for each attempt and one for the login
            }
        });
    }

    [Fact]
    public void StoreIsCompactedAndLockedAgainstASecondGame()
    {
        for (var run = 0; run < 3; run++)
        {
            using var store = new Store(StorePath);
            FillStore(store);
            using var secondStore = new Store(StorePath);
            secondStore.Write("0", new[] { "lost" });
        }

        var lastStore = new Store(StorePath);
        AssertFilled(lastStore);
        lastStore.Dispose();
        Assert.InRange(new FileInfo(StorePath).Length, 0, 300_000);
    }

    /// <summary>Writes a few values so often that the store compacts its file.</summary>
    private static void FillStore(Store store)
    {
        for (var i = 0; i < 1000; i++)
        {
            store.Write($"{i % 7}", new[] { new string('x', 5_000), $"{i}" });
        }
    }

    private static void AssertFilled(Store store) => Assert.Equal(
        Enumerable.Range(993, 7), store.Find("").Select(name => int.Parse(store.Read<string[]>(name)![1])).Order());
}
