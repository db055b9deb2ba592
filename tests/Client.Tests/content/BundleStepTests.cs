/*
 * Runs the content build on a small source tree in a temporary folder and checks the bundles that
 * come out. The constructor writes the sources, and xUnit creates a new instance for each test, so
 * a test can overwrite a source with Write before it calls Build without disturbing the others.
 * Build returns the text that the builder printed, while GetPath and Read find results below the
 * folder for built assets. One test needs no build and checks the bytes of a bundle header, and
 * another builds the repository's sample content into the temporary output folder.
 */
using System.Security.Cryptography;
using FleetClient.ContentBuilder;
using FleetEngine;
using Orv;
using vorpack;
using Bundle = FleetEngine.Bundle;

namespace FleetClient.Tests.Content;

/// <summary>Builds bundles for the application and for the content server.</summary>
public sealed class BundleStepTests : System.IDisposable
{
    private const string Box = "Assets/Res/UI/Box.prefab";
    private const string Part = "Assets/Res/UI/Part.prefab";
    private const string NotePath = "Assets/Res/Text/Note.txt";

    private readonly DirectoryInfo root = Directory.CreateTempSubdirectory("fleet-content-");
    private readonly ContentFolders folders;

    public BundleStepTests()
    {
        folders = new ContentFolders(Path.Combine(root.FullName, "content"), Path.Combine(root.FullName, "out"));
        // Film lies inside Assets/Res but is also listed as raw, so its file must leave the
        // group's folder bundles and become an entry of its own in the manifest.
        Write("bundles.json", """
            {
              "Version": 7,
              "Groups": [{ "Name": "Res", "Folders": ["Assets/Res"], "RawFolders": ["Assets/Res/Film"] }],
            }
            """);
        Write(NotePath, "a note");
        // Box and Part end up in the same bundle, so this reference adds no dependency. The clip
        // that Part names is what makes assets_res_ui depend on assets_res_audio. "Carried" is a
        // bare name that is found in the package folder.
        Write(Box, $$"""{ "children": [{ "template": "{{Part}}" }, { "template": "Carried" }] }""");
        Write(Part, """{ "AudioSource": { "Clip": "Assets/Res/Audio/Click.wav" } }""");
        Write("Assets/Res/Audio/Click.wav.sound", """{ "Tracks": [{ "Notes": "A4:0.1" }] }""");
        Write("Assets/Res/Film/Begin.txt", "raw");
        Write("package/Carried.prefab", "{}");
    }

    public void Dispose() => root.Delete(recursive: true);

