/*
 * Checks the formats and rules for content files on disk: the header in front of a bundle, file
 * names, size texts, installing from an archive, and deleting files that are no longer needed. The
 * archive test writes an archive by hand, with at most one wrong field, and unpacks it against
 * manifests fetched from a local server. Tests that need installed content call InstallContent and
 * then Initialize on the fixture themselves, while the others work on values alone.
 */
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
        // The header is one byte for the text length (0x20 = 32), 32 characters of hash, and the
        // length as eight bytes with the lowest first. That makes 41 bytes, and with the 5 of
        // "hello" 46, so the stored length includes the header.
        var file = new MemoryStream();
        BundleHeader.Create("hello"u8).Write(file);
        Assert.Equal([0x20, .. "5d41402abc4b2a76b9719d911017c592"u8, 46, 0, 0, 0, 0, 0, 0, 0], file.ToArray());

        file.Position = 0;
        Assert.Equal(new BundleHeader("5d41402abc4b2a76b9719d911017c592", 46), BundleHeader.Read(file));
        // This text has 48 bytes, more than the 41 of a header, so it is rejected for its content
        // and not for being too short.
        Assert.Null(BundleHeader.Read("no header, though it is as long as one has to be"u8));
    }

    /// <summary>
    /// The hash is appended to the name with an underscore. With an extension, the folder and the
    /// old ending are dropped first: "ui/main.panel" becomes "main", then "main_1.bundle".
    /// </summary>
    [Theory]
    [InlineData("", "ui/main.panel_1")]
    [InlineData(".bundle", "main_1.bundle")]
    public void BundleFileNameWithExtensionHasNoFolders(string extension, string expectedFileName) =>
        Assert.Equal(expectedFileName, new ManifestBundle { name = "ui/main.panel", hash = "1" }.GetFileName(extension));

    /// <summary>
    /// Units change at multiples of 1024: 1536 / 1024 = 1.5. The L suffix makes the shift a 64-bit
    /// one, as 5 * 2^30 doesn't fit into an int.
    /// </summary>
    [Theory]
    [InlineData(0, "0 字节")]
    [InlineData(1023, "1023 字节")]
    [InlineData(1536, "1.5 千字节")]
    [InlineData(5L << 30, "5 千兆")]
    public void FileSizesAreFormattedForPlayers(long bytes, string expectedText) =>
        Assert.Equal(expectedText, Utility.FormatBytes(bytes));

    [Theory]
    [InlineData("", "")]
    [InlineData("missing", "File not found.")]
    [InlineData("size", "getBundle.size != size")]
    [InlineData("hash", "getBundle.crc != crc")]
    [InlineData("name", "is not a valid file name")]
    [InlineData("damage", "Download hash ")]
    public void ArchiveInstallsOnlyFilesOfTheManifests(string damageType, string expectedError)
    {
        // Text is left out of the shipped content, so after the update the manifests know its
        // bundle but no local file has it. Only the archive can supply it.
        content.InstallContent(("Assets/Res/Other/Other.txt", "other"));
        content.Initialize();
        var server = Path.Combine(content.Build((Text, "new")), "server");
        content.Serve(server);
        content.Run(content.Run(Versions.CheckUpdateAsync()).DownloadAsync());
        var bundle = Versions.GetBundle(Text)!;
        var fileBytes = File.ReadAllBytes(Path.Combine(server, bundle.nameWithAppendHash));
        fileBytes[^1] ^= (byte)(damageType == "damage" ? 1 : 0);
        var archivePath = Path.Combine(content.Host.Folders.Cache, "archive");
        // An entry is the bundle name, file name, hash, size and then the raw bytes, and the
        // reader depends on this order. The block closes the file before it is unpacked.
        using (var writer = new BinaryWriter(File.Create(archivePath), Encoding.UTF8))
        {
            writer.Write(bundle.name);
            writer.Write((damageType == "name" ? "../" : "") + bundle.nameWithAppendHash);
            writer.Write(damageType == "hash" ? "0" : bundle.hash);
            writer.Write(bundle.size + (damageType == "size" ? 1 : 0));
            writer.Write(fileBytes);
        }

        var installed = new List<string>();
        var unpackOperation = Versions.UnpackAsync(damageType == "missing" ? "none" : archivePath);
        unpackOperation.updated += (name, _) => installed.Add(name);
        content.Run(unpackOperation);
        // Every string contains the empty string, so for the intact archive the next two checks
        // decide: the operation hasn't failed and the bundle counts as downloaded.
        Assert.Contains(expectedError, unpackOperation.error);
        Assert.Equal(expectedError.Length > 0, unpackOperation.status == OperationStatus.Failed);
        Assert.Equal(expectedError.Length == 0, Versions.IsDownloaded(Text, checkDependencies: true));
        if (expectedError.Length == 0)
        {
            Assert.Equal([bundle.nameWithAppendHash], installed);
            Assert.Equal("new"u8, Asset.Load(Text, typeof(TextAsset))!.GetBytes()!);
        }
    }

    [Fact]
    public void UnusedContentFilesAreDeleted()
    {
        content.InstallContent((Text, "text"));
        content.Initialize();
        var oldFile = Downloader.GetDownloadDataPath("old.bundle");
        File.WriteAllText(oldFile, "");
        // The list of files is complete when ClearAsync returns, but they are deleted only as the
        // operation runs. The manifest of the current version must survive.
        var clearOperation = Versions.ClearAsync();
        Assert.Equal([oldFile], clearOperation.files);
        content.Run(clearOperation);
        Assert.False(File.Exists(oldFile));
        Assert.True(File.Exists(Downloader.GetDownloadDataPath(Versions.GetVersion("Res")!.nameWithAppendHash)));

        Versions.ClearDownload();
        Assert.False(Directory.Exists(Downloader.DownloadDataPath));
    }
}
