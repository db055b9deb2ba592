using System.Text;
using FleetEngine;
using vorpack;
using Asset = vorpack.Asset;

namespace FleetClient.Tests;

/// <summary>Content files without a network: headers, file names, archives and cleaning up.</summary>
public sealed class ContentFileTests : IDisposable
{
    private const string Text = "Assets/Res/Data/Text.txt";

    private readonly ContentFixture content = new();

    public void Dispose() => content.Dispose();

    [Fact]
    public void BundleHeaderContainsHashAndLength()
    {
        var file = new MemoryStream();
        BundleHeader.Create("hello"u8).Write(file);
        Assert.Equal([0x20, .. "5d41402abc4b2a76b9719d911017c592"u8, 46, 0, 0, 0, 0, 0, 0, 0], file.ToArray());

        file.Position = 0;
        Assert.Equal(new BundleHeader("5d41402abc4b2a76b9719d911017c592", 46), BundleHeader.Read(file));
        Assert.Null(BundleHeader.Read("no header, though it is as long as one has to be"u8));
    }

    [Theory]
    [InlineData("", "ui/main.panel_1")]
    [InlineData(".bundle", "main_1.bundle")]
    public void BundleFileNameWithExtensionHasNoFolders(string ending, string file) =>
        Assert.Equal(file, new ManifestBundle { name = "ui/main.panel", hash = "1" }.GetFileName(ending));

    [Theory]
    [InlineData(0, "0 字节")]
    [InlineData(1023, "1023 字节")]
    [InlineData(1536, "1.5 千字节")]
    [InlineData(5L << 30, "5 千兆")]
    public void FileSizesAreFormattedForPlayers(long bytes, string text) =>
        Assert.Equal(text, Utility.FormatBytes(bytes));

    [Theory]
    [InlineData("", "")]
    [InlineData("missing", "File not found.")]
    [InlineData("size", "getBundle.size != size")]
    [InlineData("hash", "getBundle.crc != crc")]
    [InlineData("name", "is not a valid file name")]
    [InlineData("damage", "Download hash ")]
    public void ArchiveInstallsOnlyFilesOfTheManifests(string fault, string error)
    {
        content.Ship(("Assets/Res/Other/Other.txt", "other"));
        content.Initialize();
        var server = Path.Combine(content.Build((Text, "new")), "server");
        content.Serve(server);
        content.Run(content.Run(Versions.CheckUpdateAsync()).DownloadAsync());
        var record = Versions.GetBundle(Text)!;
        var file = File.ReadAllBytes(Path.Combine(server, record.nameWithAppendHash));
        file[^1] ^= (byte)(fault == "damage" ? 1 : 0);
        var archive = Path.Combine(content.Host.Folders.Cache, "archive");
        using (var writer = new BinaryWriter(File.Create(archive), Encoding.UTF8))
        {
            writer.Write(record.name);
            writer.Write((fault == "name" ? "../" : "") + record.nameWithAppendHash);
            writer.Write(fault == "hash" ? "0" : record.hash);
            writer.Write(record.size + (fault == "size" ? 1 : 0));
            writer.Write(file);
        }

        var told = new List<string>();
        var unpack = Versions.UnpackAsync(fault == "missing" ? "none" : archive);
        unpack.updated += (name, _) => told.Add(name);
        content.Run(unpack);
        Assert.Contains(error, unpack.error);
        Assert.Equal(error.Length > 0, unpack.status == OperationStatus.Failed);
        Assert.Equal(error.Length == 0, Versions.IsDownloaded(Text, checkDependencies: true));
        if (error.Length == 0)
        {
            Assert.Equal([record.nameWithAppendHash], told);
            Assert.Equal("new"u8, Asset.Load(Text, typeof(TextAsset))!.GetBytes()!);
        }
    }

    [Fact]
    public void UnusedContentFilesAreDeleted()
    {
        content.Ship((Text, "text"));
        content.Initialize();
        var old = Downloader.GetDownloadDataPath("old.bundle");
        File.WriteAllText(old, "");
        var clear = Versions.ClearAsync();
        Assert.Equal([old], clear.files);
        content.Run(clear);
        Assert.False(File.Exists(old));
        Assert.True(File.Exists(Downloader.GetDownloadDataPath(Versions.GetVersion("Res")!.nameWithAppendHash)));

        Versions.ClearDownload();
        Assert.False(Directory.Exists(Downloader.DownloadDataPath));
    }
}