    [Fact]
    public void ShippedBundlesShareOneFileAndServerBundlesHaveHeaders()
    {
        Assert.Contains("bundles:", Build());
        var versions = Read<BuildVersions>("app/Bundles/versions.json");
        Assert.True(versions is { encryptionEnabled: true, binaryEnabled: true, timestamp: > 0 });
        var group = Assert.Single(versions.data);
        var bytes = File.ReadAllBytes(GetPath("app/Bundles/" + group.file));
        // The version list must describe the manifest file exactly as it is on disk: its length in
        // bytes and its MD5 hash in lower-case hex.
        Assert.Equal((bytes.LongLength, Convert.ToHexStringLower(MD5.HashData(bytes))), (group.size, group.hash));

        var manifest = Read<Manifest>("app/Bundles/" + group.file);
        Assert.Equal(7, manifest.version);
        // Each line is a bundle name followed by its dependencies, or "-" if it has none. The deps
        // are indexes into the same list, so the order of bundles matters, also for the fixed
        // indexes 1 and 3 used below.
        Assert.Equal(
            [
                "assets_res_audio -", "assets_res_text -", "assets_res_ui assets_res_audio",
                "Assets/Res/Film/Begin.txt -",
            ],
            manifest.bundles.Select(bundle => $"{bundle.name} "
                + string.Join(',', bundle.deps.Select(index => manifest.bundles[index].name).DefaultIfEmpty("-"))));

        var noteBundle = manifest.bundles[1];
        var noteAsset = manifest.assets.Single(noteAsset => noteAsset.bundle == noteBundle.id);
        Assert.Equal(NotePath, $"{manifest.dirs[noteAsset.dir]}/{noteAsset.name}");

        var bundleFile = noteBundle.GetFileName(manifest.bundleExtension);
        var fileLocation = versions.streamingAssets.Single(fileLocation => fileLocation.name == bundleFile);
        using var host = TestHost.Create();
        // The same bundle is opened from two places: inside the shared data.bin at its recorded
        // offset, and in its own server file right after the header.
        Assert.Equal("a note", LoadText(GetPath("app/Bundles/data.bin"), (long)fileLocation.offset));
        Assert.Equal("a note", LoadText(GetPath("server/" + bundleFile), BundleHeader.Length));
        // The size in the manifest includes the header, as it equals the full length of the server
        // file.
        Assert.Equal(noteBundle.size, new FileInfo(GetPath("server/" + bundleFile)).Length);

        var rawBundle = manifest.bundles[3];
        Assert.True(rawBundle.isRaw);
        // The whole file must equal the source text, so a raw file on the server has no header
        // before its content.
        Assert.Equal("raw", File.ReadAllText(GetPath("server/" + rawBundle.GetFileName(manifest.bundleExtension))));

        static string LoadText(string path, long offset)
        {
            var bundle = Bundle.Open(path, offset)!;
            // The text is taken out before Close, which also destroys the loaded assets.
            var text = bundle.Load<TextAsset>(NotePath)!.Text;
            bundle.Close(destroyAssets: true);
            return text;
        }
    }

    [Fact]
    public void BundleHeaderContainsHashAndLength()
    {
        var file = new MemoryStream();
        BundleHeader.Create("hello"u8).Write(file);
        file.Write("hello"u8);

        // One length byte, 32 hash characters and an eight-byte number make a header of 41 bytes,
        // and 5 bytes of content bring the total to 46.
        Assert.Equal(46, file.Length);
        // 0x20 is 32, the length of the hash text that follows. The hash covers only the content,
        // but the little-endian 46 counts the header too.
        Assert.Equal(
            [0x20, .. "5d41402abc4b2a76b9719d911017c592"u8, 46, 0, 0, 0, 0, 0, 0, 0, .. "hello"u8],
            file.ToArray());
    }

    [Fact]
    public void InvalidReferenceStopsTheBundleBuild()
    {
        Write(Box, """
            {
              "AudioSource": {
                "Clip": "Assets/Res/Audio/Missing.wav",
                "Volum": 1
              }
            }
            """);
        var output = Build();

        Assert.Contains("Assets/Res/UI/Box.prefab:3: it references 'Assets/Res/Audio/Missing.wav'", output);
        Assert.Contains("Assets/Res/UI/Box.prefab:4: AudioSource has no member 'Volum'", output);
        Assert.DoesNotContain("bundles:", output);
        // Both errors must be found before anything is written for the application.
        Assert.False(Directory.Exists(GetPath("app")));
    }

    [Fact]
    public void SampleGameBuildsWithoutErrors()
    {
        var output = new StringWriter();
        // Only Sources is replaced in the copy, so the repository is read but the output folder
        // stays the temporary one.
        var allContent = folders with { Sources = Path.Combine(Repository.Root, "content") };
        Assert.True(new BuildRunner(allContent, output, samplesOnly: true).Run(BuildSteps.All), output.ToString());
    }

    private void Write(string path, string text)
    {
        var file = Path.Combine(folders.Sources, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    private string Build()
    {
        // The result of Run isn't checked here, so a caller learns of a failed build only from the
        // returned text.
        var output = new StringWriter();
        new BuildRunner(folders, output, samplesOnly: true).Run(BuildSteps.All);
        return output.ToString();
    }

    private string GetPath(string asset) => Path.Combine(folders.Assets, asset);

    private T Read<T>(string asset) => Orv.JsonHelper.FromJson<T>(File.ReadAllText(GetPath(asset)))!;
}
