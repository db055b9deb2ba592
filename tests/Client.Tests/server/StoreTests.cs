using System.Reflection;
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

public sealed class StoreTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();

    private string File => Path.Combine(host.Folders.Persistent, "players.txt");

    /// <summary>
    /// Runs an action while the store's disk is full. Works only on Linux, which has a file that is always full. Never open a
    /// store with that file: it would be locked for all other test processes.
    /// </summary>
    internal static void WithFullDisk(Store store, Action act)
    {
        var file = typeof(Store).GetField("file", BindingFlags.Instance | BindingFlags.NonPublic)!;
        var roomy = file.GetValue(store);
        using var full = new FileStream("/dev/full", FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite, 0);
        file.SetValue(store, full);
        act();
        file.SetValue(store, roomy);
    }

    /// <summary>Returns the store of servers that open their own.</summary>
    internal static Store Of(object servers) =>
        servers.GetType().GetFields(BindingFlags.Instance | BindingFlags.NonPublic)
            .Select(field => field.GetValue(servers)).OfType<Store>().Single();

    public void Dispose() => host.Dispose();

    /// <summary>A crash or full disk can truncate the file anywhere. All earlier changes must be complete.</summary>
    [Fact]
    public void TruncatedStoreKeepsCompleteEntries()
    {
        var ends = new List<long>();
        using (var store = new Store(File))
        {
            for (var i = 1; i <= 5; i++)
            {
                store.Write([new("a", $"[{i}]"), new("名字", $"[\"{i}\\n\"]")]);
                ends.Add(new FileInfo(File).Length);
            }
        }

        var bytes = System.IO.File.ReadAllBytes(File);
        for (var length = 0; length <= bytes.Length; length++)
        {
            System.IO.File.WriteAllBytes(File, bytes[..length]);
            var whole = ends.Count(end => end - 1 <= length); // the last line break may be missing
            using (var store = new Store(File))
            {
                Assert.Equal(whole == 0 ? null : [whole], store.Read<int[]>("a"));
                Assert.Equal(whole == 0 ? null : [$"{whole}\n"], store.Read<string[]>("名字"));
                store.Write("b", new[] { length });
            }

            using var again = new Store(File);
            Assert.Equal([length], again.Read<int[]>("b")!);
            Assert.Equal(whole == 0 ? null : [whole], again.Read<int[]>("a"));
        }
    }

    [Fact]
    public void DamagedStoreLineLosesOnlyItself()
    {
        using (var store = new Store(File))
        {
            store.Write("a", new[] { 1 });
            store.Write("b", new[] { 2 });
            store.Write("c", new[] { 3 });
        }

        System.IO.File.WriteAllText(File, System.IO.File.ReadAllText(File).Replace("[2]", "[7]"));
        using var damaged = new Store(File);
        Assert.Equal(["a", "c"], damaged.Find("").Order());
    }

    /// <summary>Players must be able to continue if the disk has no space for a second file.</summary>
    [Fact]
    public void StoreWorksIfItsFileCannotBeCompacted()
    {
        Directory.CreateDirectory(File + ".new"); // blocks the new file
        using (var store = new Store(File))
        {
            Fill(store);
        }

        using var again = new Store(File);
        CheckFilled(again);
        Assert.InRange(new FileInfo(File).Length, 5_000_000, long.MaxValue);
    }

    /// <summary>A change that can't be saved is rejected, and the player is informed.</summary>
    [Fact]
    public void UnsavedChangesAreRejected()
    {
        if (!OperatingSystem.IsLinux())
        {
            return; // only Linux has a file that is always full
        }

        using var full = new Store(File);
        WithFullDisk(full, () =>
        {
            using var server = new GameServer(store: full);
            using var player = new Rival(server, 11);
            var name = new C2SRoleSignature { signature = "first" };
            for (var i = 0; i < 2; i++)
            {
                player.Send(ProtoIdDefine.ROLE_SIGNATURE, name);
                var refusal = player.Wait<S2CResult>(ProtoIdDefine.COMMON_RESULT);
                Assert.Equal((ProtoIdDefine.ROLE_SIGNATURE, true), (refusal.cmd, refusal.message!.Length > 0));
            }

            server.RunUnderLock(() => Assert.NotEqual("first", server.Players.Find(11)!.Own<RoleInfo>().signature));
            while (host.TakeError("account 11"))
            {
                // one error for each attempt and one for the login
            }
        });
    }

    [Fact]
    public void StoreIsCompactedAndLockedAgainstASecondGame()
    {
        for (var start = 0; start < 3; start++)
        {
            using var store = new Store(File);
            Fill(store);
            using var second = new Store(File);
            second.Write("0", new[] { "lost" });
        }

        var last = new Store(File);
        CheckFilled(last);
        last.Dispose();
        Assert.InRange(new FileInfo(File).Length, 0, 300_000);
    }

    /// <summary>Writes a few values so often that the store compacts its file.</summary>
    private static void Fill(Store store)
    {
        for (var i = 0; i < 1000; i++)
        {
            store.Write($"{i % 7}", new[] { new string('x', 5_000), $"{i}" });
        }
    }

    private static void CheckFilled(Store store) => Assert.Equal(
        Enumerable.Range(993, 7), store.Find("").Select(name => int.Parse(store.Read<string[]>(name)![1])).Order());
}
