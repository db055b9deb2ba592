/*
 * Exercises the zip, deep copy and keyed lookup helpers against small inputs built in the tests.
 * CreateZip makes archives in memory in which each entry contains its own name, so content tells
 * which entry was read. The host supplies the folder for the tests that need real files, and
 * disposing it ends each test.
 */
using System.IO.Compression;
using FleetEngine;
using Orv;

namespace FleetClient.Tests.Framework;

public sealed class HelperTests : System.IDisposable
{
    private readonly TestHost host = TestHost.Create();

    public void Dispose() => host.Dispose();

    [Fact]
    public void UnzipBytesReturnsTheFirstEntry()
    {
        Assert.Equal("first"u8, ZipHelper.UnzipBytes(CreateZip("first", "second"))!);
        Assert.Null(ZipHelper.UnzipBytes(CreateZip()));
        Assert.Throws<InvalidDataException>(static () => ZipHelper.UnzipBytes([1, 2, 3]));
    }

    [Fact]
    public void CompressedBytesRoundTripAndDamagedOnesThrow()
    {
        // The cast keeps the low byte of each square, so 16 * 16 = 256 becomes 0. The pattern
        // repeats every 128 bytes and therefore compresses well.
        var content = Enumerable.Range(0, 5000).Select(static i => (byte)(i * i)).ToArray();
        var compressed = ZipHelper.Compress(content);

        // The stray 9 on each side shows that offset and length are respected.
        Assert.Equal(content, ZipHelper.Decompress([9, .. compressed, 9], 1, compressed.Length));
        Assert.Empty(ZipHelper.Decompress(ZipHelper.Compress([])));
        // Half a stream ends too early; the next case starts one byte late, past the beginning of
        // the header.
        Assert.Throws<InvalidDataException>(() => ZipHelper.Decompress(compressed, 0, compressed.Length / 2));
        Assert.Throws<InvalidDataException>(() => ZipHelper.Decompress(compressed, 1, compressed.Length - 1));
    }

    [Fact]
    public void AnArchiveCannotWriteOutsideItsFolder()
    {
        var folder = Path.Combine(host.Folders.Persistent, "unpacked");
        var archivePath = Path.Combine(host.Folders.Persistent, "archive.zip");
        // The order matters: "a/inside" is unpacked before "../outside" is refused, so the first
        // file remains on disk after the exception.
        File.WriteAllBytes(archivePath, CreateZip("a/inside", "../outside"));

        Assert.ThrowsAny<IOException>(() => ZipHelper.UnZipFile(archivePath, folder));
        Assert.True(File.Exists(Path.Combine(folder, "a", "inside")));
        Assert.False(File.Exists(Path.Combine(folder, "..", "outside")));

        ZipHelper.CreateZipFile(folder, archivePath);
        using var zipArchive = ZipFile.OpenRead(archivePath);
        // The entry is named "inside", not "a/inside", so packing drops the subfolder.
        Assert.Equal(["inside"], zipArchive.Entries.Select(static entry => entry.FullName));
    }

    [Fact]
    public void DeepCopySharesNothingAndKeepsReferences()
    {
        var source = new Tree { Name = "a", Points = [1, 2], Below = { ["b"] = new Tree { Name = "b" } } };
        // The cycle would make a plain recursive copy run forever; the copy must point to itself
        // instead.
        source.Below["self"] = source;
        var copy = DeepCopyHelper.DeepCopy<Tree>(source)!;

        Assert.Equal(("a", "b"), (copy.Name, copy.Below["b"].Name));
        Assert.Same(copy, copy.Below["self"]);
        Assert.NotSame(source.Points, copy.Points);
        Assert.NotSame(source.Below["b"], copy.Below["b"]);
        // A requested type that does not fit the source gives null, not an exception.
        Assert.Null(DeepCopyHelper.DeepCopy<string>(source));
    }

    [Fact]
    public void ReferenceCollectorFindsObjectsByKey()
    {
        var owner = new SceneObject("window");
        var error = Assert.Throws<InvalidOperationException>(() => owner.Get<SceneObject>("part"));
        Assert.Equal("获取window的ReferenceCollector key失败, key: part", error.Message);

        owner.AddComponent<ReferenceCollector>().data =
        [
            new() { key = "part", gameObject = owner },
            new() { key = "part", gameObject = owner.Transform },
        ];
        Assert.Same(owner, owner.Get<SceneObject>("part"));
        // The first entry with a key wins and is then checked for its type, so the Transform
        // behind it is not found.
        Assert.Null(owner.Get<Transform>("part"));
        Assert.Null(owner.Get<SceneObject>("other"));
    }

    private static byte[] CreateZip(params string[] entries)
    {
        using var zipStream = new MemoryStream();
        // The inner block must end before ToArray, because disposing the archive writes its
        // central directory.
        using (var archive = new ZipArchive(zipStream, ZipArchiveMode.Create))
        {
            foreach (var entry in entries)
            {
                using var entryStream = archive.CreateEntry(entry).Open();
                entryStream.Write(entry.ToUtf8());
            }
        }

        return zipStream.ToArray();
    }

    private sealed class Tree
    {
        public string Name { get; set; } = "";

        public int[] Points { get; set; } = [];

        public Dictionary<string, Tree> Below { get; } = [];
    }
}
