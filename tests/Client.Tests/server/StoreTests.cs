using System.Reflection;
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

public sealed class StoreTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();

    private string File => Path.Combine(host.Folders.Persistent, "players.txt");

    /// <summary>Does something while a store finds no room. Only Linux has a file that is always full.</summary>
    internal static void WithFullDisk(Store store, Action act)
    {
        var file = typeof(Store).GetField("file", BindingFlags.Instance | BindingFlags.NonPublic)!;
        var roomy = file.GetValue(store);
        using var full = new FileStream("/dev/full", FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite, 0);
        file.SetValue(store, full);
        act();
        file.SetValue(store, roomy);
    }

    public void Dispose() => host.Dispose();

    /// <summary>Wherever a kill or a full disk cuts the file: all changes before that are there, none in part.</summary>
    [Fact]
    public void AFileCutAnywhereHoldsAllThatWasWholeAndGoesOn()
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
            var whole = ends.Count(end => end - 1 <= length); // the line break may be missing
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
    public void ADamagedLineCostsNothingButItself()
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

    /// <summary>A disk without room for a second file keeps nobody from playing.</summary>
    [Fact]
    public void AFileThatCannotBeTidiedGoesOn()
    {
        Directory.CreateDirectory(File + ".new"); // in the way
        using (var store = new Store(File))
        {
            Fill(store);
        }

        using var again = new Store(File);
        CheckFilled(again);
        Assert.InRange(new FileInfo(File).Length, 5_000_000, long.MaxValue);
    }

    /// <summary>What finds no room on the disk is not done, and the player hears of it.</summary>
    [Fact]
    public void NothingCountsThatIsNotStored()
    {
        if (!OperatingSystem.IsLinux())
        {
            return; // others have no file that is always full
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

            server.Do(() => Assert.NotEqual("first", server.Players.Find(11)!.Own<RoleInfo>().signature));
            while (host.TakeError("account 11"))
            {
                // one for each try, and one for the login
            }
        });
    }

    [Fact]
    public void AFileStaysSmallAndASecondGameLeavesItAlone()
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

    /// <summary>Writes a few values so often that the file has to be tidied on the way.</summary>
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
